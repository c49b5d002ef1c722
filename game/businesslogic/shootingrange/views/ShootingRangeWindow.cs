/*
 * Runs the window of the shooting range: the prizes within reach, the track of prizes still ahead,
 * the list of top users and the gun. initWindowResources builds the three panels once,
 * initBeforeShow takes the target and notes how far the player has come, and onRefreshWindow
 * redraws everything from the target's current state. A refresh also compares the progress with
 * the noted one, to celebrate a prize newly reached. Taking the reward gathers flight animations
 * from the prize cells and hands them to the target.
 */
using engine.core.analytics;
using larkmoor.businesslogic.shootingrange.models;
using larkmoor.businesslogic.shootingrange.views.icons;
using larkmoor.sound;

namespace larkmoor.businesslogic.shootingrange.views;

/// <summary>The target, the gun, and what is to be won. How a shot goes is known already; the window keeps it to itself for as long as the gun swings.</summary>
public sealed partial class ShootingRangeWindow : FramedWindow
{
    private const float CELL_WIDTH = 135;
    private const float CELL_HEIGHT = 162;
    private const float TOP_CELL_WIDTH = 110;
    private const float TOP_CELL_HEIGHT = 126;
    private const int SCROLL_ITEMS_COUNT = 1;
    private const int EMPTY_CELLS = 3;

    [Element] private readonly IZephObject Evening = null!;
    [Element("HeaderContainer")] private readonly IZephObject _header = null!;
    [Element("HeaderContainer/TitleText")] private readonly ITextFieldZephObject _title = null!;
    [Element("RightTopPanel")] private readonly IZephObject _rightTopPanel = null!;
    [Element("RightTopPanel/CloseButton")] private readonly IZephObject _closeButton = null!;
    [Element("RightTopPanel/RateButton")] private readonly IZephObject _rateButton = null!;
    [Element("TopContainer/TopBannerTitleText")] private readonly ITextFieldZephObject _topTitle = null!;
    [Element("TopContainer/TopScrollPanelAnchor")] private readonly IZephObject _topAnchor = null!;
    [Element("TopContainer/LoadingLabel")] private readonly ITextFieldZephObject _loadingLabel = null!;
    [Element("RewardContainer/TrackText")] private readonly ITextFieldZephObject _trackText = null!;
    [Element("RewardContainer/RewardPanelScrollAnchor")] private readonly IZephObject _trackAnchor = null!;
    [Element("RewardContainer/BesidesFirstPrize")] private readonly IZephObject _besides = null!;
    [Element("RewardContainer/BesidesFirstPrize/Picture")] private readonly PictureSlot _besidesPicture = null!;
    [Element("RewardContainer/BesidesFirstPrize/Text")] private readonly ITextFieldZephObject _besidesText = null!;
    [Element("RewardContainer/WinBox/MainRewardPanelScrollAnchor")] private readonly IZephObject _winBoxAnchor = null!;
    [Element("RewardContainer/WinBox/WinScoreText")] private readonly ITextFieldZephObject _winScore = null!;
    [Element("RewardContainer/WinBox/WinText")] private readonly ITextFieldZephObject _winText = null!;
    [Element("GetRewardButton")] private readonly IZephObject _getRewardButton = null!;

    private InfiniteScrollablePanelBase _track = null!;
    private InfiniteScrollablePanelBase _winBox = null!;
    private InfiniteScrollablePanelBase _top = null!;
    /// <summary>
    /// Built at the first use of track and kept after that, as the list of prizes doesn't depend on
    /// the score.
    /// </summary>
    private List<ShotingRangeRewardItemData>? _rewardsItemData;
    private ShootingRangeBase? _target;
    /// <summary>
    /// The index of the first prize not yet reached, as it was at the last look; cheer measures
    /// progress against it.
    /// </summary>
    private int _reached;

    public override bool cacheable => false;

    /// <summary>
    /// The empty cells at the end let the track scroll until the last prize stands first. Four
    /// prizes make seven entries, and at index 3 the three visible cells hold the last prize and
    /// two blanks. It needs a target, which onRefreshWindow checks before it comes here.
    /// </summary>
    private List<ShotingRangeRewardItemData> track => _rewardsItemData ??=
        [.. _target!.rewardsMetaList.Select(static prize => new ShotingRangeRewardItemData(prize)), .. Enumerable.Range(0, EMPTY_CELLS).Select(static _ => new ShotingRangeRewardItemData())];

    /// <summary>The two prizes that there would be now.</summary>
    private List<ShotingRangeRewardItemData> ready
    {
        get
        {
            // Built anew at each call, because the prizes within reach change with the score. A
            // single prize gets an empty cell in front, so it stands in the second of the two
            // cells; with none the list stays empty.
            var prizes = _target!.readyRewardsMeta.ConvertAll(static prize => new ShotingRangeRewardItemData(prize));
            return prizes.Count == 1 ? [new(), .. prizes] : prizes;
        }
    }

    protected override void initWindowResources()
    {
        base.initWindowResources();
        ButtonHelper.setupSilentButton(_closeButton, closeWindowHandler);
        ButtonHelper.setupButton(_rateButton, () => _target?.showTopWindow());
        setTooltip(_rateButton, GameContext.text["uiGameTopTitle"], Align.UpperLeft);
        ButtonHelper.setupButton(_getRewardButton, takeReward, GameContext.text["btnTakeReward"]);
        _topTitle.text = GameContext.text["shooting_range_top_title"];
        _loadingLabel.text = GameContext.text["uiTopEmptyWord"];
        _trackText.text = GameContext.text["shooting_range_prizes_text"];
        _track = panel(typeof(ShootingRangeRewardIcon), 3, 0, new(CELL_WIDTH, CELL_HEIGHT), _trackAnchor);
        _winBox = panel(typeof(ShootingRangeRewardIcon), 2, -1, new(CELL_WIDTH, CELL_HEIGHT), _winBoxAnchor);
        _top = panel(typeof(ShootingRangeTopIcon), 5, 2, new(TOP_CELL_WIDTH, TOP_CELL_HEIGHT), _topAnchor);
        // The track moves by code alone, to the next prize, and the box holds no more than its
        // cells show; the list of top users can still be scrolled.
        _track.scrollEnabled = _winBox.scrollEnabled = false;
        initGun();
        frame()
            .pin(_header, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(_rightTopPanel, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner)
            .pin(TargetContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner)
            .pin(SuperPrizeContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner)
            .pin(_getRewardButton, ElementHorizontalPosition.NotChange, ElementVerticalPosition.BottomCorner)
            .pin(GunPanel, ElementHorizontalPosition.NotChange, ElementVerticalPosition.BottomCorner);
    }

    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        UiLayoutHelper.scaleToScreenSize(Evening);
    }

    /// <summary>
    /// Makes a horizontal panel of one row that moves one cell at a time. The offset is the spacing
    /// in x between cells, and a negative one, as for the win box, draws them closer together.
    /// </summary>
    private InfiniteScrollablePanelBase panel(Type icon, int columns, float offset, Vec2 cell, IZephObject anchor)
    {
        var made = new InfiniteScrollablePanelBase(this, icon, Orientation.Horizontal, new Table(1, columns), SCROLL_ITEMS_COUNT, new Vec2(offset, 0), cell, centerByOrientation: true);
        made.attachPanel(anchor);
        return made;
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _target = target as ShootingRangeBase;
        _title.text = _target?.description ?? "";
        hideDartsField();
        // Noted before the first refresh, so that prizes reached in an earlier visit aren't
        // cheered when the window opens.
        _reached = _target?.findFirstNotReadyRewardIndex ?? 0;
        Analytics.trackWindowOpen(windowName, "open");
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (_target is not { } range)
            return;
        int score = range.shootingRangeScore;
        _winScore.text = $"{score}";
        // The word beside the score has three forms, and the language rules choose the one that
        // fits the number.
        _winText.text = LanguageHelper.getPluralForm(score, [GameContext.text["shooting_range_form1"], GameContext.text["shooting_range_form2"], GameContext.text["shooting_range_form3"]]);
        fill(_winBox, ready);
        fill(_track, track);
        // Must follow the fill, as the index refers to the data just loaded.
        _track.scrollAtDataIndex(range.findFirstNotReadyRewardIndex);
        fill(_top, range.rateTopUsers);
        // There is something to take from the first point on, whether or not a prize is listed as
        // ready.
        _getRewardButton.active = score > 0;
        _trackText.active = score < range.meta.maxScore;
        // Below the top score the heading of the track is seen and this place is hidden. With a
        // top score of 100 they change over at 100: the second certain reward of the last prize is
        // told here, because the icon's data carries the first one. If there is no second, the
        // place stays hidden.
        showBesides(_trackText.active ? null : range.rewardsMetaList.LastOrDefault()?.certainRewards.Skip(1).FirstOrDefault()?.meta);
        cheer(range);
        // The label covers both cases in which the list is blank: not loaded yet, or loaded
        // without anyone in it.
        _loadingLabel.active = !range.isRateLoaded || range.isRateEmpty;
        showGun();
        tryActiveSuperPrizeBonus();
    }

    /// <summary>When nothing is left to win, its place tells what comes with the first prize.</summary>
    private void showBesides(ItemMeta? prize)
    {
        _besides.active = prize != null;
        if (prize == null)
            return;
        _besidesPicture.show(prize);
        _besidesText.text = new GameItemIconBaseDataEntity(prize).about;
    }

    /// <summary>A shot has brought a better prize, or the best one.</summary>
    private void cheer(ShootingRangeBase range)
    {
        int reached = range.findFirstNotReadyRewardIndex;
        // With 2 noted and 3 found, the score springs and a sound plays; the top score brings the
        // celebration in place of the plain sound. A shot that reaches no new prize leaves the
        // index equal and passes quietly.
        if (reached > _reached)
        {
            TweenAnimationHelper.springOut(_winScore, FROM_AFAR, HIT_SECONDS);
            if (range.shootingRangeScore >= range.meta.maxScore)
                Hearing.celebrate();
            else
                GameContext.sound?.playSound(Sounds.taskDone);
        }
        // Stored even when the index has fallen, as it can once the reward is taken; otherwise the
        // next round would pass its first prizes without a cheer.
        _reached = reached;
    }

    /// <summary>
    /// Lists of different entities fit here, because a read-only list of a reference type can be
    /// read as a list of objects.
    /// </summary>
    private static void fill(InfiniteScrollablePanelBase panel, IReadOnlyList<object?> items)
    {
        panel.reloadPanelData(items);
        panel.refreshPageContent();
    }

    /// <summary>The prizes fly out of their own cells.</summary>
    private void takeReward()
    {
        if (_target is not { } range)
            return;
        var flights = new Dictionary<string, object>();
        _winBox.forEachIcon(icon =>
        {
            foreach (var (item, flight) in icon.getVisualParams())
            {
                // The first flight for an item wins, so when both cells name the same item, the
                // later one is dropped instead of failing on a duplicate key.
                if (flight is DropParams drop && flights.TryAdd(item, drop))
                    drop.iconType = DropParams.DropIconType.icon2dType2;
            }
        });
        // The flights are gathered and the ready prizes read before the call, while score and
        // cells still show what was won.
        range.shootingRangeTakeReward(flights, ready);
        _winBox.forEachIcon(static icon => (icon as ShootingRangeRewardIcon)?.stopBackgroundAnimation());
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        // The timer would otherwise outlive the window and fire for elements that are gone from
        // the scene.
        TimerHelper.clearTimeout(_createShotTimerName);
        stopSuperPrize();
    }
}
