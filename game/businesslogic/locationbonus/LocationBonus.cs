/*
 * Makes the location bonus manager a reader under the key location_bonus_manager_data and has its
 * processLocalGiveReward handle the reward command; the manager's slot is not set here.
 */
using larkmoor.businesslogic.locationbonus.controllers;

namespace larkmoor.businesslogic.locationbonus;

/// <summary>The welcome on an island, with something to take along.</summary>
public sealed class LocationBonus : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.locationBonus, () => LarkmoorLocationBonusManager.instance, "location_bonus_manager_data");
        book.commands(new CommandRow(Command.LOCATION_BONUS_GIVE_REWARD, action => LarkmoorLocationBonusManager.instance.processLocalGiveReward(action)) { waits = true });
    }
}
