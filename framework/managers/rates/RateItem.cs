using engine.core.ui.controls.tab;

namespace engine.core.managers.rates;

/// <summary>A list of the best at one thing, with the contests that are held about it.</summary>
public abstract class RateItem
{
    public const int RATE_NOT_LOADED = 0;
    public const int RATE_LOADING = 0;
    public const int RATE_LOADED_OK = 1;
    public const int RATE_LOADED_ERROR = 2;

    public const string INFO_CONTEST_CLIENT_DATA_ATTR = "ccd";
    public const string INFO_SPECIAL_TOP_ATTR = "stop";
    public const string INFO_WITHOUT_GENERAL_TOP_ATTR = "wgt";
    public const string INFO_BEST_RESULT_ATTR = "br";

    private const string TOP_FILES = "assets/kelvarn/top_data/top_";
    private const string USERS = "game_users";

    /// <summary>Seconds after which a list that couldn't be had is asked for again.</summary>
    private const float PAUSE = 10;

    private static readonly string[] IDENTITY = ["farm_id", "social_id", "social_platform"];

    private readonly string _rateName;
    private readonly Dictionary<string, long> _rateTable = [];
    private int _rateLoadStatus;
    private bool _isAsking;

    protected RateItem(string rateName, ContestKeyItem? parentContestKeyItem)
    {
        (_rateName, this.parentContestKeyItem) = (rateName, parentContestKeyItem);
        tabData = new WindowTabData(rateNameText, rateTabIcon, this);
    }

    public List<RateUserItem> rateTopUsers { get; private set; } = [];

    /// <summary>Another list that belongs to the same thing, such as that of jackpots.</summary>
    public RateItem? specialTopRateItem { get; protected set; }
    public bool withoutGeneralTop { get; protected set; }
    public bool bestResult { get; set; }
    public string? productName { get; set; }

    /// <summary>As that of a contest; any other list is always active.</summary>
    public int rateStatus { get; set; } = ContestKeyItem.CONTEST_ACTIVE_STATUS;
    public WindowTabData tabData { get; private set; }

    /// <summary>By their keys, in the order in which they came.</summary>
    protected Dictionary<string, ContestKeyItem> _contests { get; } = [];

    /// <summary>Of a contest's list, the contest.</summary>
    public ContestKeyItem? parentContestKeyItem { get; }

    public string rateName => _rateName;
    public virtual string rateKey => _rateName;
    public string rateNameText => GameContext.text[$"tab_top_{rateName}"];
    public string rateTabIcon => $"icon_{rateName}";
    public string rateDescriptionText => GameContext.text[$"top_{rateKey}_description_text"];
    public string rateTooltipText => GameContext.text[$"top_{rateKey}_tooltip_text"];
    public string rateTopXmlFileUrl => $"{StaticConfig.LOADER_PARAMS.topUrl}{TOP_FILES}{rateName}.xml";
    public abstract string? rateSymbolUrl { get; }

    public bool isActive => rateStatus == ContestKeyItem.CONTEST_ACTIVE_STATUS;
    public bool isWait => rateStatus == ContestKeyItem.CONTEST_WAIT_STATUS;
    public bool isRewardStatus => rateStatus == ContestKeyItem.CONTEST_REWARD_STATUS;
    public bool isCompleted => rateStatus == ContestKeyItem.CONTEST_FINISHED_STATUS;
    public bool isPreActive => isWait && parentContestKeyItem is { finishStatusTime: < ContestKeyItem.SOON };
    public bool rateIsNotInited => _rateLoadStatus == RATE_NOT_LOADED;
    public bool rateIsLoading => _rateLoadStatus == RATE_LOADING;
    public bool rateIsOk => _rateLoadStatus == RATE_LOADED_OK;
    public bool rateIsError => _rateLoadStatus == RATE_LOADED_ERROR;
    public List<ContestKeyItem> contests => [.. _contests.Values];

    /// <summary>A thing is set that is there and doesn't say no.</summary>
    public static bool isSet(Json record, string key) => !record[key].isNull && record[key].exists && !string.Equals(record[key].asText(), "false", StringComparison.OrdinalIgnoreCase);

    protected static bool isPresent(Json record, string key) => record.has(key) && !record[key].isNull;

    public abstract void loadItemInfo(Json record);
    public abstract long getCurrentUserScore(GameUser user, ContestKeyItem? contest, bool isBestSeasonRate);

    public long getTopUserScore(GameUser user) => _rateTable.GetValueOrDefault(user.farmID);

    /// <summary>The tab of a contest about a product shows the product.</summary>
    public void setTabIconUrl(string product)
    {
        if (ObjectManager.getMetaByName(product) is not null)
            tabData.tabIconUrl = ResourcePaths.getUrlByResourceName(product);
    }

    public void setTabName(string product)
    {
        if (ObjectManager.getMetaByName(product) is { } item)
            tabData = new WindowTabData(item.description, rateTabIcon, this) { tabIconUrl = tabData.tabIconUrl };
    }

    // ---- the list ----

    /// <summary>Windows call it whenever they are drawn: a list that couldn't be had comes after all.</summary>
    public void loadIfNeeded()
    {
        if (rateIsNotInited)
            startLoadRate();
    }

    public void startLoadRate()
    {
        if (_isAsking)
            return;
        _isAsking = true;
        _rateLoadStatus = RATE_LOADING;
        GameContext.resourceManager.loadXml(rateTopXmlFileUrl, null, onLoaded, onFailed);
    }

    private void onLoaded(string url, object? data)
    {
        (_isAsking, _rateLoadStatus) = (false, RATE_LOADED_OK);
        rateTopUsers = read(data as XmlDocument);
        GameContext.windowsManager.refreshOpened();
    }

    /// <summary>The refresh would ask again at once, so that it may do so only later.</summary>
    private void onFailed(string error)
    {
        _rateLoadStatus = RATE_LOADED_ERROR;
        GameContext.windowsManager.refreshOpened();
        TimerHelper.setTimeout(() =>
        {
            (_isAsking, _rateLoadStatus) = (false, RATE_NOT_LOADED);
            GameContext.windowsManager.refreshOpened();
        }, PAUSE, 1);
    }

    private List<RateUserItem> read(XmlDocument? document)
    {
        var users = new List<RateUserItem>();
        if (document is null || !document.hasElementWithTag(USERS))
            return users;
        StateManager.readEach(USERS, document.getFirstElementWithTagName(USERS).childrens, line =>
        {
            if (!Array.TrueForAll(IDENTITY, line.hasAttribute))
                return;
            string[] who = Array.ConvertAll(IDENTITY, name => line.getAttribute(name).value ?? "");
            var user = GameUser.get(who[0], who[1], GameUser.getSocialPlatform(who[2]));
            if (user != GameContext.gameManager.userManager.player)
                user.loadXml(line, realServerProfile: false);
            _rateTable[user.farmID] = NumberHelper.LongParse(line.attributes.find(rateKey)?.value ?? "0");
            users.Add(new RateUserItem(user, users.Count + 1, this));
        });
        return users;
    }
}
