/*
 * Keeps the deadline of one kind and puts its things down when that has passed. onTick leads to
 * trySpreads and spreadItemCreate, which queues a command; SpreadManager then finds the kind again
 * by its name and calls processLocalSpreadItemCreate, which tests once more, puts things at random
 * or on listed positions, and sets the next deadline. _record stays the same for the life of the
 * object, while _plan is replaced whenever the anchor is looked up.
 */
using engine.core.actionProcessor.interfaces;
using larkmoor.businesslogic.spread.controllers;

namespace larkmoor.businesslogic.spread.models;

/// <summary>
/// Things of one kind that come by themselves. The game chooses where, as soon as it is time, and tells the server; both look by the same
/// rules whether that may be.
/// </summary>
public sealed class SpreadItem : IQueuedActionObject
{
    /// <summary>Milliseconds: the server shall not think that it came too early.</summary>
    public const int TIMER_TIME_DELAY = 1500;
    public const string INFO_NEXT_SPREAD_TIME_ATTR = "nst";

    private readonly SpreadRecord _record;
    private readonly EntityTick _nextTickTime;
    private SpreadPlan _plan;

    public SpreadItem(string typeName, Json info)
    {
        this.typeName = typeName;
        _record = RecordReader.make<SpreadRecord>(info);
        // The season may supply a pool of its own; without one, or without a seasons manager, the
        // record's pool counts.
        _plan = SpreadPlan.of(_record, GameContext.gameManager.seasonsManager?.giveCorrectSpreadObjectsPool(info) ?? _record.pool);
        _nextTickTime = new EntityTick(onTick, "SpreadItem_" + typeName, -1);
        tryLoadParamsFromSpreadAnchor(spreadAnchor);
    }

    public string typeName { get; }
    public string? spreadAnchor => _record.anchor;
    public bool hasAnchor => !string.IsNullOrEmpty(spreadAnchor);
    public bool enabled => _record.enabled && !SocialNetworksHelper.isDisabledOnNetworks(_record.disabledOnNetworks);
    public bool isRandomSpread => _record.randomPos;
    public string[] spreadPositionsX => _plan.x;
    public string[] spreadPositionsY => _plan.y;
    public string[]? spreadPositionsZ => _plan.z;

    // ---- its time ----

    /// <summary>Below 0 once it has passed, and while there is none.</summary>
    public long secondsToFinish => _nextTickTime.evalSecondsToFinish;
    public long intervalInSeconds => _record.interval / 1000;
    public bool isSpreadAvailableByTime => _nextTickTime.isEllapsed;

    /// <summary>A time that others may keep with it; its own is the deadline.</summary>
    public long milliseconds { get; set; } = -1;

    public void reset() => _nextTickTime.reset();

    public void loadItemInfo(Json state)
    {
        if (state.has(INFO_NEXT_SPREAD_TIME_ATTR))
            _nextTickTime.createTickFromServerTime(state[INFO_NEXT_SPREAD_TIME_ATTR], TIMER_TIME_DELAY, withForceUpdateTick: false);
    }

    public void onTick()
    {
        _nextTickTime.dirtReset();
        trySpreads();
    }

    // ---- how many, and for whom ----

    public bool isSpreadAvailableByCount => _plan.maxCount < 0 || standing.Count() < _plan.maxCount;
    /// <summary>
    /// Of use where there is a limit: with at most 5 and 3 standing, 2 may still come. A negative
    /// maxCount means no limit, and 0 lets nothing come.
    /// </summary>
    public int countAvailableSpread => _plan.maxCount - standing.Count();
    public bool isEnoughLevel => GameContext.gameManager.userManager.player.level >= _record.level;

    /// <summary>
    /// Asked when the command is queued and again when it runs, as things may have changed while it
    /// waited. The count is not part of it, so a full place still runs the command and gets a new
    /// deadline.
    /// </summary>
    private bool isAllowed => isSpreadAvailableByTime && enabled && isEnoughLevel;

    /// <summary>
    /// Looked up in the world anew at each use; what is being removed no longer takes up room.
    /// </summary>
    private IEnumerable<ObjectBase> standing => _plan.kin.SelectMany(id => GameContext.world.objects.getAllByTypeID(NumberHelper.IntParse(id))).Where(obj => !obj.inProcessRemoving);

    /// <summary>Where its anchor stands is where its things come.</summary>
    public void tryLoadParamsFromSpreadAnchor(string? anchor)
    {
        if (!string.IsNullOrEmpty(anchor))
            _plan = _plan.around(GameContext.world?.objects.getFirstByItemName(anchor) is { } found ? (found.meta, found.x, found.y) : null);
    }

    // ---- one comes ----

    /// <summary>What is carried around has no place yet around which anything could come.</summary>
    public void trySpreads()
    {
        var drags = GameContext.world.actionManager.dragDropManager;
        if (hasAnchor && drags.dragObject?.itemName == spreadAnchor)
        {
            // Taken off before it is put on, so that several calls during one drag leave a single
            // subscription and one drop doesn't queue several commands.
            drags.completeDrag -= spreadItemCreate;
            drags.completeDrag += spreadItemCreate;
        }
        else
        {
            spreadItemCreate();
        }
    }

    public void spreadItemCreate()
    {
        GameContext.world.actionManager.dragDropManager.completeDrag -= spreadItemCreate;
        // The anchor may have been moved since the last look, so the plan is renewed before
        // anything is queued.
        tryLoadParamsFromSpreadAnchor(spreadAnchor);
        // During a lesson nothing is queued and no new deadline is set; the end of the lesson
        // tries again through tryTriggerSpread.
        if (isAllowed && !GameContext.gameManager.tutorManager.tutorIsActive)
            GameContext.gameManager.gameActionProcessor.actionsQueue.enqueueActionWithObject(LarkmoorCommand.SPREAD_ITEM_CREATE, new URLVariables("spreadType", typeName), this);
    }

    public void processLocalSpreadItemCreate(GameAction action)
    {
        if (!isAllowed)
        {
            action.skip();
            return;
        }
        if (_plan.pool.Length > 0 && isSpreadAvailableByCount)
        {
            if (isRandomSpread)
                putAnywhere(action);
            else
                putOnList(action);
        }
        // Reached even when nothing could be put, so a full place waits for a whole interval, too.
        // An interval of 60000 gives 61500 milliseconds.
        _nextTickTime.createTickFromNow(_record.interval + TIMER_TIME_DELAY);
    }

    private ItemMeta drawFromPool() => ObjectManager.getMetaById(NumberHelper.IntParse(_plan.pool[SpreadPlaces.draw(_plan.pool.Length)]));

    private void putAnywhere(GameAction action)
    {
        var item = drawFromPool();
        var sample = ObjectManager.createNewObjectBase(item.id);
        // A negative default state is passed on as null. If no place is free, nothing is put.
        if (SpreadPlaces.drawFree(sample, _record.regions) is var (x, y))
            SpreadPlaces.put(action, item, 1, x, y, GameContext.world.map.getMapElevation(x, y), item.defaultSpreadState >= 0 ? item.defaultSpreadState : null);
    }

    /// <summary>After a long time several come at once.</summary>
    private void putOnList(GameAction action)
    {
        // One attempt if there was no deadline. Otherwise the record works out the number from how
        // long it is overdue and from the room left, which is null where there is no limit.
        int attempts = _nextTickTime.isUndefined ? 1 : _record.missed(_nextTickTime.evalMillisecondsToFinish, _plan.maxCount > 0 ? countAvailableSpread : null);
        if (!_plan.hasPlaces)
            return;
        var free = Enumerable.Range(0, _plan.x.Length).ToList();
        if (hasAnchor)
        {
            // The player's houses stand around it as well, and nobody reaches what grows into one.
            var sample = ObjectManager.createNewObjectBase(drawFromPool().id);
            free.RemoveAll(index => _plan.placeAt(index) is var (x, y, _) && !SpreadPlaces.isFree(sample, (x, y)));
        }
        var busy = standing.Select(obj => (obj.x, obj.y)).ToList();
        for (int made = 0; attempts > 0 && free.Count > 0; attempts--)
        {
            // Each round costs an attempt, even if its place turns out to be taken. Away from home
            // the map must also confirm that the position is free; at home that question isn't
            // asked.
            if (drawFrom(free, busy) is not var (x, y, z) || !(GameContext.gameManager.locationManager.inHomeLocation || GameContext.world.map.isPosFree(x, y)))
                continue;
            // Keeps a position that the plan lists twice from being used twice in one run.
            busy.Add((x, y));
            SpreadPlaces.put(action, drawFromPool(), ++made, x, y, z, null);
            action.urlVars[$"z{made}"] = SpreadPlaces.text(z);
        }
    }

    private (int x, int y, float z)? drawFrom(List<int> free, List<(int, int)> busy)
    {
        while (free.Count > 0)
        {
            int index = SpreadPlaces.draw(free.Count);
            var place = _plan.placeAt(free[index]);
            free.RemoveAt(index);
            if (!isPosBusy(busy, place.x, place.y))
                return place;
        }
        return null;
    }

    /// <summary>
    /// Compares positions and not sizes: a thing at (5, 7) doesn't make (6, 7) busy, however wide
    /// it is.
    /// </summary>
    public static bool isPosBusy(List<(int x, int y)> cells, int x, int y) => cells.Contains((x, y));
}
