/*
 * Fills the shared contexts that interface code reads, such as GameContext and UIContext, and
 * passes made-up input along the way from App to the router and the pointer. The size and the
 * input come first in the constructor, then the providers, and the layers last. Tests place
 * elements with Control or through a layout function, send input with Do, Point or Click, and move
 * time on with Run. Since the contexts are shared, a new screen replaces what an earlier one put
 * there.
 */
using engine.core.ui.managers;
using tamvik;
using tamvikwrapper.input;
using tamvikwrapper.zephobjects;

namespace larkmoor.tests;

/// <summary>
/// The game's interface on the engine, without a window: 1280 x 720 units on twice as many pixels, a mouse, and layouts that the
/// test makes. Places are units from the middle, y up.
/// </summary>
public sealed class DisplayScreen : IDisposable
{
    private readonly TestGame game = new();
    private readonly App app = new();
    private readonly EventRouter router;
    private readonly PointerState pointer;

    public DisplayScreen(Func<string, IZephObject>? layout = null)
    {
        GameRoot.current.set(CanvasScreen.Fonts);
        TamvikContext.canvas.Pixels = new(2560, 1440);
        app.Resize(2560, 1440);
        router = new(TamvikContext.canvas, app);
        pointer = new(app);
        app.Happened += happened => router.Take(happened);
        GameContext.gameObjectProvider = new TamvikGameObjectProvider();
        // The platform is a stub: a name has either a fixed answer or a function, as
        // getFileStaticUrl, which gives the path back unchanged.
        GameContext.apiManager = new ApiManager
        {
            platform = Stub.Make<IPlatformApiWrapper>(("popupScaleFactor", 1f), ("isTouchSupported", false), ("getIUScale", null), ("getFileStaticUrl", (string path) => path)),
        };
        GameContext.resolutionProvider = new TamvikResolutionProvider(app, game);
        GameContext.userInputProvider = new TamvikUserInputProvider3D(pointer, (_, _) => default, () => null);
        GameContext.windowsManager = new WindowsManager { guiBuildManager = new Layouts(layout) };
        UIContext.initLayers(TamvikContext.canvasRoot);
    }

    /// <summary>An element that takes the pointer.</summary>
    public IZephObject Control(string name, float x, float y, float width = 100, float height = 40)
    {
        var control = new TamvikUIZephObject(new Element(name) { TakesPointer = true }, withTmpRoot: false);
        UIContext.gui.addChild(control);
        control.setPosition(x, y, 0);
        (control.width, control.height) = (width, height);
        return control;
    }

    public void Do(InputKind kind, float x, float y)
    {
        // Turns units from the middle with y up into pixels from the upper left corner with y
        // down, two to a unit. (0, 0) becomes (1280, 720), and (-640, 360) becomes (0, 0).
        app.Input.Add(new(kind) { Position = new((x + 640) * 2, (360 - y) * 2), Button = Button.Left });
        app.Step();
    }

    public void Point(float x, float y) => Do(InputKind.PointerMove, x, y);

    public void Click(float x, float y)
    {
        // The move comes first, so the pointer is already over the place when the button goes
        // down.
        Point(x, y);
        Do(InputKind.PointerDown, x, y);
        Do(InputKind.PointerUp, x, y);
    }

    public void Run(double seconds)
    {
        // Counts in tenths of a second, so Run(.5) makes 5 frames. The game's frame goes before
        // pointer.endFrame, so that it still sees the pointer as this frame left it.
        for (int i = 0; i < (int)Math.Round(seconds * 10); i++)
        {
            game.Frame();
            pointer.endFrame();
            router.Update(.1f);
        }
    }

    public void Dispose()
    {
        app.Dispose();
        game.Dispose();
    }

    private sealed class Layouts(Func<string, IZephObject>? make) : GuiBuildManager
    {
        /// <summary>
        /// Calls back at once, before it returns, and looks only at the name. A test that loads a
        /// layout must have given a function to the constructor, as there is nothing to fall back
        /// on.
        /// </summary>
        public override void loadGuiView(string name, string guiPath, Action<IZephObject>? onSuccess, Action? onError = null) => onSuccess?.Invoke(make!(name));
    }
}
