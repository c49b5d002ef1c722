/*
 * Holds the layer tree of the interface and its HUD panels, and hands them out through static
 * properties. Those store nothing themselves: they read and write the one UILayers of the running
 * game, while hudDisable belongs to the instance. initLayers has to come first, because
 * initHUDPanels hangs the panels into gui. That method also picks the four current panels, and
 * updates, rearranging and offers are then passed on to whichever panels are current at the time
 * of the call. The HUD can be made invisible in two separate ways, panel by panel or by fading the
 * whole gui layer.
 */
namespace engine.core.ui;

/// <summary>The layers of the interface, the HUD panels, and the short ways to a message or a question.</summary>
public abstract partial class UIContext
{
    private const float HUD_FADE_TIME = 0.2f;
    public const string SHADOW = "purple_bg_win_shadow";

    private static UILayers layers => GameRoot.single<UILayers>();

    /// <summary>
    /// Null until initLayers has run. The exclamation mark only quiets the compiler, so reading a
    /// layer too early gives null here and fails later, at its first use.
    /// </summary>
    public static IZephObject gameUIScene { get => layers.gameUIScene!; set => layers.gameUIScene = value; }
    public static IZephObject staticsScene { get => layers.staticsScene!; set => layers.staticsScene = value; }
    public static IZephObject staticsGui { get => layers.staticsGui!; set => layers.staticsGui = value; }
    public static IZephObject tooltips { get => layers.tooltips!; set => layers.tooltips = value; }
    public static IZephObject staticsTooltips { get => layers.staticsTooltips!; set => layers.staticsTooltips = value; }
    public static IZephObject actionTooltips { get => layers.actionTooltips!; set => layers.actionTooltips = value; }
    public static IZephObject popups { get => layers.popups!; set => layers.popups = value; }
    public static IZephObject gui { get => layers.gui!; set => layers.gui = value; }
    public static IZephObject drop2d { get => layers.drop2d!; set => layers.drop2d = value; }
    public static IZephObject windowShadow { get => layers.windowShadow!; set => layers.windowShadow = value; }
    public static IZephObject window { get => layers.window!; set => layers.window = value; }
    public static IZephObject splashRoot { get => layers.splashRoot!; set => layers.splashRoot = value; }
    public static IZephObject progress { get => layers.progress!; set => layers.progress = value; }
    public static IZephObject root { get => layers.root!; set => layers.root = value; }

    /// <summary>Holds what is made or taken off and has no place yet. None before the layers exist.</summary>
    public static IZephObject? tmpInactiveUIRoot { get => layers.tmpInactiveUIRoot; set => layers.tmpInactiveUIRoot = value; }

    /// <summary>
    /// The panels are null until initHUDPanels has made them, which is why the calls further down
    /// use the null-conditional form and do nothing before that.
    /// </summary>
    public static HUDPanel? top { get => layers.top; set => layers.top = value; }
    public static HUDPanel? home { get => layers.home; set => layers.home = value; }
    public static HUDPanel? friend { get => layers.friend; set => layers.friend = value; }
    public static HUDPanel? location { get => layers.location; set => layers.location = value; }
    public static HUDPanel? right { get => layers.right; set => layers.right = value; }
    public static HUDPanel? left { get => layers.left; set => layers.left = value; }
    public static HUDPanel? taskHelpHudPanel { get => layers.taskHelpHudPanel; set => layers.taskHelpHudPanel = value; }
    /// <summary>
    /// The current ones point at panels from the list above. With home as the bottom one, friend
    /// and location get no updates until one of them is put here.
    /// </summary>
    public static HUDPanel? currentBottomHUD { get => layers.currentBottomHUD; set => layers.currentBottomHUD = value; }
    public static HUDPanel? currentTopHUD { get => layers.currentTopHUD; set => layers.currentTopHUD = value; }
    public static HUDPanel? currentRightPanel { get => layers.currentRightPanel; set => layers.currentRightPanel = value; }
    public static HUDPanel? currentLeftPanel { get => layers.currentLeftPanel; set => layers.currentLeftPanel = value; }

    /// <summary>
    /// Setting it directly changes no view; disableEnableHud both flips it and applies it.
    /// </summary>
    public bool hudDisable { get; set; }

    /// <summary>Held by whoever lets no click through to the interface over the map; it takes input when nobody holds it.</summary>
    public static OwnerLock inputLock => layers.inputLock;

    /// <summary>Makes the layers, from back to front.</summary>
    public static void initLayers(IZephObject canvas)
    {
        var all = layers;
        root = canvas;
        // It is never added to root, and it is inactive and disabled, so what is parked in it
        // stays out of the visible tree.
        all.tmpInactiveUIRoot = GameContext.gameObjectProvider.createUIEmpty("tmpInactiveUIRoot", false);
        all.tmpInactiveUIRoot.activeInHierarchy = false;
        all.tmpInactiveUIRoot.enable = false;
        // The order of these lines is the order of drawing within one parent, and a parent has to
        // be made before its children. The tooltips come first inside gameUIScene, so gui, windows
        // and popups all cover them.
        staticsScene = layer("staticsScene", root, false);
        gameUIScene = layer("gameUIScene", root);
        tooltips = layer("tooltips", gameUIScene);
        staticsTooltips = layer("staticsTooltips", tooltips);
        actionTooltips = layer("actionTooltips", tooltips);
        gui = layer("gui", gameUIScene);
        drop2d = layer("drop2d", gameUIScene);
        windowShadow = layer("windowShadow", gameUIScene);
        window = layer("window", gameUIScene);
        popups = layer("popups", gameUIScene);
        // Beside gameUIScene rather than inside it, and after it, so its contents lie over windows
        // and popups. It takes no input itself.
        staticsGui = layer("staticsGui", root, false);
        splashRoot = layer("splashRoot", root);
        progress = layer("progress", root);
        // Only gameUIScene is switched: true disables it, false enables it again. splashRoot and
        // progress hang beside it on root, so the lock does not touch their own setting.
        all.inputLock.onChanged += held => gameUIScene.enable = !held;

        static IZephObject layer(string name, IZephObject parent, bool takesInput = true)
        {
            var made = GameContext.gameObjectProvider.createUIEmpty(name);
            parent.addChild(made);
            made.setPosition(0, 0, 0);
            if (!takesInput)
                made.enable = false;
            return made;
        }
    }

    // ---- the panels ----

    public virtual void initHUDPanels()
    {
        // The provider decides which panels a game gets. All seven must be there, since their
        // views are used below without a null check.
        var provider = GameContext.windowsManager.windowProvider;
        top = provider.createTopHUDPanel();
        home = provider.createBottomHomeHUDPanel();
        friend = provider.createBottomFriendHUDPanel();
        location = provider.createBottomLocationHUDPanel();
        right = provider.createRightHUDPanel();
        left = provider.createLeftHUDPanel();
        taskHelpHudPanel = provider.createTaskHelpHudPanel();
        // The friends unfold over the offers.
        foreach (var panel in (ReadOnlySpan<HUDPanel>)[top, right, home, friend, location, left, taskHelpHudPanel])
            gui.addChild(panel.view);
        // A second pass, so every view already hangs in gui when the first panel loads.
        foreach (var panel in (ReadOnlySpan<HUDPanel>)[top, left, home, friend, location, right, taskHelpHudPanel])
            panel.load();
        // Hidden after loading, so these four start unseen whatever load did to their visibility.
        // home is hidden too, although it becomes the current bottom panel.
        foreach (var panel in (ReadOnlySpan<HUDPanel>)[home, friend, location, taskHelpHudPanel])
            panel.view.active = false;
        (currentTopHUD, currentBottomHUD, currentRightPanel, currentLeftPanel) = (top, home, right, left);
    }

    public abstract void updateGuiOnChangeLocation(GameUser user);
    public abstract void updatePopupOnChangeLocation(int newLocationId);

    /// <summary>What dims everything behind a window.</summary>
    public virtual string shadowPicture => SHADOW;

    /// <summary>Makes the whole HUD invisible, or visible again.</summary>
    public virtual void disableEnableHud()
    {
        // A toggle, so two calls cancel each other out.
        hudDisable = !hudDisable;
        // Only alpha changes, on each panel's own view. Which panels are active stays as it was,
        // and so does the alpha of gui, which fadeHud works on.
        foreach (var panel in (ReadOnlySpan<HUDPanel?>)[top, home, friend, location, right, left, taskHelpHudPanel])
            panel?.view.alpha = hudDisable ? 0 : 1;
    }

    /// <summary>The HUD goes while somebody has to be listened to, and comes back.</summary>
    public static void fadeHud(bool isShown)
    {
        // Starts from the alpha of this moment, so a fade that is turned round midway does not
        // jump: from 0.4 back to 1 it rises evenly, still over the full HUD_FADE_TIME.
        float from = gui.alpha, to = isShown ? 1 : 0;
        // Has to come before the comparison. When gui already has the wanted alpha no new tween
        // starts, and an older one left running would carry it away again.
        ZephTween.killAllOf(gui);
        if (!from.isRoundEqual(to))
            ZephTween.to(gui, tween => gui.alpha = tween.getTweenValue(from, to, ZephTween.EaseType.linear), HUD_FADE_TIME);
    }

    /// <summary>
    /// Reaches the current panels and the task help only; a panel that is not current is left out.
    /// </summary>
    public void updateGuiPanelsOnAction()
    {
        currentBottomHUD?.updateGuiPanelsOnAction();
        currentTopHUD?.updateGuiPanelsOnAction();
        currentRightPanel?.updateGuiPanelsOnAction();
        currentLeftPanel?.updateGuiPanelsOnAction();
        taskHelpHudPanel?.updateGuiPanelsOnAction();
    }

    public void rearrangeGuiPanel()
    {
        currentBottomHUD?.rearrangeGuiPanel();
        currentTopHUD?.rearrangeGuiPanel();
        currentRightPanel?.rearrangeGuiPanel();
        currentLeftPanel?.rearrangeGuiPanel();
        taskHelpHudPanel?.rearrangeGuiPanel();
    }

    /// <summary>
    /// A panel that lists an offer for the first time lets it open its window. In the middle of an answer nobody knows yet whether it may,
    /// and it would have had its chance.
    /// </summary>
    public static void refreshOffersPanels()
    {
        // Without a manager there is nothing to wait for, and the refresh runs at once.
        if (GameContext.gameManager is { } manager)
            manager.whenAllHaveRead(refresh);
        else
            refresh();

        static void refresh()
        {
            // The panels are looked up when this runs, not when it was asked for, so after a wait
            // those current by then are refreshed. The left panel takes no part in offers, here or
            // in addDataSourceInPanels.
            currentRightPanel?.refreshOffersPanel();
            currentTopHUD?.refreshOffersPanel();
            currentBottomHUD?.refreshOffersPanel();
        }
    }

    /// <summary>The offers of a manager appear on the panels that show offers.</summary>
    public static void addDataSourceInPanels(IWindowLinkedObject source)
    {
        // The source goes to the panels current now. One that becomes current later does not get
        // it from this call.
        currentRightPanel?.addDataSource(source);
        currentTopHUD?.addDataSource(source);
        currentBottomHUD?.addDataSource(source);
    }

    /// <summary>
    /// Both kinds of tooltip end up under tooltips, and so inside gameUIScene.
    /// </summary>
    public static void addActionTooltip(IZephObject tooltipView) => actionTooltips.addChild(tooltipView);

    public static void addStaticsTooltip(IZephObject tooltipView) => staticsTooltips.addChild(tooltipView);
}
