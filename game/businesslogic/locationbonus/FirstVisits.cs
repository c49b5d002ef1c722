/*
 * Hooks the location bonus manager into the game: it fills the manager's slot, makes it a reader
 * at the locationBonus place in the answer order, and has processLocalGiveReward handle the reward
 * command.
 */
using larkmoor.businesslogic.locationbonus.controllers;

namespace larkmoor.businesslogic.locationbonus;

/// <summary>Presents for who comes to a place for the first time.</summary>
public sealed class FirstVisits : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.locationBonusManager = LarkmoorLocationBonusManager.instance);
        book.reader(AnswerOrder.locationBonus, () => LarkmoorLocationBonusManager.instance);
        book.commands(new CommandRow(Command.LOCATION_BONUS_GIVE_REWARD, action => LarkmoorLocationBonusManager.instance.processLocalGiveReward(action)) { waits = true });
    }
}
