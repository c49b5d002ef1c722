using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>What stands there half built gets what it needs, and becomes the next thing.</summary>
public sealed class Buildings : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Command("complete_build", (turn, command) => Complete(turn, command, Target(turn, command)));
        // For nothing one may leave what one might sell.
        book.Command("remove_build", (turn, command) =>
            Field.Remove(turn, Target(turn, command) is { Item.sell: true } it ? it : throw new Refused($"{command.Name}: that one stays.")));
    }

    /// <returns>What stands there now, if anything.</returns>
    internal static MapObject? Complete(Turn turn, Command command, MapObject it)
    {
        if (turn.level < turn.variants.requiredLevel(it.Item))
        {
            turn.TellAll();
            return null;
        }
        turn.Draw(command, it.Item.dropRoot(), "produce_build", it.Item);
        var next = Field.Replace(turn, it);
        Boat.Replace(turn, it.Item, next?.Item);
        return next;
    }

    /// <summary>What grows or lives isn't built, and doesn't go for nothing.</summary>
    static MapObject Target(Turn turn, Command command)
    {
        var it = turn.Target(command);
        bool isBuilt = FarmCycle.of(it.Item) is null or DecorCycle;
        return isBuilt && (command.Name == "remove_build" || it.Item.produceBuild is { Length: > 0 } || it.Item.removeOnBuild)
            ? it : throw new Refused($"{command.Name}: {it.Item.itemName} is no building.");
    }
}
