/*
 * Gives a present once for each location that has one enabled. State works out from the settings,
 * the finished quests and the "welcomes" part whether it is due; the element tells this, and the
 * command checks it again before it draws.
 */
using System.Globalization;
using engine.core.rules;

namespace larkmoor.server.features;

/// <summary>What the people of an island have for who comes there for the first time.</summary>
public sealed class Welcomes : Feature
{
    /// <summary>
    /// These numbers go to the program as "cbs".
    /// </summary>
    const int None = 0, Due = 1, Given = 2;

    public override void Fill(FeatureBook book)
    {
        book.Element("location_bonus_manager_data", turn => Json.obj(("cbs", State(turn))));
        book.Command("location_bonus_give_reward", (turn, command) =>
        {
            if (State(turn) != Due) throw new Refused($"{command.Name}: there is nothing to be had here.");
            turn.Draw(command, Here(turn)["rewards"], "first_visit_to_location");
            // Noted under the location's key, so a second command finds Given and is refused.
            turn.Farm.Part("welcomes")[Key(turn)] = true;
        });
    }

    static int State(Turn turn)
    {
        if (Trips.Visited(turn) != null || !Here(turn).getBool("enabled")) return None;
        if (turn.Farm.Part("welcomes").has(Key(turn))) return Given;
        int quest = Here(turn).getInt("required_task");
        // 0 means that no quest is required.
        return quest == 0 || turn.isQuestCompleted(quest) ? Due : None;
    }

    static Json Here(Turn turn) => turn.Content.Settings["location_bonus_settings"]["locations"][Key(turn)];

    static string Key(Turn turn) => turn.Farm.Location.ToString(CultureInfo.InvariantCulture);
}
