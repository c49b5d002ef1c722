namespace tamvikwrapper;

/// <summary>The engine that the running game stands on: its canvas, its letters and its input.</summary>
public sealed class TamvikContext
{
    private Canvas? _canvas;
    private IZephObject? _canvasRoot;
    private Typesetter? _typesetter;

    private static TamvikContext current => GameRoot.single<TamvikContext>();

    /// <summary>The size that layouts are made for; set before the canvas is made.</summary>
    public static float defaultUiWidth { get; set; } = 1280;
    public static float defaultUiHeight { get; set; } = 720;

    /// <summary>All fonts that were loaded, and what sets texts in them.</summary>
    public static FontBook fonts => GameRoot.single<FontBook>();
    public static Typesetter typesetter => current._typesetter ??= new(fonts);

    public static Canvas canvas => current._canvas ??= new(typesetter, new(defaultUiWidth, defaultUiHeight));
    public static IZephObject canvasRoot => initCanvas();

    /// <summary>The root of everything on the canvas, made at the first call.</summary>
    public static IZephObject initCanvas() => current._canvasRoot is { destroyed: false } root
        ? root
        : current._canvasRoot = new TamvikUIZephObject(canvas, useSettingsFromGo: true, withTmpRoot: false);
}
