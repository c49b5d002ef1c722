/*
 * Hands out one present for each place that has one in the settings. State works out whether it is
 * due, and the command marks the place as welcomed before drawing, so asking again throws Gone.
 */
namespace larkmoor.server.features;

/// <summary>A present from somebody for who comes to a place for the first time.</summary>
public sealed class FirstVisits : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Element("location_bonus_manager_data", turn => Json.obj(("cbs", State(turn))));
        book.Command("location_bonus_give_reward", (turn, command) =>
        {
            if (State(turn) != LocationBonus.DUE) throw new Gone($"{command.Name}: nobody has anything for him here.");
            turn.Farm.Part("welcomed")[$"{turn.Farm.Location}"] = true;
            turn.Draw(command, Place(turn)["rewards"], LocationBonus.LIST);
        });
    }

    static Json Place(Turn turn) => turn.Content.Settings["location_bonus_settings"]["locations"][$"{turn.Farm.Location}"];

    /// <summary>
    /// EMPTY is tested first: while visiting, or when the bonus isn't open, even a place already
    /// welcomed is told as EMPTY.
    /// </summary>
    static int State(Turn turn) =>
        Trips.Visited(turn) != null || turn.Farm.Location < 1 || !Place(turn).exists || !LocationBonus.isOpen(turn, Place(turn)) ? LocationBonus.EMPTY
        : turn.Farm.Part("welcomed").has($"{turn.Farm.Location}") ? LocationBonus.GIVEN : LocationBonus.DUE;
}
