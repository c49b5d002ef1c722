using engine.core.managers.tutor.tools;

namespace larkmoor.ui.panel;

// The drawer of features, and the arrow that points at a button.
public sealed partial class GuiBottomPanelHome
{
    private const float POINT_TIME = 2;
    private const int MENU_COLUMNS = 5;
    private const float MENU_AIR = 24, MENU_LABEL = 16, MENU_CLOSE_INSET = 8;

    private static readonly Vec2 MENU_CELL = new(104, 112);

    [Element("hud_dp_wood_new")] private readonly IZephObject subMenuGamePanel = null!;
    [Element("dp_fp_menu_icon")] private readonly IZephObject gameMenuButton = null!;
    [Element("dp_fp_menu_icon/menu_hud_red_badge")] private readonly IZephObject gameMenuHudRedBadge = null!;
    [Element("dp_fp_menu_icon/menu_badge_text")] private readonly ITextFieldZephObject gameMenuBadgeText = null!;
    [Element("hud_dp_wood_bg_big")] private readonly IZephObject menuGamePanel = null!;
    [Element("hud_dp_wood_bg")] private readonly IZephObject menuClose = null!;
    [Element("red_wood_button_icon_x")] private readonly IZephObject closeGameMenuButton = null!;
    [Element("dp_fp_post_icon")] private readonly IZephObject postButton = null!;
    [Element("dp_fp_post_icon/menu_hud_red_badge")] private readonly IZephObject mailCounterBadge = null!;
    [Element("dp_fp_post_icon/menu_badge_text")] private readonly ITextFieldZephObject mailCounterBadgeText = null!;
    [Element("dp_fp_gift_icon")] private readonly IZephObject giftButton = null!;
    [Element("dp_fp_cup_icon")] private readonly IZephObject cupButton = null!;
    [Element("dp_fp_collection_icon")] private readonly IZephObject collectionButton = null!;
    [Element("collection_hud_red_badge")] private readonly IZephObject collectionHudRedBadge = null!;
    [Element("minigame_hud_red_badge")] private readonly IZephObject minigameHudRedBadge = null!;
    [Element("minigame_timer_hud_bg")] private readonly IZephObject minigameTimerHudBg = null!;
    [Element("dp_fp_relic_icon")] private readonly IZephObject relicButton = null!;
    [Element("UnionsButton")] private readonly IZephObject _unionsButtonView = null!;
    [Element("AvatarCustomizationButton")] private readonly IZephObject _avatarCustomizationButtonView = null!;
    [Element("dp_fp_minigame_norm_icon")] private readonly IZephObject minigameButton = null!;
    [Element("TravellerButton")] private readonly IZephObject travellerButtonView = null!;
    [Element("TravellerNotificationContainerView")] private readonly IZephObject travellerNotificationContainerView = null!;

    private List<IZephObject> _present = [];
    private readonly PointArrow _helpPointArrow = new(name: "GuiBottomHelpPointArrow");
    private readonly PickTool _onlyRelics = new();
    private string _pointArrowTimeoutID = "";

    private void initMenu()
    {
        (IZephObject button, IZephObject? badge)[] features =
        [
            (postButton, null), (giftButton, null), (cupButton, null), (collectionButton, null), (relicButton, null), (_unionsButtonView, null),
            (_avatarCustomizationButtonView, null), (minigameButton, null), (travellerButtonView, travellerNotificationContainerView),
        ];
        _present = [.. features.Where(feature => _buttons.addFeature(feature.button, Align.UpperRight, feature.badge)).Select(feature => feature.button)];
        collectionHudRedBadge.active = minigameHudRedBadge.active = minigameTimerHudBg.active = false;
        _buttons.add(gameMenuButton, "uiTools", Align.UpperRight, openMenuGamePanel);
        gameMenuButton.active = _present.Count > 0;
        HudButtons.label(gameMenuButton, GameContext.text["hudMenu"]);
        _buttons.add(closeGameMenuButton, "btnCancel", Align.UpperRight, closeMenuGamePanel);
    }

    /// <summary>The drawer is as large as what lies in it, and grows out of its corner.</summary>
    private void layOut(List<IZephObject> buttons)
    {
        int columns = Math.Clamp(buttons.Count, 1, MENU_COLUMNS), rows = (buttons.Count + columns - 1) / columns;
        var (left, bottom) = (menuGamePanel.x - menuGamePanel.width / 2, menuGamePanel.y - menuGamePanel.height / 2);
        (menuGamePanel.width, menuGamePanel.height) = (columns * MENU_CELL.x + MENU_AIR, rows * MENU_CELL.y + MENU_AIR);
        (menuGamePanel.x, menuGamePanel.y) = (left + menuGamePanel.width / 2, bottom + menuGamePanel.height / 2);
        (menuClose.x, menuClose.y) = (menuGamePanel.width / 2 - MENU_CLOSE_INSET, menuGamePanel.height / 2 - MENU_CLOSE_INSET);
        foreach (var (i, button) in buttons.Index())
            button.setPosition((i % columns - (columns - 1) / 2f) * MENU_CELL.x, ((rows - 1) / 2f - i / columns) * MENU_CELL.y + MENU_LABEL / 2, 0);
    }

    public override bool fold()
    {
        if (menuGamePanel.active)
            closeMenuGamePanel();
        else if (_friends.isExpanded)
            _friends.close();
        else
            return false;
        return true;
    }

    private void openMenuGamePanel()
    {
        _friends.makeRoom();
        layOut([.. _present.Where(button => button.active)]); // some wait for their level
        (subMenuGamePanel.active, menuGamePanel.active) = (false, true);
        LarkmoorTaskHelpController.instance.onBottomPanelOpened();
    }

    private void closeMenuGamePanel()
    {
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
    public override void accentOnGiftButton() => pointAtMenu(giftButton);
    public override void accentOnFriendsButton() => pointAt(_friends.expandButton);
    public override void accentOnNewsButton() => pointAtMenu(postButton);
    public override void accentOnRelicsButton() => pointAtMenu(relicButton);
    public override void accentOnMiniGamesButton() => pointAtMenu(minigameButton);
    public override void accentOnRatesButton() => pointAtMenu(cupButton);
    public override void accentOnCollectionsButton() => pointAtMenu(collectionButton);
    public override void accentOnUnionButton() => pointAtMenu(_unionsButtonView);
    public override void accentOnAvatarCustomizationButton() => pointAtMenu(_avatarCustomizationButtonView);
    public override void accentOnVideoButton() => pointAt(videoButton);

    /// <summary>Nothing else on the bar can be pressed until <see cref="resetAccentOnRelicButton"/>.</summary>
    public override void accentOnRelicButtonAndLock()
    {
        pointAtMenu(relicButton);
        TimerHelper.clearTimeout(_pointArrowTimeoutID);
        _onlyRelics.activate(view, relicButton);
    }

    public override void resetAccentOnRelicButton()
    {
        cleanUpArrow();
        _onlyRelics.deactivate();
        closeMenuGamePanel();
    }

    private void pointAtMenu(IZephObject button)
    {
        if (button.active && !menuGamePanel.active)
            openMenuGamePanel();
        pointAt(button, -button.height); // or it would stand on the button above
    }

    private void pointAt(IZephObject button, float shiftY = 0)
    {
        cleanUpArrow();
        if (!button.active)
            return;
        _helpPointArrow.showOnToDisplayElement(button, AlignPointArrow.Top, shiftY: shiftY);
        _pointArrowTimeoutID = TimerHelper.setTimeout(cleanUpArrow, POINT_TIME, 1);
    }

    private void cleanUpArrow()
    {
        TimerHelper.clearTimeout(_pointArrowTimeoutID);
        _pointArrowTimeoutID = "";
        _helpPointArrow.hide();
    }
}
