/*
 * Limits the sell tool to sellable objects that aren't ghosts, and answers with askToSell.
 */
namespace larkmoor.world.useractions;

public class LarkmoorUserActionSell() : AskingAction("sell", "msgCantSellObject")
{
    public override bool isAllowedForAction(ObjectBase? obj) => obj is { canSell: true, isGhost: false };

    protected override void ask(ObjectBase obj) => askToSell(obj);
}
