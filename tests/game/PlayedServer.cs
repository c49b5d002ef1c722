using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>
/// The server's end of a farm that a test plays: the real one, in memory. It and its clock outlive the games that the
/// player starts one after the other.
/// </summary>
public sealed partial class PlayedServer : IDisposable
{
    public const string Salt = "salt";

    private static readonly (string name, int amount)[] Riches = [("level", 8), ("exp", 1000), ("coins", 10_000), ("gold", 300)];

    private readonly FarmStore store;
    private readonly FeatureBook features;
    private readonly Farms farms;
    private readonly bool isGuest, ownsFolder;

    /// <summary>The last batch with which he asked for something anew.</summary>
    private long asked = -2;

    /// <summary>What comes again may be answered with everything.</summary>
    private readonly HashSet<string> answered = [];

    /// <summary>By farm, the last command before which both sides agreed.</summary>
    private readonly ConcurrentDictionary<string, string> agreed;

    /// <summary>What commands had to tell the client because it couldn't work it out.</summary>
    private readonly ConcurrentDictionary<Command, string[]> brought;

    /// <param name="folder">Of a player who has been elsewhere before.</param>
    public PlayedServer(string? folder = null, string salt = Salt)
    {
        (store, features, Clock, agreed, brought) = (new(null), new(), new(), new(), new());
        (Folder, Secret, ownsFolder) = (folder ?? NewFolder(), salt, folder == null);
        farms = new(store, new Content(Content.Share(TriedContent.Web).Document), features, salt, Clock); // some tests change an item or a quest
        for (int id = 0; id < 3; id++)
            for (int version = 0; version < 3; version++) features.OtherGames.Add((id, version));
        deeds.OddJobs.Fill(features);
        var underway = new ConcurrentDictionary<string, (Command command, string[] told)>();
        features.Before += (turn, command) =>
        {
            if (turn.TellsAll) return;
            agreed[turn.Farm.Id] = command.Name;
            underway[turn.Farm.Id] = (command, [.. turn.Told]);
        };
        features.Listeners.Add(turn =>
        {
            if (underway.TryRemove(turn.Farm.Id, out var it) && !turn.TellsAll && turn.Told.Except(it.told).Where(piece => !CanWait().IsMatch(piece)).ToArray() is { Length: > 0 } news)
                brought[it.command] = news;
        });
        features.Films = new HashSet<string> { ServerSettings.Everywhere };
        features.Figures.add(EnergyRules.LIMIT, turn => turn.level);
        features.Figures.multiply(EnergyRules.STEP, _ => 2);
        Farm = Settle();
    }

    /// <summary>One more player's end of a server on which others play already.</summary>
    public PlayedServer(PlayedServer host)
    {
        (store, features, farms, Clock, agreed, brought, isGuest) = (host.store, host.features, host.farms, host.Clock, host.agreed, host.brought, true);
        (Folder, Secret, ownsFolder) = (NewFolder(), host.Secret, true);
        Farm = Settle();
    }

    private static string NewFolder() => Directory.CreateTempSubdirectory("larkmoor-played").FullName;

    private string Settle()
    {
        string farm = farms.Found();
        // Rich enough to try everything.
        farms.Work(farm, turn =>
        {
            foreach (var (name, amount) in Riches) turn.Farm.Purse[name] = amount;
            foreach (var feature in TriedFeature.All) feature.Equip(turn);
        });
        farms.Received += (player, batch, error) =>
        {
            if (player != farm) return;
            Heard.Add(Tell(batch));
            if (error != null) Complaints.Add($"{error} <- {Tell(batch)}");
        };
        return farm;
    }

    /// <summary>Neighbours from the beginning.</summary>
    public void Befriend(PlayedServer other)
    {
        foreach (var (one, friend, decides) in new[] { (Farm, other.Farm, true), (other.Farm, Farm, false) })
            farms.Work(one, turn => turn.Farm.Part("neighbours").objectAt("with")[friend] = Json.obj(("s", 1), ("ours", decides)));
    }

    /// <summary>Packs are for sale, and cost nothing.</summary>
    public bool Sells { get => features.TakesTestPayments; set => features.TakesTestPayments = value; }

    /// <summary>What answers the player's program in place of stores, networks and plug-ins.</summary>
    public IExternalInterface? Outside { get; set; }

    /// <summary>The player has a phone, which tells most things only minutes later.</summary>
    public bool HasPhone
    {
        get;
        init
        {
            field = value;
            if (value) File.WriteAllText(Path.Combine(Folder, TamvikServices.SETTINGS_FILE), """{ "platform": "android" }""");
        }
    }

    /// <summary>For features of a test's own.</summary>
    public FeatureBook Features => features;

    public ManualClock Clock { get; }

    /// <summary>What features of the server ask and hear of quests.</summary>
    public QuestFacts Quests => features.Quests;
    public string Farm { get; }

    /// <summary>What the player's program keeps on its disk.</summary>
    public string Folder { get; }

    /// <summary>Of the rolls.</summary>
    public string Secret { get; }

    /// <summary>Every batch that was refused, or that showed the server a farm other than its own.</summary>
    public List<string> Complaints { get; } = [];

    /// <summary>Commands that brought something of which the player hears minutes later on a phone. Their rows lack `fetches`, or else nobody waits for it.</summary>
    public SortedSet<string> Late { get; } = [];

    /// <summary>Everything that came in, for whoever looks for the place where the two sides came apart.</summary>
    public List<string> Heard { get; } = [];

    public int Commands { get; private set; }

    /// <summary>The farm is another one here than the game knows: it gave up before it had heard of it, and the next one will.</summary>
    public bool Differs { get; set; }

    /// <summary>The farm becomes another one here than in the game, which has to hear of it with the next answer.</summary>
    /// <param name="hear">Plays until it has, and says whether it came to that.</param>
    public void Differ(Random random, Func<bool> hear)
    {
        farms.Work(Farm, turn =>
        {
            // The village would put up its ruins again, and the game the site of a building.
            var sites = turn.Content.Items.byId.Values.Where(item => item.buildingPlace || item.superClass == "building_base").ToHashSet();
            var built = sites.Select(site => site.produceBuild).Append("trade_post").ToHashSet();
            var lost = turn.Farm.Map.All.Where(it => !sites.Contains(it.Item) && !built.Contains(it.Item.itemName)).ToList();
            turn.Farm.Map.Remove(lost[random.Next(lost.Count)]);
            turn.Farm.Rolls += 7;
        });
        Differs = true;
        Differs = !hear();
    }

    public string? Answer(SentRequest request)
    {
        var fields = request.Fields.ToDictionary(field => field.Key, field => field.Value ?? "");
        if (request.Url.Split("/api/") is [_, var path]) return Pass(path, fields).toText();
        var batch = new Batch(fields);
        string? answer = farms.Play(Farm, batch);
        farms.Delivered().Wait(); // what others say to it is there at the same moment on every machine
        if (answer == null)
            return null;
        Commands += batch.Commands.Count;
        foreach (var command in batch.Commands)
            if (brought.TryRemove(command, out var news) && HasPhone && !batch.Commands.Any(later => IsAskedWith(later, command))) Late.Add($"{command.Name}: {string.Join(", ", news)}");
        // Unasked it only tells what the client can't know, or has wrong. What he asked for last time he may not have heard when this batch was closed.
        if (batch.Reload.Length > 0) asked = batch.Number;
        bool isRepeated = !answered.Add(fields["batch"]);
        if (!Differs && !isRepeated && batch.Number - asked is not (0 or 1) && !batch.Commands.Any(command => command.Name is "send_storage_items_home_free" or "send_shed_items_home_free" or "task_tick" or "season_pass_refresh_data" or "season_pass_change_daily_task" or "developer_cheat") && !batch.BeginsAGame && More().IsMatch(News.Replace(answer, "").Replace("></game_data>", "/>")))
            Complaints.Add($"{string.Concat(News.Replace(answer, "").Take(300))} since \"{agreed.GetValueOrDefault(Farm)}\" <- {Tell(batch)}");
        return answer;
    }

    /// <summary>The answer was asked for at the same moment, by the command itself or right after it. One in between may have put the clock right, which moves what came later.</summary>
    private static bool IsAskedWith(Command later, Command command) =>
        later.Text("client_action_sync") == "true" && later.HappenedAt - command.HappenedAt is >= 0 and < 10_000;

    /// <summary>A request without a login, as stores send them.</summary>
    public Json Pass(string path, Dictionary<string, string> fields) => Task.Run(() => farms.Pass(path, new(fields))).Result;

    public T Look<T>(Func<Turn, T> look) => farms.Work(Farm, look);

    /// <summary>A game that runs already hears of it when it asks anew.</summary>
    public void Change(Action<Turn> change) => farms.Work(Farm, change);

    /// <summary>Empty for who is in none.</summary>
    public (string id, string creator) Clan => Look(static turn => turn.Farm.Part("clan").getText("in") is { Length: > 0 } id ? (id, turn.People.Clan(id, turn.Now).Creator) : ("", ""));

    /// <summary>Things on the farm that would be others again, or gone, after the server's next start.</summary>
    public List<string> Forgotten
    {
        get
        {
            var kept = farms.Copy(Farm)["objects"];
            return Look(turn => turn.Farm.Map.All.Where(it => it.ToJson().toText() != kept[$"{it.Id}"].toText()).Select(it => $"{it.Item.itemName} {it.Id}").ToList());
        }
    }

    public void Dispose()
    {
        if (!isGuest) store.Dispose();
        if (ownsFolder) Directory.Delete(Folder, true);
    }

    private static string Tell(Batch batch) => string.Join(" | ", batch.Commands.Select(
        command => string.Join(' ', command.Fields.Where(field => !field.Key.StartsWith("user_")).Select(field => $"{field.Key}={field.Value}"))));

    /// <summary>Things that only the server can know: new orders and ships, what neighbours and the clan do, the chests of a new day.</summary>
    private static readonly Regex News = new($"<({join(feature => feature.News)})( [^>]*)?(/>|>.*?</\\1>)|<tasks( tasks_ids_to_remove='[\\d,]+')?(/>|>(<task [^>]*isNew='true'[^>]*/>)+</tasks>)| ({join(feature => feature.Figures)})='[^']*'", RegexOptions.Compiled);

    private static string join(Func<TriedFeature, IEnumerable<string>> patterns) => string.Join('|', TriedFeature.All.SelectMany(patterns));

    /// <summary>Nobody waits for them: scores, what others do, and errands that come unasked.</summary>
    [GeneratedRegex("season|contest|_points$|^earned_|^union|_unions_|^user_union|^changed_quests$|^tasks$|^dialogs_data$|^premium_buff_data$|^friends$")]
    private static partial Regex CanWait();

    /// <summary>Anything but the time and the day.</summary>
    [GeneratedRegex("<game_data server_time='\\d+' server_time_f='\\d+'(?!/>| days_in_game='\\d+' played_days='\\d+' end_of_day='\\d+'(/>|><shop_manager_data [^>]*/>))")]
    private static partial Regex More();
}
