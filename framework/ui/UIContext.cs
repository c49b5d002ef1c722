using engine.core.social;
using engine.core.ui.panel.bases;

namespace engine.core.ui;

/// <summary>The layers of the interface, the HUD panels, and the short ways to a message or a question.</summary>
public abstract class UIContext
{
    private static UILayers layers => GameRoot.single<UILayers>();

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

    public static HUDPanel? top { get => layers.top; set => layers.top = value; }
    public static HUDPanel? home { get => layers.home; set => layers.home = value; }
    public static HUDPanel? friend { get => layers.friend; set => layers.friend = value; }
    public static HUDPanel? location { get => layers.location; set => layers.location = value; }
    public static HUDPanel? right { get => layers.right; set => layers.right = value; }
    public static HUDPanel? left { get => layers.left; set => layers.left = value; }
    public static HUDPanel? taskHelpHudPanel { get => layers.taskHelpHudPanel; set => layers.taskHelpHudPanel = value; }
    public static HUDPanel? currentBottomHUD { get => layers.currentBottomHUD; set => layers.currentBottomHUD = value; }
    public static HUDPanel? currentTopHUD { get => layers.currentTopHUD; set => layers.currentTopHUD = value; }
    public static HUDPanel? currentRightPanel { get => layers.currentRightPanel; set => layers.currentRightPanel = value; }
    public static HUDPanel? currentLeftPanel { get => layers.currentLeftPanel; set => layers.currentLeftPanel = value; }

    public bool hudDisable { get; set; }

    public static void initLayers(IZephObject canvas)
    {
    }

    public virtual void initHUDPanels()
    {
    }

    public abstract void updateGuiOnChangeLocation(GameUser user);
    public abstract void updatePopupOnChangeLocation(int newLocationId);

    public virtual void disableEnableHud()
    {
    }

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

    public static void refreshOffersPanels()
    {
        currentRightPanel?.refreshOffersPanel();
        currentTopHUD?.refreshOffersPanel();
        currentBottomHUD?.refreshOffersPanel();
    }

    public void showMessage(string text, string? title = null, Action? onOK = null)
    {
    }

    public void showErrorMessage(string text) => showMessage(text);

    public void askAreYouSure(string text, Action? onOK, Action? onNo = null, string? okText = null, string? noText = null, string? titleText = null)
    {
    }
}
