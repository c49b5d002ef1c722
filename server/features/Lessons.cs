namespace larkmoor.server.features;

/// <summary>How far a new player has been led. Farms of which nothing is written down are older than the lessons, and know them.</summary>
public sealed class Lessons : Feature
{
    const string Base = "btf";
    const string Rewards = "rewards";

    public override void Fill(FeatureBook book)
    {
        book.Element("tutor_data", turn =>
        {
            var known = turn.Farm.Part("tutor").clone();
            if (!known.has(Base)) known[Base] = TutorRules.LAST_STEP;
            if (known.getText(Base) == "") known.remove(Base);
            return known;
        });
        book.Command("finish_tutor_step", (turn, command) =>
        {
            string step = command.Text("stepID", most: 100), type = command.Text("tutorType", most: 20);
            var given = turn.Farm.Part("tutor");
            // What a step gives it gives once, in whatever order the client tells of it.
            var rewards = turn.Content.Settings["tutor_step_rewards"][step];
            if (rewards.isArray && rewards.count > 0 && !turn.Farm.Part("tutor_rewards").has(step))
            {
                // The later lessons come when their time has come, which may be long after the first one.
                if (!TutorRules.isStep(type, step) || (type == Base && !IsBeginner(turn))) throw new Refused($"{command.Name}: that lesson is over.");
                turn.Farm.Part("tutor_rewards")[step] = true;
                turn.Draw(command, rewards[0]["drop"], Rewards);
            }
            // What a program of another version teaches is nothing to go on from.
            if (TutorRules.isStep(type, step)) given[type] = step;
        });
    }

    /// <summary>Before the farm is laid out, since it is another one.</summary>
    internal static void Begin(Turn turn) => turn.Farm.Part("tutor")[Base] = "";

    /// <summary>Still being led.</summary>
    internal static bool IsBeginner(Turn turn) =>
        turn.Farm.Part("tutor") is var known && known.has(Base) && TutorRules.isLed(turn.Content.Settings["tutors_settings"], known.getText(Base));
}
