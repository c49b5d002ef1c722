using engine.core.managers.collections;
using engine.core.ui.managers;

namespace engine.core.managers.unions;

/// <summary>
/// Clans: the player's own, those that he has met, and what he can do in them. Only the server changes one; here it is read, shown, and
/// asked for.
/// </summary>
public abstract partial class UnionManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const long TIMER_EXTRA_TIME_VALUE = 3000;

    private readonly Dictionary<string, Union> _unionsCache = [];
    private Union? _playerUnion;

    protected UnionManager() => updateDayTimeTick = new EntityTick(onDayUpdate, "unionManager_updateDayTimeTick", -1);

    /// <summary>None while the player is in no clan.</summary>
    public Union? playerUnion => _playerUnion;

    /// <summary>The end of the clan's day.</summary>
    public EntityTick updateDayTimeTick { get; }

    /// <summary>Somebody who asked to join was answered, or voted on.</summary>
    public event Action? onCandidatesNotificationUpdate;

    protected static GameUser player => GameContext.gameManager.userManager.player;
    private static ActionsQueue queue => GameActionProcessor.instance.actionsQueue;
    private static WindowsManager windows => GameContext.windowsManager;
    private static ChatManager? chat => GameContext.gameManager.chatManager;

    // ---- records ----

    /// <summary>The class of clan records.</summary>
    protected abstract Type unionClassType { get; }

    public Union createUnion(string creatorId, string unionId) => (Union)Activator.CreateInstance(unionClassType, creatorId, unionId)!;

    public static string getUniqUnionKey(string? creatorId, string? unionId) => $"{creatorId}_{unionId}";

    /// <summary>The one record of a clan, which everybody shares who speaks of it.</summary>
    public Union getUnionFromCache(string creatorId, string unionId) => recordIn(_unionsCache, creatorId, unionId);

    private Union recordIn(Dictionary<string, Union> cache, string creatorId, string unionId)
    {
        string key = getUniqUnionKey(creatorId, unionId);
        return cache.TryGetValue(key, out var known) ? known : cache[key] = createUnion(creatorId, unionId);
    }

    private Union recordOf(Json json) => getUnionFromCache(json.getText("union_creator_id"), json.getText("union_id"));

    // ---- as the target of commands ----

    /// <summary>Points are spent one after the other.</summary>
    public virtual bool objectActionStatus(ActionsQueue queue, string commandName) =>
        commandName is not (Command.UNION_BUFF_INVEST or Command.UNION_BUFF_POINTS_REFRESH) || queue.getQuantityCmdCountWithObject(this, commandName) == 0;
}
