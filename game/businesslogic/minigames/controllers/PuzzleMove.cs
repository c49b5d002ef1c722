using engine.core.miniField;

namespace larkmoor.businesslogic.minigames.controllers;

/// <summary>Takes pieces off a puzzle's field. Until that is done no other can be touched.</summary>
/// <param name="field">The one on which the player is.</param>
/// <param name="process">What the puzzle does with it.</param>
public abstract class PuzzleMove(string command, Func<MiniFieldManager?> field, Action<GameAction> process) : GameAction
{
    public override string name => command;
    public override bool clearOnStop => false;

    /// <summary>The next move comes while the points of this one still fly.</summary>
    public override bool canBeFrozen => false;

    public override void processLocal() => process(this);

    public override void onActionAdded()
    {
        field()?.enableField = false;
        base.onActionAdded();
    }

    public override void onFinishSyncAction()
    {
        field()?.enableField = true;
        base.onFinishSyncAction();
    }
}
