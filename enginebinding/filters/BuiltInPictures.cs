namespace tamvikwrapper.filters;

/// <summary>Pictures that looks name themselves, out of the game's own package. One that is missing is left out.</summary>
public sealed class BuiltInPictures
{
    public const string WAVES = "water_norm";
    public const string OPACITY = "river_op10";

    private Func<string, Texture?> _open = _ => null;

    /// <summary>Told when the package is open.</summary>
    public static Func<string, Texture?> open { set => GameRoot.single<BuiltInPictures>()._open = value; }

    public static Texture? find(string name) => GameRoot.single<BuiltInPictures>()._open(name);
}
