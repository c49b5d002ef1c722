/*
 * Checks the small helpers that turn numbers, addresses, prices and log records into text, mostly
 * by comparing a call with a written-out result. The TestGame matters to the log: it is the log
 * provider, so what Log lets through lands in game.Logged and reaches the LogKeeper. Its clock
 * stands still, which makes the time stamps predictable.
 */
using engine.core.utils.log;

namespace larkmoor.tests;

/// <summary>Numbers, addresses, prices and the log, as texts.</summary>
public sealed class TextTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Digits are cut, not rounded: 1999 gives 1.9K, and 1,099,999 gives 1M because its one decimal
    /// is 0 and is left out. M is also used for thousands of millions.
    /// </summary>
    [Theory]
    [InlineData(-5, "-5")]
    [InlineData(999, "999")]
    [InlineData(1000, "1K")]
    [InlineData(1050, "1K")]
    [InlineData(1999, "1.9K")]
    [InlineData(999_999, "999.9K")]
    [InlineData(1_099_999, "1M")]
    [InlineData(2_550_000, "2.5M")]
    [InlineData(5_000_000_000, "5000M")]
    public void A_number_in_short(long value, string expected) => Assert.Equal(expected, NumberHelper.formatToShortForm(value));

    [Fact]
    public void Whole_tenths_are_never_cut_by_rounding()
    {
        // Covers the multiples of 100 from 1000 to 999,900; 23 stands for 2300 and must read 2.3K.
        // A division that lands just below a tenth would show up here as a tenth too few.
        for (int tenths = 10; tenths < 10_000; tenths++)
            Assert.Equal($"{tenths / 10}{(tenths % 10 == 0 ? "" : $".{tenths % 10}")}K", NumberHelper.formatToShortForm(tenths * 100));
    }

    /// <summary>
    /// A number without a unit counts as hours, so "2" is 2 * 3,600,000. Thirty days in
    /// milliseconds exceed the range of int, so the result has to be a long.
    /// </summary>
    [Theory]
    [InlineData("90s", 90_000)]
    [InlineData("30m", 1_800_000)]
    [InlineData("2", 7_200_000)]
    [InlineData("30d", 2_592_000_000)]
    public void A_duration_of_the_configuration(string text, long expected) => Assert.Equal(expected, NumberHelper.stageLengthToTime(text));

    /// <summary>
    /// Units are steps of 1024, but a value that would show as 1000 or more moves to the next one:
    /// 1000 / 1024 = 0.98 reads 1.0 KB. long.MinValue has no positive counterpart in a long, so
    /// simply negating it would overflow.
    /// </summary>
    [Theory]
    [InlineData(0, "0.0 bytes")]
    [InlineData(500, "500.0 bytes")]
    [InlineData(1000, "1.0 KB")]
    [InlineData(-1536, "-1.5 KB")]
    [InlineData(1_048_575, "1.0 MB")]
    [InlineData(long.MinValue, "-8.0 EB")]
    public void A_size_in_bytes(long value, string expected) => Assert.Equal(expected, NumberHelper.sizeSuffix(value, 1));

    [Fact]
    public void Numbers_are_read_strictly()
    {
        Assert.Throws<FormatException>(() => NumberHelper.stageLengthToTime("1h30m"));
        Assert.Equal((255u, 255u), (NumberHelper.UIntParseHex("ff"), NumberHelper.UIntParseHex(" 0xff ")));
        // Case does not matter, but a leading blank makes the answer false rather than an error.
        Assert.Equal((true, false), (NumberHelper.BoolParse("TRUE"), NumberHelper.BoolParse(" true")));
        Assert.Equal(50, NumberHelper.ConvertRange(0, 200, 0, 100, 100));
        // Halves go to the even neighbour, so 2.5 becomes 2 and -3.5 becomes -4. Sign counts 0 as
        // positive.
        Assert.Equal((2, -4, 1), (MathHelper.Round(2.5f), MathHelper.Round(-3.5f), MathHelper.Sign(0)));
        // The difference takes the short way across 0: from 350 to 10 it is 20, not -340.
        Assert.Equal((20, -20), (MathHelper.DeltaAngle(350, 10), MathHelper.DeltaAngle(10, 350)));
        // With true, a negative number is rounded away from zero instead of up.
        Assert.Equal((-1, -2), (MathHelper.Ceil(-1.2f), MathHelper.Ceil(-1.2f, true)));
    }

    /// <summary>
    /// A dot in a directory is not taken for an extension, both kinds of slash separate, and just
    /// the last extension goes.
    /// </summary>
    [Theory]
    [InlineData("gui/icons/coin.png", "coin")]
    [InlineData("dir.old/readme", "readme")]
    [InlineData(@"a\b.c.d", "b.c")]
    [InlineData("", "")]
    public void The_bare_name_of_a_file(string path, string expected) => Assert.Equal(expected, UrlHelper.getFileNameWithoutExtension(path));

    [Fact]
    public void Addresses_are_joined_and_queries_grow()
    {
        Assert.Equal("a/b/c/", UrlHelper.combineUrlParts("a/", "/b/", "/c/"));
        Assert.Equal("x.json?a=1&v=3", UrlHelper.AddParamTooUrl(UrlHelper.AddParamTooUrl("x.json", "a", "1"), "v", "3"));
        Assert.Equal("a.webp", UrlHelper.replaceFileExtension("a.png", "webp"));
    }

    /// <summary>
    /// The address form writes a blank as %20 with capital hex digits, the form encoding as + with
    /// small ones. The flower is a surrogate pair and must be encoded as one character of four
    /// bytes.
    /// </summary>
    [Theory]
    [InlineData("a b&c", "a%20b%26c", "a+b%26c")]
    [InlineData("ab-_.", "ab-_.", "ab-_.")]
    [InlineData("é🌻", "%C3%A9%F0%9F%8C%BB", "%c3%a9%f0%9f%8c%bb")]
    public void A_text_travels_in_an_address_or_a_form(string text, string inAddress, string inForm)
    {
        Assert.Equal(inAddress, UrlHelper.escapeDataString(text));
        Assert.Equal(inAddress, UrlHelper.escapeInternal(text, isUrlData: false));
        Assert.Equal(text, UrlHelper.unescapeDataString(inAddress));
        Assert.Equal(text, UrlHelper.unescapeDataStringInternal(inAddress));
        Assert.Equal(inForm, UrlHelper.UrlEncode(text));
        Assert.Equal(text, SafeString.Base64Decode(SafeString.Base64Encode(text)));
        Assert.Equal(text, StringCompressor.Unzip(Convert.FromBase64String(StringCompressor.CompressString(text))));
    }

    [Theory]
    [InlineData("100%", true)]
    [InlineData("%4", true)]
    [InlineData("%zz", true)]
    [InlineData("100%", false)]
    public void A_broken_sequence_stays_or_is_an_error(string text, bool strict)
    {
        if (strict)
            Assert.Throws<FormatException>(() => UrlHelper.unescapeDataStringInternal(text));
        else
            Assert.Equal(text, UrlHelper.unescapeDataString(text));
    }

    /// <summary>
    /// 0.29 * 100 is 28.999999999999996 as a double, so cutting it to an int would show 28 cents.
    /// </summary>
    [Theory]
    [InlineData(4.99, "4⁹⁹")]
    [InlineData(4.5, "4⁵⁰")]
    [InlineData(19.99, "19⁹⁹")]
    [InlineData(0.29, "0²⁹")]
    [InlineData(12, "12")]
    public void A_price(double price, string expected) => Assert.Equal(expected, PriceUtil.processPrice(price, PriceConvertType.SUPERSTRING_DECIMALS));

    [Fact]
    public void Small_work_on_texts()
    {
        Assert.Equal("ShedStorageBuilding", StringHelper.toCamelCase("shed_storage_building", true));
        Assert.Equal("aB", StringHelper.toCamelCase("a__b_", false));
        // The end is exclusive. An end before the start does not swap the two: (4, 2) gives "ef",
        // not "cd".
        Assert.Equal(["bc", "cdef", "ef", ""], new[] { (1, 3), (2, 6), (4, 2), (3, 3) }.Select(range => StringHelper.substringInRange("abcdef", range.Item1, range.Item2)));
        Assert.Equal(["1023B", "1.00KB", "1.50MB"], new long[] { 1023, 1024, 1_572_864 }.Select(StringHelper.bytesToString));
        Assert.Equal(("Hello world", "Hello"), (StringHelper.TryFormat("Hello {0}", "world"), StringHelper.TryFormat("Hello", "world")));
        // A line is broken after the word with which it reaches 5 characters, so "or not" may be
        // longer. The double blank counts as one.
        Assert.Equal("to be \nor not \nto ", StringHelper.createMultiLineString("to be  or not to", 5));
        Assert.Equal("hi !", StringHelper.deleteSurrogateSymbol("hi 🌻!"));
    }

    [Fact]
    public void The_log_keeps_its_end_and_tells_the_support_nothing_private()
    {
        // The keeper has to exist before the first message to receive it.
        var keeper = new LogKeeper();
        Log.d("dropped", LogTag.SYSTEM);
        Log.d("braces {0} are fine", LogTag.SOCIAL);
        Log.i("paid", LogTag.PAYMENTS);
        Log.i("Analytics started", LogTag.SYSTEM);
        // Of four calls the SYSTEM debug message is dropped at once. The analytics line is logged
        // but not stored, and the payment is stored but left out of the filtered log.
        Assert.Equal(3, game.Logged.Count);
        string time = game.Clock.GetLocalNow().ToString("yyyy-MM-ddTHH:mm:ss.fff");
        Assert.Equal($"[{time}][SOCIAL]<DEBUG>: braces {{0}} are fine\n[{time}][PAYMENTS]<INFO>: paid", keeper.getStoredLog());
        Assert.Equal($"[{time}][SOCIAL]<DEBUG>: braces {{0}} are fine", keeper.getFilteredLog());
        // Two lines are stored already, so 1000 more must push them out. A store that lost records
        // under parallel writing would end up with fewer than 1000 lines.
        Parallel.For(0, 1000, i => keeper.storeMessage(new LogRecord($"{i}", LogLevel.INFO, LogTag.UI, default)));
        Assert.Equal(1000, keeper.getStoredLog().Split('\n').Length);
        Assert.DoesNotContain("paid", keeper.getStoredLog());
    }
}
