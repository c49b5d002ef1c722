namespace larkmoor.businesslogic.doubles.controllers.actions;

/// <summary>Takes two tiles off the field. Until that is done no other can be touched.</summary>
public sealed class DoublesDeleteCells : GameAction
{
    private static DoublesGameManager game => DoublesGameManager.instance;

    public override string name => LarkmoorCommand.DOUBLES_DELETE_CELLS;
    public override bool clearOnStop => false;

    /// <summary>The next pair goes while the points of this one still fly.</summary>
    public override bool canBeFrozen => false;

    public override void processLocal() => game.processLocalDeleteCells(this);

    public override void onActionAdded()
    {
        game.spriteFieldManager?.enableField = false;
        base.onActionAdded();
    }

    public override void onFinishSyncAction()
    {
        game.spriteFieldManager?.enableField = true;
        base.onFinishSyncAction();
    }
}
