/*
 * Runs the one command by which a player deals with the dog. A nextTick of 0 pays to end a rest,
 * anything else does the interaction and begins a new rest. Both paths share the stored tick per
 * key and answer false to PlayersPark.Change, with nothing drawn, if the time doesn't fit.
 */
using engine.core.rules.park;

namespace larkmoor.server.features;

/// <summary>The dog of the winter park. Whoever plays with him pays, and whoever has no patience pays again.</summary>
public sealed class ParkDog : Feature
{
    /// <summary>Milliseconds. The player's clock is his own, and a little early at times.</summary>
    const long Tolerance = 3000;

    public override void Fill(FeatureBook book) => book.Command("interact_with_dog", (turn, command) => PlayersPark.Change(turn, park =>
    {
        string key = command.Text("interaction");
        if (park.objectInteraction(key) is not { count: > 0 } interactions) throw new Refused($"{command.Name}: nobody does that to a dog.");
        return command.Long("nextTick") == 0 ? EndRest(turn, command, park, key, interactions[0]) : Interact(turn, command, park, key, interactions[0]);
    }));

    static bool EndRest(Turn turn, Command command, PlayersPark park, string key, Json interaction)
    {
        // A rest that ended longer ago than the clocks may differ has nothing left to pay for.
        if (park.dogNextTick(key) <= turn.Now - Turn.ClocksDiffer) return false;
        turn.Draw(command, interaction["refresh_interaction"], "cost");
        park.setDogNextTick(key, 0);
        return true;
    }

    static bool Interact(Turn turn, Command command, PlayersPark park, string key, Json interaction)
    {
        // With a tick of 10000 he may be asked again from 7000 on; at 6999 the answer is false.
        if (park.dogNextTick(key) > turn.Now + Tolerance) return false;
        // The reward must have at least one gain, and the count of the first is taken as the dog's
        // experience.
        int before = park.levelDog(park.dogExp), level = park.levelDog(park.dogExp + turn.GainsOf(interaction["reward"], "collect").First().count);
        if (level > before)
        {
            foreach (var (item, quantity) in park.dogLevelRewards(level)) turn.Rewards.Add(new Reward(turn.item(item)!) { requiredQuantity = quantity, transactionType = 410 });
        }
        turn.Draw(command, interaction["reward"], "collect");
        if (ParkState.dogEvent(key) is { } happened) turn.Events.Add((happened, "", 0, 1));
        if (level > before) turn.Events.Add(("fir_clicker_dog_level_up", "", 0, level - before));
        // The player has been told when to come back.
        long next = turn.Now + park.dogRest(key), told = command.Long("nextTick");
        // The player's moment is kept if it is near enough to ours, so that both wait for the same
        // one.
        park.setDogNextTick(key, Math.Abs(told - next) <= Turn.ClocksDiffer ? told : next);
        return true;
    }
}
