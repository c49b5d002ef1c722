using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>What stands there half built gets what it needs, and becomes the next thing.</summary>
public sealed class Buildings : Feature
{
    /// <summary>For what stands on no map.</summary>
    const int NoNumber = 0;

    public override void Fill(FeatureBook book)
    {
        book.Command("complete_build", (turn, command) => Complete(turn, command, command.Int("itemID") < 0 ? Place(turn, command) : Target(turn, command)));
        book.Command("remove_build", (turn, command) =>
        {
            if (turn.Farm.Map.Find(command.Int("itemID")) == null)
            {
                FilmedThings.ForgetGuess(turn); // it went with its film
                return;
            }
            // For nothing one may leave what one might sell.
            Field.Remove(turn, Target(turn, command) is { Item.sell: true } it ? it : throw new Refused($"{command.Name}: that one stays."));
        });
    }

    /// <summary>The next stage of what stays where it is. What is as good as it gets would only go.</summary>
    internal static MapObject? Raise(Turn turn, Command command, MapObject it) =>
        it.Item.produceBuild is { Length: > 0 } ? Complete(turn, command, it) : throw new Refused($"{command.Name}: {it.Item.itemName} is as good as it gets.");

    /// <returns>What stands there now, if anything.</returns>
    internal static MapObject? Complete(Turn turn, Command command, MapObject it)
    {
        if (turn.level < turn.variants.requiredLevel(it.Item) || !Conditions.mayBeBuilt(turn, it.Item))
        {
            turn.TellAll();
            return null;
        }
        turn.Draw(command, it.Item.dropRoot(), "produce_build", it.Item);
        if (it.Id == NoNumber) turn.Farm.NextObjectId(); // the client gave it one on the way
        var next = Field.Replace(turn, it);
        Boat.Replace(turn, it.Item, next?.Item);
        return next;
    }

    /// <summary>Every farm has its building places, so none keeps them: one is there until something was built on it.</summary>
    static MapObject Place(Turn turn, Command command)
    {
        if (turn.item(command.Int("typeID")) is not { buildingPlace: true, produceBuild.Length: > 0 } place || !place.isAvailableForCurrentLocation($"{turn.Farm.Location}")
            || Limits.countWithFutureStages(turn, place) > 0 || (place.requiredTask > 0 && !turn.isQuestCompleted(place.requiredTask))
            || !IsOpen(turn, place))
            throw new Refused($"{command.Name}: there is no such place.");
        return new MapObject
        {
            Id = NoNumber, Item = place, Location = turn.Farm.Location,
            X = At(place.positionPlaceX), Y = At(place.positionPlaceY), Z = At(place.positionPlaceZ), Rotation = At(place.defaultRotation),
        };

        int At(string? places) => (int)float.Parse(ItemRecord.valueAt(places, turn.Farm.Location) ?? "0", CultureInfo.InvariantCulture);
    }

    /// <summary>Some places wait until another one has closed for good, or until the player has the key.</summary>
    static bool IsOpen(Turn turn, ItemRecord place)
    {
        if (place.requiredLocation <= 0 && string.IsNullOrEmpty(place.requiredUnlock)) return true;
        var closing = turn.Farm.Part("closing")[place.requiredLocation.ToString(CultureInfo.InvariantCulture)];
        return (closing.exists && closing.asLong() * 1000 < turn.Now) || (turn.item(place.requiredUnlock ?? "") is { } key && turn.isUnlocked(key.id));
    }

    /// <summary>What grows or lives isn't built, and doesn't go for nothing.</summary>
    static MapObject Target(Turn turn, Command command)
    {
        var it = turn.Target(command);
        bool isBuilt = FarmCycle.of(it.Item) is null or DecorCycle or PresentCycle;
        return isBuilt && (command.Name == "remove_build" || it.Item.produceBuild is { Length: > 0 } || it.Item.removeOnBuild)
            ? it : throw new Refused($"{command.Name}: {it.Item.itemName} is no building.");
    }
}
