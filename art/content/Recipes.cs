namespace larkmoor.art.content;

/// <summary>
/// What a workshop makes is written with the workshop, a line for each product:
/// <code>"makes": { "flour": { "takes": { "wheat": 3 }, "time": "5m", "exp": 2 } }</code>
/// "gives" is how many there are of it, 1 if nothing is said. "plan" is what has to be found out before; a house of research
/// says step by step what it "finds", in the same way. The game looks for all of it in the drop tables of the product.
/// "price" is what the workshop itself costs, beside the prices that its template has.
/// </summary>
static class Recipes
{
    /// <param name="fault">Hears of the workshop and what is wrong with it.</param>
    public static void Write(Json items, Action<string, string> fault)
    {
        foreach (var (workshop, item) in items.members)
        {
            if (item.has("price"))
            {
                // The level comes first: it is what the player hears of before he saves up.
                var price = Json.obj(("level", -Math.Max(item.getInt("requiredLevel"), 1)));
                foreach (var (name, quantity) in item["price"].members) price.set(name, quantity);
                item["objectStates"][0]["drop"].set("create", Json.array(Json.obj(("items", Json.array(Amounts(price, 1))))));
                item.remove("price");
            }
            if (item.has("makes")) List(item["makes"], item.arrayAt("craftItems"));
            foreach (var (step, found) in item["finds"].members) List(found, item.objectAt("allStepsCraftItems").arrayAt(step));
            item.remove("makes");
            item.remove("finds");

            void List(Json recipes, Json names)
            {
                foreach (var (product, recipe) in recipes.members)
                {
                    if (!items.has(product))
                    {
                        fault(workshop, $"There is no \"{product}\" that \"{workshop}\" could make.");
                        continue;
                    }
                    names.add(product);
                    var states = items[product].arrayAt("objectStates");
                    if (states.count == 0) states.add(Json.obj());
                    Write(states[0].objectAt("drop"), item.getText("factoryTag", workshop), product, recipe);
                }
            }
        }
    }

    static void Write(Json drops, string workshop, string product, Json recipe)
    {
        var costs = Amounts(recipe["takes"], -1);
        if (recipe.has("plan")) costs.set("craftable_unlock", Json.obj(("min_quantity", -1), ("unlocker", recipe["plan"])));
        var craft = Json.obj(("stage_length", recipe["time"]), ("items", Json.array(costs)));
        foreach (var (key, value) in recipe.members)
            if (key.StartsWith("allow_", StringComparison.Ordinal)) craft.set(key, value);
        var gains = recipe["gives"].isObject ? recipe["gives"].clone() : Json.obj((product, recipe.has("gives") ? recipe["gives"] : 1));
        if (recipe.has("exp")) gains.set("exp", recipe["exp"]);
        drops.set("craft_" + workshop, Json.array(craft));
        drops.set("collect_" + workshop, Json.array(Json.obj(("items", Json.array(Amounts(gains, 1))))));
    }

    static Json Amounts(Json written, int sign)
    {
        var amounts = Json.obj();
        foreach (var (name, quantity) in written.members) amounts.set(name, Json.obj(("min_quantity", sign * quantity.asInt())));
        return amounts;
    }
}
