/*
 * Checks how texts are chosen, counted, punctuated, wrapped and searched in the game's languages,
 * by way of LanguageHelper, LocalizationManager, Utilities and JapaneseFixer. Most of these calls
 * take no language but read it from global state. Speak sets the system's language by putting a
 * new ApiManager into GameContext, and a test that needs a locale regardless of the system sets
 * defaultClientLocale through StaticConfig.useSettings. Such a setting outlives the test's object,
 * so it is taken back with Json.empty.
 */
using engine.core.localization;
using engine.core.localization.utilities;
using engine.core.ui.utils;
using tamvikwrapper.providers;

namespace larkmoor.tests;

public sealed class LanguageTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly LocalizationManager texts = new();

    public LanguageTests()
    {
        // The helpers read texts through GameContext. It has to be the same object as `texts`, or
        // what a test adds, such as "countShortWord", wouldn't be found.
        GameContext.text = texts;
        GameContext.localStorageProvider = new FakeDisk().Open();
        GameContext.criptoProvider = new TamvikCryptographyProvider();
        Speak("en_US");
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Replaces the whole ApiManager, so whatever a test had set on the former one is gone.
    /// </summary>
    private static void Speak(string system) => GameContext.apiManager = new ApiManager
    {
        platform = Stub.Make<IPlatformApiWrapper>(("systemLanguage", system), ("deviceID", "device"), ("gamePlatform", GamePlatform._AN_)),
    };

    /// <summary>
    /// With three different forms the last digits decide, even though the system speaks English
    /// here: 21 and 101 take the first form, 22 and 104 the second. 11, 12, 111 and 112 are
    /// exceptions and take the third, as does -1.
    /// </summary>
    [Theory]
    [InlineData("1 21 101", "one")]
    [InlineData("2 3 4 22 104", "few")]
    [InlineData("0 5 11 12 14 111 112 -1", "many")]
    public void NumbersAskForTheirForm(string numbers, string form)
    {
        foreach (string number in numbers.Split(' '))
            Assert.Equal(form, LanguageHelper.getPluralForm(int.Parse(number), ["one", "few", "many"]));
    }

    /// <summary>
    /// The blank is a no-break one, so the sign can't slip to the next line. It is put in where a
    /// blank or the end follows the sign. "8:30", "https:" and "fr?b" stay whole, and "ici :" gets
    /// no second blank.
    /// </summary>
    [Theory]
    [InlineData("fr_FR", "Fait: 3/4, 8:30, ici : un œuf", "Fait\u00A0: 3/4, 8:30, ici : un œuf")]
    [InlineData("fr_FR", "Étape:", "Étape\u00A0:")]
    [InlineData("fr_FR", "À savoir!", "À savoir\u00A0!")]
    [InlineData("fr_FR", "5% ... https://a.fr?b", "5\u00A0% ... https://a.fr?b")]
    [InlineData("es_ES", "Fait: 3/4, 5%, Étape:", "Fait: 3/4, 5%, Étape:")]
    public void FrenchHasABlankBeforeItsSigns(string language, string written, string read)
    {
        Speak(language);
        Assert.Equal(read, LanguageHelper.punctuate(written));
    }

    /// <summary>
    /// 51 ends in 1 like 21 above, but here the second and third forms are alike and the language
    /// is English, so just 1 takes the first.
    /// </summary>
    [Fact]
    public void WithTwoFormsOnlyOneThingIsOne() =>
        Assert.Equal(["gems", "gem", "gems", "gems"], new[] { 0, 1, 2, 51 }.Select(number => LanguageHelper.getPluralForm(number, ["gem", "gems", "gems"])));

    /// <summary>Some Russian words have two forms that are alike.</summary>
    [Fact]
    public void AWordsFormsDoNotTellItsLanguage()
    {
        // These forms are built like "gem, gems, gems". Just the language tells that 21 takes the
        // first one here.
        Speak("ru_RU");
        Assert.Equal(["морковь", "моркови", "моркови"], new[] { 21, 2, 5 }.Select(number => LanguageHelper.getPluralForm(number, ["морковь", "моркови", "моркови"])));
    }

    [Fact]
    public void ThingsAreCountedWithTheirForms()
    {
        // The blank before "pcs" belongs to the text: "Wood (3 pcs)" is put together without
        // adding one.
        texts.addItemToText("countShortWord", " pcs");
        var egg = new ItemMeta(Json.obj(("description", "Egg"), ("descriptionAcc", "egg"), ("descriptionAcc2", "eggs2"), ("descriptionAcc5", "eggs5")));
        var wood = new ItemMeta(Json.obj(("description", "Wood")));
        // The egg has forms for counting, the wood just a name, so its number goes into brackets.
        // With 0 the egg's form stands alone, and one piece of wood needs no number.
        Assert.Equal(["eggs5", "2 eggs2", "Wood", "Wood (3 pcs)"], new[] { (egg, 0), (egg, 2), (wood, 1), (wood, 3) }
            .Select(row => LanguageHelper.getObjectsPluralFormWithQuantity(row.Item1, row.Item2)));
        // The form is that of 2 and the sign stays in front, whereas getPluralForm gives the last
        // form for -1. Japanese, below, has no blank between number and word.
        Assert.Equal("-2 eggs2", LanguageHelper.counted(-2, egg));
        Speak("ja_JP");
        Assert.Equal("-2eggs2", LanguageHelper.counted(-2, egg));
        Assert.Equal("he sat, his cap", LanguageHelper.replaceSelectorForGender("[sex:she|he] sat, [sex:her|his] cap", 1));
    }

    /// <summary>
    /// The fraction is cut to hundredths and loses zeros at its end but not at its front: 1.5 gives
    /// "5", meaning fifty hundredths, and 3.05 gives "05". Nothing is left of 2.004.
    /// </summary>
    [Theory]
    [InlineData(1.5, "1", "5")]
    [InlineData(0.99, "0", "99")]
    [InlineData(1.1, "1", "1")]
    [InlineData(3.05, "3", "05")]
    [InlineData(2.004, "2", "")]
    public void PricesAreSplitAtTheirPoint(double price, string whole, string fraction) =>
        Assert.Equal([whole, fraction], LanguageHelper.getSplittedCurrency(price));

    [Theory]
    [InlineData(0, "0")]
    [InlineData(12, "12")]
    [InlineData(-1000, "-1,000")]
    [InlineData(1234567, "1,234,567")]
    public void LongNumbersAreGrouped(int number, string text) => Assert.Equal(text, LanguageHelper.formatCurrencyInt(number, ","));

    [Theory]
    [InlineData("سلام", "ﻡﻼﺳ")] // letters joined, lam and alef as one sign, the line turned round
    [InlineData("کتاب 12", "۱۲ ﺏﺎﺘﮐ")]
    [InlineData("می\u200Cروم", "ﻡﻭﺭﯽﻣ")]
    [InlineData("بازی (Larkmoor 2) خوب", "ﺏﻮﺧ (Larkmoor ۲) ﯼﺯﺎﺑ")]
    [InlineData("plain 5", "plain ۵")]
    public void PersianIsJoinedForLabelsThatCannot(string written, string shown) => Assert.Equal(shown, Utilities.Persian(written));

    [Fact]
    public void NumbersAndBracketsOfATurnedLineAreTurnedBack()
    {
        // Turning "(12)" round gives ")21(". FixSymbolsOrder then restores the number,
        // FixSymbolsOrder2 the brackets. FixBrackets turns nothing round and swaps each bracket
        // for its opposite where it stands.
        Assert.Equal(")12(", Utilities.FixSymbolsOrder("(12)"));
        Assert.Equal("(21)", Utilities.FixSymbolsOrder2("(12)"));
        Assert.Equal(")a[b]", Utilities.FixBrackets("(a]b["));
    }

    [Fact]
    public void LinesAreBrokenBeforeTheyAreTurnedRound()
    {
        var label = new Label { width = 100 };
        // "aaaa aaaa" is 90 wide; with " a" it would be 110, so the line breaks there. The
        // underscore comes out as a blank.
        Assert.Equal(["aaaa aaaa", "a b"], Utilities.WrapedLines(label, "aaaa aaaa a_b"));
        // A line that was turned first would be broken at the wrong end, and the sentence's last
        // words would stand on top.
        Utilities.SetTextAndWrap(label, "باب باب باب", true, false);
        Assert.Equal(("ﺏﺎﺑ ﺏﺎﺑ\nﺏﺎﺑ", 2), (label.text, label.alignment));
        label.width = 50;
        // The text is exactly as wide as the label, 50, and is broken all the same. Its letters
        // aren't Persian, so their order stays.
        Utilities.SetTextAndWrap(label, "Я b c", true, false);
        Assert.Equal("Я b\nc", label.text);
        Assert.Equal(0, Utilities.FitAlignment(label, false).alignment);
    }

    [Fact]
    public void JapaneseNeverBeginsALineWithAPunctuationMark()
    {
        var label = new Label { width = 40, height = 40, fontSize = 10, bestFit = true, bestFitMin = 10, bestFitMax = 40 };
        // Four letters fill a line, so the second would begin with the full stop. The letter
        // before it moves down too.
        Assert.Equal("あいう\nえ。おか", JapaneseFixer.SetTextAndWrapForJapanese(label, "あいうえ。おか").text);
        // At 20, two rows of two letters fill 40 by 40. The 99 letters below don't fit at any size
        // and get bestFitMin.
        Assert.Equal(20, JapaneseFixer.SetPreferredFontSizeForJapanese(label, "あいうえ"));
        Assert.Equal(10, JapaneseFixer.SetPreferredFontSizeForJapanese(label, new string('あ', 99)));
    }

    /// <summary>Every letter is ten wide.</summary>
    private sealed class Label : IBasicLabel
    {
        public string text { get; set; } = "";
        public int alignment { get; set; }
        public int fontSize { get; set; }
        public bool bestFit { get; init; }
        public int bestFitMin { get; init; }
        public int bestFitMax { get; init; }
        public float width { get; set; }
        public float height { get; init; }
        public bool canMeasure => true;
        /// <summary>
        /// Ignores fontSize, so the widths traced in these tests hold whatever size the label has.
        /// </summary>
        public float preferredWidth(string text) => text.Length * 10;

        public void stopWrapping()
        {
        }
    }

    /// <summary>
    /// The player's choice wins if it can be used: "ar_DZ" is passed over here for the system's
    /// language. An unknown system language ends at "en_US".
    /// </summary>
    [Theory]
    [InlineData("ar_DZ", "en_US", "en_US")]
    [InlineData(null, "de_DE", "de_DE")]
    [InlineData(null, "xx_XX", "en_US")]
    [InlineData("ru_RU", "de_DE", "ru_RU")]
    [InlineData(null, "fr_FR", "fr_FR")]
    [InlineData("ja_JP", "de_DE", "ja_JP")]
    public void ThePlayersChoiceGoesBeforeTheSystems(string? chosen, string system, string locale)
    {
        Speak(system);
        GameContext.localStorageProvider.userLocale = chosen;
        Assert.Equal(locale, texts.getUserLocale());
    }

    [Fact]
    public void EveryLanguageHasTheTextsOfTheLoader()
    {
        // One set serves all languages and both texts. A language without its own text that falls
        // back on another's adds the same string twice and fails, with its locale as the message.
        var seen = new HashSet<string>();
        foreach (string locale in StaticConfig.availableLocalesKeys)
        {
            Assert.True(File.Exists(Path.Combine(TriedContent.Own, "assets", "kelvarn", "localization", locale, "text.gz")), locale);
            StaticConfig.useSettings(Json.obj(("defaultClientLocale", locale)));
            Assert.True(seen.Add(texts.getLoaderCheckUpdateString()), locale);
            Assert.True(seen.Add(texts.getLoaderRandomFunString()), locale);
        }
        StaticConfig.useSettings(Json.empty);
        Speak("de_DE");
        Assert.Matches("^Farmer_[0-9a-f]{7}$", texts.getUnknownCharacterName());
        StaticConfig.useSettings(Json.obj(("defaultClientLocale", "ar_DZ")));
        Assert.Equal(("بزن بریم!", "مزرعه دار", true), (texts.getLoaderGoString(), texts.getUnknownCharacterName(), texts.isPersianLanguage));
        StaticConfig.useSettings(Json.empty);
        Speak("en_US");
        Assert.EndsWith("Please free 2.00KB.", texts.getSpaceIsNotEnoughtString(2048));
    }

    [Fact]
    public void WhatAPlayerWroteStaysOneValueOfTheTranslationsAddress()
    {
        var network = new FakeNetwork();
        GameContext.downloadersProvider = network;
        StaticConfig.useSettings(Json.parse("""{ "TRANSLATION_HOST": "words.test" }"""));
        // Language codes are cut at the underscore. Without escaping, the "&" in the text or the
        // code would begin another parameter of the address.
        texts.translateWithGoogleApi("a&b=ü", "ru_RU", "en&x_US", null, null);
        Assert.Equal("https://words.test/get?q=a%26b%3d%c3%bc&langpair=ru|en%26x", network.Last.Url, ignoreCase: true);
        Assert.DoesNotContain(game.Logged, record => record.message.Contains("a%26b")); // nobody's log is a chat's
    }

    /// <summary>Labels join and turn it themselves.</summary>
    [Fact]
    public void PersianThatPlayersReadIsHandedOnAsItIsWritten()
    {
        StaticConfig.useSettings(Json.obj(("defaultClientLocale", "ar_DZ")));
        const string written = "کتاب 12";
        Assert.Equal([written, written, written], [
            LanguageHelper.getPersianText(written), LanguageHelper.getCorrectTextForChatMessage(written), LanguageHelper.getCorrectDescriptionForFilter(written),
        ]);
        StaticConfig.useSettings(Json.empty);
    }

    /// <summary>Nobody types the very signs that stand on a card.</summary>
    [Theory]
    [InlineData("Œuf", "oeuf")]
    [InlineData("Мёд", "мед")]
    [InlineData("Rauga ābols", "RAUGA ABOLS")]
    [InlineData("Crème\u00A0brûlée", "creme brulee")]
    [InlineData("Große Nuss", "grosse nuß")]
    [InlineData("りんご", "リンゴ")]
    [InlineData("ヴァン\u3000ティーポット", "ゔぁん てぃーぽっと")]
    [InlineData("تخم\u200Cمرغ", "تخم مرغ")]
    [InlineData("\u06A9\u06CC\u06A9", "\u0643\u064A\u0643")]
    public void NamesAreFoundAsTheyAreTyped(string name, string typed) =>
        Assert.Equal((true, true, false), (LanguageHelper.isNamed(typed, null, name), LanguageHelper.isNamed(name, typed), LanguageHelper.isNamed(typed + "x", name)));

    [Fact]
    public void SequencesEndAtTheirFirstGap()
    {
        foreach (string key in (string[])["day1", "day2", "day4"]) texts.addItemToText(key, key);
        // The first text of a key stays, so this one is dropped. "day4" isn't reached because
        // "day3" is missing.
        texts.addItemToText("day1", "too late");
        Assert.Equal(["day1", "day2"], texts.getSequence("day"));
        Assert.Equal(("day2", null), (texts["day", 2], texts["day", 3]));
    }

    /// <summary>
    /// The text counts as well as the locale: Cyrillic under "ar_DZ" and bare numbers under "ja_JP"
    /// keep their font. When a bold font is replaced, its boldness is handed on as style 1.
    /// </summary>
    [Theory]
    [InlineData("ar_DZ", "/font/TAHOMA.ttf", 0, "Text", "/font/DiodrumArabic-Medium.ttf", 0)]
    [InlineData("ar_DZ", "/font/TAHOMA.ttf", 0, "Ваш ID: 7", "/font/TAHOMA.ttf", 0)]
    [InlineData("ja_JP", "/font/TAHOMA.ttf", 0, "12/20", "/font/TAHOMA.ttf", 0)]
    [InlineData("ja_JP", "Tahoma-Bold-Ex", 0, "Text", "/font/KosugiMaru-Regular.ttf", 1)]
    [InlineData("en_US", "TAHOMA", 1, "Text", "/font/Tahoma-Bold-Ex.otf", 1)]
    public void EveryLanguageGetsAFontThatCanWriteIt(string locale, string font, int style, string text, string expected, int expectedStyle)
    {
        var format = LanguageHelper.applyCurrentFontForUserLocale(locale, new TextFormat { font = font, style = style }, text);
        Assert.Equal((expected, expectedStyle), (format.font, format.style));
    }
}
