namespace larkmoor.tests.deeds;

/// <summary>Small requests: somebody from the village may have come since, also with one that was done before.</summary>
public sealed class Errands : TriedFeature
{
    public override bool Excuses(FarmChange change, Absence absence) => change.Before.what is null or "done" && change.Name.StartsWith("quest ", StringComparison.Ordinal) && absence.Server.Look(turn =>
        turn.Content.Settings["errands"]["quests"].Any(request => turn.Content.Quests.Values.Any(quest => quest.qname == request[0].asText() && change.Name == $"quest {quest.id}")));

    /// <summary>All that is tried here is open, and small requests come all the same.</summary>
    public override void Prepare(Json content) => content["game_settings"]["errands"].set("most_open", 1000).set("few", 1000).set("enough", 1000);
}
