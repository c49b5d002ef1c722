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
