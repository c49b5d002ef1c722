namespace larkmoor.tests;

/// <summary>A screen on which a unit of the interface is a pixel.</summary>
public sealed class PlainScreen(int width = 1280, int height = 720) : ResolutionProvider
{
    public override int screenWidth => width;
    public override int screenHeight => height;
    public override int screenScaleWidth => width;
    public override int screenScaleHeight => height;
    public override Rectangle safeScreen => new(0, 0, width, height);
    public override float scaleFactor => 1;
    public override float screenDpi => 96;
    public override bool fullScreen { get; set; }
    public override ScreenOrientation orientation => default;
}
