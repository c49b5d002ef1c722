using larkmoor.art.content;

namespace larkmoor.tests;

/// <summary>What a goal says of the thing that it is about, and what the build refuses to print.</summary>
public class WordingTests
{
    readonly List<Fault> faults = [];

    [Theory]
    [InlineData("""["Carrot|carrot|carrots|carrots", "Möhre|Möhre|Möhren|Möhren", "Морковь|морковка|морковки|морковок"]""", 1, "Make a carrot", "Eine Möhre machen", "Сделай морковку", "Grow carrots", "Möhren ziehen", "Расти морковь")]
    [InlineData("""["Corn|ear of corn|ears of corn|ears of corn", "Mais|Maiskolben|Maiskolben|Maiskolben", "Кукуруза|початок кукурузы|початка кукурузы|початков кукурузы"]""", 2, "Make 2 ears of corn", "2 Maiskolben machen", "Сделай 2 початка кукурузы", "Grow corn", "Mais ziehen", "Расти кукурузу")]
    [InlineData("""["Red pot|red pot|red pots|red pots", "Roter Topf|roter Topf|rote Töpfe|rote Töpfe", "Красная миска|красная миска|красные миски|красных мисок"]""", 1, "Make a red pot", "Einen roten Topf machen", "Сделай красную миску", "Grow red pots", "Rote Töpfe ziehen", "Расти красную миску")]
    [InlineData("""["Soup|bowl of soup|bowls of soup|bowls of soup", "Suppe|Teller Suppe|Teller Suppe|Teller Suppe", "Суп|тарелка супа|тарелки супа|тарелок супа"]""", 21, "Make 21 bowls of soup", "21 Teller Suppe machen", "Сделай 21 тарелку супа", "Grow soup", "Suppe ziehen", "Расти суп")]
    [InlineData("""["The old mill", "Alte Mühle", "Старая мельница"]""", 1, "Make the old mill", "Eine alte Mühle machen", "Сделай старую мельницу", "Grow the old mill", "Alte Mühle ziehen", "Расти старую мельницу")]
    public void A_goal_names_things_as_one_speaks_of_them(string name, int count, params string[] expected)
    {
        Assert.Equal<string>(expected, (string[])[.. Goal("Make {things}", "{things} machen", "Сделай {things}"), .. Goal("Grow {kind}", "{kind} ziehen", "Расти {kind}")]);
        Assert.Empty(faults);

        IEnumerable<string> Goal(string english, string german, string russian)
        {
            var texts = new Texts(faults);
            string text = $$"""
                { "items": { "thing": { "id": 1, "name": {{name}} } }, "verbs": { "do": { "type": "event", "text": ["{{english}}", "{{german}}", "{{russian}}"] } },
                  "tasks": { "quest": { "id": 1, "goal": [{ "do": "thing", "count": {{count}} }] } } }
                """;
            _ = new Configuration([new ContentFile("quests.json", text, faults)], texts, faults);
            return Languages.beside.Select((_, language) => texts.Of("quest:goal_0_desk", language)!);
        }
    }

    [Theory]
    [InlineData("es_ES", "Haz {things}", "Pan|pan|panes|panes", "Haz un pan", "Haz 2 panes")]
    [InlineData("es_ES", "Haz {things}", "Crema|ración de crema|raciones de crema|raciones de crema", "Haz una ración de crema", "Haz 2 raciones de crema")]
    [InlineData("fr_FR", "Cuire {things}", "Tarte|tarte|tartes|tartes", "Cuire une tarte", "Cuire 2 tartes")]
    [InlineData("fr_FR", "Récolter du {kind}", "Carotte|carotte|carottes|carottes", "Récolter des carottes", "Récolter des carottes")]
    [InlineData("fr_FR", "Récolter du {kind}", "Maïs|épi de maïs|épis de maïs|épis de maïs", "Récolter du maïs", "Récolter du maïs")]
    [InlineData("fr_FR", "Récolter du {kind}", "Lavande|bouquet de lavande|bouquets de lavande|bouquets de lavande", "Récolter de la lavande", "Récolter de la lavande")]
    [InlineData("it_IT", "Procurati {things}", "Anatra|anatra|anatre|anatre", "Procurati un'anatra", "Procurati 2 anatre")]
    [InlineData("it_IT", "Prepara {things}", "Lecca-lecca|lecca-lecca|lecca-lecca|lecca-lecca", "Prepara un lecca-lecca", "Prepara 2 lecca-lecca")]
    [InlineData("it_IT", "Fai {things}", "Frutta|spiedino di frutta|spiedini di frutta|spiedini di frutta", "Fai uno spiedino di frutta", "Fai 2 spiedini di frutta")]
    [InlineData("it_IT", "Cogli quel che portano i {kind}", "Arancio|arancio|aranci|aranci", "Cogli quel che portano gli aranci", "Cogli quel che portano gli aranci")]
    [InlineData("lv_LV", "Jāizcep {things}", "Maize|maizes klaips|maizes klaipi|maizes klaipu", "Jāizcep maizes klaips", "Jāizcep 2 maizes klaipi")]
    [InlineData("ja_JP", "{things}を焼こう", "パン|個のパン|個のパン|個のパン", "パンを焼こう", "パンを2個焼こう")]
    public void Nobody_says_one_loaf_of_a_loaf_in_other_languages(string locale, string verb, string name, string single, string two)
    {
        string[] Told(string english, string text) => [.. Languages.all.Select(language => language == locale ? text : english)];
        var texts = new Texts(faults);
        texts.Add("thing:description", Json.array(Told("Thing", name.Split('|')[0]), text => text), new ContentFile("a.json", "{}", faults));
        foreach (var (i, ending) in new[] { "", "2", "5" }.Index())
            texts.Add($"thing:descriptionAcc{ending}", Json.array(Told("thing", name.Split('|')[i + 1]), text => text), new ContentFile("a.json", "{}", faults));
        Assert.Equal([single, two], new[] { 1, 2 }.Select(count => Wording.Fill(texts, verb, "thing", count, Languages.column(locale))));
        Assert.Empty(faults);
    }

    [Theory]
    [InlineData("texts/dialogs.json", "Ты устал[sex:а|]? Я [sex:рада|рад]. An alle, die die Leiter haben", 0)]
    [InlineData("texts/dialogs.json", "Ты устал[sex:|а]?", 1)]
    [InlineData("texts/dialogs.json", "Ты [sex:устала]", 1)]
    [InlineData("texts/notes.json", "Ты устал[sex:а|]?", 1)]
    [InlineData("texts/dialogs.json", "Build the the mill", 1)]
    [InlineData("texts/dialogs.json", "Make {things}", 1)]
    [InlineData("texts/dialogs.json", "A slip  of the thumb", 1)]
    public void A_slip_of_the_pen_fails_the_build(string file, string text, int slips)
    {
        new Texts(faults).Read(new ContentFile(file, $$"""{ "greeting": ["{{text}}", "{{text}}", "{{text}}"] }""", faults));
        Assert.Equal(slips, faults.Count);
    }
}
