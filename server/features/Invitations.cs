namespace larkmoor.server.features;

/// <summary>
/// Who has brought whom. A newcomer names the friend whose invitation he followed, and from then on counts among that friend's guests. Where a network
/// lets players invite, a quest asks for the first, and one leads to the page on which they meet.
/// </summary>
public sealed class Invitations : Feature
{
    const string Name = "invitations", By = "by", Guests = "guests", Count = "invitees", Asked = "asked";

    public override void Fill(FeatureBook book)
    {
        book.Resources[Count] = new(turn => Part(turn)[Guests].count, (_, _) => { });
        book.Attribute(Count, turn => $"{Part(turn)[Guests].count}");
        book.Before += (turn, command) =>
        {
            if (!command.Has("invited_by") || Part(turn).has(By) || turn.Now - turn.Farm.Player.getLong("began") > Calendar.Day) return;
            if (turn.People.FarmOf(book.MethodsOf(turn.Farm.Player.getText("network")), command.Text("invited_by")) is not { } host || host == turn.Farm.Id) return;
            Part(turn)[By] = host;
            turn.Send(host, Name, Json.obj());
        };
        book.Inbox.Letter(Name, (turn, letter) =>
        {
            Part(turn).objectAt(Guests)[letter.From] = true;
            turn.Tell(Count);
        });
        // The portal has asked them in its own window. Whether anybody comes is another matter.
        book.Before += (turn, command) =>
        {
            if (command.Name == "refresh_game_on_balance" && InvitationRules.count(Part(turn).objectAt(Asked), command.Ids("friends_ids"), turn.Now) is var asked and > 0)
                turn.Events.Add(("invite_friend", "event", 0, asked));
        };
        book.CatchUp += turn =>
        {
            var quests = new PlayerQuests(turn);
            foreach (var record in turn.Content.Quests.Values.Where(IsOfNetworks))
                if (quests.Find(record.id) is { isActiveTask: false, isTaskCompleted: false } quest && quests.MayBeginAnew(quest) && book.Quests.MayBegin.TrueForAll(ask => ask(turn, record)))
                    Quests.Begin(turn, quests, quest);
        };
    }

    /// <summary>What only some networks can offer begins from here: elsewhere the player's program would ask for it again and again.</summary>
    static bool IsOfNetworks(TaskRecord quest) => !quest.autoStart && quest.availableOnNetworks != null && quest.window == null;

    static Json Part(Turn turn) => turn.Farm.Part(Name);
}
