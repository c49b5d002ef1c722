/*
 * Draws one relic's page in RelicsCraftWindow and handles its button. setup keeps the data, and
 * onRefresh passes the relic to draw, which fills the story, the parts, the rewards and the button
 * from the current state. The button either restores the relic or claims its one-time reward, and
 * make checks the state again when clicked. Two inner panels, built once in initResourcesIcon,
 * show parts and rewards and are destroyed with the page.
 */
using larkmoor.businesslogic.relics.controllers;
using larkmoor.businesslogic.relics.models;

namespace larkmoor.businesslogic.relics.views.icons;

/// <summary>A relic's page: its story, its parts, what it brings, and one button for what comes next.</summary>
public sealed class RelicCraftWindowIcon : GameItemIconBase
{
    private const float TEXT_FIELD_WIDTH_OFFSET_FIRST_FOR_JAPANESE = -55;
    private const float PERSIAN_SHIFT = 400;
    private const float PICTURE_SIZE = 185;
    private const float WHEEL_SPEED = 8;

    private static readonly Vec2 PART = new(153, 190);
    private static readonly Vec2 REWARD = new(115, 55);

    [Element("TextTitle")] private readonly ITextFieldZephObject _textTitle = null!;
    [Element("TextDescription")] private readonly ITextFieldZephObject _textDescription = null!;
    [Element("TextContainerMask")] private readonly IZephObject _textDescriptionMask = null!;
    [Element("Scrollbar")] private readonly IZephObject _scrollbarView = null!;
    [Element("TextCurrentProgress")] private readonly ITextFieldZephObject _textCurrentProgress = null!;
    [Element("TextRequiredProgress")] private readonly ITextFieldZephObject _textRequiredProgress = null!;
    [Element("AnchorImage")] private readonly IZephObject _anchorImage = null!;
    [Element("TextRewardsTitle")] private readonly ITextFieldZephObject _textRewardsTitle = null!;
    [Element("AnchorPanelRewards")] private readonly IZephObject _anchorPanelRewards = null!;
    [Element("ButtonMake")] private readonly IZephObject _buttonMake = null!;
    [Element("AnchorPanel")] private readonly IZephObject _anchorPanel = null!;
    [Element("IconDone")] private readonly IZephObject _iconDone = null!;

    private readonly ScrollbarControl _scrollBarDescription = new();
    private ScrollablePanelBase _itemsPanel = null!;
    private ScrollablePanelBase _rewardsPanel = null!;
    /// <summary>
    /// Read before any text is set, so that tell can narrow the field for Japanese and return to
    /// the same width each time.
    /// </summary>
    private float _widthOriginal;
    private RelicWindowIconData? _relicItemData;

    public override IZephObject imageHolder => _anchorImage;
    /// <summary>
    /// Collected again at each read, so the quantities are current; draw keeps the list in a local
    /// instead of asking repeatedly.
    /// </summary>
    public ResourceRequirements? relicRequirements => _relicItemData?.getResourceRequirements();
    public bool canRestore => _relicItemData is { canRestore: true };

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _widthOriginal = _textDescription.width;
        // Columns set how many cells the table has in its single row: five for parts, three for
        // rewards.
        _itemsPanel = panelOf<RelicPartItemIcon>(5, PART, _anchorPanel);
        _rewardsPanel = panelOf<RelicCraftWndRewardIcon>(3, REWARD, _anchorPanelRewards);
        _textRewardsTitle.text = GameContext.text["UIRewardTaskMap"];
        _scrollBarDescription.init(_textDescription, _textDescriptionMask, _scrollbarView, WHEEL_SPEED);
        // A relative shift, so it belongs in this one-time setup; repeated at each refresh it
        // would add up.
        if (GameContext.text.isPersianLanguage)
            _textRewardsTitle.x += PERSIAN_SHIFT;
        UIAlignHelper.changeTextAlignForPersianLanguage(_textTitle, Align.MiddleRight);
    }

    private ScrollablePanelBase panelOf<T>(int columns, Vec2 cell, IZephObject anchor) where T : GameItemIconBase, new()
    {
        var panel = new ScrollablePanelBase(this, new Table(1, columns));
        panel.place<T>(anchor, cell);
        return panel;
    }

    public override void setup(object? data)
    {
        // Data of another type becomes null, and onRefresh then skips draw.
        _relicItemData = data as RelicWindowIconData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_relicItemData is { relicItem: { } relic })
            draw(relic);
        base.onRefresh();
    }

    private void draw(RelicItem relic)
    {
        _textTitle.text = relic.itemMeta.description ?? "";
        tell(relic);
        // Parts are the costs among the requirements and carry negative quantities, so the sign is
        // turned for display: -5 becomes 5 needed. A finished relic passes 0 as the needed amount.
        var parts = relicRequirements!.getNegativeRewardsArray();
        bool isDone = relic.isCompleted;
        _itemsPanel.reloadPanelData(parts.ConvertAll(part => new RelicPartItemData(part.meta!, (long)part.currentQuantity, isDone ? 0 : (long)-part.requiredQuantity, relic.itemMeta)));
        _itemsPanel.refreshPageContent();
        // While the one-time reward is due the panel shows that reward; otherwise it shows what
        // the relic normally brings.
        _rewardsPanel.reloadPanelData(relic.canTakeReward ? RelicManager.instance.getInstantRewards(relic.itemMeta.itemName) : relic.getRewards());
        _rewardsPanel.refreshPageContent();
        (_textCurrentProgress.active, _textRequiredProgress.active, _iconDone.active) = (!isDone, !isDone, isDone);
        // Counts kinds of parts that are complete, not single pieces: with three of five kinds
        // collected the two fields read "3" and "/5".
        _textCurrentProgress.text = $"{parts.Count(part => part.isEnoughForApply)}";
        _textRequiredProgress.text = $"/{parts.Count}";
        _buttonMake.active = canRestore || relic.canTakeReward;
        // Set again at each draw because the caption depends on whether a reward is due.
        ButtonHelper.setupButton(_buttonMake, make, GameContext.text[relic.canTakeReward ? "btnTakeReward" : "btnRestore"]);
        loadImage(_relicItemData!.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
    }

    /// <summary>The story scrolls; another page begins at its first line.</summary>
    private void tell(RelicItem relic)
    {
        string story = relic.descriptionTextScroll;
        // The same story is left alone, so a refresh doesn't throw the reader back to the top.
        if (_textDescription.text == story)
            return;
        _textDescription.height = _textDescriptionMask.height; // as low as the last story it would make this one small
        bool isJapanese = GameContext.text.isJapaneseLanguage;
        // For Japanese the text is set in a field 55 narrower, and the width is restored before
        // the height is measured: 300 goes to 245 and back to 300.
        if (isJapanese)
            _textDescription.width = _widthOriginal + TEXT_FIELD_WIDTH_OFFSET_FIRST_FOR_JAPANESE;
        _textDescription.text = story;
        if (isJapanese)
            _textDescription.width = _widthOriginal;
        // The field takes the height of its text before the scrollbar is told of the change, so
        // that the scrollbar works with the new size.
        _textDescription.height = _textDescription.boundsMaxSize.y;
        _scrollBarDescription.onContentUpdated();
        _scrollBarDescription.setDefaultPosition(Align.UpperCenter);
        // A story that needs no slider is centred in the mask: a mask of 200 and a text of 80 give
        // y = 100 - 40 = 60.
        if (!_scrollBarDescription.sliderInActiveState)
            _textDescription.y = _textDescriptionMask.height / 2 - _textDescription.height / 2;
    }

    private void make()
    {
        if (_relicItemData is not { relicItem: { } relic })
            return;
        // Restoring comes before claiming. An unfinished relic that can't be restored yet, for
        // instance because parts ran out after the button was drawn, gets an explanation instead.
        if (canRestore)
            GameContext.gameShopUtils.buyPseudoItem(relic.itemMeta, 1);
        else if (relic.canTakeReward)
            RelicManager.instance.takeReward(relic.itemMeta.itemName);
        else if (relic.isActive)
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["relicsCanRestoreText"]);
    }

    public override void destroy()
    {
        ButtonHelper.cleanUpButton(_buttonMake);
        // The panels are null if the page is destroyed before initResourcesIcon has run.
        _itemsPanel?.destroyPanel();
        _rewardsPanel?.destroyPanel();
        base.destroy();
    }
}
