namespace larkmoor.businesslogic.energy.controllers;

/// <summary>
/// Something of the player's that changes by itself, step by step. Steps that were due while the game was away are made
/// up for one by one.
/// </summary>
/// <param name="resource">The item that it is counted as.</param>
/// <param name="amountKey">Where the server tells how much there is.</param>
/// <param name="timeKey">Where it tells when the next step is due; left out while none runs.</param>
/// <param name="tickId">The name of its deadline.</param>
public abstract class SteppingManager(string resource, string amountKey, string timeKey, string tickId) : StateManager
{
    private EntityTick? _tick;

    protected long amount { get; set; }

    /// <summary>The next step.</summary>
    public EntityTick tickEntity => _tick ??= new EntityTick(onTick, tickId, -1);

    protected abstract void step();

    protected override void read(Json json)
    {
        amount = json.getLong(amountKey);
        tickEntity.follow(json[timeKey], 0);
    }

    /// <summary>Nobody can spend more than he has.</summary>
    protected void change(long by)
    {
        if (amount + by < 0)
            throw new ResourceError(new Shortage(Shortage.INSUFFICIENT_RESOURCE, ObjectManager.getMetaByName(resource)!, by, amount));
        amount += by;
    }

    /// <param name="first">Seconds when no step is due yet.</param>
    /// <param name="fromTick">A step has just been made, and the next one follows from its time.</param>
    /// <param name="next">Seconds from step to step.</param>
    protected void schedule(int first, bool fromTick, int next)
    {
        if (next <= 0)
            tickEntity.reset();
        else if (tickEntity.isUndefined)
            tickEntity.createTickFromNow(Regeneration.wait(GameRoot.current.clock.milliseconds, first * 1000L));
        else if (fromTick)
            tickEntity.appendToCurrentTick(next * 1000L);
    }

    private void onTick()
    {
        step();
        UIContext.currentTopHUD?.updateGuiPanelsOnAction();
    }
}
