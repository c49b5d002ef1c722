using System.Globalization;

namespace larkmoor.art.content;

/// <summary>
/// A buff is written once, with what it does in each of its sizes:
/// <code>"coins_buff": { "id": 43000, "level": 8, "icon": "🪙", "name": [...], "text": [...], "locked": [...], "effects": [1.25, 1.5, 2, 1.5], "shown": ["+25%", ...] }</code>
/// The game knows an item for the kind, one for each size, and a pack for those that are sold. The last size is had for a film.
/// </summary>
static class Buffs
{
    /// <summary>Minutes, and how the languages write them.</summary>
    static readonly (int Minutes, string[] Names)[] sizes =
    [
        (60, Hours(1)), (180, Hours(3)), (480, Hours(8)), (30, ["30 min", "30 Min.", "30 мин", "30 min", "30分", "30 min", "30 min", "30 min", "30 دقیقه"]),
    ];

    static string[] Hours(int count) => [.. new[] { " h", " Std.", " ч", " h", "時間", " h", " h", " h", " ساعت" }.Select(unit => $"{count}{unit}")];

    static string Comma(string locale) => locale switch { "ja_JP" => "、", "ar_DZ" => "، ", _ => ", " };

    /// <param name="addItem">Takes an item as one writes it.</param>
    /// <returns>The number of the kind's item.</returns>
    public static int Write(string kind, Json written, Action<string, Json> addItem)
    {
        int id = written.getInt("id");
        var all = Json.array([.. sizes.Select((_, i) => (Json)$"{kind}_{i + 1}")]);
        var common = Json.obj(("buffType", kind), ("buffItems", all), ("requiredLevel", written["level"]), ("icon", written["icon"]));
        addItem(kind, With(common, ("like", "buff_type"), ("id", id), ("name", written["name"]), ("text", written["text"])));
        foreach (var (i, (minutes, names)) in sizes.Index())
        {
            var name = Json.array([.. written["name"].Select((text, language) => (Json)(text.asText() + Comma(Languages.all[language]) + names[language]))]);
            string item = $"{kind}_{i + 1}", pack = $"{item}_pack";
            addItem(item, With(
                common, ("like", "buff"), ("id", id + i + 1), ("name", name), ("text", written["text"]), ("timeActivation", minutes), ("effect", written["effects"][i]),
                ("effectText", written["shown"][i]), ("payment", pack), ("needShowVideoButton", i == sizes.Length - 1), ("states", Json.array(Json.obj(("buff_change_state", Json.obj((item, -1))))))));
            addItem(pack, Json.obj(
                ("like", "buff_pack"), ("id", id + sizes.Length + i + 1), ("icon", written["icon"]), ("name", name.clone()), ("text", written["text"].clone()),
                ("paymentItem", true), ("states", Json.array(Json.obj(("create", Json.obj((item, 1)))))), ("paymentCost", string.Create(CultureInfo.InvariantCulture, $"buff_{i + 1}"))));
        }
        return id;
    }

    static Json With(Json common, params ReadOnlySpan<(string, Json)> own)
    {
        var item = common.clone();
        foreach (var (key, value) in own) item.set(key, value.clone());
        return item;
    }
}
