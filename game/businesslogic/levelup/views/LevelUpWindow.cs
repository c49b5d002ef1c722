/*
 * Shows the level that the player is about to reach, with what it opens and the rewards for
 * leaving the present one. initBeforeShow works out the level, onRefreshWindow fills the two
 * panels from it, and showButtons swaps the film button and the continue button. The window itself
 * gives nothing: its removal from the scene calls executeLevelUp, which queues the command that
 * adds the level and the rewards, and onNeverShown calls it when the window never came. Until that
 * command runs, player.level is still the old one.
 */
using engine.core.managers.ads;
using engine.core.ui.visualeffects;
using engine.core.world.display.visualEffects;
using larkmoor.businesslogic.levelup.controllers;
using larkmoor.businesslogic.levelup.models;
using larkmoor.businesslogic.levelup.views.icons;
using larkmoor.ui.icons;

namespace larkmoor.businesslogic.levelup.views;

/// <summary>What the new level brings. However it is closed, the level counts from then on.</summary>
public sealed class LevelUpWindow : UIWindow
{
    private const int ICONS = 4;
    private const string REQUEST = "level_up";

    /// <summary>Room for the shadow around a painted shape.</summary>
    private const float PICTURE_AIR = 8;

    private static readonly Vec2 VIDEO_ICON = new(86, 76);

    private static readonly Vec2 ACCESS_CELL = new(93, 93);
    private static readonly Vec2 REWARD_CELL = new(115, 70);

    [Element("new_level_text")] private readonly ITextFieldZephObject _title = null!;
    [Element("star")] private readonly IZephObject _star = null!;
    [Element("level_text")] private readonly ITextFieldZephObject _level = null!;
    [Element("level_text_shadow")] private readonly ITextFieldZephObject _levelShadow = null!;
    [Element("reward_items_anchor")] private readonly IZephObject _rewardsAnchor = null!;
    [Element("blue_button")] private readonly IZephObject _continueButton = null!;
    [Element] private readonly IZephObject VideoButton = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element("VideoButton/VideoIconAnchor")] private readonly IZephObject _videoIcon = null!;
    [Element] private readonly IZephObject left_up_frame = null!;
    [Element] private readonly IZephObject left_down_frame = null!;
    [Element] private readonly IZephObject right_up_frame = null!;
    [Element] private readonly IZephObject right_down_frame = null!;
    [Element("win_craft_wood_bg")] private readonly IZephObject _newItems = null!;
    [Element("win_craft_wood_bg/title")] private readonly ITextFieldZephObject _newItemsTitle = null!;
    [Element("ItemsAnchor")] private readonly IZephObject _newItemsAnchor = null!;
    [Element("tab_bar_arrow_button_yellow_left")] private readonly IZephObject _arrowLeft = null!;
    [Element("tab_bar_arrow_button_yellow_right")] private readonly IZephObject _arrowRight = null!;

    private InfiniteScrollablePanelBase _accessItemsPanel = null!;
    private InfiniteScrollablePanelBase _rewardPanel = null!;
    /// <summary>
    /// One above player.level, so 8 while the player still has 7. It is set in initBeforeShow and
    /// must be there before a refresh, which takes both the opened items and the rewards from it.
    /// </summary>
    private int _newLevel;
    private OfferVideo _bonus = null!;

    public override bool needHideOtherWindowsOnShow => true;
    public override SoundEntity soundOpen => Sounds.levelUpSound;

    private static LarkmoorLevelUpManager levels => LarkmoorLevelUpManager.instance;

    /// <summary>The player may tell his friends, where there is a wall to write on.</summary>
    private static bool canPost =>
        GameContext.gameManager.notifyManager?.gameRequests[REQUEST].isObject == true && GameContext.apiManager.social is { isSupportsWall: true }
        && levels.player.level > GameContext.dynamicConfig.wallShareLevel;

    protected override void initWindowResources()
    {
        _title.text = GameContext.text["level_up_post_title"];
        _newItemsTitle.text = GameContext.text["levelUpItemsAvailable"];
        UIAlignHelper.changeTextAlignForPersianLanguage(_level, Align.MiddleCenter);
        ButtonHelper.setupSilentButton(CloseButton, closeWindowHandler);
        // The permission is handed over as a question and not as a value, so each asking gets the
        // manager's present answer.
        _bonus = new OfferVideo(FilmFor.LEVEL_UP) { isAllowed = () => levels.isVideoEnable };
        // The offer may change while the window is open; then only the buttons are set again,
        // without filling the panels anew.
        _bonus.onChanged += showButtons;
        ButtonHelper.setupButton(VideoButton, () => _bonus.watch(), GameContext.text["admob_bonus_text"]);
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, VIDEO_ICON.x, VIDEO_ICON.y, _videoIcon);
        screenFrame
            .around(left_up_frame, right_up_frame, left_down_frame, right_down_frame, PICTURE_AIR)
            .pin(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, 12, 12)
            .pin(_newItems, ElementHorizontalPosition.NotChange, ElementVerticalPosition.BottomCorner, 0, 16);
        // Both panels are one row of four cells and differ in icon class and cell size. Only this
        // one gets arrows.
        _accessItemsPanel = new(
            this, typeof(LevelUpAccessIcon), Orientation.Horizontal, new Table(1, ICONS), 1, new Vec2(0, 0), ACCESS_CELL, centerByOrientation: true);
        _accessItemsPanel.attachArrows(_arrowLeft, _arrowRight);
        _accessItemsPanel.attachPanel(_newItemsAnchor);
        _rewardPanel = new(
            this, typeof(RewardItemIcon), Orientation.Horizontal, new Table(1, ICONS), 1, new Vec2(0, 0), REWARD_CELL, centerByOrientation: true);
        _rewardPanel.attachPanel(_rewardsAnchor);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Chosen here and not with the other buttons, because canPost depends on the player's
        // level and on the social service. Either way the button closes the window, and so the
        // level counts.
        if (canPost)
            ButtonHelper.setupButton(_continueButton, onPost, GameContext.apiManager.social!.shareText);
        else
            ButtonHelper.setupButton(_continueButton, closeWindowHandler, GameContext.text["btnContinue"]);
        UIContext.currentBottomHUD?.view.active = false; // its buttons stand where the frame runs along the edge of the screen
        _bonus.reset();
        _newLevel = levels.player.level + 1;
        _level.text = _levelShadow.text = _newLevel.ToString(CultureInfo.InvariantCulture);
    }

    protected override void onRefreshWindow()
    {
        var opened = accessItemsData(_newLevel);
        // A level that opens nothing hides the whole board, and its panel is not filled.
        _newItems.active = opened.Count > 0;
        if (opened.Count > 0)
            fill(_accessItemsPanel, opened);
        // Rewards are filed under the level that is left, not the one that is reached: for a new
        // level 8 this reads the entry of 7. processLocalUserLevelUp gives out that same entry, so
        // what is shown and what is given must both keep to this rule.
        fill(_rewardPanel, levels.rewardsForLeaving(_newLevel - 1));
        base.onRefreshWindow();
        showButtons();
    }

    /// <summary>A film is offered before the way on.</summary>
    private void showButtons()
    {
        // Just one of the two is seen at a time. CloseButton is not touched, so the player can
        // leave without watching.
        VideoButton.active = _bonus.isFilmOffered;
        _continueButton.active = !VideoButton.active;
    }

    private void onPost()
    {
        // Sent before closing, while player.level is still the one being left.
        GameContext.gameManager.notifyManager.sendGameRequest(REQUEST, parameters: new URLVariables("level", $"{levels.player.level}"));
        closeWindow();
    }

    private void fill(InfiniteScrollablePanelBase panel, IReadOnlyList<object?> items)
    {
        panel.reloadPanelData(items, _newLevel);
        panel.refreshPageContent();
    }

    /// <summary>What a level opens.</summary>
    public static List<LevelUpAccessIconData> accessItemsData(int level) => GameContext.gameShopUtils.getObjectsSplitOnLevel.TryGetValue(level, out var opened)
        ? [.. opened.Where(entry => isShown(ObjectManager.getMetaById(entry.Key)!)).Select(entry => new LevelUpAccessIconData(entry.Key, entry.Value))]
        : [];

    /// <summary>What is on sale only for a while, or not for everybody, is promised to nobody.</summary>
    private static bool isShown(ItemMeta item) =>
        item.isForLevelUpWindow && string.IsNullOrEmpty(item.showIf) && string.IsNullOrEmpty(item.shoppableTimeStart) && string.IsNullOrEmpty(item.shoppableTimeEnd)
        && (item.requiredForSell?.Split(':') is not [var type, var count]
            || WorldObjectsManager.instance.getWorldObjectsCountByTypeId(type) >= NumberHelper.IntParse(count));

    /// <summary>
    /// Left empty on purpose of behaviour: the base's own deactivation does not run when another
    /// window becomes the active one.
    /// </summary>
    public override void deactivate(UIWindow? newActiveWindow)
    {
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        // Begun here and taken off again in onWindowRemoveFromScene; the two belong together.
        VisualEffectUIManager.instance.playEffectAtObjectUI(VisualEffectsUI.FX_UI, _star);
    }

    /// <summary>
    /// The level scene waits for executeLevelUp to end it, through the command or at once if the
    /// queue refuses it. There are no places to fly from, since no reward was seen.
    /// </summary>
    protected override void onNeverShown() => levels.executeLevelUp();

    /// <summary>The rewards fly from where they stand here.</summary>
    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        VisualEffectUIManager.instance.removeAllEffectsFromObject(_star);
        // Undoes what initBeforeShow did to the bar. LevelUpScene switches the bar's enable and
        // not its active, so neither does the other's work.
        UIContext.currentBottomHUD?.view.active = true;
        // Every way of closing that takes the window off the scene comes through here, so the
        // buttons need not call it themselves. The panel is asked for the places of its icons, and
        // they travel with the command as client parameters.
        levels.executeLevelUp(_rewardPanel.completeVisualParams());
        VisualEffectManager.instance.playEffectAtObject(VisualEffects.LEVEL_UP_EFFECT, AvatarManager.instance.currentAvatar, sticky: true);
    }
}
