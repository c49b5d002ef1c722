using engine.core.managers.random;

namespace engine.core.localization;

/// <summary>What the neighbours call somebody who has come without a name, until he chooses one: a name for everybody, and something that grows or lies about.</summary>
public static class FarmersNames
{
    /// <summary>Marks a name that the player hasn't chosen. One that a network tells goes before it.</summary>
    public const string GIVEN = "given";

    private static readonly Dictionary<string, (string[] names, string[] families)> NAMES = new()
    {
        ["en_US"] = (["Alex", "Charlie", "Jamie", "Robin", "Sam", "Sunny"],
            ["Beanpole", "Cabbage", "Cornflower", "Haystack", "Meadow", "Parsnip", "Pebble", "Raspberry", "Sunflower", "Wheelbarrow"]),
        ["de_DE"] = (["Alex", "Charlie", "Kim", "Luca", "Robin", "Toni"],
            ["Bohnenstange", "Heuhaufen", "Himbeere", "Kieselstein", "Kohlkopf", "Kornblume", "Pastinake", "Schubkarre", "Sonnenblume", "Wiese"]),
        ["ru_RU"] = (["Саша", "Женя", "Валя", "Шура", "Слава", "Мика"],
            ["Василёк", "Голубика", "Малина", "Одуванчик", "Пастернак", "Подсолнух", "Стожок", "Тачка", "Фасолька", "Черника"]),
        ["es_ES"] = (["Alex", "Ariel", "Cruz", "Noa", "Sol", "Trini"],
            ["Amapola", "Carretilla", "Chirivía", "Frambuesa", "Girasol", "Guijarro", "Habichuela", "Pajar", "Prado", "Repollo"]),
        ["fr_FR"] = (["Alix", "Camille", "Charlie", "Claude", "Dominique", "Sacha"],
            ["Bleuet", "Brouette", "Caillou", "Coquelicot", "Framboise", "Haricot", "Panais", "Potiron", "Prairie", "Tournesol"]),
        ["it_IT"] = (["Alex", "Andrea", "Celeste", "Nico", "Sasha", "Sole"],
            ["Carriola", "Fagiolo", "Fiordaliso", "Girasole", "Lampone", "Pagliaio", "Papavero", "Pastinaca", "Prato", "Verza"]),
        ["lv_LV"] = (["Bitīte", "Ezītis", "Kāposts", "Pīpene", "Rudzupuķe", "Zvirbulis"],
            ["Dārzā", "Kalnā", "Krastā", "Pļavā", "Rasā", "Sienā"]),
        ["ja_JP"] = (["あおい", "かおる", "そら", "ちひろ", "ひなた", "みのり"],
            ["こむぎ", "そらまめ", "たんぽぽ", "つくし", "ひまわり", "やまぶき"]),
        ["ar_DZ"] = (["آفتاب", "باران", "بهار", "خورشید", "مهر"],
            ["آلاله", "بوستان", "خرمن", "شبدر", "گندم", "لاله"]),
    };

    private const string FIRST = "firstName", LAST = "lastName";

    /// <summary>As a player's own edits lie on the device.</summary>
    public static Json pick(string locale)
    {
        var (names, families) = NAMES.GetValueOrDefault(locale, NAMES["en_US"]);
        return Json.obj((FIRST, one(names)), (LAST, one(families)), (GIVEN, true));

        static string one(string[] among) => among[RandomManager.instance.getUnsafeRandom(0, among.Length)];
    }

    /// <summary>He has edited other things and left the name alone: it waits for him where no network knows a better one.</summary>
    public static Json keepIn(Json edited, Json former) =>
        former.getBool(GIVEN) ? edited.set(FIRST, former[FIRST]).set(LAST, former[LAST]).set(GIVEN, true) : edited;

    /// <summary>What a player's edits say where a network has told his name.</summary>
    public static Json withoutGiven(Json edited) =>
        !edited.getBool(GIVEN) ? edited : Json.obj([.. edited.members.Where(edit => edit.Key is not (FIRST or LAST or GIVEN)).Select(edit => (edit.Key, edit.Value))]);
}
