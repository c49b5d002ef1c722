/*
 * Stamps the end of its life on each such object when it is made, tells the client what is left of
 * it, and settles at each pick whether that was the last.
 */
using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>What stands on the farm for some days and has a present again and again.</summary>
public sealed class PresentFactories : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Made += (turn, it) =>
        {
            if (it.Item.superClass == PresentCycle.CLASS) it.More["end"] = turn.Now + PresentCycle.lifeOf(it.Item);
        };
        book.Describe += (turn, it, answer) =>
        {
            if (it.Item.superClass == PresentCycle.CLASS && it.End is { } end) answer.Attribute("life_time_value", end - turn.Now);
        };
        book.Command("pick", PresentCycle.CLASS, (turn, command, it) =>
        {
            int given = it.Extra;
            // Near the end the clocks may disagree, so the client's word decides: the last pick
            // ends it now, any other leaves it one millisecond more.
            if (it.End is { } end && Math.Abs(end - turn.Now) <= Turn.ClocksDiffer) it.More["end"] = command.Has(PresentCycle.IS_LAST) ? turn.Now : turn.Now + 1;
            Field.Pick(turn, command);
            if (it.Extra > given) turn.Events.Add(("collect_present_factory", it.Item.itemName, it.State, 1));
        });
    }
}
