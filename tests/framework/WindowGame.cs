/*
 * Sets up the window system with stubs in place of files, so that a test decides when a layout
 * arrives. A window asked for with Show is made by the function registered under its name, and its
 * layout is requested from the Builder. That one queues the request and answers at once, or waits
 * for Deliver while SlowFiles is set. Run lets game time pass, which animations need to finish.
 * What happened is then read from Heard, Made and the manager.
 */
using engine.core.events;
using engine.core.ui.managers;
using engine.core.ui.panel.bases;
using engine.core.ui.windows;
using engine.core.ui.windows.bases;
using engine.core.utils.animations;

namespace larkmoor.tests;

/// <summary>The layers, the manager and windows whose layouts the test delivers, at once or when it likes.</summary>
public sealed class WindowGame : IDisposable
{
    private readonly TestGame game = new();
    private readonly Builder builder = new();

    public WindowGame()
    {
        // The stubs go into the context first, so the layers and the manager find them there while
        // they are set up.
        WithoutFiles();
        GameContext.resolutionProvider = new PlainScreen();
        GameContext.animationFactory = new AnimationFactory();
        UIContext.initLayers(FakeView.Named("root"));
        GameContext.windowsManager = Manager;
        Manager.init(Provider);
        // From here on a layout is just a view named after the request, and no path is looked up.
        Manager.guiBuildManager = builder;
        var events = GameEventManager.instance;
        events.OnWindowOpeningStarted += (args, _) => Heard.Add(args.windowName + " starts");
        events.OnWindowOpened += (args, _) => Heard.Add(args.windowName + " opened");
        events.OnWindowClosed += (args, _) => Heard.Add(args.windowName + " closed");
        events.OnAllWindowsClosed += () => Heard.Add("all closed");
    }

    /// <summary>Pictures, fonts and the layouts of icons are asked for, and never arrive.</summary>
    public static void WithoutFiles()
    {
        GameContext.apiManager = new ApiManager { platform = Stub.Make<IPlatformApiWrapper>(("getFileStaticUrl", (string path) => path)) };
        var never = Stub.Make<IResourceProvider>();
        GameContext.downloadersProvider = Stub.Make<IDownloadersProvider>(("getImageLoader", never), ("getFontLoader", never), ("getTextLoader", never));
        GameContext.processorDataProvider = Stub.Make<IProcessorDataProvider>();
        GameContext.resourceManager = new ResourceManager();
    }

    public WindowsManager Manager => WindowsManager.instance;
    public Registry Provider { get; } = new();

    /// <summary>What windows and the event hub have told, in its order.</summary>
    public List<string> Heard { get; } = [];

    /// <summary>Layouts wait for <see cref="Deliver"/>.</summary>
    public bool SlowFiles { set => builder.Slow = value; }

    /// <summary>Every window that was made, in that order.</summary>
    public List<TestWindow> Made { get; } = [];

    /// <summary>
    /// The function runs only when the provider needs a new window, and each run adds to Made, so
    /// its length tells how often one was built. Registering a name again replaces the earlier
    /// function. The priority decides about waiting: in the tests a window with 999 opens at once,
    /// while those with 1, 3 and 5 queue until startDisplayingWindows.
    /// </summary>
    public void Register(string name, int priority = 999, bool cacheable = true) => Provider.Makers[name] = () =>
    {
        Made.Add(new TestWindow(this, name, priority, cacheable));
        return Made[^1];
    };

    /// <summary>
    /// Without content no parameters are passed at all, which differs from a collection whose
    /// content is null.
    /// </summary>
    public void Show(string name, string? content = null) =>
        Provider.showWindow(name, content is null ? null : new ParametersCollection { ["content"] = content });

    public void Run(double seconds) => game.Run(seconds);

    public void Deliver(bool well = true) => builder.Deliver(well);

    public void Dispose() => game.Dispose();

    private sealed class Builder : GuiBuildManager
    {
        private readonly Queue<(string name, Action<IZephObject>? ok, Action? failed)> waiting = [];

        public bool Slow { get; set; }

        public override void loadGuiView(string name, string guiPath, Action<IZephObject>? onSuccess, Action? onError = null)
        {
            // The request is queued even when it is answered at once, so older ones that still
            // wait are answered before it, in the order of asking.
            waiting.Enqueue((name, onSuccess, onError));
            if (!Slow)
                Deliver(true);
        }

        /// <summary>What is asked for meanwhile waits for the next time.</summary>
        public void Deliver(bool well)
        {
            // The count is taken before the first callback runs, so a layout requested by a
            // callback stays in the queue while files are slow. When they aren't, such a request
            // calls Deliver again from within and may empty the queue, which is why TryDequeue is
            // checked as well.
            for (int left = waiting.Count; left > 0 && waiting.TryDequeue(out var next); left--)
            {
                if (well)
                    next.ok?.Invoke(FakeView.Named(next.name));
                else
                    next.failed?.Invoke();
            }
        }
    }

    public sealed class Registry : WindowProvider
    {
        /// <summary>
        /// Opens the provider's own table to the tests, which may also put in windows that aren't a
        /// TestWindow.
        /// </summary>
        public Dictionary<string, Func<UIWindow>> Makers => windowCreators;
        public List<string> Preloaded { get; } = [];
        public override List<string> preloadingWindowNamesList => Preloaded;
        /// <summary>
        /// These tests are about windows only, so a request for any panel fails loudly instead of
        /// returning null.
        /// </summary>
        public override HUDPanel createTopHUDPanel() => throw new NotSupportedException();
        public override HUDPanel createBottomHomeHUDPanel() => throw new NotSupportedException();
        public override HUDPanel createBottomFriendHUDPanel() => throw new NotSupportedException();
        public override HUDPanel createBottomLocationHUDPanel() => throw new NotSupportedException();
        public override HUDPanel createLeftHUDPanel() => throw new NotSupportedException();
        public override HUDPanel createRightHUDPanel() => throw new NotSupportedException();
        public override HUDPanel createTaskHelpHudPanel() => throw new NotSupportedException();
    }
}
