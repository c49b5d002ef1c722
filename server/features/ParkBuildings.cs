using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>The park's buildings rise by being worked at. How many chops a stage needs, and what they bring, says <see cref="ClickerCycle"/>.</summary>
public sealed class ParkBuildings : Feature
{
    /// <summary>When the running reward period began.</summary>
    const string Began = "began";

    public override void Fill(FeatureBook book)
    {
        book.Made += (turn, it) =>
        {
            if (IsClicker(it)) (it.More[Began], it.Deadline) = (turn.Now, turn.Now + ClickerCycle.interval(it.Item));
        };
        book.Describe += (_, it, answer) =>
        {
            if (IsClicker(it)) answer.Attribute("clickerTimeStart", (it.More.getLong(Began) / 1000).ToString(CultureInfo.InvariantCulture));
        };
        book.Command("get_reward", ClickerCycle.CLASS, GetReward);
        book.Command("complete_build", ClickerCycle.CLASS, Complete);
    }

    /// <summary>Goods for want of which houses don't rise that have had all their strokes.</summary>
    public static HashSet<string> Wants(Turn turn) =>
    [
        .. turn.Farm.Map.On(Conditions.CHRISTMAS_PARK).Where(it => it.Item is { superClass: ClickerCycle.CLASS, needChops: > 0 } house && it.Extra >= house.needChops)
            .SelectMany(it => turn.Lacks(it.Item.clickerConfig, "produce_build")),
    ];

    static bool IsClicker(MapObject it) => it.Item is { superClass: ClickerCycle.CLASS, rewardLimit: > 0 };

    static void GetReward(Turn turn, Command command, MapObject it)
    {
        if (!IsClicker(it) || it.Deadline > turn.Now + Turn.ClocksDiffer)
        {
            turn.TellAll();
            return;
        }
        int count = Turn.AsShown(shift => ClickerCycle.rewardsWithinLimit(it.Item, turn.Now + shift - it.More.getLong(Began)), count => count == command.Int("reward_count"));
        if (count < 1)
        {
            // It is ready, but the clock was ahead when that was found.
            count = 1;
            turn.TellAll();
        }
        turn.Draw(command, it.Item.dropRoot(), command.Name, it.Item, it.State, count + new PlayersPark(turn).bonusByAttractiveness(count));
        turn.Farm.Map.Touch(it).State = ClickerCycle.PREPARING;
        it.More[Began] = turn.Now;
        it.Deadline = turn.Now + ClickerCycle.interval(it.Item);
    }

    static void Complete(Turn turn, Command command, MapObject it)
    {
        if (it.Item.produceBuild is not { Length: > 0 }) throw new Refused($"{command.Name}: {it.Item.itemName} is as good as it gets.");
        if (it.Extra < it.Item.needChops || turn.level < turn.variants.requiredLevel(it.Item) || (it.Item.requiredTask > 0 && !turn.isQuestCompleted(it.Item.requiredTask)))
        {
            turn.TellAll();
            return;
        }
        turn.Draw(command, it.Item.clickerConfig, "produce_build", it.Item);
        if (Field.Replace(turn, it) is not { } next || !IsClicker(it) || !IsClicker(next) || it.State != ClickerCycle.PREPARING || it.Deadline is not { } deadline) return;
        // A reward that was under way comes when it would have come.
        long interval = ClickerCycle.interval(next.Item);
        if (deadline - turn.Now >= interval) return;
        (next.Deadline, next.More[Began]) = (deadline, deadline - interval);
    }
}
