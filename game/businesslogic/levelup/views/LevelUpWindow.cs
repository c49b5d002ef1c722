using System.Globalization;
using engine.core;
using engine.core.actionProcessor;
using engine.core.gameobject.generates;
using engine.core.interfaces;
using engine.core.sound;
using engine.core.ui;
using engine.core.ui.layout;
using engine.core.ui.panel;
using engine.core.ui.utils;
using engine.core.ui.windows.bases;
using engine.core.utils;
using engine.core.world.display.visualEffects;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.businesslogic.levelup.controllers;
using larkmoor.businesslogic.levelup.models;
using larkmoor.businesslogic.levelup.views.icons;
using larkmoor.ui.icons;
using larkmoor.ui.windows;

namespace larkmoor.businesslogic.levelup.views;

/// <summary>What the new level brings. However it is closed, the level counts from then on.</summary>
public sealed class LevelUpWindow : UIWindow
{
    private const int ICONS = 4;

    private static readonly Vec2 ACCESS_CELL = new(93, 93);
    private static readonly Vec2 REWARD_CELL = new(115, 70);

    [Element("new_level_text")] private readonly ITextFieldZephObject _title = null!;
    [Element("level_text")] private readonly ITextFieldZephObject _level = null!;
    [Element("level_text_shadow")] private readonly ITextFieldZephObject _levelShadow = null!;
    [Element("reward_items_anchor")] private readonly IZephObject _rewardsAnchor = null!;
    [Element("blue_button")] private readonly IZephObject _continueButton = null!;
    [Element] private readonly IZephObject VideoButton = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element("win_craft_wood_bg")] private readonly IZephObject _newItems = null!;
    [Element("win_craft_wood_bg/title")] private readonly ITextFieldZephObject _newItemsTitle = null!;
    [Element("ItemsAnchor")] private readonly IZephObject _newItemsAnchor = null!;
    [Element("tab_bar_arrow_button_yellow_left")] private readonly IZephObject _arrowLeft = null!;
    [Element("tab_bar_arrow_button_yellow_right")] private readonly IZephObject _arrowRight = null!;

    private InfiniteScrollablePanelBase _accessItemsPanel = null!;
    private InfiniteScrollablePanelBase _rewardPanel = null!;
    private int _newLevel;

    public override string windowName => LarkmoorWindowProvider.LevelUpWindow;
    public override bool needHideOtherWindowsOnShow => true;
    public override SoundEntity soundOpen => Sounds.levelUpSound;

    private static LarkmoorLevelUpManager levels => LarkmoorLevelUpManager.instance;

    protected override void initWindowResources()
    {
        _title.text = GameContext.text["level_up_post_title"];
        _newItemsTitle.text = GameContext.text["levelUpItemsAvailable"];
        VideoButton.active = false;
        ButtonHelper.setupSilentButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(_continueButton, closeWindowHandler, GameContext.text["btnContinue"]);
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
        _newLevel = levels.player.level + 1;
        _level.text = _levelShadow.text = _newLevel.ToString(CultureInfo.InvariantCulture);
    }

    protected override void onRefreshWindow()
    {
        var opened = accessItemsData;
        _newItems.active = opened.Count > 0;
        if (opened.Count > 0)
            fill(_accessItemsPanel, opened);
        fill(_rewardPanel, levels.rewardsForLeaving(_newLevel - 1));
        base.onRefreshWindow();
    }

    private static void fill(InfiniteScrollablePanelBase panel, IReadOnlyList<object?> items)
    {
        panel.reloadPanelData(items);
        panel.refreshPageContent();
    }

    private List<LevelUpAccessIconData> accessItemsData =>
    [
        .. GameContext.dynamicConfig.allItemsById.Values.Where(isOpenedNow).OrderBy(item => item.id).Select(item => new LevelUpAccessIconData(item.id, 1)),
    ];

    private bool isOpenedNow(ItemMeta item) => item.isForLevelUpWindow && item.requiredLevel == _newLevel;

    public override void deactivate(UIWindow? newActiveWindow)
    {
    }

    public override void alignWindowPosition()
    {
        UiLayoutHelper.alignElementPosition(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, 12, 12);
        UiLayoutHelper.alignElementPosition(_newItems, ElementHorizontalPosition.NotChange, ElementVerticalPosition.BottomCorner, 0, 16);
        base.alignWindowPosition();
    }

    /// <summary>The rewards fly from where they stand here.</summary>
    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        GameActionProcessor.instance.actionsQueue.enqueueAction(
            Command.LEVEL_UP,
            new() { ["level"] = levels.player.level.ToString(CultureInfo.InvariantCulture), ["withAdsGold"] = "false" },
            clientParams: _rewardPanel.completeVisualParams()!);
        VisualEffectManager.instance.playEffectAtObject(VisualEffects.LEVEL_UP_EFFECT, AvatarManager.instance.currentAvatar, sticky: true);
    }
}
