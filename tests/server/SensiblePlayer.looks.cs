/*
 * Lets the simulated player spend on clothes and look after his pets. Both moves first read the
 * farm through look, then send commands through act, and report by their result whether something
 * got done. Clothes depend on coins or an open quest goal, pets on their state and the storage.
 */
using engine.core.rules.cycle;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What is only for joy: clothes and pets.</summary>
public sealed partial class SensiblePlayer
{
    private const int MALE = 2;

    /// <summary>
    /// The position has to be taken before anything is filtered out, since isReady looks a goal up
    /// by its place in the quest.
    /// </summary>
    private static bool isAskedFor(Turn turn, string action) => new PlayerQuests(turn) is var quests
        && quests.Active.Any(quest => quest.Goals.Where((goal, at) => goal.action == action && !quests.Rules.isReady(quest, at)).Any());

    /// <summary>He treats himself to something new when he is rich, and changes his clothes when somebody asks him to.</summary>
    private bool dress()
    {
        // Costs are negative in Price, hence the minus. With 1000 coins a piece for 99 is bought
        // and one for 100 isn't; the cheapest goes first.
        if (look(turn => turn.Content.Items.byId.Values.Where(item => item is { sex: MALE, shoppable: true } && !turn.isUnlocked(item.id) && Price.of(item.dropRoot(), "create", "gold") == 0)
                .Select(item => (item, price: -Price.of(item.dropRoot(), "create", "coins"))).Where(it => it.price > 0 && it.price < Coins / 10).OrderBy(it => it.price).Select(it => it.item).FirstOrDefault()) is { } piece)
            return look(turn => hasMaterials(turn, piece)) && act(12, "create", ("className", piece.itemName)) && act(3, "set_current_avatar_item", ("itemID", $"{piece.id}"));
        // Without a piece to buy he puts on the first unlocked one, and only for an unfinished
        // goal. First throws when none is unlocked.
        return look(turn => isAskedFor(turn, "set_current_avatar_item"))
            && act(3, "set_current_avatar_item", ("itemID", $"{look(turn => turn.Content.Items.byId.Values.First(item => item.sex == MALE && turn.isUnlocked(item.id)).id)}"));
    }

    private bool pets()
    {
        bool didSomething = false;
        foreach (var pet in look(turn => turn.Farm.Map.All.Where(it => it.Item.superClass == PetCycle.CLASS).ToList()))
        {
            // Food is bought, five at once, only when the storage has none; if that purchase
            // fails, the pet isn't fed.
            if (pet.State == PetCycle.WAIT)
                didSomething |= (look(turn => turn.Storage.getLong(pet.Item.feedProduct!)) > 0 || act(6, "create", ("className", pet.Item.feedProduct!), ("quantity", "5"))) && act(1, PetCycle.FEED, ("itemID", $"{pet.Id}"));
            else if (pet.Extra > 0 && look(turn => turn.Farm.Map.All.FirstOrDefault(it => it.Item.superClass == "wild_object_base" && it.Item.dropRoot(it.State).has("pet_pick") && !(it.Deadline > turn.Now))) is { } wild)
                didSomething |= act(3, "pet_pick", ("itemID", $"{wild.Id}"), ("pet", $"{pet.Id}"), ("chops", "1"));
        }
        return didSomething;
    }
}
