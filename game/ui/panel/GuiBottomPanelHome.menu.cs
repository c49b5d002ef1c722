using engine.core.ui.controls.pointarrow;
using larkmoor.businesslogic.tasks.controllers;

namespace larkmoor.ui.panel;

// The drawer of features, and the arrow that points at a button.
public sealed partial class GuiBottomPanelHome
{
    private const float POINT_TIME = 2;

    [Element("hud_dp_wood_new")] private readonly IZephObject subMenuGamePanel = null!;
    [Element("dp_fp_menu_icon")] private readonly IZephObject gameMenuButton = null!;
    [Element("dp_fp_menu_icon/menu_hud_red_badge")] private readonly IZephObject gameMenuHudRedBadge = null!;
    [Element("dp_fp_menu_icon/menu_badge_text")] private readonly ITextFieldZephObject gameMenuBadgeText = null!;
    [Element("hud_dp_wood_bg_big")] private readonly IZephObject menuGamePanel = null!;
    [Element("red_wood_button_icon_x")] private readonly IZephObject closeGameMenuButton = null!;
    [Element("dp_fp_post_icon")] private readonly IZephObject postButton = null!;
    [Element("dp_fp_post_icon/menu_hud_red_badge")] private readonly IZephObject mailCounterBadge = null!;
    [Element("dp_fp_post_icon/menu_badge_text")] private readonly ITextFieldZephObject mailCounterBadgeText = null!;
    [Element("dp_fp_gift_icon")] private readonly IZephObject giftButton = null!;
    [Element("dp_fp_cup_icon")] private readonly IZephObject cupButton = null!;
    [Element("dp_fp_collection_icon")] private readonly IZephObject collectionButton = null!;
    [Element("dp_fp_relic_icon")] private readonly IZephObject relicButton = null!;
    [Element("UnionsButton")] private readonly IZephObject _unionsButtonView = null!;
    [Element("AvatarCustomizationButton")] private readonly IZephObject _avatarCustomizationButtonView = null!;
    [Element("dp_fp_minigame_norm_icon")] private readonly IZephObject minigameButton = null!;
    [Element("TravellerButton")] private readonly IZephObject travellerButtonView = null!;
    [Element("TravellerNotificationContainerView")] private readonly IZephObject travellerNotificationContainerView = null!;

    private readonly PointArrow _helpPointArrow = new(name: "GuiBottomHelpPointArrow");
    private string _pointArrowTimeoutID = "";

    private void initMenu()
    {
        (IZephObject button, IZephObject? badge)[] features =
        [
            (postButton, null), (giftButton, null), (cupButton, null), (collectionButton, null), (relicButton, null), (_unionsButtonView, null),
            (_avatarCustomizationButtonView, null), (minigameButton, null), (travellerButtonView, travellerNotificationContainerView),
        ];
        var places = Array.ConvertAll(features, feature => feature.button.getPosition());
        int taken = 0;
        foreach (var (button, badge) in features)
        {
            // Those that are there stand together.
            if (_buttons.addFeature(button, Align.UpperRight, badge))
                button.setPosition(places[taken++]);
        }
        _buttons.add(gameMenuButton, "uiTools", Align.UpperRight, openMenuGamePanel);
        gameMenuButton.active = taken > 0;
        HudButtons.label(gameMenuButton, GameContext.text["hudMenu"]);
        _buttons.add(closeGameMenuButton, "btnCancel", Align.UpperRight, closeMenuGamePanel);
    }

    private void openMenuGamePanel()
    {
        _friends.makeRoom();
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

    private void pointAtMenu(IZephObject button)
    {
        if (button.active && !menuGamePanel.active)
            openMenuGamePanel();
        pointAt(button);
    }

    private void pointAt(IZephObject button)
    {
        cleanUpArrow();
        if (!button.active)
            return;
        _helpPointArrow.showOnToDisplayElement(button, AlignPointArrow.Top);
        _pointArrowTimeoutID = TimerHelper.setTimeout(cleanUpArrow, POINT_TIME, 1);
    }

    private void cleanUpArrow()
    {
        TimerHelper.clearTimeout(_pointArrowTimeoutID);
        _pointArrowTimeoutID = "";
        _helpPointArrow.hide();
    }
}
