namespace engine.core.managers.unions;

// Looking for clans. These are questions beside the commands, and nothing changes with their answers.
public abstract partial class UnionManager
{
    private const long SOON = 2000;

    /// <summary>Nothing happens at its end: it only says when to ask again.</summary>
    private readonly EntityTick _updatePreferredUnionsTimeTick = new(null, "unionManager_updatePreferredUnionsTimeTick", -1);
    private Dictionary<string, Union> _preferredUnions = [];

    /// <summary>The server has said which they are, be it none.</summary>
    public bool knowsPreferredUnions { get; private set; }

    public List<UnionData> preferredUnionsData => [.. _preferredUnions.Values.Select(union => new UnionData(union))];
    public List<UnionData> foundUnionsData { get; private set; } = [];

    /// <summary>Only one search runs at a time.</summary>
    public bool unionSearchInProcess { get; private set; }

    public void resetFoundUnionsData() => foundUnionsData = [];

    /// <summary>Clans that would suit the player. They are asked for again only after a while.</summary>
    public void invokePreferredUnions()
    {
        if (!_updatePreferredUnionsTimeTick.isEllapsed)
            return;
        _updatePreferredUnionsTimeTick.createTickFromNow(timeUntilNextRequestForPreferredUnions);
        ask(Controller.GET_PREFERRED_UNIONS, new URLVariables("union_level", player.level.ToString(CultureInfo.InvariantCulture)), "invoked_unions_data", answer =>
        {
            if (answer is null)
            {
                // Whoever still looks at the list then asks again.
                _updatePreferredUnionsTimeTick.createTickFromNow(SOON);
                TimerHelper.setTimeout(windows.refreshOpened, SOON / 1000f + 0.1f, 1);
                return;
            }
            _preferredUnions = [];
            knowsPreferredUnions = true;
            foreach (var union in unionsOf(answer))
                _preferredUnions[union.uniqUnionID] = union;
            windows.refreshOpened();
        });
    }

    public void getUnionsByNamePart(string namePart) => search(Controller.GET_UNIONS_BY_NAME_PART, new URLVariables("union_name_part", namePart));

    public void getUnionsByParameters(URLVariables parameters) => search(Controller.GET_UNIONS_BY_PARAMETERS, parameters);

    private void search(string controller, URLVariables parameters)
    {
        if (unionSearchInProcess)
            return;
        unionSearchInProcess = true;
        ask(controller, parameters, "invoked_unions_data", answer =>
        {
            foundUnionsData = unionsOf(answer).ConvertAll(union => new UnionData(union));
            unionSearchInProcess = false;
            windows.refreshOpened();
        });
    }

    /// <summary>Opens the window of a clan, which is asked for only when it isn't known well.</summary>
    public void getUnionInfo(string unionId, string creatorId)
    {
        if (_unionsCache.GetValueOrDefault(getUniqUnionKey(creatorId, unionId)) is { hasRealServerInfo: true } known)
            openUnionInfoWindow(known);
        else
            ask(
                Controller.GET_UNION_INFO, new URLVariables("union_id", unionId) { ["union_creator_id"] = creatorId }, "invoked_union_data",
                answer => openUnionInfoWindow(answer is { isObject: true } ? getUnionByJsonData(answer) : null));
    }

    /// <param name="onAnswer">Gets what the answer says, or none when there is nothing in it or it never came.</param>
    private static void ask(string controller, URLVariables parameters, string element, Action<Json?> onAnswer) =>
        GameActionProcessor.instance.invokeController(controller, answer => onAnswer(valueOf(answer, element)), _ => onAnswer(null), parameters);

    private static Json? valueOf(string answer, string element)
    {
        try
        {
            var document = XmlDocument.fromText(answer);
            return document.hasElementWithTag(element) && document.getFirstElementWithTagName(element).getAttribute("value").value is { } value ? Json.parse(value) : null;
        }
        catch (Exception error)
        {
            Log.w($"clans: an answer can't be read: {error.Message}", LogTag._);
            return null;
        }
    }

    private List<Union> unionsOf(Json? answer)
    {
        var unions = new List<Union>();
        StateManager.readEach("invoked_unions_data", answer ?? Json.empty, entry => unions.Add(getUnionByJsonData(entry)));
        return unions;
    }

    public Union getUnionByJsonData(Json json)
    {
        var union = recordOf(json);
        reloadUnionInfo(union, json);
        return union;
    }

    /// <summary>The player's own clan is told with the state of the game, and only there.</summary>
    public void reloadUnionInfo(Union union, Json json)
    {
        if (union.uniqUnionID == _playerUnion?.uniqUnionID)
            return;
        union.resetUnionUsers();
        union.loadFromJson(json, realServerProfile: true);
        union.loadUnionUsers(json);
    }
}
