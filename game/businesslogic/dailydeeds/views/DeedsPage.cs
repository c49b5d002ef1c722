using engine.core.managers.dailydeeds;
using larkmoor.businesslogic.dailydeeds.views.icons;

namespace larkmoor.businesslogic.dailydeeds.views;

/// <summary>One page of the deeds: the list, how many are left, and what the whole set brings. The three look alike and differ in names.</summary>
internal sealed class DeedsPage
{
    private const int DEED_ROWS_COUNT = 1;
    private const int DEED_COLUMNS_IN_ROW = 4;
    private const int DEED_ITEM_PADDING = 16;
    private const int BONUS_REWARD_ROWS_COUNT = 1;
    private const int BONUS_REWARD_COLUMNS_IN_ROW = 4;
    private const int BONUS_REWARD_SCROLL_ITEMS_COUNT = 1;
    private const int BONUS_REWARD_ITEM_PADDING = 0;
    private const float BONUS_GAP = 40;
    private const float ARROW_GAP = 16;

    private static readonly Vec2 DEEDS_LIST_OFFSET = new(0, 0);
    private static readonly Vec2 BONUS_REWARD_ITEM_SIZE = new(115, 55);
    private static readonly Vec2 BONUS_REWARD_LIST_OFFSET = new(0, 0);

    private readonly IZephObject _list, _bonus, _rewards, _take, _gainsPlace, _leftGains, _rightGains;
    private readonly ITextFieldZephObject _message;
    private readonly InfiniteScrollablePanelBase _deeds;
    private readonly ScrollablePanelBase _gains;

    /// <param name="window">The window.</param>
    /// <param name="icon">The class of what is listed.</param>
    /// <param name="size">Of an icon.</param>
    /// <param name="names">The names, or paths, of the list, its place and arrows, the bonus, its message, rewards, button, place and arrows, and of the counter.</param>
    /// <param name="onTake">Takes what the whole set brings.</param>
    public DeedsPage(UIWindow window, Type icon, Vec2 size, string[] names, Action onTake)
    {
        IZephObject[] all = [.. names.Select(path => path.Split('/').Aggregate<string, IZephObject?>(window.loadedView, (element, name) => element?.findChildByName(name)) ?? throw new KeyNotFoundException($"{window.windowName} has no \"{path}\"."))];
        (_list, var place, leftArrow, rightArrow) = (all[0], all[1], all[2], all[3]);
        (_bonus, _message, _rewards, _take) = (all[4], (ITextFieldZephObject)all[5], all[6], all[7]);
        counter = (ITextFieldZephObject)all[11];
        (anchor, bonus) = (place, _bonus);
        ButtonHelper.setupSilentButton(_take, (_, _, _) => onTake());
        ButtonHelper.setupButtonLabel(_take, GameContext.text["btnTake"]);
        _deeds = new(
            window, icon, Orientation.Horizontal, new Table(DEED_ROWS_COUNT, DEED_COLUMNS_IN_ROW), DEED_COLUMNS_IN_ROW, DEEDS_LIST_OFFSET,
            new Vec2(size.x + DEED_ITEM_PADDING, size.y + DEED_ITEM_PADDING), centerByOrientation: true, fullScrollScreenByX: true);
        _deeds.attachPanel(place);
        _deeds.attachArrows(leftArrow, rightArrow);
        _gains = new(window, new Table(BONUS_REWARD_ROWS_COUNT, BONUS_REWARD_COLUMNS_IN_ROW), BONUS_REWARD_SCROLL_ITEMS_COUNT) { centerByX = true };
        (_gainsPlace, _leftGains, _rightGains) = (all[8], all[9], all[10]);
        _gains.attachPanel(_gainsPlace);
        _gains.attachArrows(_leftGains, _rightGains);
        _gains.setupCorrection(
            new Vec2(BONUS_REWARD_ITEM_SIZE.x + BONUS_REWARD_ITEM_PADDING, BONUS_REWARD_ITEM_SIZE.y + BONUS_REWARD_ITEM_PADDING), BONUS_REWARD_LIST_OFFSET);
        _gains.createPanelPage(typeof(DailyDeedsRewardIcon));
    }

    public IZephObject leftArrow { get; }
    public IZephObject rightArrow { get; }
    public IZephObject anchor { get; }
    public IZephObject bonus { get; }
    public ITextFieldZephObject counter { get; }

    public bool active { set => _list.active = _bonus.active = counter.active = value; }

    /// <param name="items">What there is to do.</param>
    /// <param name="of">The set they belong to. Another one is shown from its start.</param>
    public void showList(IReadOnlyList<object?> items, object? of)
    {
        _deeds.reloadPanelData(items, of);
        _deeds.refreshPageContent();
    }

    /// <param name="rewards">None when there is nothing left to take.</param>
    public void showBonus(string message, IReadOnlyList<RewardItem>? rewards, bool canTake)
    {
        _message.text = message;
        _rewards.active = rewards != null;
        _take.active = rewards != null && canTake;
        _gains.reloadPanelData(rewards ?? []);
        _gains.refreshPageContent();
        _gainsPlace.width = _gains.countVisiblesIcons * BONUS_REWARD_ITEM_SIZE.x;
        UiLayoutHelper.centreRow(BONUS_GAP, _take.active ? [_message, _gainsPlace, _take] : [_message, _gainsPlace]);
        float beside = _gainsPlace.width / 2 + ARROW_GAP;
        (_leftGains.x, _rightGains.x) = (_gainsPlace.x - beside, _gainsPlace.x + beside);
    }

    /// <summary>A set of quests, or when there will be one.</summary>
    public void show(DailyDeedsTask? set)
    {
        showList(set?.getDeedsData() ?? [], set?.getMainTask());
        int all = set?.getAvailableDeedsCount() ?? 0;
        counter.text = set == null ? "" : StringHelper.TryFormat(GameContext.text["deedsCounterMessageFormat"], $"{all - set.getCompletedDeedsCount()}", $"{all}");
        if (set == null)
            showBonus(GameContext.text["deedsListToCome"], null, false);
        else if (set.isCompleted)
            showBonus(set.finishText, null, false);
        else
            showBonus(set.description, set.getBonusRewardsData(), set.canComplete);
    }

    /// <summary>From where the rewards fly.</summary>
    public Dictionary<string, object> startsOf(IEnumerable<RewardItem> rewards) =>
        _gains.getIconsStartParams([.. rewards.Select(reward => reward.meta!)]).ToDictionary(start => start.Key, start => (object)start.Value);
}
