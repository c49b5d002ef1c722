namespace larkmoor.server;

/// <summary>All that the features brought along.</summary>
public sealed class FeatureBook
{
    readonly Dictionary<string, Action<Turn, Command>> commands = [];
    readonly Dictionary<(string name, string superClass), Action<Turn, Command, MapObject>> ofClasses = [];
    readonly List<(string name, Predicate<ItemRecord> isOfKind, Action<Turn, Command, MapObject> apply)> ofKinds = [];
    readonly Dictionary<string, Func<Turn, string?>> attributes = [];
    readonly Dictionary<string, Action<Turn, AnswerWriter>> elements = [];
    readonly Dictionary<string, Func<Turn, Command, string>> doors = [];
    readonly List<(string field, string piece, Func<Turn, long> read)> balances = [];
    readonly Dictionary<string, Inbox<PlaceTurn>> places = [];
    readonly Dictionary<string, Action<People, long, AnswerWriter>> lists = [];
    readonly Dictionary<string, Func<Identity, Task<Identity>>> logins = [];
    readonly List<(Func<Content, IEnumerable<string>> names, Func<Turn, string, string> tell)> told = [];
    readonly Dictionary<string, Func<Farms, Command, Task<Json>>> gates = [];
    readonly Dictionary<string, string> networks = [], pages = [];
    readonly List<(string end, Func<string, People, long, AnswerWriter, bool> write)> families = [];

    public FeatureBook()
    {
        foreach (var type in typeof(Feature).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Feature)) && !type.IsAbstract).OrderBy(type => type.Name, StringComparer.Ordinal))
            ((Feature)Activator.CreateInstance(type)!).Fill(this);
    }

    // ---- what a feature registers ----

    /// <summary>A command of the client. What it throws as <see cref="Refused"/> undoes its whole batch.</summary>
    public void Command(string name, Action<Turn, Command> apply) => commands.Add(name, apply);

    /// <summary>What a command means for the objects of one class. For others it means what it means without, if anything.</summary>
    public void Command(string name, string superClass, Action<Turn, Command, MapObject> apply) => ofClasses.Add((name, superClass), apply);

    /// <summary>What it means for all whose record is of a kind, whatever their classes are called.</summary>
    public void Command(string name, Predicate<ItemRecord> isOfKind, Action<Turn, Command, MapObject> apply) => ofKinds.Add((name, isOfKind, apply));

    /// <summary>An attribute of "game_data". Null leaves it out.</summary>
    public void Attribute(string name, Func<Turn, string?> tell) => attributes.Add(name, tell);

    /// <summary>Attributes whose names the content has. One that a feature tells by itself stays as it is.</summary>
    public void Attributes(Func<Content, IEnumerable<string>> names, Func<Turn, string, string> tell) => told.Add((names, tell));

    /// <summary>An element whose "value" is a document. Null leaves it out.</summary>
    public void Element(string name, Func<Turn, Json?> tell) => elements.Add(name, (turn, answer) =>
    {
        if (tell(turn) is { } value) answer.Element(name, ("value", value.toText()));
    });

    /// <summary>An element with a form of its own.</summary>
    public void Element(string name, Action<Turn, AnswerWriter> write) => elements.Add(name, write);

    /// <summary>The element tells of something that begins with a level. Who reaches it hears of it at once.</summary>
    public void BeginsAtLevel(string element, Func<Turn, int> level) => Listeners.Add(turn =>
    {
        if (turn.HasReachedLevel && turn.level == level(turn)) turn.Tell(element);
    });

    /// <summary>A figure that the client reports with its batches. When ours differs, the piece is told.</summary>
    public void Balance(string field, string piece, Func<Turn, long> read) => balances.Add((field, piece, read));

    /// <summary>A question outside of the batches. It gets an answer, and changes nothing.</summary>
    public void Door(string name, Func<Turn, Command, string> answer) => doors.Add(name, answer);

    /// <summary>A list that is the same for everybody, and handed out as a file: "top_unions.xml".</summary>
    public void List(string file, Action<People, long, AnswerWriter> write) => lists.Add(file, write);

    /// <summary>All lists whose names end alike: "top_de_unions.xml". False for one that there isn't.</summary>
    public void Lists(string end, Func<string, People, long, AnswerWriter, bool> write) => families.Add((end, write));

    /// <summary>A way to log in, by the name under which players' programs ask for it.</summary>
    /// <param name="check">
    /// Refuses whoever isn't who he says. What it returns leads to the farm: a network's token is another one each time, so that its
    /// feature returns the identity without it.
    /// </param>
    public void Login(string method, Func<Identity, Task<Identity>> check) => logins.Add(method, check);

    /// <summary>A network that is asked who has come. It answers the player's id when the token is his.</summary>
    /// <param name="method">As in <see cref="Login"/>. A network may have several, for phones and for its own page.</param>
    /// <param name="name">The network's, as players' programs know it: "FB".</param>
    public void Network(string method, string name)
    {
        networks.Add(method, name);
        Login(method, async who =>
            await Outside(method, Json.array(who.Uid, who.Secret)) is { } id && id.asText() == who.Uid ? who with { Secret = "" } : throw new Refused("The network doesn't know you."));
    }

    /// <summary>A platform that is a network's own page: only who logs in there by this method plays on it.</summary>
    public void Page(string platform, string method) => pages.Add(platform, method);

    /// <summary>A request that brings its own proof in place of a login key, as stores and portals send them: "android/confirm_purchase".</summary>
    public void Gate(string path, Func<Farms, Command, Task<Json>> answer) => gates.Add(path, answer);

    /// <summary>A command of a farm may bring something that only somebody outside can confirm. That is settled before the command is worked off.</summary>
    public List<Func<Farms, string, Command, Task>> Proofs { get; } = [];

    /// <inheritdoc cref="Farms.Outside"/>
    public Outside Outside { get; set; } = Outsiders.None;

    /// <summary>What farms and places write to a farm.</summary>
    public Inbox<Turn> Inbox { get; } = new();

    /// <summary>What belongs to several players: "clan", and what is written to each clan.</summary>
    public Inbox<PlaceTurn> Place(string kind) => places.TryGetValue(kind, out var inbox) ? inbox : places[kind] = new();

    /// <summary>A farm begins.</summary>
    public event Action<Turn>? Begin;

    /// <summary>
    /// The player arrives somewhere, with each trip and visit as well: whatever time has done meanwhile has to be done now, so that no
    /// deadline lies in the past.
    /// </summary>
    public event Action<Turn>? CatchUp;

    /// <summary>
    /// The player's program starts, or loads itself anew, and has forgotten everything. What greets him, and what a program that goes on
    /// would mistake for something old, belongs here.
    /// </summary>
    public event Action<Turn>? Loaded;

    /// <summary>
    /// Time has passed, and the next command may change how fast things come back, or up to what limit: until here the old
    /// rules hold.
    /// </summary>
    public event Action<Turn>? Passed;

    /// <summary>The player is about to do something.</summary>
    public event Action<Turn, Command>? Before;

    public Dictionary<string, Resource> Resources { get; } = [];

    /// <summary>Something of which the player has so many, wherever he is. The client reads it under the name of its attribute.</summary>
    public void Count(string resource, string? attribute = null)
    {
        Resources.Add(resource, new(turn => turn.Farm.Amount(resource), (turn, quantity) => Turn.Change(turn.Farm.Purse, resource, quantity)));
        Attribute(attribute ?? resource, turn => turn.Farm.Amount(resource).ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>What happens when a player gets something that he can't keep, by its item type: a ticket that starts a quest.</summary>
    public Dictionary<string, Action<Turn, ItemRecord>> Happenings { get; } = [];

    /// <summary>What developers can do to their farms, by the "cheat_cmd" that asks for it. Nobody else gets that far, and afterwards the client hears everything anew.</summary>
    public Dictionary<string, Action<Turn, Command>> Cheats { get; } = [];

    /// <summary>They hear of every command after its rewards were given.</summary>
    public List<Action<Turn>> Listeners { get; } = [];

    /// <summary>Adds what a feature has to say of an object to its element: a factory's line, a pet's hunger.</summary>
    public event Action<Turn, MapObject, AnswerWriter>? Describe;

    /// <summary>Something new is about to stand on the map.</summary>
    public event Action<Turn, MapObject>? Made;

    /// <summary>Whether a tile is there to be built on, for this item. The locations know; without them every tile is.</summary>
    public Func<Turn, ItemRecord, int, int, bool> IsOpenGround { get; set; } = (_, _, _, _) => true;

    public QuestFacts Quests { get; } = new();

    /// <inheritdoc cref="ServerSettings.Developers"/>
    public IReadOnlySet<string> Developers { get; init; } = new HashSet<string>();

    /// <inheritdoc cref="Farms.DeveloperHere"/>
    public string? DeveloperHere { get; set; }

    /// <inheritdoc cref="ServerSettings.TakesTestPayments"/>
    public bool TakesTestPayments { get; set; }

    /// <inheritdoc cref="ServerSettings.Films"/>
    public IReadOnlySet<string> Films { get; set; } = new HashSet<string>();

    /// <summary>Each tells what it sells for money to a player at a moment.</summary>
    public List<Func<Turn, long, IEnumerable<Pack>>> Packs { get; } = [];

    /// <summary>What is on for a while and told like a pack, but can't be bought: it is there also where nothing is sold for money.</summary>
    public List<Func<Turn, long, IEnumerable<Pack>>> Promotions { get; } = [];

    /// <summary>Each tells whether it takes a player's money. Where none does there is nothing to offer for it.</summary>
    public List<Func<Turn, bool>> Tills { get; } = [];

    /// <summary>Each tells, by name, what the player can make out of goods that he can have, so that orders ask for nothing else.</summary>
    public List<Func<Turn, IReadOnlySet<string>, IEnumerable<string>>> Makers { get; } = [];

    /// <summary>Other games that one is rewarded for looking at, each version once.</summary>
    public HashSet<(int Id, int Version)> OtherGames { get; } = [];

    /// <summary>Features add their parts of a figure that several of them change.</summary>
    public Figures<Turn> Figures { get; } = new();

    /// <summary>Which variant of what is being tried out a player gets.</summary>
    public Func<Turn, string, int> VariantOf { get; set; } = (_, _) => 0;
    public Func<Turn, string, int> ClanEffect { get; set; } = (_, _) => 0;

    /// <summary>The others in the player's clan.</summary>
    public Func<Turn, IEnumerable<string>> OurClan { get; set; } = _ => [];
    public Func<Turn, ItemRecord, int> Bought { get; set; } = (_, _) => 0;
    public Func<Turn, ItemRecord, bool> IsDependencyMet { get; set; } = (turn, item) => turn.placed(item.dependencyObjectType.ToString()) > 0;

    // ---- what the server asks ----

    public IEnumerable<string> Commands => commands.Keys.Union(ofClasses.Keys.Select(key => key.name)).Union(ofKinds.Select(kind => kind.name));

    internal void Make(Turn turn, MapObject it) => Made?.Invoke(turn, it);

    internal void Tell(Turn turn, MapObject it, AnswerWriter answer) => Describe?.Invoke(turn, it, answer);

    internal void Start(Turn turn)
    {
        turn.Farm.LastMoment = turn.Now; // nobody has played here before
        // The purse comes first: how much energy there is depends on the level.
        turn.Farm.Purse["level"] = 1;
        foreach (var (name, amount) in turn.Content.Settings["new_farm"]["purse"].members) turn.Farm.Purse[name] = amount.asLong();
        Begin?.Invoke(turn);
    }

    /// <param name="isLoaded">Whether his program has begun with it.</param>
    internal void Return(Turn turn, bool isLoaded)
    {
        CatchUp?.Invoke(turn);
        turn.IsLoaded = isLoaded;
        if (isLoaded) Loaded?.Invoke(turn);
        // What is ripe now can't be reaped earlier.
        turn.Farm.LastMoment = turn.Now;
    }

    internal void Apply(Turn turn, Command command)
    {
        var apply = Find(turn, command);
        if (apply == null && !Commands.Contains(command.Name)) throw new Refused($"There is no command \"{command.Name}\".");
        Passed?.Invoke(turn);
        Before?.Invoke(turn, command);
        try
        {
            (apply ?? throw new Gone($"{command.Name}: nothing like that is there."))(turn, command);
        }
        catch (Gone)
        {
            turn.TellAll();
        }
        turn.Finish();
    }

    /// <summary>Null for a file that no feature writes.</summary>
    internal string? ReadList(string file, People people, long now)
    {
        var answer = new AnswerWriter();
        if (lists.TryGetValue(file, out var write)) write(people, now, answer);
        else if (!families.Any(family => file.EndsWith(family.end, StringComparison.Ordinal) && family.write(file, people, now, answer))) return null;
        return answer.ToString();
    }

    internal Task<Identity> Check(Identity who) =>
        logins.TryGetValue(who.Method, out var check) ? check(who) : throw new Refused("This way to log in is not available here.");

    /// <summary>Null for a way to log in that is no network's.</summary>
    internal string? NetworkOf(string method) => networks.GetValueOrDefault(method);

    /// <summary>Whether somebody who logged in like this can be where he says. On a phone or a desktop nobody knows better.</summary>
    internal bool IsPlausible(string platform, string method) => !pages.TryGetValue(platform, out string? needed) || needed == method;

    internal IEnumerable<string> MethodsOf(string network) => networks.Where(one => one.Value == network).Select(one => one.Key);

    internal IEnumerable<string> NetworkMethods => networks.Keys;

    internal Task<Json> Pass(string path, Farms farms, Command request) =>
        gates.TryGetValue(path, out var answer) ? answer(farms, request) : throw new Refused("There is no such request.");

    internal bool HasPlace(string kind) => places.ContainsKey(kind);

    internal Json Open(PlaceTurn turn, Letter letter)
    {
        if (turn is not Turn farm) return places[server.Place.KindOf(turn.Place.Id)!].Open(turn, letter);
        var reply = Inbox.Open(farm, letter);
        // Without a gain it is no deed: what the player did before, and is still on its way here, must not find time gone by.
        if (farm.Rewards.Count + farm.Events.Count > 0) farm.Finish();
        return reply;
    }

    Action<Turn, Command>? Find(Turn turn, Command command)
    {
        if (command.Has("itemID") && turn.Farm.Map.Find(command.Int("itemID")) is { } it
            && (ofClasses.GetValueOrDefault((command.Name, it.Item.superClass ?? "")) ?? ofKinds.Find(kind => kind.name == command.Name && kind.isOfKind(it.Item)).apply) is { } own)
            return (_, _) => own(turn, command, turn.Target(command));
        return commands.GetValueOrDefault(command.Name);
    }

    internal void Compare(Turn turn, Command reported)
    {
        foreach (var (field, piece, read) in balances)
            if (reported.Has(field) && reported.Long(field) != read(turn)) turn.Tell(piece);
    }

    internal string Answer(Turn turn, string door, Command question) =>
        doors.TryGetValue(door, out var answer) ? answer(turn, question) : throw new Refused($"There is no door \"{door}\".");

    /// <summary>The state as the client reads it: all of it, or the pieces that are named.</summary>
    internal string Tell(Turn turn, IReadOnlySet<string>? pieces, params ReadOnlySpan<(string name, string value)> more)
    {
        var answer = new AnswerWriter();
        answer.Begin("game_data");
        foreach (var (name, value) in more) answer.Attribute(name, value);
        foreach (var (name, tell) in attributes)
            if ((pieces?.Contains(name) ?? true) && tell(turn) is { } value) answer.Attribute(name, value);
        foreach (var (names, tell) in told)
            foreach (string name in names(turn.Content).Where(name => !attributes.ContainsKey(name) && (pieces?.Contains(name) ?? true))) answer.Attribute(name, tell(turn, name));
        foreach (var (name, write) in elements)
            if (pieces?.Contains(name) ?? true) write(turn, answer);
        answer.End();
        return answer.ToString();
    }
}
