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
            int id = Asked(turn, command).id;
            if (Active(turn).isNull) turn.Farm.Part("dialogs")["active"] = id;
            else if (Active(turn).asInt() != id && Waiting(turn).All(waiting => waiting.asInt() != id)) Waiting(turn).add(id);
        });
        book.Command("complete_dialog", (turn, command) =>
        {
            var dialog = Asked(turn, command);
            if (Active(turn).asInt() != dialog.id) throw new Refused($"{command.Name}: nobody says that now.");
            turn.Farm.Part("dialogs").remove("active");
            // Whoever asks for it again hears it again, and gets nothing more.
            if (!Completed(turn).has($"{dialog.id}") && dialog.rewards.has("complete")) turn.Draw(command, dialog.rewards, "complete", dialog);
            Completed(turn)[$"{dialog.id}"] = true;
            if (Waiting(turn).count == 0) return;
            turn.Farm.Part("dialogs")["active"] = Waiting(turn)[0];
            Waiting(turn).removeAt(0);
            turn.Tell("dialogs_data");
        });
    }

    static Json Active(Turn turn) => turn.Farm.Part("dialogs")["active"];
    static Json Waiting(Turn turn) => turn.Farm.Part("dialogs").arrayAt("waiting");
    static Json Completed(Turn turn) => turn.Farm.Part("dialogs").objectAt("completed");

    static ItemRecord Asked(Turn turn, Command command) =>
        turn.item(command.Int("itemID")) is { messages.count: > 0 } dialog ? dialog : throw new Refused($"{command.Name}: there is no such talk.");
}
