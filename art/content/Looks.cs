namespace larkmoor.art.content;

/// <summary>
/// The looks of a building are written with it; its own one comes first by itself:
/// <code>"skins": { "mill_fair": { "id": 28111, "icon": "...", "name": [...], "text": [...], "level": 8, "takes": { "product_wool": 4 } } }</code>
/// The name is that of the model. What a look "takes" is paid once, and makes it the player's own: for this there is an item "skin_" and the name.
/// </summary>
static class Looks
{
    public static void Write(string building, Json item, Action<string, Json> addItem)
    {
        var skins = item.arrayAt("customizeSkins");
        item["customizeEnabled"] = true;
        skins.add(Skin("", item.getText("iconName"), building, Json.obj()));
        foreach (var (model, look) in item["skins"].members)
        {
            string key = "skin_" + model;
            var price = Json.obj();
            if (look.has("level")) price.set("level", Json.obj(("min_quantity", -look.getInt("level"))));
            var own = look.clone().set("like", "key").set("isSkinUnlock", true);
            if (look.has("takes"))
            {
                price.set("pseudo_unlock", Json.obj(("min_quantity", -1), ("unlocker", key)));
                var costs = Json.obj((key, 1));
                foreach (var (name, quantity) in look["takes"].members) costs.set(name, quantity.asInt() * (name == "exp" ? 1 : -1));
                own.set("states", Json.array(Json.obj(("create", costs))));
            }
            own.remove("takes");
            own.remove("level");
            addItem(key, own);
            skins.add(Skin(model, $"{Path.GetDirectoryName(item.getText("iconName"))}/{key}.png", key, price));
        }
        item.remove("skins");
    }

    static Json Skin(string model, string icon, string texts, Json price) => Json.obj(
        ("model_name", model), ("icon_name", icon), ("description_key", $"{texts}:description"), ("description_text_key", $"{texts}:descriptionText"),
        ("object_states", Json.array(Json.obj(("drop", Json.obj(("buy_skin", Json.array(Json.obj(("items", Json.array(price)))))))))));
}
