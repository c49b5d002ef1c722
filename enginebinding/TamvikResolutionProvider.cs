using engine.core.social.interfaces;

namespace tamvikwrapper;

/// <summary>The window's size, what of it is safe, and how large the interface is drawn in it.</summary>
public sealed class TamvikResolutionProvider : ResolutionProvider
{
    private readonly App _app;
    private int _lastScreenWidth = -1;
    private int _lastScreenHeight = -1;
    private Rectangle _safeArea;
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
    public override Rectangle safeScreen => _safeArea;
    public override float scaleFactor => TamvikContext.canvas.PixelsPerUnit;
    public override float screenDpi => _app.DotsPerInch;
    public override bool fullScreen { get => _app.FullScreen; set => _app.FullScreen = value; }
    public override ScreenOrientation orientation => ScreenOrientation.LandscapeLeft;

    private void update()
    {
        // The window is there before anybody knows on what platform, and that has a say in the size of the interface.
        var platform = GameContext.apiManager?.platform;
        var area = _app.SafeArea; // a phone turned upside down has its notch on the other side, and keeps its size
        var safeArea = new Rectangle(area.X, area.Y, area.Width, area.Height);
        if (_app.Width == _lastScreenWidth && _app.Height == _lastScreenHeight && safeArea == _safeArea && platform == _lastPlatform)
            return;
        (_lastScreenWidth, _lastScreenHeight, _safeArea, _lastPlatform) = (_app.Width, _app.Height, safeArea, platform);
        if (platform?.getIUScale(screenWidth, screenHeight) is { } reference)
            TamvikContext.canvas.Reference = reference.toTamvikVector2();
        TamvikContext.canvas.Pixels = new(screenWidth, screenHeight);
        dispatchOnResize();
    }
}
