using engine.core.managers;

namespace engine.core.social;

// How a user is read from the attributes of an element.
public partial class GameUser
{
    private static readonly Logger logger = Log.getLogger(LogTag.SOCIAL);

    /// <summary>The game's server itself described this user. What top lists say no longer counts.</summary>
    public bool hasRealServerInfo { get; private set; }

    /// <summary>Takes over what an element says; what it doesn't mention stays, and what makes no sense costs nothing else.</summary>
    /// <param name="userXml">The element.</param>
    /// <param name="realServerProfile">It comes from the game's server, and not from a top list.</param>
    public void loadXml(XmlElement userXml, bool realServerProfile)
    {
        if (!realServerProfile && hasRealServerInfo)
            return;
        hasRealServerInfo |= realServerProfile;
        profile?.loadXml(userXml);
        RecordReader.readTexts(this, userXml.attributes.Select(it => KeyValuePair.Create(it.name, it.value ?? "")), complain);

        pending = flag("pending", pending);
        availableAcceptUnionsInvitations = flag("available_accept_unions_invitations", availableAcceptUnionsInvitations);
        visitRewardAvailable = flag("visit_reward_available", visitRewardAvailable);
        isDeveloper = flag("is_developer", isDeveloper) || GameContext.apiManager?.platform?.isLocal == true;
        advEnabled = flag("adv_enabled", advEnabled);
        chatBlocked = flag("chat_blocked", chatBlocked);
        canBeInvited = flag("can_be_invited", canBeInvited, anyCase: true);
        isActivePlayer = flag("is_active_player", isActivePlayer, anyCase: true);

        read("created_at", text => createdAt = Date.parse(text));
        read("user_birthdate", text => birthDate = DateTime.Parse(text, CultureInfo.InvariantCulture));
        read("union_status", text => loadUnionUserStatus(NumberHelper.IntParse(text)));
        read("neighbour_status", text => neighbourStatus = (NeighbourStatus)NumberHelper.IntParse(text));
        read("end_of_day", text =>
            (endOfDayTick ??= tick("common_day_tick", () => GameContext.gameManager.userManager.onDayTick())).updateTick(TimeManager.instance.toClientTime(NumberHelper.LongParse(text) / 1000), true));
        endOfChatTimeoutTick ??= tick("chat_timeout_tick", () => GameContext.gameManager.chatManager?.onChatTimeoutTick());
        endOfChatTimeoutTick.reset();
        read("chat_timeout_end_date", text => endOfChatTimeoutTick.updateTick(TimeManager.instance.toClientTime(NumberHelper.LongParse(text)), true));
        loadSpecificProjectData(userXml);

        bool flag(string name, bool present, bool anyCase = false) =>
            userXml.attributes.find(name)?.value is { } value ? (anyCase ? value.ToLowerInvariant() : value) == "true" : present;

        void read(string name, Action<string> take)
        {
            if (userXml.attributes.find(name)?.value is not { Length: > 0 } value)
                return;
            try
            {
                take(value);
            }
            catch (Exception error) when (error is FormatException or OverflowException or ArgumentException)
            {
                complain(name, value);
            }
        }
    }

    /// <summary>What only this game counts.</summary>
    protected virtual void loadSpecificProjectData(XmlElement userXml)
    {
    }

    protected void complain(string attribute, string value) => logger.error($"user {farmID}: {attribute} makes no sense: '{value}'");

    // Two owners of a deadline never share its name, and a friend's day ends beside the player's.
    private EntityTick tick(string name, Action? callback) => new(callback, isPlayer ? name : $"{name}_{farmID}", UNINITIALIZED);
}
