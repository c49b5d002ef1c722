/*
 * Fills the bottom panel's drawer with a button for each feature that has an icon, and points a
 * blinking arrow at a button on request. initMenu clones the buttons from one template cell;
 * opening the drawer lays them out afresh, and closing it takes the arrow away. The accentOn
 * methods lead to pointAt, which starts the arrow and its timer. cleanUpArrow undoes both, whether
 * a tap on the field, an opened window or the last turn ends the pointing.
 */
using engine.core.managers.tutor.tools;

namespace larkmoor.ui.panel;

// The drawer of features, and the arrow that points at a button.
public sealed partial class GuiBottomPanelHome
{
    private const float POINT_TIME = 2;

    /// <summary>The arrow goes and comes again: whoever is told to press a button looks at his farm first.</summary>
    private const int POINT_TURNS = 9;

    /// <summary>One row as far as the friends' button: a second one would lie over the column of buttons at the left.</summary>
    private const int MENU_COLUMNS = 9;

    private const string MENU_BADGE = "menu_hud_red_badge", MAIL = "dp_fp_post_icon", RELICS = "dp_fp_relic_icon";
    private const float MENU_AIR = 24, MENU_LABEL = 16, MENU_CLOSE_INSET = 8;

    private static readonly Vec2 MENU_CELL = new(102, 112);

    [Element("hud_dp_wood_new")] private readonly IZephObject subMenuGamePanel = null!;
    [Element("dp_fp_menu_icon")] private readonly IZephObject gameMenuButton = null!;
    [Element("dp_fp_menu_icon/menu_hud_red_badge")] private readonly IZephObject gameMenuHudRedBadge = null!;
    [Element("dp_fp_menu_icon/menu_badge_text")] private readonly ITextFieldZephObject gameMenuBadgeText = null!;
    [Element("hud_dp_wood_bg_big")] private readonly IZephObject menuGamePanel = null!;
    [Element("hud_dp_wood_bg")] private readonly IZephObject menuClose = null!;
    [Element("dp_fp_menu_icon/post_badge")] private readonly Badge _post = null!;
    [Element("red_wood_button_icon_x")] private readonly IZephObject closeGameMenuButton = null!;
    [Element("MenuCell")] private readonly IZephObject _menuCell = null!;

    /// <summary>Of each feature that has one there.</summary>
    private readonly List<IZephObject> _menuButtons = [];
    private readonly PointArrow _helpPointArrow = new(name: "GuiBottomHelpPointArrow");
    private readonly PickTool _onlyRelics = new();
    /// <summary>
    /// Set while the blinking runs, also when the arrow is just hidden, so fold can tell that there
    /// is one to end.
    /// </summary>
    private string _pointArrowTimeoutID = "";

    private void initMenu()
    {
        // OrderBy is stable, so features with the same place keep the order they are listed in.
        // The list is not emptied first, so a second call would add the buttons again.
        foreach (var feature in GameFeatures.instance.buttons.Where(button => button.icon != null).OrderBy(button => button.place))
            _menuButtons.Add(makeMenuButton(feature));
        _menuCell.active = false;
        _buttons.add(gameMenuButton, "uiTools", Align.UpperRight, openMenuGamePanel);
        gameMenuButton.active = _menuButtons.Count > 0;
        HudButtons.label(gameMenuButton, GameContext.text["hudMenu"]);
        _buttons.add(closeGameMenuButton, "btnCancel", Align.UpperRight, closeMenuGamePanel);
    }

    private IZephObject makeMenuButton(HudButton feature)
    {
        // The clone is named after the feature's element, the key that menuButton searches by:
        // RELICS or MAIL must equal that element to be found in the drawer.
        var button = _menuCell.clone();
        (button.name, button.width, button.height) = (feature.element, _menuCell.width, _menuCell.height);
        menuGamePanel.addChild(button);
        new PictureSlot(button.findChildByName("Icon")!).show(ResourcePaths.getRootUrl($"/gui/{feature.icon}.png"));
        _buttons.addFeature(button, Align.UpperRight, badgeOf(button));
        return button;
    }

    private static IZephObject badgeOf(IZephObject menuButton) => menuButton.findChildByName(MENU_BADGE)!;

    private IZephObject? menuButton(string element) => _menuButtons.Find(button => button.name == element);

    /// <summary>The drawer is as large as what lies in it, and grows out of its corner.</summary>
    private void layOut()
    {
        var buttons = _menuButtons.FindAll(button => button.active); // some wait for their level
        // Rounds the rows up: 12 buttons give 9 columns and (12 + 8) / 9 = 2 rows, so a drawer of
        // 942 by 248. The lower bound of 1 keeps an empty drawer from dividing by zero.
        int columns = Math.Clamp(buttons.Count, 1, MENU_COLUMNS), rows = (buttons.Count + columns - 1) / columns;
        // The corner has to be read before the size changes. The position is the panel's middle,
        // so it moves by half of what the size gains.
        var (left, bottom) = (menuGamePanel.x - menuGamePanel.width / 2, menuGamePanel.y - menuGamePanel.height / 2);
        (menuGamePanel.width, menuGamePanel.height) = (columns * MENU_CELL.x + MENU_AIR, rows * MENU_CELL.y + MENU_AIR);
        (menuGamePanel.x, menuGamePanel.y) = (left + menuGamePanel.width / 2, bottom + menuGamePanel.height / 2);
        (menuClose.x, menuClose.y) = (menuGamePanel.width / 2 - MENU_CLOSE_INSET, menuGamePanel.height / 2 - MENU_CLOSE_INSET);
        // Positions count from the drawer's middle, rows from the top. With 12 buttons the first
        // stands at x = -4 * 102 = -408 and y = 0.5 * 112 + 8 = 64, the tenth below it at y = -48.
        foreach (var (i, button) in buttons.Index())
            button.setPosition((i % columns - (columns - 1) / 2f) * MENU_CELL.x, ((rows - 1) / 2f - i / columns) * MENU_CELL.y + MENU_LABEL / 2, 0);
    }

    /// <summary>
    /// Ends one thing for each call, the drawer before the friends before the arrow, and tells
    /// whether there was any. An arrow held by letArrowStay has no timer and does not count by
    /// itself.
    /// </summary>
    public override bool fold()
    {
        if (!isInitialized)
            return false; // a new day begins, and the panel is being built anew
        if (menuGamePanel.active)
            closeMenuGamePanel();
        else if (_friends.isExpanded)
            _friends.close();
        else if (_pointArrowTimeoutID != "")
            cleanUpArrow();
        else
            return false;
        return true;
    }

    public override IZephObject? unfolded => isInitialized && menuGamePanel.active ? menuGamePanel : base.unfolded;

    private void openMenuGamePanel()
    {
        _friends.makeRoom();
        // Done at each opening, since other buttons may have become active in the meantime.
        layOut();
        (subMenuGamePanel.active, menuGamePanel.active) = (false, true);
        GameContext.sound?.playSound(Sounds.windowTopOpen);
        LarkmoorTaskHelpController.instance.onBottomPanelOpened();
    }

    private void closeMenuGamePanel()
    {
        // If the drawer is closed already, the arrow is left alone and the help controller hears
        // of no closing.
        if (!menuGamePanel.active)
            return;
        (subMenuGamePanel.active, menuGamePanel.active) = (true, false);
        forgetArrow();
    }

    private void forgetArrow()
    {
        cleanUpArrow();
        LarkmoorTaskHelpController.instance.onBottomPanelClosed();
    }

    // ---- pointing at a button ----

    public override bool isPointing => _helpPointArrow.visible;

    public override void accentOnShopButton() => pointAt(_shopButton);
    public override void accentOnStorageButton() => pointAt(storageButton);
    public override void accentOnGiftButton() => accentOn("dp_fp_gift_icon");
    public override void accentOnNewsButton() => accentOn(MAIL);
    public override void accentOnRelicsButton() => accentOn(RELICS);
    public override void accentOnMiniGamesButton() => accentOn("dp_fp_minigame_norm_icon");
    public override void accentOnRatesButton() => accentOn("dp_fp_cup_icon");
    public override void accentOnCollectionsButton() => accentOn("dp_fp_collection_icon");
    public override void accentOnUnionButton() => accentOn("UnionsButton");
    public override void accentOnAvatarCustomizationButton() => accentOn("AvatarCustomizationButton");
    public override void accentOnVideoButton() => pointAt(videoButton);

    /// <summary>At them as a whole, if they are there to be seen.</summary>
    public override void accentOnFriendsButton()
    {
        if (_friends.unfolded is { } strip)
            pointAt(strip, -strip.height / 2);
        else
            pointAt(_friends.expandButton);
    }

    /// <summary>Nothing else on the bar can be pressed until <see cref="resetAccentOnRelicButton"/>.</summary>
    public override void accentOnRelicButtonAndLock()
    {
        accentOn(RELICS);
        // accentOn has just started the blinking; this stops the timer and the tap listener again,
        // so the arrow stays in sight.
        letArrowStay();
        if (menuButton(RELICS) is { } button)
            _onlyRelics.activate(view, button);
    }

    public override void resetAccentOnRelicButton()
    {
        // Needed here too, because closeMenuGamePanel returns before it reaches the arrow when the
        // drawer is closed.
        cleanUpArrow();
        _onlyRelics.deactivate();
        closeMenuGamePanel();
    }

    /// <summary>Opens the drawer, if the button lies there. One that isn't there yet can't be pointed at.</summary>
    public override void accentOn(string element)
    {
        cleanUpArrow();
        if (menuButton(element) is { } button)
        {
            if (button.active && !menuGamePanel.active)
                openMenuGamePanel();
            pointAt(button, -button.height); // or it would stand on the button above
        }
        else if (isInitialized && view.findChildByName(element) is { } other)
        {
            pointAt(other);
        }
    }

    private void pointAt(IZephObject button, float shiftY = 0)
    {
        // Without this the earlier timer would go on turning, and the listener would be added
        // twice while letArrowStay takes off one.
        cleanUpArrow();
        if (!button.active)
            return;
        // Each call has its own count, as turn closes over it. The arrow shows at once, goes on
        // the odd turns and comes on the even ones, until the ninth brings the count to 0 and ends
        // it.
        int left = POINT_TURNS;
        show();
        _pointArrowTimeoutID = TimerHelper.setTimeout(turn, POINT_TIME, POINT_TURNS);
        GameEventManager.instance.onGameFieldMouseUp += cleanUpArrow;

        // Beneath any window that is opened meanwhile, and wherever the button goes.
        void show() => _helpPointArrow.showOnToDisplayElement(button, AlignPointArrow.Top, shiftY: shiftY, parent: button);

        void turn()
        {
            if (--left == 0 || !button.active || GameContext.windowsManager.activeWindow != null)
                cleanUpArrow();
            else if (_helpPointArrow.visible)
                _helpPointArrow.hide();
            else
                show();
        }
    }

    private void letArrowStay()
    {
        TimerHelper.clearTimeout(_pointArrowTimeoutID);
        _pointArrowTimeoutID = "";
        GameEventManager.instance.onGameFieldMouseUp -= cleanUpArrow;
    }

    private void cleanUpArrow()
    {
        letArrowStay();
        _helpPointArrow.hide();
    }
}
