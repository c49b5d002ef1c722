/*
 * Limits the shed tool to objects that canBeSendToShedByTool admits, and answers with askToStore.
 */
namespace larkmoor.world.useractions;

public class LarkmoorUserActionShed() : AskingAction("inventory", "msgCantMoveObjectToShed")
{
    public override bool isAllowedForAction(ObjectBase? obj) => obj is { canBeSendToShedByTool: true };

    protected override void ask(ObjectBase obj) => askToStore(obj);
}
