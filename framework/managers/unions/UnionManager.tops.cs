namespace engine.core.managers.unions;

// Who is how good. The lists are files, one for each kind and language; "world" is the language of all clans together.
public abstract partial class UnionManager
{
    public const string TOTAL_WIN_CUP = "total_win_cup";
    private const string WORLD = "world";
    private const string TOP_FILES = "assets/kelvarn/top_data/";

    /// <summary>Seconds after which a list that couldn't be had is asked for again.</summary>
    private const float PAUSE = 10;

    private readonly EntityTick _updateUnionsTopTimeTick = new(null, "unionManager_updateUnionsTopTimeTick", -1);
    private Dictionary<string, Union> _unionsTopCache = [];

    /// <summary>The player's clan when the lists were asked for.</summary>
    private Union? _unionWhenAsked;

    // By language: the lines, and the places by the clans' keys.
    public Dictionary<string, List<TopUnionsListItemData>> topUnionsDataDictionary { get; private set; } = [];
    public Dictionary<string, Dictionary<string, int>> topUnionsPlacesDictionary { get; private set; } = [];
    public Dictionary<string, List<TopUnionsListItemData>> topUnionsDataByWinCupDictionary { get; private set; } = [];
    public Dictionary<string, Dictionary<string, int>> topUnionsPlacesByWinCupDictionary { get; private set; } = [];

    // Those of contests by their rate before.
    public Dictionary<string, Dictionary<string, List<TopUnionsListItemData>>> contestUnionsDataDictionary { get; private set; } = [];
    public Dictionary<string, Dictionary<string, Dictionary<string, int>>> contestUnionsPlacesDictionary { get; private set; } = [];

    /// <summary>Languages whose lists were asked for, be they there or not.</summary>
    public List<string> loadedTopList { get; private set; } = [];
    public List<string> loadedTopByWinCupList { get; private set; } = [];
    public Dictionary<string, List<string>> loadedContestList { get; private set; } = [];

    /// <summary>Forgets all lists when they have become old, or the player has another clan, which may not stand in them.</summary>
    public void tryCleanUnionsTop()
    {
        if (!_updateUnionsTopTimeTick.isEllapsed && _unionWhenAsked == _playerUnion)
            return;
        _unionWhenAsked = _playerUnion;
        _updateUnionsTopTimeTick.createTickFromNow(timeUntilNextTopUnionsRefresh);
        _unionsTopCache = [];
        (topUnionsDataDictionary, topUnionsPlacesDictionary) = ([], []);
        (topUnionsDataByWinCupDictionary, topUnionsPlacesByWinCupDictionary) = ([], []);
        (contestUnionsDataDictionary, contestUnionsPlacesDictionary) = ([], []);
        (loadedTopList, loadedTopByWinCupList, loadedContestList) = ([], [], []);
    }

    // ---- the files ----

    public string rateTopUnionsXmlFileUrl(string language) => fileUrl(language == WORLD ? "top_unions" : $"top_{language}_unions");

    public string rateTopUnionsByWinCupXmlFileUrl(string language) => fileUrl(language == WORLD ? "top_win_cup_unions" : $"top_win_cup_{language}_unions");

    public string contestTopUnionsXmlFileUrl(string rateKey, int contestId, string language) =>
        fileUrl(string.Create(CultureInfo.InvariantCulture, $"top_{rateKey}_{contestId}_{language}_unions"));

    private static string fileUrl(string name) => $"{StaticConfig.LOADER_PARAMS.topUrl}{TOP_FILES}{name}.xml";

    public void startLoadUnionsRate(string language) => load(rateTopUnionsXmlFileUrl(language), onLoadUnionsRateComplete, loadedTopList, language);

    public void startLoadUnionsRateByWinCup(string language) => load(rateTopUnionsByWinCupXmlFileUrl(language), onLoadUnionsRateByWinCupComplete, loadedTopByWinCupList, language);

    public void startLoadUnionsContest(string rateKey, int contestId, string language) =>
        load(contestTopUnionsXmlFileUrl(rateKey, contestId, language), onLoadUnionsContestComplete, of(loadedContestList, rateKey), language);

    /// <param name="known">A language that stands in there isn't asked for again. When its list couldn't be had, that is so only for a while.</param>
    private void load(string url, Action<string, object?> onComplete, List<string> known, string language) => GameContext.resourceManager.loadXml(url, null, onComplete, error =>
    {
        onLoadUnionsRateError(error);
        TimerHelper.setTimeout(() =>
        {
            known.Remove(language);
            windows.refreshOpened();
        }, PAUSE, 1);
    });

    public void onLoadUnionsRateComplete(string url, object? data) => take(data, processUnionsRatingsData);

    public void onLoadUnionsRateByWinCupComplete(string url, object? data) => take(data, processUnionsRatingsByWinCupData);

    public void onLoadUnionsContestComplete(string url, object? data) => take(data, processUnionsContestData);

    public void onLoadUnionsRateError(string message) => windows.refreshOpened();

    private static void take(object? data, Action<XmlDocument?> process)
    {
        process(data as XmlDocument);
        windows.refreshOpened();
    }

    // ---- reading them ----

    public void processUnionsRatingsData(XmlDocument? document) => process(document, null, (language, _) =>
        (topUnionsDataDictionary[language] = [], topUnionsPlacesDictionary[language] = []));

    public void processUnionsRatingsByWinCupData(XmlDocument? document) => process(document, TOTAL_WIN_CUP, (language, _) =>
        (topUnionsDataByWinCupDictionary[language] = [], topUnionsPlacesByWinCupDictionary[language] = []));

    public void processUnionsContestData(XmlDocument? document) => process(document, "", (language, rateKey) =>
        (of(of(contestUnionsDataDictionary, rateKey), language), of(of(contestUnionsPlacesDictionary, rateKey), language)));

    private static T of<T>(Dictionary<string, T> table, string key) where T : new() => table.TryGetValue(key, out var found) ? found : table[key] = new T();

    /// <param name="rateKey">The attribute that holds the score; none where the clan's whole score counts, empty when the file names it.</param>
    /// <param name="target">The list and the places of a language and a rate.</param>
    private void process(XmlDocument? document, string? rateKey, Func<string, string, (List<TopUnionsListItemData>, Dictionary<string, int>)> target)
    {
        if (document is null || !document.hasElementWithTag("unions"))
            return;
        var unions = document.getFirstElementWithTagName("unions");
        if (rateKey == "")
            rateKey = unions.attributes.find("rate_key")?.value ?? "unknown";
        var (lines, places) = target(unions.attributes.find("language")?.value ?? WORLD, rateKey ?? "");
        var seen = new HashSet<string>();
        int place = 1;
        StateManager.readEach("unions", unions.childrens, line =>
        {
            string key = getUniqUnionKey(line.getAttribute("union_creator_id").value, line.getAttribute("union_id").value);
            if (!seen.Add(key))
                return;
            lines.Add(parseUnionRatingData(line, place, rateKey));
            places[key] = place++;
        });
    }

    /// <param name="rateKey">None for the list of whole scores.</param>
    public TopUnionsListItemData parseUnionRatingData(XmlElement line, int place, string? rateKey)
    {
        var union = recordIn(_unionsTopCache, line.getAttribute("union_creator_id").value!, line.getAttribute("union_id").value!);
        union.loadFromXmlForTop(line);
        return new TopUnionsListItemData(union, place, rateKey is null ? -1 : NumberHelper.IntParse(line.attributes.find(rateKey)?.value ?? "0"), pointsIconUrl(rateKey));
    }

    /// <summary>The picture of what a list counts.</summary>
    public string? pointsIconUrl(string? rateKey) => rateKey switch
    {
        null => ResourcePaths.getItemBundleSpecificUrl(contestSettings.getTextOrNull("default_icon_name")),
        TOTAL_WIN_CUP => ResourcePaths.getGuiUrl($"unions_tabs/{contestSettings.getText("win_cup_icon_name")}"),
        _ => ResourcePaths.getItemBundleSpecificUrl(ratesDataAsDictionary.GetValueOrDefault(rateKey)?.getTextOrNull("icon_name")),
    };
}
