/*
 * Plays with pets in two ways: Act makes one random move on the client's farm, while Live goes
 * round all pets near the player and sends commands to feed them or let them dig. Describe writes
 * down each pet's state and deadlines for comparison, and Equip builds the kennel.
 */
using engine.core.rules.cycle;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Pets and their houses.</summary>
public sealed class Pets : TriedFeature
{
    public override double Share => 5.5;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        // The order of the cases sets the odds. A fed pet with energy is hurried, sent digging or
        // given its smart action a third of the time each; a hungry one skips the first guard and
        // digs or is fed, half and half.
        switch (player.Pick(farm.Standing<ObjectBase>().Where(obj => obj is PetAnimalBase or PetHouseBase)))
        {
            case null: break;
            case PetHouseBase house: player.Do("fill a bowl", () => house.onAddFoodAction()); break;
            case PetAnimalBase { isHUNGRY: false } pet when player.Next(3) == 0: player.Do("hurry a pet", () => RandomPlayer.Order(player.Pick(Field.Hurries)!, pet)); break;
            case PetAnimalBase { petEnergy: > 0 } pet when player.Next(2) == 0: player.Do("let a pet dig", () => player.Pick(farm.Standing<WildObjectBase>())?.petPick(pet)); break;
            case var pet: player.Do("feed a pet", () => pet.executeSmartAction()); break;
        }
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        foreach (var pet in farm.All<PetAnimalBase>().Where(pet => pet is { inProcessRemoving: false, delayDestroyed: false }))
        {
            // It walks about, and finds the food in its bowl while nobody looks.
            bool eats = pet.isHUNGRY && farm.All<PetHouseBase>().Any(house => house.typeId == pet.meta.dependencyObjectType && house.hasFood);
            // A hungry pet with a filled bowl of its own kind may eat at any moment, so its
            // deadline is now and not its timer.
            state.Add($"object {pet.objectDBID:00000}", $"{pet.itemName} state {pet.state} energy {pet.petEnergy}", eats ? GameRoot.current.clock.milliseconds : FarmState.When(pet.timerForNextTick));
            state.Add($"object {pet.objectDBID:00000} goes", "", pet.timeFinish);
        }
    }

    public override bool Live(SensiblePlayer player)
    {
        bool didSomething = false;
        foreach (var pet in player.look(turn => SensiblePlayer.around(turn).Where(it => it.Item.superClass == PetCycle.CLASS).ToList()))
        {
            // Feeding needs one feedProduct in the storage. Five are made only when there is none,
            // and if that fails the pet isn't fed.
            if (pet.State == PetCycle.WAIT)
                didSomething |= (player.look(turn => turn.Storage.getLong(pet.Item.feedProduct!)) > 0 || player.act(6, "create", ("className", pet.Item.feedProduct!), ("quantity", "5"))) && player.act(1, PetCycle.FEED, ("itemID", $"{pet.Id}"));
            else if (pet.Extra > 0 && player.look(turn => SensiblePlayer.around(turn).FirstOrDefault(it => it.Item.superClass == "wild_object_base" && it.Item.dropRoot(it.State).has("pet_pick") && !(it.Deadline > turn.Now))) is { } wild)
                didSomething |= player.act(3, "pet_pick", ("itemID", $"{wild.Id}"), ("pet", $"{pet.Id}"), ("chops", "1"));
        }
        return didSomething;
    }

    public override void Equip(Turn turn) => Build(turn, "kennel");
}
