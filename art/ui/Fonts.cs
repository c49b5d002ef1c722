using SkiaSharp;
using FontBook = tamvik.FontBook;

namespace larkmoor.art.ui;

/// <summary>The fonts by the names that layouts and texts ask for. Three round families stand behind all of them.</summary>
public static class Fonts
{
    private const string Nunito = "nunito", Japanese = "m-plus-rounded-1c", Persian = "vazirmatn";

    private static readonly (string File, string Family, string Weight)[] All =
    [
        ("TAHOMA.ttf", Nunito, "800ExtraBold"),
        ("Tahoma-Bold-Ex.otf", Nunito, "900Black"),
        ("KosugiMaru-Regular.ttf", Japanese, "800ExtraBold"),
        ("DiodrumArabic-Medium.ttf", Persian, "700Bold"),
        ("AGAalenBold.ttf", Persian, "900Black"),
        ("LiberationSans.ttf", Nunito, "700Bold"),
        ("Montserrat-Regular.ttf", Nunito, "600SemiBold"),
        ("Montserrat-Medium.ttf", Nunito, "700Bold"),
        ("Montserrat-SemiBold.ttf", Nunito, "800ExtraBold"),
        ("NotoSerif-Regular.ttf", Nunito, "600SemiBold"),
        ("NotoSerif-Bold.ttf", Nunito, "800ExtraBold"),
        ("Roboto-Medium.ttf", Nunito, "700Bold"),
        ("SourceSansPro-Regular.ttf", Nunito, "600SemiBold"),
        ("SourceSansPro-SemiBold.ttf", Nunito, "700Bold"),
    ];

    public static IEnumerable<Asset> Assets() =>
        All.Select(font => new Asset($"kelvarn/font/{font.File}", () => Read(font.Family, font.Weight)));

    /// <summary>All of them, for whoever sets texts as the game does.</summary>
    public static FontBook Book()
    {
        var book = new FontBook();
        foreach (var font in All) book.Add(font.File, SKTypeface.FromStream(new MemoryStream(Read(font.Family, font.Weight))));
        return book;
    }

    /// <summary>The font that a text has in some languages instead of that of its style. In Japanese, numbers keep theirs.</summary>
    public static string? InPlace(string locale, string text) => locale switch
    {
        "ja_JP" when text.Any(char.IsLetter) => "KosugiMaru-Regular.ttf",
        "ar_DZ" => "DiodrumArabic-Medium.ttf",
        _ => null,
    };

    public static byte[] Read(string file)
    {
        var font = All.First(font => font.File == file);
        return Read(font.Family, font.Weight);
    }

    private static byte[] Read(string family, string weight)
    {
        var folder = $"@expo-google-fonts/{family}/{weight}";
        return Npm.Read($"{folder}/{Npm.Files(folder).Single(file => file.EndsWith(".ttf"))}");
    }
}
