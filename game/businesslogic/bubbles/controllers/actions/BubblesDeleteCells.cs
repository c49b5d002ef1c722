namespace larkmoor.businesslogic.bubbles.controllers.actions;

/// <summary>Pops a group. Until that is done no other can be touched.</summary>
public sealed class BubblesDeleteCells : GameAction
{
    private static BubblesGameManager game => BubblesGameManager.instance;

    public override string name => LarkmoorCommand.BUBBLES_DELETE_CELLS;
    public override bool clearOnStop => false;

    /// <summary>The next group pops while the points of this one still fly.</summary>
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
