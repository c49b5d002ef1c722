namespace larkmoor.server.features;

/// <summary>Talks of the story: the one that is to be shown, those that wait behind it, and those that the player has seen.</summary>
public sealed class Talks : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Element("dialogs_data", turn => Json.obj(("nrd", Active(turn)), ("wfs", Waiting(turn).clone()), ("cpd", Json.array(Completed(turn).keys, id => int.Parse(id)))));
        book.Quests.MayBegin.Add((turn, quest) => quest.needCompletedDialog <= 0 || Completed(turn).has($"{quest.needCompletedDialog}"));
        book.Command("start_dialog", (turn, command) =>
        {
            int id = Find(turn, command.Int("itemID"))?.id ?? throw new Refused($"{command.Name}: there is no such talk.");
            if (Active(turn).isNull) turn.Farm.Part("dialogs")["active"] = id;
            else if (Active(turn).asInt() != id && Waiting(turn).All(waiting => waiting.asInt() != id)) Waiting(turn).add(id);
        });
        book.Command("complete_dialog", (turn, command) =>
        {
            // Its list of talks may be older than ours: what is over is over, and it hears what remains.
            int id = command.Int("itemID");
            bool isActive = !Active(turn).isNull && Active(turn).asInt() == id;
            if (!isActive && !Waiting(turn).Any(waiting => waiting.asInt() == id))
            {
                turn.Tell("dialogs_data");
                return;
            }
            if (isActive) turn.Farm.Part("dialogs").remove("active");
            else Forget(turn, id);
            // Whoever asks for it again hears it again, and gets nothing more.
            if (Find(turn, id) is { } dialog && !Completed(turn).has($"{id}") && dialog.rewards.has("complete")) turn.Draw(command, dialog.rewards, "complete", dialog);
            Completed(turn)[$"{id}"] = true;
            if (isActive && Waiting(turn).count == 0) return;
            turn.Tell("dialogs_data");
        });
    }

    public static bool IsTalking(Turn turn) => !Active(turn).isNull;

    /// <summary>The next one moves up, and one that the content no longer has makes room.</summary>
    static Json Active(Turn turn)
    {
        var talks = turn.Farm.Part("dialogs");
        while (talks["active"].isNull || Find(turn, talks["active"].asInt()) == null)
        {
            talks.remove("active");
            if (Waiting(turn).count == 0) break;
            talks["active"] = Waiting(turn)[0];
            Waiting(turn).removeAt(0);
        }
        return talks["active"];
    }

    static void Forget(Turn turn, int id)
    {
        var waiting = Waiting(turn);
        for (int i = waiting.count - 1; i >= 0; i--)
            if (waiting[i].asInt() == id) waiting.removeAt(i);
    }

    static Json Waiting(Turn turn) => turn.Farm.Part("dialogs").arrayAt("waiting");
    static Json Completed(Turn turn) => turn.Farm.Part("dialogs").objectAt("completed");

    static ItemRecord? Find(Turn turn, int id) => turn.item(id) is { messages.count: > 0 } dialog ? dialog : null;
}
