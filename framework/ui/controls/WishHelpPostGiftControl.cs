/*
 * Shows four actions for one item over the open window. Create stores the item and what the list
 * allows, then opens the control through load or closes it through hide. The layout is loaded at
 * the first opening; onLoadWHPG fills the element fields and calls updateControl, and later
 * openings go there directly. The buttons act on the stored item and then hide. The static
 * visibility checks need no instance, so other code can ask them on its own.
 */
using engine.core.managers.gift;
using engine.core.ui.controls.pointarrow;

namespace engine.core.ui.controls;

/// <summary>
/// What can be done about an item that the player has tapped in a list: find out how to get it, ask friends, wish for it, or give
/// it away. There is one for the whole game, and it moves from item to item.
/// </summary>
public class WishHelpPostGiftControl : UIEntity, IReloadable
{
    private const string WISHES = "WishListWindow";
    private const float PICTURE_SIZE = 100;
    private const float UNAVAILABLE_ALPHA = 0.5f;

    /// <summary>
    /// This and the other element fields are null until ElementField.fill has run in onLoadWHPG, so
    /// code that touches them has to wait for initialized.
    /// </summary>
    [Element("shadow")] private readonly IZephObject shadow = null!;
    [Element("controlAnchor")] private readonly IZephObject controlAnchor = null!;
    [Element("controlAnchor/ImageAnchor")] private readonly IZephObject imageAnchor = null!;
    [Element("help_arrow")] private readonly IZephObject helpButtonArrow = null!;
    [Element("help_arrow/help")] private readonly IZephObject helpButton = null!;
    [Element("social_arrow")] private readonly IZephObject socialButtonArrow = null!;
    [Element("social_arrow/social")] private readonly IZephObject socialButton = null!;
    [Element("list_arrow")] private readonly IZephObject wishButtonArrow = null!;
    [Element("list_arrow/list")] private readonly IZephObject wishButton = null!;
    [Element("gift_arrow")] private readonly IZephObject giftButtonArrow = null!;
    [Element("gift_arrow/gift")] private readonly IZephObject giftButton = null!;

    private ImageItem? _imageItem;
    private PointArrow? _pointArrow;
    private IZephObject? _accentedItem;
    /// <summary>
    /// The window that was in front at the last Create; when it closes, the control goes too.
    /// </summary>
    private UIWindow? _owner;

    private WishHelpPostGiftControl() : base("WHPGView")
    {
        GameEventManager.instance.OnWindowClosed += (_, window) =>
        {
            if (window == _owner)
                hide();
        };
    }

    /// <summary>It has opened or closed.</summary>
    public event Action? onStateChanged;

    /// <summary>
    /// Only looks for the control and doesn't make one, so it is null as long as Create has not
    /// been called.
    /// </summary>
    public static WishHelpPostGiftControl? control => GameRoot.current.find<WishHelpPostGiftControl>();

    public ImageItem? imageItem => _imageItem;
    public ItemMeta? itemMeta { get; private set; }
    public string? imageUrl { get; private set; }
    public Vec3 globalPos { get; private set; } = Vec3.zero;
    public bool helpButtonVisible { get; private set; }
    public bool socialButtonVisible { get; private set; }
    public bool wishButtonVisible { get; private set; }
    public bool giftButtonVisible { get; private set; }
    public bool initialized { get; private set; }
    public bool active { get; private set; }

    private static GiftManager gifts => GameContext.gameManager.giftManager;

    // ---- what can be done, also for the small signs on icons ----

    public static bool getStatusHelpButtonVisibility(ItemMeta? meta) =>
        meta != null && GameContext.gameManager.taskManager != null && GameContext.gameManager.shedManager?.hasObjectInShed(meta) != true;

    /// <summary>
    /// A missing social service fails the pattern just as one without a wall does.
    /// </summary>
    public static bool getStatusSocialButtonVisibility(ItemMeta? meta) =>
        meta != null && gifts.isGiftedItemOnCurrentLocation(meta) && GameContext.apiManager.social is { isSupportsWall: true };

    public static bool getStatusWishButtonVisibility(ItemMeta? meta) => meta != null && gifts.isGifted(meta);
    public static bool getStatusGiftButtonVisibility(ItemMeta? meta) => meta != null && gifts.isGiftedItemOnCurrentLocation(meta);

    /// <summary>
    /// An action that the list switches off is not even looked up. A null item fails all four
    /// checks, so Create then hides the control.
    /// </summary>
    public static bool isAnythingPossible(ItemMeta? meta, bool help = true, bool post = true, bool wish = true, bool gift = true) =>
        help && getStatusHelpButtonVisibility(meta) || post && getStatusSocialButtonVisibility(meta)
        || wish && getStatusWishButtonVisibility(meta) || gift && getStatusGiftButtonVisibility(meta);

    // ---- opening and closing ----

    /// <param name="itemMeta">The item.</param>
    /// <param name="imageUrl">Its picture as the list shows it.</param>
    /// <param name="globalPos">Where that is.</param>
    /// <param name="help">Whether the list lets the player ask how to get it; the others likewise.</param>
    public static WishHelpPostGiftControl Create(
        ItemMeta? itemMeta, string? imageUrl, Vec3 globalPos, bool help = true, bool post = true, bool wish = true, bool gift = true)
    {
        var shown = GameRoot.single(static () => new WishHelpPostGiftControl());
        (shown.itemMeta, shown.imageUrl, shown.globalPos) = (itemMeta, imageUrl, globalPos);
        (shown.helpButtonVisible, shown.socialButtonVisible, shown.wishButtonVisible, shown.giftButtonVisible) = (help, post, wish, gift);
        // Taken anew at each call, since the control may have been opened from another window
        // before.
        shown._owner = GameContext.windowsManager?.activeWindow;
        // If the control is still open for an earlier item, a tap on one with nothing to offer
        // closes it.
        if (isAnythingPossible(itemMeta, help, post, wish, gift))
            shown.load();
        else
            shown.hide();
        return shown;
    }

    /// <returns>Whether it was open.</returns>
    public static bool close()
    {
        if (control is not { active: true } open)
            return false;
        open.hide();
        return true;
    }

    public void onReload() => hide();

    private void load()
    {
        // Set before the layout is there, so that hide works during the loading. updateControl
        // then finds it false and shows nothing when the layout comes, while the layout is kept
        // for the next opening.
        active = true;
        // Needed at each opening, because hide takes the view off its parent.
        UIContext.window.addChild(view);
        if (initialized)
            updateControl();
        else
            GameContext.windowsManager.guiBuildManager.loadGuiView("WHPG", ResourcePaths.getGuiUrl("windows/WHPG.json"), onLoadWHPG);
    }

    private void onLoadWHPG(IZephObject layout)
    {
        if (initialized)
        {
            layout.destroy(); // it was asked for twice before it came
            return;
        }
        // Has to come before setup, which needs the buttons that it finds.
        ElementField.fill(this, layout);
        setup(helpButton, onHelpButtonClick);
        setup(socialButton, onSocialButtonClick);
        setup(wishButton, onWishButtonClick);
        setup(giftButton, onGiftButtonClick);
        view.addChild(layout);
        initialized = true;
        updateControl();
        // This and the resize handler are added here because the check on initialized lets this
        // part run only once.
        shadow.onMouseClick += (_, _, _) => hide();
        GameContext.resolutionProvider.onResize += coverScreen;

        static void setup(IZephObject button, Action onClick) => ButtonHelper.setupSilentButton(button, () => onClick());
    }

    private void updateControl()
    {
        if (!active)
            return;
        // An action needs both the list's leave and the item's. Without either, its button stays
        // in sight at half strength and does nothing.
        refresh(helpButtonArrow, helpButton, helpButtonVisible && getStatusHelpButtonVisibility(itemMeta));
        refresh(socialButtonArrow, socialButton, socialButtonVisible && getStatusSocialButtonVisibility(itemMeta));
        refresh(wishButtonArrow, wishButton, wishButtonVisible && getStatusWishButtonVisibility(itemMeta));
        refresh(giftButtonArrow, giftButton, giftButtonVisible && getStatusGiftButtonVisibility(itemMeta));
        coverScreen();
        view.setPosition(0, 0, 0);
        view.active = true;
        // globalPos is in screen-wide terms and the anchor's place counts from its parent. The
        // view is set to zero before this, as moving it afterwards would carry the anchor away
        // from the item.
        controlAnchor.setPosition(controlAnchor.parent!.globalToLocal(globalPos));
        ImageItem.show(ref _imageItem, imageUrl, PICTURE_SIZE, PICTURE_SIZE, imageAnchor);
        // An accent that is still set when the control moves on to another item gets its arrow
        // placed again.
        tryShowPointArrow();
        // Raised for each item shown, so also when an open control only changes its item.
        onStateChanged?.Invoke();

        static void refresh(IZephObject group, IZephObject button, bool isAvailable)
        {
            button.mouseEnabled = isAvailable; // it still keeps clicks from the shade behind it
            group.alpha = isAvailable ? 1 : UNAVAILABLE_ALPHA;
        }
    }

    /// <summary>
    /// Run at each opening and at each change of the screen's size, so the shade catches clicks
    /// everywhere beside the buttons.
    /// </summary>
    private void coverScreen() =>
        (shadow.width, shadow.height) = (GameContext.resolutionProvider.screenScaleWidth, GameContext.resolutionProvider.screenScaleHeight);

    public void hide()
    {
        // Closing can be asked for from several sides, and onStateChanged is raised only for the
        // call that really closes it.
        if (!active)
            return;
        active = false;
        view.parent?.removeChild(view);
        view.active = false;
        // No address takes the picture away; passing the field by reference lets the call replace
        // what it holds.
        ImageItem.show(ref _imageItem, null, 0, 0, null);
        resetAccent();
        onStateChanged?.Invoke();
    }

    // ---- the buttons ----

    private void onHelpButtonClick()
    {
        // Without a task manager the click only closes the control.
        if (itemMeta is { } item && GameContext.gameManager.taskManager is { } tasks)
        {
            tasks.generateFakeEventAction("whpg_help_invoke", item.itemName);
            tasks.taskHelper.handleObject(item.itemName, item.about);
        }
        hide();
    }

    private void onSocialButtonClick()
    {
        if (itemMeta is { } item)
        {
            // The request goes out only on a yes. By then the control is hidden and may hold
            // another item, so the answer works with the local item and not with itemMeta.
            GameContext.uiContext.askAreYouSure(
                GameContext.text["msgAskFriends"],
                () => GameContext.gameManager.notifyManager?.sendGameRequest("wish_post", parameters: new URLVariables { ["itemName"] = item.itemName }));
        }
        hide();
    }

    private void onWishButtonClick()
    {
        GameContext.windowsManager.windowProvider.showWindow(
            WISHES, new ParametersCollection { ["imageUrl"] = imageUrl, ["wishItem"] = itemMeta });
        hide();
    }

    private void onGiftButtonClick()
    {
        if (itemMeta is { } item)
            gifts.openSendGiftWindow(item, null, false);
        hide();
    }

    // ---- the arrow of a quest ----

    public void accentOnHelpButton()
    {
        _pointArrow ??= new PointArrow();
        // Has to come before the new accent is set, since it clears _accentedItem.
        resetAccent();
        _accentedItem = helpButton;
        tryShowPointArrow();
    }

    public void resetAccent()
    {
        _pointArrow?.hide();
        _accentedItem = null;
    }

    /// <summary>
    /// Does nothing without an accent, so updateControl can call it at each opening.
    /// </summary>
    private void tryShowPointArrow()
    {
        if (_accentedItem != null)
            _pointArrow?.showOnToDisplayElement(_accentedItem, AlignPointArrow.Top);
    }
}
