using engine.core.ui.panel;
using larkmoor.businesslogic.building.views.icons;
using larkmoor.gameobjects.objects;
using larkmoor.ui.icons;

namespace larkmoor.businesslogic.building.views;

/// <summary>What a building needs to become the next one, and what the player gets for it.</summary>
public class BuildingWindow : UIWindow
{
    private const string PRODUCE_BUILD = "produce_build";
    private const uint NOT_READY = 0xDCDCDC;
    private const int MATERIALS = 4;
    private const int REWARDS = 3;

    private static readonly Vec2 MATERIAL_CELL = new(157, 240);
    private static readonly Vec2 REWARD_CELL = new(110, 50);

    [Element] private readonly ITextFieldZephObject TextTitle = null!;
    [Element] private readonly ITextFieldZephObject ObjectTextTitle = null!;
    [Element] private readonly ITextFieldZephObject TextMessage = null!;
    [Element] private readonly ITextFieldZephObject TextItemTitle = null!;
    [Element] private readonly ITextFieldZephObject RewardText = null!;
    [Element] private readonly IZephObject RewardsBack = null!;
    [Element] private readonly IZephObject AnchorRewards = null!;
    [Element] private readonly PictureSlot BuildingImageAnchor = null!;
    [Element] private readonly IZephObject AnchorItem = null!;
    [Element] private readonly IZephObject ArrowLeftItems = null!;
    [Element] private readonly IZephObject ArrowRightItems = null!;
    [Element] private readonly IZephObject ButtonComplete = null!;
    [Element] private readonly IZephObject ButtonClose = null!;

    private BuildingBase? _building;
    private InfiniteScrollablePanelBase _itemsPanel = null!;
    private InfiniteScrollablePanelBase _rewardPanel = null!;

    public override string windowName => LarkmoorWindowProvider.BuildingWindow;

    protected override void initWindowResources()
    {
        RewardText.text = GameContext.text["UIRewadWord"];
        ButtonHelper.setupSilentButton(ButtonClose, closeWindowHandler);
        ButtonHelper.setupButton(ButtonComplete, (_, _, _) => onCompleteHandler(), GameContext.text["btnImprove"]);
        _rewardPanel = new(this, typeof(RewardItemIcon), Orientation.Horizontal, new Table(1, REWARDS), 1, new Vec2(0, 0), REWARD_CELL, centerByOrientation: true);
        _rewardPanel.attachPanel(AnchorRewards);
        _itemsPanel = new(
            this, typeof(BuildingWindowItemIcon), Orientation.Horizontal, new Table(1, MATERIALS), MATERIALS - 1, new Vec2(0, 0), MATERIAL_CELL, centerByOrientation: true);
        _itemsPanel.attachArrows(ArrowLeftItems, ArrowRightItems);
        _itemsPanel.attachPanel(AnchorItem);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        var target = parameters?["target"] as BuildingBase;
        if (target == _building && _building?.canChangeState == false)
            return;
        _building = target;
        if (target == null)
            return;
        TextTitle.text = target.description;
        TextMessage.text = target.descriptionText;
        TextItemTitle.text = target.getMaterialBuildingTitle();
        BuildingImageAnchor.show(target.meta);
        List<RewardItem> rewards = target.rewardsData.FindAll(reward => reward.meta?.notShowInRewards == false);
        RewardsBack.active = RewardText.active = rewards.Count > 0;
        _rewardPanel.reloadPanelData(rewards);
        _itemsPanel.reloadPanelData(target.materialsData);
        if (firstMissing(target.materialsData) is > 0 and var index)
            _itemsPanel.scrollAtDataIndex(index);
        GameContext.gameManager.taskManager?.generateFakeEventAction("activate_building", target.itemName);
    }

    /// <summary>So that what the player still has to bring is in view.</summary>
    private static int firstMissing(List<RewardItem> materials) =>
        Math.Max(materials.FindIndex(material => !material.isEnoughForApply) + 1 - MATERIALS, 0);

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (_building is not { isRebuilding: false } building)
            return;
        _rewardPanel.refreshPageContent();
        _itemsPanel.refreshPageContent();
        ObjectTextTitle.text = building.getBuildinfWindowStepString();
        ButtonHelper.setupButtonLabel(ButtonComplete, building.getCompleteButtonText());
        if (building.isReadyToBuild)
            ButtonComplete.removeColorFilter();
        else
            ButtonComplete.applyColorFilter(NOT_READY);
    }

    /// <summary>Who lacks something hears what it is, and may go on collecting.</summary>
    private void onCompleteHandler()
    {
        if (_building is not { } building
            || (GameContext.gameManager.tutorManager.isCompletedBaseTutor && !GameContext.gameShopUtils.isEnoughToBuy(building.meta, PRODUCE_BUILD, true)))
            return;
        building.completeBuild();
        closeWindow();
    }
}
