/*
 * Builds a playable interface for tests by filling GameContext with real providers where elements
 * and layout matter and with stubs where the platform would answer. The constructor then creates
 * the layers and a router. Pointer and key methods send events through that router, while polled
 * input reads the same Pointer and Touch, so both views agree. Pictures wait in Files until
 * Deliver hands them out and runs frames.
 */
using engine.core;
using engine.core.interfaces;
using engine.core.resources;
using engine.core.social;
using engine.core.social.interfaces;
using engine.core.ui;
using engine.core.utils;
using engine.core.utils.animations;
using tamvik;
using tamvikwrapper;
using tamvikwrapper.resources;

namespace larkmoor.tests;

/// <summary>
/// Real elements on a canvas that nobody sees, of 1280 x 720 pixels, a mouse or a finger to use them with, and pictures that
/// come when the test gives them. Places are units from the middle, y up.
/// </summary>
public sealed class ControlGame : IDisposable
{
    private readonly EventRouter router;

    /// <summary>
    /// Property initializers run before this body, so the TestGame, the file shelf and the pointer
    /// already exist when the context is filled.
    /// </summary>
    public ControlGame(bool withFonts = false)
    {
        if (withFonts)
            GameRoot.current.set(CanvasScreen.Fonts);
        GameContext.gameObjectProvider = new TamvikGameObjectProvider();
        GameContext.apiManager = new ApiManager { platform = Stub.Make<IPlatformApiWrapper>(("getFileStaticUrl", (string path) => path), ("popupScaleFactor", 1f)) };
        GameContext.downloadersProvider = Files;
        GameContext.processorDataProvider = new TamvikProcessorDataProvider(null, new TamvikDisplayMaker());
        GameContext.dynamicConfig = new PlainConfig();
        GameContext.resourceManager = new ResourceManager();
        GameContext.resolutionProvider = new PlainScreen();
        GameContext.animationFactory = new AnimationFactory();
        // These are functions, not values, so each question gets the pointer and touch state of
        // that moment.
        GameContext.userInputProvider = Stub.Make<IUserInputProvider>(
            ("mousePosition", () => new Vec3(Pointer.x, Pointer.y, 0)), ("mousePositionX", () => (int)Pointer.x), ("mousePositionY", () => (int)Pointer.y),
            ("isTouchSupported", () => Touch), ("touchesCenterPosition", () => new Vec3(Pointer.x, Pointer.y, 0)));
        // The numbers 640, 360 and 720 in PointAt and Do follow from this size and have to change
        // with it.
        TamvikContext.canvas.Pixels = new(1280, 720);
        UIContext.initLayers(TamvikContext.canvasRoot);
        router = new EventRouter(TamvikContext.canvas, new App());
    }

    public TestGame Game { get; } = new();
    public FileShelf Files { get; } = new();

    /// <summary>In pixels from the lower left corner.</summary>
    public Vec2 Pointer { get; private set; } = new(0, 0);
    public bool Touch { get; set; }

    /// <summary>
    /// Works only after a ControlGame has been constructed, since it uses the static provider and
    /// the gui layer set up there.
    /// </summary>
    public static IZephObject Element(string name = "element", float width = 100, float height = 50)
    {
        var element = GameContext.gameObjectProvider.createUIEmpty(name);
        (element.width, element.height) = (width, height);
        UIContext.gui.addChild(element);
        return element;
    }

    public void PointAt(float x, float y)
    {
        // Moves the origin from the middle to the lower left corner: (300, 0) becomes (940, 360).
        Pointer = new(x + 640, y + 360);
        Do(InputKind.PointerMove);
    }

    public void Press() => Do(InputKind.PointerDown);
    public void Release() => Do(InputKind.PointerUp);

    public void Click(float x, float y)
    {
        // The pointer moves first, so the element gets its hover state before it is pressed.
        PointAt(x, y);
        Press();
        Release();
    }

    /// <summary>
    /// The whole text arrives as one event, not letter by letter.
    /// </summary>
    public void Type(string text) => router.Take(new(InputKind.Text) { Text = text });

    public void Key(Key key)
    {
        router.Take(new(InputKind.KeyDown) { Key = key });
        router.Take(new(InputKind.KeyUp) { Key = key });
    }

    /// <summary>Everything that was asked for arrives, and is handed on.</summary>
    public void Deliver()
    {
        // A picture that arrives may lead to another request in the next frame, so giving and
        // running are repeated. A chain of more than five requests would not be finished.
        for (int i = 0; i < 5; i++)
        {
            Files.GiveAll(_ => new Sprite(new Texture(1, 1)));
            Game.Frame();
        }
    }

    public void Dispose() => Game.Dispose();

    /// <summary>
    /// Events count y from the top, while Pointer counts from the bottom: a Pointer.y of 460 is
    /// sent as 260.
    /// </summary>
    private void Do(InputKind kind) => router.Take(new(kind) { Position = new(Pointer.x, 720 - Pointer.y) });
}
