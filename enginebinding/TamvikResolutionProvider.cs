using engine.core.social.interfaces;

namespace tamvikwrapper;

/// <summary>The window's size, and how large the interface is drawn in it.</summary>
public sealed class TamvikResolutionProvider : ResolutionProvider
{
    private readonly App _app;
    private int _lastScreenWidth = -1;
    private int _lastScreenHeight = -1;
    private IPlatformApiWrapper? _lastPlatform;

    public TamvikResolutionProvider(App app, IFramesListener frames)
    {
        _app = app;
        frames.onUpdate += _ => update();
        update();
    }

    public override int screenWidth => _lastScreenWidth;
    public override int screenHeight => _lastScreenHeight;
    public override int screenScaleWidth => (int)(_lastScreenWidth / scaleFactor);
    public override int screenScaleHeight => (int)(_lastScreenHeight / scaleFactor);
    public override Rectangle safeScreen => new(0, 0, _lastScreenWidth, _lastScreenHeight);
    public override float scaleFactor => TamvikContext.canvas.PixelsPerUnit;
    public override float screenDpi => _app.DotsPerInch;
    public override bool fullScreen { get => _app.FullScreen; set => _app.FullScreen = value; }
    public override ScreenOrientation orientation => ScreenOrientation.LandscapeLeft;

    private void update()
    {
        // The window is there before anybody knows on what platform, and that has a say in the size of the interface.
        var platform = GameContext.apiManager?.platform;
        if (_app.Width == _lastScreenWidth && _app.Height == _lastScreenHeight && platform == _lastPlatform)
            return;
        (_lastScreenWidth, _lastScreenHeight, _lastPlatform) = (_app.Width, _app.Height, platform);
        if (platform?.getIUScale(screenWidth, screenHeight) is { } reference)
            TamvikContext.canvas.Reference = reference.toTamvikVector2();
        TamvikContext.canvas.Pixels = new(screenWidth, screenHeight);
        dispatchOnResize();
    }
}
