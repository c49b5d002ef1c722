/*
 * Shows the dog's level, the way to the next one, the rewards for it, and a scrolling row of
 * things to do with him. Setup measures the bar and builds the empty panel; each refresh loads the
 * actions again and recomputes the level from the park's experience. The level last seen is noted
 * before the window shows and after each refresh, and a rise between two of them brings a
 * congratulation. showProgress then draws the level and the bar from figures that the park has
 * just counted.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.models;
using larkmoor.ui.controls;
using larkmoor.businesslogic.firclicker.views.icons;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>York, his level, and what one can do with him.</summary>
public sealed class FirDogWindow : ParkWindow
{
    /// <summary>There is nothing special to reach any more.</summary>
    private const int LAST_SPECIAL_LEVEL = 80;

    /// <summary>
    /// One row of three is visible, and the arrows move it by one item at a time.
    /// </summary>
    private const int DOG_INTERACTIVE_LIST_ITEMS_ROWS = 1;
    private const int DOG_INTERACTIVE_LIST_ITEMS_COLUMNS = 3;
    private const int DOG_INTERACTIVE_LIST_SCROLL_ITEMS_COUNT = 1;

    private static readonly Vec2 DOG_INTERACTIVE_LIST_ITEM_CELL_SIZE = new(224, 339);
    private static readonly Vec2 DOG_INTERACTIVE_LIST_OFFSET = new(238, 0);

    [Element] private readonly ITextFieldZephObject wndTitleText = null!;
    [Element] private readonly IZephObject closeButton = null!;
    [Element] private readonly IZephObject helpBtn = null!;
    [Element] private readonly ITextFieldZephObject questionMark = null!;
    [Element] private readonly ITextFieldZephObject dogLevelText = null!;
    [Element] private readonly IZephObject iconAnchor = null!;
    [Element] private readonly IZephObject toolTipContainer = null!;
    [Element] private readonly ITextFieldZephObject levelCountText = null!;
    [Element] private readonly ITextFieldZephObject attractivenessCountText = null!;
    [Element] private readonly IZephObject attractivenessIcon = null!;
    [Element("hud_level_indicator/progressFill")] private readonly IZephObject progressFill = null!;
    [Element("hud_level_indicator/uiForLevelText")] private readonly ITextFieldZephObject uiForLevelText = null!;
    [Element("hud_level_indicator/dogPointsText")] private readonly ITextFieldZephObject dogPointsText = null!;
    [Element("hud_level_indicator/progressPopup")] private readonly IZephObject progressPopup = null!;
    [Element("hud_level_indicator/heart")] private readonly IZephObject heart = null!;
    [Element] private readonly ITextFieldZephObject rewardForLevelTextCount = null!;
    [Element] private readonly ITextFieldZephObject staffRewardsCount = null!;
    [Element] private readonly IZephObject staffIcon = null!;
    [Element] private readonly IZephObject panelAnchor = null!;
    [Element] private readonly IZephObject LeftArrow = null!;
    [Element] private readonly IZephObject RightArrow = null!;

    private InfiniteScrollablePanelBase _dogInteractivePanel = null!;
    /// <summary>
    /// The level last seen, against which the refresh detects a rise.
    /// </summary>
    private int _dogLevel;
    /// <summary>
    /// Width of the full bar, taken before the first fill, because filling changes the picture that
    /// it is measured from.
    /// </summary>
    private float _startProgressWidth;

    /// <summary>His affection lands here.</summary>
    public IZephObject dropView => heart;

    /// <summary>
    /// Measures the bar and builds the panel once. The panel gets its anchor and arrows here but no
    /// data; that comes with the refresh.
    /// </summary>
    protected override void initWindowResources()
    {
        base.initWindowResources();
        setupFrame(closeButton, helpBtn, "helpFCDogWindow");
        questionMark.text = "?";
        wndTitleText.text = GameContext.text["dogName"];
        uiForLevelText.text = GameContext.text["dogToNextLevel"];
        _startProgressWidth = progressFill.width;
        hint(iconAnchor, static () => GameContext.text["dogFCDescription"]);
        hint(attractivenessIcon, static () => ObjectManager.getMetaById(FirClickerManager.ATTRACTIVENESS_EXP).description ?? "");
        hint(progressPopup, static () => ObjectManager.getMetaById(FirClickerManager.DOG_ID).description ?? "");
        hint(staffIcon, static () => ObjectManager.getMetaById(FirClickerManager.SANTA_STAFF_ID).description ?? "");
        _dogInteractivePanel = new(
            this, typeof(FirDogWindowIcon), Orientation.Horizontal, new Table(DOG_INTERACTIVE_LIST_ITEMS_ROWS, DOG_INTERACTIVE_LIST_ITEMS_COLUMNS),
            DOG_INTERACTIVE_LIST_SCROLL_ITEMS_COUNT, DOG_INTERACTIVE_LIST_OFFSET, DOG_INTERACTIVE_LIST_ITEM_CELL_SIZE);
        _dogInteractivePanel.attachPanel(panelAnchor);
        _dogInteractivePanel.attachArrows(LeftArrow, RightArrow);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Without this, levels gained while the window was closed would be congratulated at the
        // first refresh.
        _dogLevel = park.levelDog(park.dogExp);
    }

    /// <summary>
    /// Runs again whenever the dog's state may have changed, so it reloads the actions and compares
    /// levels before it draws anything from them.
    /// </summary>
    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // The actions are wrapped anew each time, so the panel follows the park's present list.
        _dogInteractivePanel.reloadPanelData(park.dogActions.ConvertAll(static action => new FirDogData(action)));
        _dogInteractivePanel.refreshPageContent();
        int level = park.levelDog(park.dogExp);
        // The container shows up to level 79 and is hidden from 80 on.
        toolTipContainer.active = level < LAST_SPECIAL_LEVEL;
        // Compared before the field is overwritten below; the other way round no rise would ever
        // be seen. Going from 4 to 6 in one step gives a single message, for 6.
        if (level > _dogLevel)
            windows.showVovurazurDialogWindow(StringHelper.TryFormat(GameContext.text["congratulationDogLevelUp"], $"{level}"));
        _dogLevel = level;
        showProgress(level);
        attractivenessCountText.text = park.dogActivenessPointsReward(level);
        // Two different levels are named here: the next one that brings attractiveness, as the
        // park tells it, and below it simply the one after the present.
        levelCountText.text = StringHelper.TryFormat(GameContext.text["dogSpecialLevelReward"], park.nextLevelForActivenessReward);
        rewardForLevelTextCount.text = StringHelper.TryFormat(GameContext.text["dogLevelReward"], $"{level + 1}");
        staffRewardsCount.text = $"{park.currentLevelDogReward}";
    }

    /// <summary>A level that is just full is shown as the beginning of the next one.</summary>
    private void showProgress(int level)
    {
        // Has to come before the two figures are read: it is called for its effect on the park,
        // not for a result.
        park.countCurrentAndMaxExpForLevel();
        var (current, needed) = (park.minDogExpLevel, park.maxDogExpLevel);
        // A full 50/50 turns into 0/51, so the bar starts empty. It also turns 0/0 into 0/1, which
        // keeps the division below from having zero under it.
        if (current == needed)
            (current, needed) = (0, current + 1);
        dogLevelText.text = $"{GameContext.text["dogLevel"]} {level}";
        dogPointsText.text = $"{current}/{needed}";
        // The cast keeps the fraction: 20 of 50 fills 0.4 of the width, where whole numbers would
        // give 0.
        progressFill.fillTo(_startProgressWidth, (float)current / needed);
    }
}
