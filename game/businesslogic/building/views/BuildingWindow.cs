/*
 * Shows the materials that a building's next step takes and the rewards that it brings, and starts
 * the build when the player agrees. initWindowResources makes the two panels once; for each
 * showing setupBeforeShow takes the target from the parameters and fills texts, picture and lists,
 * and refreshWindow later brings them up to date. The field _building links these steps, and it is
 * null when no fitting target was given. onCompleteHandler checks materials and level before it
 * builds and closes. Derived windows can replace the virtual steps and reuse showLists and
 * refreshLists.
 */
using engine.core.ui.utils.buttonanimations;
using larkmoor.businesslogic.building.views.icons;

namespace larkmoor.businesslogic.building.views;

/// <summary>What a building needs to become the next one, and what the player gets for it.</summary>
public partial class BuildingWindow : UIWindow
{
    private const string PRODUCE_BUILD = "produce_build";
    private const int MATERIALS = 4;
    private const int REWARDS = 3;

    // In Persian the row of rewards is read from the other side.
    private const float PERSIAN_LANGUAGE_REWARDS_CORRECTION = -163;
    private const float PERSIAN_LANGUAGE_REWARDS_TEXT_CORRECTION = 382;
    private const float PERSIAN_LANGUAGE_ITEM_TITLE_CORRECTION = 15;
    private const float OFFSETX_TITLE_FOR_PERSIAN = 0;
    private const float OFFSETY_TITLE_FOR_PERSIAN = 10;
    private const float OFFSET_HEIGHT_MESSAGE_FOR_PERSIAN = 10;
    private const int FONT_SIZE_MESSAGE_FOR_PERSIAN = 18;

    private static readonly Vec2 MATERIAL_SPACING = new(0, 9);
    private static readonly Vec2 MATERIAL_CELL = new(157, 270);
    private static readonly Vec2 MATERIAL_MASK = new(-23, -20);
    private static readonly Vec2 REWARD_CELL = new(110, 50);
    private static readonly Vec2 REWARDS_CORRECTION = new(-116, 5);

    [Element] protected readonly ITextFieldZephObject TextTitle = null!;
    [Element] protected readonly ITextFieldZephObject ObjectTextTitle = null!;
    [Element] protected readonly ITextFieldZephObject RewardText = null!;
    [Element] protected readonly ITextFieldZephObject TextMessage = null!;
    [Element] protected readonly ITextFieldZephObject TextItemTitle = null!;
    [Element] private readonly IZephObject ButtonClose = null!;
    [Element] private readonly IZephObject AnchorRewards = null!;
    [Element] protected readonly PictureSlot BuildingImageAnchor = null!;
    [Element] protected readonly IZephObject ButtonComplete = null!;
    [Element] private readonly IZephObject RewardsBack = null!;
    [Element] private readonly IZephObject AnchorItem = null!;
    [Element] private readonly IZephObject ArrowLeftRewards = null!;
    [Element] private readonly IZephObject ArrowRightRewards = null!;
    [Element] private readonly IZephObject ArrowLeftItems = null!;
    [Element] private readonly IZephObject ArrowRightItems = null!;
    [Element("window_arrow_wood_bg_left")] private readonly IZephObject? _arrowLeftItemsBackground = null;
    [Element("window_arrow_wood_bg_right")] private readonly IZephObject? _arrowRightItemsBackground = null;
    [Element] private readonly IZephObject? SalePlaque = null;

    private BuildingBase? _building;
    private InfiniteScrollablePanelBase _itemsPanel = null!;
    private ScrollablePanelBase rewardPanel = null!;

    /// <summary>The building that the window shows.</summary>
    public ItemMeta? openedForBuilding => _building?.meta;

    /// <summary>It stands on the screen, so that one can point at what is in it.</summary>
    public bool isAnimationsCompleted { get; set; }

    protected override void initWindowResources()
    {
        SalePlaque?.active = false;
        ButtonHelper.setupSilentButton(ButtonClose, closeWindowHandler);
        ButtonHelper.setupButton(ButtonComplete, onCompleteHandler, GameContext.text["btnImprove"], animation: ButtonSpringAnimation.instance);
        rewardPanel = new(this, new Table(1, REWARDS), 1);
        rewardPanel.attachArrows(ArrowLeftRewards, ArrowRightRewards);
        rewardPanel.place<BuildingWindowRewardIcon>(AnchorRewards, REWARD_CELL, REWARDS_CORRECTION);
        TextItemTitle.text = GameContext.text["UIBuildingMaterialRequied"];
        TextTitle.text = GameContext.text["uiBuildingTitle"];
        _itemsPanel = new(
            this, typeof(BuildingWindowItemIcon), Orientation.Horizontal, new Table(1, MATERIALS), MATERIALS - 1, MATERIAL_SPACING, MATERIAL_CELL,
            centerByOrientation: true, maskViewPortShift: MATERIAL_MASK);
        _itemsPanel.attachArrows(ArrowLeftItems, ArrowRightItems);
        _itemsPanel.attachArrowsBackgrounds(_arrowLeftItemsBackground, _arrowRightItemsBackground);
        _itemsPanel.attachPanel(AnchorItem);
        fitToLanguage();
    }

    /// <summary>
    /// Meant to run once, from initWindowResources: the message height is the present one plus 10,
    /// so a second call in Persian would add 10 more. The size helper takes the height before the
    /// width.
    /// </summary>
    private void fitToLanguage()
    {
        UIAlignHelper.changeLineSpacingForJapaneseLanguage(TextMessage, 1);
        UIAlignHelper.swapObjectPositionForPersianLanguage(ObjectTextTitle, OFFSETX_TITLE_FOR_PERSIAN, OFFSETY_TITLE_FOR_PERSIAN);
        UIAlignHelper.changeObjectSizeForPersianLanguage(TextMessage, TextMessage.height + OFFSET_HEIGHT_MESSAGE_FOR_PERSIAN, TextMessage.width);
        UIAlignHelper.changeFontSizeForPersianLanguage(TextMessage, FONT_SIZE_MESSAGE_FOR_PERSIAN);
        // These four get the same correction, so that the row keeps its inner distances.
        foreach (var element in (ReadOnlySpan<IZephObject>)[AnchorRewards, RewardsBack, ArrowLeftRewards, ArrowRightRewards])
            UIAlignHelper.swapObjectPositionForPersianLanguage(element, PERSIAN_LANGUAGE_REWARDS_CORRECTION);
        UIAlignHelper.swapObjectPositionForPersianLanguage(RewardText, PERSIAN_LANGUAGE_REWARDS_TEXT_CORRECTION);
        UIAlignHelper.swapObjectPositionForPersianLanguage(TextItemTitle, PERSIAN_LANGUAGE_ITEM_TITLE_CORRECTION);
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        isAnimationsCompleted = true;
    }

    // ---- what it shows ----

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Taken back at each showing and set again in onWindowAddToScene; until then isReadyFor
        // says no, and nobody points at icons that are not on the screen yet.
        isAnimationsCompleted = false;
        setupBeforeShow();
    }

    protected virtual void setupBeforeShow()
    {
        // Missing parameters, a missing key and an object of another type all give null here.
        var target = parameters?.GetValueOrDefault("target") as BuildingBase;
        // Each look counts, also at a building that the window knows already.
        if (target != null)
            GameContext.gameManager.taskManager?.generateFakeEventAction("activate_building", target.itemName);
        // The same building in a state that cannot change keeps the contents it was filled with.
        // If it can change, it is filled anew, although the window knows it.
        if (target != null && target == _building && !target.canChangeState)
            return;
        // Assigned before the rest, because descriptionText, loadImage and rewardsData read the
        // field and not target. Null is stored too, so that openedForBuilding does not go on
        // naming the former building.
        _building = target;
        if (target == null)
            return;
        TextItemTitle.text = target.getMaterialBuildingTitle();
        TextTitle.text = target.description ?? "";
        TextMessage.setWrapAndFitText(descriptionText);
        loadImage();
        showLists(rewardsData, target.materialsData);
    }

    public void loadImage()
    {
        if (_building is { } building)
            BuildingImageAnchor.show(building.meta);
    }

    /// <summary>What it brings, and what it takes; what the player still has to bring is in view.</summary>
    protected void showLists(List<ItemIconDataBase> rewards, List<RewardItem> materials)
    {
        RewardText.text = GameContext.text["UIRewadWord"];
        // Without rewards the background and the caption go as well, so that no empty frame is
        // left.
        RewardsBack.active = RewardText.active = rewards.Count > 0;
        rewardPanel.reloadPanelData(rewards);
        rewardPanel.scrollAtDataIndex(0);
        _itemsPanel.reloadPanelData(materials);
        // Comes after the reload, since the index is worked out from the data that the panel holds
        // by then.
        _itemsPanel.scrollAtDataIndex(findFirstNotCompletedGoalIndex);
    }

    /// <summary>
    /// Helpers get a text with figures for the next stage, other buildings their own description,
    /// and no building an empty text. Derived windows can override the choice.
    /// </summary>
    public virtual string descriptionText => _building is FactoryHelperBase helper ? improvementOf(helper) : _building?.descriptionText ?? "";

    /// <summary>What a better home does for a helper.</summary>
    private static string improvementOf(FactoryHelperBase helper)
    {
        // The helper's produceClass names the building that it turns into. If no such record is
        // found, there is nothing to compare with, and the plain description serves.
        if (ObjectManager.getMetaByName(helper.produceClass) is not { } next)
            return helper.descriptionText ?? "";
        // The order is fixed by the placeholders of the text: next step, final step, time now,
        // time at the next building's stage 0, barn size now, barn size next.
        return StringHelper.TryFormat(
            GameContext.text["factoryHelperImproveDesc"], $"{next.currentBuildStep}", $"{next.finalBuildStep}", time(helper.timeForCurrentState), time(next.stageTime(0)),
            $"{helper.meta.barnSize}", $"{next.barnSize}");

        // Whole seconds are cut and not rounded, so 90500 milliseconds count as 90 seconds.
        static string time(long milliseconds) => Date.getFormattedTimeTickString(milliseconds / 1000, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN).Trim();
    }

    /// <summary>
    /// Built anew at each read. Rewards without a record or marked as not to be shown are left out,
    /// fractions of a quantity are cut off, and no building gives an empty list.
    /// </summary>
    public List<ItemIconDataBase> rewardsData =>
    [
        .. (_building?.rewardsData ?? []).Where(reward => reward.meta is { notShowInRewards: false })
            .Select(reward => new ItemIconDataBase(reward.meta, (long)reward.requiredQuantity)),
    ];

    /// <summary>Where the list has to stand so that the first missing material is the last one in view.</summary>
    public int findFirstNotCompletedGoalIndex
    {
        get
        {
            int place = _itemsPanel.itemsData.OfType<RewardItem>().ToList().FindIndex(material => !material.isEnoughForApply);
            // With four in view and the first gap at index 5 this gives 2, so that 2 to 5 are
            // seen. A gap at index 1 gives -2, so the result can be below zero. When nothing is
            // missing the list stands at its start.
            return place < 0 ? 0 : place + 1 - _itemsPanel.itemsPerPage;
        }
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // This reaches the method declared below with "new", and not the one of the same name that
        // it hides, so overrides in derived windows are run from here.
        refreshWindow();
    }

    /// <summary>Only what it shows; the window's own refresh asks for it.</summary>
    protected new virtual void refreshWindow()
    {
        // While the building is being rebuilt, or when there is none, the lists, the texts and the
        // button keep their last state.
        if (_building is not { isRebuilding: false } building)
            return;
        refreshLists();
        ButtonHelper.setupButtonLabel(ButtonComplete, building.getCompleteButtonText());
        ObjectTextTitle.text = building.getBuildinfWindowStepString();
        updateButton();
    }

    protected void refreshLists()
    {
        _itemsPanel.refreshPageContent();
        rewardPanel.refreshPageContent();
    }

    /// <summary>
    /// The comparison with true turns a missing building into "not ready".
    /// </summary>
    public void updateButton() => ButtonComplete.showReady(_building?.isReadyToBuild == true);

    /// <summary>Who lacks something hears what it is, and may go on collecting.</summary>
    protected virtual void onCompleteHandler()
    {
        if (_building is not { } building)
            return;
        // Not the building's own record: some are built from lists that lie elsewhere.
        var missing = GameContext.gameManager.rewardManager.collectAllRequirements(building.buildRewardRoot, PRODUCE_BUILD, building.meta).errors;
        // Before the base tutor is completed the missing things are not reported, and the steps
        // below decide alone.
        if (missing.Count > 0 && GameContext.gameManager.tutorManager.isCompletedBaseTutor)
        {
            GameContext.enoughResourceInfoHelper?.showResourceMessage(missing);
            return;
        }
        // A true answer means that the level stands in the way; the window then stays open and
        // nothing is built.
        if (building.tellMissingLevel())
            return;
        // Readiness is asked once more before building, since the materials are not the sole
        // condition on this path. The window closes whether or not the build began.
        if (building.isReadyToBuild)
            building.completeBuild();
        closeWindow();
    }
}
