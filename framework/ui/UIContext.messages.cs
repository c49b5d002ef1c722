using engine.core.ui.controls.popupnotifications;

namespace engine.core.ui;

// The short ways to a message, a question or a floating text.
public abstract partial class UIContext
{
    private const float NOTIFICATION_TIME = 2;

    public void showText(string descriptionText) => MessageBoxUtil.showText(descriptionText);

    public void showMessage(string descriptionText, string? title = null, Action? onOkHandler = null) =>
        MessageBoxUtil.showMessage(descriptionText, null, onOkHandler, title);

    public void showErrorMessage(string errorMessage, Action? onOK = null) =>
        MessageBoxUtil.showMessage(errorMessage, GameContext.text["btnOk"] is { Length: > 0 } ok ? ok : "OK", onOK ?? (static () => { })); // also before there are texts

    /// <summary>A short text at the object as long as no window covers it.</summary>
    public void showErrorMessage(IZephObject? parentView, string errorMessage)
    {
        if (parentView is { parent: not null } && GameContext.windowsManager.openedWindows.Count == 0)
            popup(parentView, errorMessage);
        else
            showErrorMessage(errorMessage);
    }

    public void askAreYouSure(
        string text, Action? onOK, Action? onNo = null, string? okText = null, string? noText = null, string? titleText = null,
        Func<bool>? isStillAsked = null) =>
        MessageBoxUtil.showWarning(text, okText ?? GameContext.text["btnYes"], onOK, noText ?? GameContext.text["btnNo"], onNo, titleText, isStillAsked);

    /// <summary>On a friend's farm the queue takes hardly any command, and says nothing of it: so the player hears that it can wait.</summary>
    public void doAtHome(Action act)
    {
        if (GameContext.gameManager.userManager.sceneOwner is { isPlayer: false })
            showMessage(GameContext.text["cant_show_neighbours_window"]);
        else
            act();
    }

    // ---- texts that rise and fade ----

    /// <param name="text">What it says.</param>
    /// <param name="x">In the parent; the pointer's place when missing.</param>
    /// <param name="y">As x.</param>
    /// <param name="parent">The layer over everything by default.</param>
    /// <param name="color">0xRRGGBB.</param>
    /// <param name="time">Seconds.</param>
    /// <param name="single">Not while the same text still floats.</param>
    public void showNotification(
        string text, float? x = null, float? y = null, IZephObject? parent = null, uint color = 0, float time = NOTIFICATION_TIME, bool single = false)
    {
        parent ??= staticsGui;
        if (x is null || y is null)
        {
            var input = GameContext.userInputProvider;
            var (pointerX, pointerY, _) = parent.globalToLocal(new Vec3(input.mousePositionX, input.mousePositionY, 0));
            x ??= pointerX;
            y ??= pointerY;
        }
        if (single)
            PopupNotifications.CreateAndShowSingle(text, x.Value, y.Value, parent, color, time);
        else
            PopupNotifications.CreateAndShow(text, x.Value, y.Value, parent, color, time);
    }

    public void showSingleNotification(
        string text, float? x = null, float? y = null, IZephObject? parent = null, uint color = 0, float time = NOTIFICATION_TIME) =>
        showNotification(text, x, y, parent, color, time, true);

    /// <summary>At the place of a map object.</summary>
    public void popup(IZephObject view3d, string text, uint color = 0)
    {
        var (x, y, _) = view3d.getUIScreenCoords();
        showSingleNotification(text, ScreenHelper.toUnits(x), ScreenHelper.toUnits(y), null, color);
    }

    /// <summary>How much a counter has changed.</summary>
    /// <param name="globalPos">Where the text rises from.</param>
    /// <param name="old">What the counter showed.</param>
    /// <param name="val">What it shows now.</param>
    /// <param name="layer">The layer over everything by default.</param>
    public void showGuiDif(Vec3 globalPos, long old, long val, IZephObject? layer = null)
    {
        if (old == val)
            return;
        var (x, y, _) = (layer ?? staticsGui.parent ?? root).globalToLocal(globalPos);
        showNotification((val > old ? "+ " : "- ") + Math.Abs((decimal)val - old).ToString(CultureInfo.InvariantCulture), x, y, layer);
    }
}
