/*
 * Follows a translation in three steps: Page writes the texts out and reads them back, Reader
 * names the slips in a translated text, and Texts puts names and verbs together into the goals of
 * quests. Only the goals need a Configuration; the other tests make their SourceText by hand
 * through Source.
 */
using larkmoor.art.content;
using larkmoor.art.languages;

namespace larkmoor.tests;

/// <summary>What translators get, what is said of their work, and what the game makes of it.</summary>
public class TranslationTests
{
    readonly List<Fault> faults = [];

    /// <summary>
    /// The order of the languages is fixed: English, German, Russian. The file matters to the
    /// caller only where a text should come from the configuration instead of the texts.
    /// </summary>
    SourceText Source(string english, string german, string russian, string file = "resources/texts/farm.json") =>
        new(file, "greeting", "", "", Json.array([english, german, russian], text => text));

    [Fact]
    public void Goals_speak_of_things_in_every_language()
    {
        var texts = new Texts(faults);
        // The configuration itself isn't needed: reading it fills the tables of `texts`. Each list
        // holds nine languages in a fixed order, with Latvian fourth, then Japanese, Italian,
        // French and Spanish. An article stands in brackets before its name, as in "(el) Molino".
        _ = new Configuration([new ContentFile("quests.json", """
            {
              "items": {
                "mill": { "id": 1, "name": ["Mill", "Mühle", "Мельница", "Dzirnavas", "風車", "(il) Mulino", "(le) Moulin", "(el) Molino", "آسیاب"] },
                "carrot": { "id": 2, "name": ["Carrot|carrot|carrots|carrots", "M|M|M|M", "М|м|м|м", "Burkāns|burkāns|burkāni|burkānu", "ニンジン|本のニンジン|本のニンジン|本のニンジン", "C|c|c|c", "C|c|c|c", "Zanahoria|zanahoria|zanahorias|zanahorias", "ه|ه|ه|ه"] }
              },
              "verbs": {
                "build": { "type": "field", "text": ["Build {one}", "{one} bauen", "Отстрой {kind}", "Jāuzceļ {one}", "{one}を建てる", "Costruisci {one}", "Construis {one}", "Construye {one}", "{one} را بساز"] },
                "have": { "type": "barn", "text": ["Have {things}", "{things} haben", "Имей {things}", "Jāsagādā {things}", "{things}を用意する", "Abbi {things}", "Aie {things}", "Ten {things}", "{things} داشته باش"] }
              },
              "tasks": { "quest": { "id": 1, "goal": [{ "build": "mill" }, { "have": "carrot", "count": 21 }] } }
            }
            """, faults)], texts, faults);
        string Goal(string locale, int number) => texts.Table(locale).getText($"quest:goal_{number}_desk");

        Assert.Empty(faults);
        // {one} takes the article and writes the name small after it: "(el) Molino" becomes "el
        // molino".
        Assert.Equal(["Construye el molino", "Construis le moulin", "Costruisci il mulino", "風車を建てる"], new[] { "es_ES", "fr_FR", "it_IT", "ja_JP" }.Select(locale => Goal(locale, 0)));
        // The form depends on the language as well as on the number: for 21 Spanish takes the
        // plural and Latvian the singular. In Japanese the counter before "の" goes to the number,
        // behind the particle: "ニンジンを21本".
        Assert.Equal(["Ten 21 zanahorias", "Jāsagādā 21 burkāns", "ニンジンを21本用意する"], new[] { "es_ES", "lv_LV", "ja_JP" }.Select(locale => Goal(locale, 1)));
        // As a title the name stands alone, without the article and with its capital.
        Assert.Equal("Molino", texts.Table("es_ES").getText("mill:description"));
    }

    /// <summary>
    /// The number is how many slips the reader must name; 0 guards against false alarms.
    /// Placeholders may not vanish or appear, though {things} may be split into {kind} and {count}.
    /// "[sex:" is allowed only if the English has it, and then with both forms. Spanish needs three
    /// forms of a noun, none of them empty, while three are too few for Latvian. French quotation
    /// marks need no-break spaces inside. "¡Recógelo!" passes although it contains the letters of
    /// the refused "Cógelo".
    /// </summary>
    [Theory]
    [InlineData("es_ES", "Hello, {0}!", "¡Hola, {0}!", 0)]
    [InlineData("es_ES", "Hello, {0}!", "¡Hola!", 1)]
    [InlineData("es_ES", "You are back", "Has vuelto, {name}", 1)]
    [InlineData("es_ES", "Welcome back", "[sex:Bienvenida|Bienvenido]", 1)]
    [InlineData("es_ES", "[sex:She|He] is back", "[sex:Bienvenida|Bienvenido]", 0)]
    [InlineData("es_ES", "[sex:She|He] is back", "[sex:Bienvenida]", 1)]
    [InlineData("es_ES", "The bread burned", "The bread burned", 1)]
    [InlineData("es_ES", "Bread|loaf|loaves|loaves", "Pan|pan|panes", 0)]
    [InlineData("es_ES", "Bread|loaf|loaves|loaves", "Pan||panes", 1)]
    [InlineData("lv_LV", "Bread|loaf|loaves|loaves", "Maize|maize|maizes", 1)]
    [InlineData("ja_JP", "Harvest {things}", "{kind}を{count}個収穫する", 0)]
    [InlineData("ja_JP", "Ted has a plan", "Tedには計画がある", 1)]
    [InlineData("es_ES", "Take it!", "¡Cógelo!", 1)]
    [InlineData("es_ES", "Gather it!", "¡Recógelo!", 0)]
    [InlineData("es_ES", "Really?", "De verdad?", 1)]
    [InlineData("fr_FR", "He says: \"Soon!\"", "Il dit : «\u00A0Bientôt !\u00A0»", 0)]
    [InlineData("fr_FR", "He says: \"Soon!\"", "Il dit : « Bientôt ! »", 1)]
    [InlineData("fr_FR", "Soon!", "Bientôt!", 1)]
    [InlineData("fr_FR", "Cousin Alwin was late.", "Cousin Alwin était en retard.", 1)]
    [InlineData("ja_JP", "What suits me", "私ににあうもの", 2)]
    [InlineData("ja_JP", "Really? Yes!", "本当？はい！", 1)]
    [InlineData("ar_DZ", "Your ID", "ID شما", 0)]
    [InlineData("ar_DZ", "He comes", "می آید", 1)]
    [InlineData("lv_LV", "It says \"Push\"", "Rakstīts «Grūst»", 1)]
    [InlineData("lv_LV", "It says \"Push\"", "Rakstīts „Grūst”", 0)]
    [InlineData("it_IT", "It says \"Push\"", "C'è scritto \"Spingere\"", 1)]
    public void What_a_translator_overlooks_is_named(string locale, string english, string translated, int slips) =>
        Assert.Equal(slips, Reader.Read(locale, Source(english, "x", "ID по-русски"), translated).Count());

    /// <summary>
    /// The samples hold what is easily lost on the way: a line break, a choice by sex and the bars
    /// between forms. One comes from the texts and one from the configuration.
    /// </summary>
    [Fact]
    public void A_translators_page_gives_back_its_texts()
    {
        var texts = new[] { Source("One\nof [sex:her|his] days", "Eins", "Один"), Source("Milk|can of milk|cans of milk|cans of milk", "Milch|Kanne Milch|Kannen Milch|Kannen Milch", "М|м|м|м", "resources/config/goods.json") };
        var read = Page.Read(new Page("es_ES", new Content()).Write(texts));
        // The page numbers its texts from 1 in the order given, and reading returns the English
        // and the German under that number.
        Assert.Equal(texts.Select(text => (text.English, text.German)), new[] { read["1"], read["2"] });
    }
}
