namespace larkmoor.art.content;

/// <summary>
/// A piece of clothing is written once, and hangs in both wardrobes, as "male_straw_hat" and "female_straw_hat":
/// <code>"wardrobe": { "hats": { "straw_hat": { "id": 32001, "rarity": "normal", "costs": { "coins": 200 }, "name": [...] } } }</code>
/// "own": true is what everybody has from the first day; of each part of the body he wears the first. Without a price a piece can only be given. "shown on": true has its icon taken on a head, when it says little alone.
/// </summary>
static class Clothes
{
    /// <summary>From his number to hers.</summary>
    const int OtherWardrobe = 500;

    public static void Write(string part, Json pieces, Json ownedByAll, Action<string, Json> addItem)
    {
        foreach (var (order, (name, piece)) in pieces.members.Index())
            foreach (var (sex, code) in new[] { ("male", 2), ("female", 1) })
            {
                string model = $"{sex}_{name}";
                var item = Json.obj(
                    ("like", "clothes"), ("id", piece.getInt("id") + (code == 2 ? 0 : OtherWardrobe)), ("sex", code), ("modelName", model), ("sortOrder", order),
                    ("shopDepartment", part), ("shopSubDepartment", piece.getText("rarity")), ("name", piece["name"]),
                    ("icon", piece.getText("icon", part == "hair" ? $"{sex}&{name}" : piece.getBool("shown on") ? $"{sex}&brown_hair&{name}" : $"avatar/{sex}/{model}")));
                if (piece.has("costs"))
                {
                    var create = Json.obj((model, 1));
                    foreach (var (good, quantity) in piece["costs"].members) create.set(good, -quantity.asInt());
                    item.set("shoppable", true).set("states", Json.array(Json.obj(("create", create))));
                }
                addItem(model, item);
                if (piece.getBool("own")) ownedByAll.add(item["id"]);
            }
    }
}
