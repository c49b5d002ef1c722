namespace tamvik;

/// <summary>The properties of all materials. Their numbers take the place of their names while drawing.</summary>
static class Property
{
    static readonly string[] names =
    [
        "_MySrcMode", "_MyDstMode", "_MyZTest", "_MyZWrite", "_MainTex", "_MainTex_ST", "_Alpha", "_TintColor", "_Active", "_IsOutline", "_Cutoff", "_Ground", "_Daylight", "_AtNight", "_Haze",
        "_Mask", "_RepeatX", "_RepeatY",
        "_Amplitude", "_Speed", "_DirectionAngle", "_ObjectHeight", "_CustomTime", "_DeformFactor",
        "_NormalMap", "_AlphaMap", "_Repeat1", "_Repeat2", "_Speed1", "_Speed2", "_NormalDisplacement1", "_NormalDisplacement2", "_NormalSpeed", "_SpeedsFactor", "_AlphaRepeat",
    ];

    static readonly Dictionary<string, int> numbers = names.Index().ToDictionary(name => name.Item, name => name.Index);

    public static readonly int Count = names.Length, Source = Number("_MySrcMode"), Destination = Number("_MyDstMode"), DepthTest = Number("_MyZTest"),
        DepthWrite = Number("_MyZWrite"), Picture = Number("_MainTex"), Alpha = Number("_Alpha"), Ground = Number("_Ground"), Daylight = Number("_Daylight");

    /// <summary>Below 0 for a name that no shader has.</summary>
    public static int Number(string name) => numbers.GetValueOrDefault(name, -1);
}
