namespace larkmoor.art.layouts;

/// <summary>
/// A window that has a brother says only in what it differs: <c>"like": "ShopWindow"</c>. The rest it has from there, after <c>"dress": "park"</c> with
/// the pictures of the winter park.
/// </summary>
static class Twins
{
    static readonly Dictionary<string, string> dress = new()
    {
        ["card"] = "park_card", ["card_selected"] = "park_card_selected", ["card_locked"] = "park_card_locked", ["slot"] = "park_slot", ["parchment"] = "park_slot", ["tray"] = "park_tray",
        ["counter"] = "park_counter", ["tooltip"] = "park_tooltip", ["round"] = "park_round", ["window"] = "park window",
    };

    public static Json Dress(Json own, IReadOnlyDictionary<string, Json> all)
    {
        if (own.getTextOrNull("like") is not { } brother || !all.TryGetValue(brother, out var there)) return own;
        var dressed = own.getText("dress") == "park" ? ForPark(there) : there.clone();
        Merge(dressed, own);
        dressed.remove("like");
        dressed.remove("dress");
        return dressed;
    }

    static Json ForPark(Json window)
    {
        var dressed = Dressed(window);
        foreach (string season in window.keys.Where(name => name.Contains("Season"))) dressed.remove(season);
        return dressed;
    }

    static Json Dressed(Json element)
    {
        var dressed = Json.obj();
        foreach (var (key, value) in element.members)
            dressed[key] = value.isObject ? Dressed(value) : key is "picture" or "use" && dress.TryGetValue(value.asText(), out string? other) ? other : value.clone();
        return dressed;
    }

    static void Merge(Json into, Json from)
    {
        foreach (var (key, value) in from.members)
        {
            if (into[key].isObject && !value.isObject) into.remove(key); // its brother has it, and it hasn't
            else if (value.isObject && into[key].isObject) Merge(into[key], value);
            else into[key] = value.clone();
        }
    }
}
