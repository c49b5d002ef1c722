using larkmoor.art;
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
