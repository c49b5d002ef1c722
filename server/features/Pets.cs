/*
 * Gives each pet the moment of its end when it is made, lets commands feed it, take leave of it,
 * move it or send it to clear wild things, and ages it in the catch-up after an absence. The state
 * lies on the map objects: state, energy and deadline on the pet, the count of filled bowls on the
 * house. No link joins the two, for a pet belongs to a house by item type and location.
 */
using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>Pets with their hunger, energy and days, and the houses that they belong to.</summary>
public sealed class Pets : Feature
{
    const string House = "pet_house_base";
    const string Bowls = "bowls";

    /// <summary>The client's timers are its own, and a little early at times.</summary>
    const long Tolerance = 1000;

    public override void Fill(FeatureBook book)
    {
        book.Made += (turn, it) =>
        {
            if (it.Item.superClass == PetCycle.CLASS) it.More["end"] = turn.Now + PetCycle.lifeOf(it.Item);
        };
        book.Describe += (turn, it, answer) =>
        {
            // The client gets the time that is left, not the moment itself, and it turns negative
            // once the end has passed.
            if (it.Item.superClass == PetCycle.CLASS && it.End is { } end) answer.Attribute("life_time_value", end - turn.Now);
            if (it.Item.superClass != House) return;
            answer.Attribute("pets_in_home", PetsOf(turn, it).Count());
            answer.Attribute("bowls_with_food", it.More.getInt(Bowls));
        };
        book.CatchUp += Age;
        var others = book.IsDependencyMet;
        // The rule found before stays in force for all other items. A pet needs its house on the
        // current location with fewer pets than maxBowls: with 3 bowls a third pet passes (2 < 3),
        // a fourth doesn't.
        book.IsDependencyMet = (turn, item) => item.superClass != PetCycle.CLASS ? others(turn, item)
            : turn.Farm.Map.All.FirstOrDefault(it => it.Item.id == item.dependencyObjectType && it.Location == turn.Farm.Location) is { } house && PetsOf(turn, house).Count() < house.Item.maxBowls;

        book.Command(PetCycle.FEED, PetCycle.CLASS, (turn, command, pet) => Field.Apply(turn, command, pet, PetCycle.feed(pet.At(turn.Now))));
        book.Command(PetCycle.LEAVE, PetCycle.CLASS, (turn, command, pet) =>
        {
            if (Field.Apply(turn, command, pet, PetCycle.farewell(pet.At(turn.Now + Tolerance)))) turn.Events.Add((command.Name, pet.Item.itemName, pet.State, 1));
        });
        book.Command("pet_change_name", PetCycle.CLASS, (_, _, _) => { }); // the client knows no way to choose one
        book.Command("pet_pick", Pick);
        book.Command("add_food_to_bowl", House, (turn, command, house) =>
        {
            // Full bowls draw nothing and change nothing; the client is only told the state again.
            if (house.More.getInt(Bowls) >= house.Item.maxBowls)
            {
                turn.TellAll();
                return;
            }
            turn.Draw(command, house.Item.dropRoot(), command.Name, house.Item);
            turn.Farm.Map.Touch(house).More[Bowls] = house.More.getInt(Bowls) + 1;
        });
        // Where it sleeps matters to nobody else, and the way that it looks is any.
        book.Command("move", PetCycle.CLASS, (turn, command, pet) =>
        {
            int x = command.Int("x"), y = command.Int("y");
            // A place that is taken leaves the pet where it was, yet the event below is still
            // counted.
            if (turn.CanPlace(pet, x, y, 0)) (turn.Farm.Map.Touch(pet).X, pet.Y) = (x, y);
            turn.Events.Add((command.Name, pet.Item.itemName, pet.State, 1));
        });
    }

    static IEnumerable<MapObject> PetsOf(Turn turn, MapObject house) =>
        turn.Farm.Map.All.Where(it => it.Item.superClass == PetCycle.CLASS && it.Item.dependencyObjectType == house.Item.id && it.Location == house.Location);

    /// <summary>While the player was away, the hungry ones found what he had left in their bowls, and some have grown old.</summary>
    static void Age(Turn turn)
    {
        foreach (var pet in turn.Farm.Map.All.Where(it => it.Item.superClass == PetCycle.CLASS).ToArray())
        {
            // A pet without an end never grows old here, since comparing null gives false.
            if (pet.End <= turn.Now)
            {
                if (pet.State < PetCycle.DEAD) (turn.Farm.Map.Touch(pet).State, pet.Deadline) = (PetCycle.DEAD, null);
            }
            else if (pet.State == PetCycle.WAIT && turn.Farm.Map.On(pet.Location).FirstOrDefault(it => it.Item.id == pet.Item.dependencyObjectType && it.More.getInt(Bowls) > 0) is { } house)
            {
                // The meal counts from now, not from when the hunger began. Each hungry pet takes
                // one portion, so of two with one filled bowl the second goes on waiting.
                var fed = PetCycle.fed(pet.At(turn.Now));
                turn.Farm.Map.Touch(house).More[Bowls] = house.More.getInt(Bowls) - 1;
                (turn.Farm.Map.Touch(pet).State, pet.Extra, pet.Deadline) = (fed.state, fed.extra, turn.Now + fed.time);
            }
        }
    }

    /// <summary>A pet clears something wild with the energy that its food gave it.</summary>
    static void Pick(Turn turn, Command command)
    {
        var wild = turn.Target(command);
        var pet = turn.Farm.Map.Find(command.Int("pet"));
        // An unknown pet id or a target that isn't wild gives a null outcome, and the lines after
        // Apply rely on its returning false for that.
        var outcome = pet?.Item.superClass == PetCycle.CLASS && FarmCycle.of(wild.Item) is WildCycle
            ? WildCycle.petPick(turn, wild.At(turn.Now), new FarmCommand(command.Name, chops: command.Int("chops")), pet.Extra)
            : null;
        if (!Field.Apply(turn, command, wild, outcome)) return;
        turn.Farm.Map.Touch(pet!).Extra -= outcome!.chops;
        turn.Events.Add(("do_pet_pick", wild.Item.itemName, 0, outcome.chops));
    }
}
