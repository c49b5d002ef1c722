using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>
/// What a film was watched for goes with it: a chest, or something that the sea has only lent. The player's program takes it away, too, but
/// not when he has set out for another place meanwhile.
/// </summary>
public sealed class FilmedThings : Feature
{
    /// <summary>From when it is offered until it was seen, with some time to think.</summary>
    const long LongestFilm = 5 * 60_000;

    /// <summary>When the last one of a kind left because its time was over, and the one that went for a film that didn't name it.</summary>
    const string Left = "left", Guessed = "guessed";

    public override void Fill(FeatureBook book)
    {
        book.Command("remove_build", Are, Remove);
        book.Command("tick", PassingCycle.CLASS, static (turn, _, it) =>
        {
            Field.Ripen(turn, it);
            if (turn.Farm.Map.Find(it.Id) == null) Films(turn).objectAt(Left)[it.Item.itemName] = turn.Now;
        });
    }

    static Json Films(Turn turn) => turn.Farm.Part("films");

    internal static bool Are(ItemRecord kind) => ChestCycle.isChest(kind) || kind.superClass == PassingCycle.CLASS;

    /// <summary>Each pays for one film, also for one during which its time ended.</summary>
    /// <param name="id">Below 0 for any of its kind.</param>
    /// <returns>False when there was none.</returns>
    internal static bool TakeAway(Turn turn, ItemRecord kind, int id)
    {
        ForgetGuess(turn);
        if (HasJustLeft(turn, kind)) return true;
        if (turn.Farm.Map.All.FirstOrDefault(it => it.Item == kind && (id < 0 || it.Id == id)) is not { } there) return false;
        if (id < 0) Films(turn)[Guessed] = there.ToJson().set("id", there.Id);
        Go(turn, there);
        return true;
    }

    /// <summary>It was right, or is mended: what was taken doesn't come back.</summary>
    internal static void ForgetGuess(Turn turn) => Films(turn).remove(Guessed);

    static bool HasJustLeft(Turn turn, ItemRecord kind)
    {
        var left = Films(turn).objectAt(Left);
        bool isSo = left.getLong(kind.itemName) > turn.Now - LongestFilm;
        left.remove(kind.itemName);
        return isSo;
    }

    /// <summary>Quests hear what they hear at the player's: a chest was opened, and anything else is gone.</summary>
    static void Go(Turn turn, MapObject it)
    {
        turn.Farm.Map.Remove(it);
        turn.Events.Add((ChestCycle.isChest(it.Item) ? "pick" : "remove", it.Item.itemName, it.State, 1));
    }

    /// <summary>The player's program knows for which one the film was. If we took another of its kind, that one is back. Quests have heard already.</summary>
    static void Remove(Turn turn, Command command, MapObject it)
    {
        var guessed = Films(turn)[Guessed];
        if (MapObject.FromJson(guessed.getInt("id"), guessed, turn.Content) is not { } other || other.Item != it.Item)
        {
            Go(turn, it);
            return;
        }
        turn.Farm.Map.Add(other);
        ForgetGuess(turn);
        turn.Farm.Map.Remove(it);
    }
}
