/*
 * Turns a CommandRow into a queued command: the row's settings answer what the queue asks, and its
 * delegates run as the command's steps, each handed this command. GameActions makes a new object
 * per request but gives it the same row, so anything that belongs to one request must be kept on
 * the command and not in the row.
 */
namespace engine.core.actionProcessor.actions.bases;

/// <summary>The command of a row.</summary>
internal sealed class RowAction(CommandRow row) : GameAction
{
    public override string name => row.name;
    /// <summary>
    /// Where there is a waitsIf, it decides alone: if it says false, the command doesn't wait even
    /// with waits set to true.
    /// </summary>
    public override bool needServerSyncRequest => row.waitsIf?.Invoke(this) ?? row.waits;
    public override bool holdsQueue => row.holdsQueue;
    public override bool withProgress => !row.quiet;
    public override long timeoutProgress => row.progressDelay;
    public override bool isAllowedOnFriendFarm => row.onFriendFarm;
    public override bool clearOnStop => !row.staysOnStop;
    public override bool canBeFrozen => !row.repeats;
    public override bool queuesUp => row.queuesUp;
    public override bool once => row.once;
    public override bool needShowStorageWindowOnApply => row.showsStorage;
    public override string[]? changes => row.changes;
    protected override bool needsObject => row.onObject;
    public override float refreshWindowTimeout => row.refreshDelay ?? base.refreshWindowTimeout;
    public override string? check() => row.check?.Invoke(this);

    /// <summary>The kind of the object that it was for.</summary>
    public override string addDebugErrorTraces() => urlVars["icd"] ?? "";

    public override void onEndProcessAction()
    {
        base.onEndProcessAction();
        // A dropped or skipped command still gets the base class's ending above, but neither
        // whenOver nor a fetch.
        if (dropped || shouldSkipRequest)
            return;
        row.whenOver?.Invoke(this);
        if (row.fetchesIf?.Invoke(this) ?? row.fetches)
            GameActionProcessor.instance.fetch();
    }

    public override void processLocal() => row.local?.Invoke(this);
}
