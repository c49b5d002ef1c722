namespace larkmoor.server;

/// <summary>
/// Turns an identity into a farm and a key to it. Features know the ways to prove one, see <see cref="FeatureBook.Login"/>.
/// </summary>
/// <param name="isHost">See <see cref="ServerSettings.IsHost"/>.</param>
public sealed class LoginDesk(FarmStore store, Farms farms, FeatureBook book, string rollSalt, Func<Identity, bool>? isHost = null)
{
    /// <summary>How somebody of the support logs in. Whoever keeps the list of them is asked, and without him nobody is let in.</summary>
    public const string Support = "admin_auth";

    /// <summary>Whoever asks again before the first answer has come means the same farm.</summary>
    readonly SemaphoreSlim founding = new(1);

    /// <summary>New players from one address: a whole class at once, and later five more each minute. The same for names that lead to one farm.</summary>
    const int NewAtOnce = 40;

    readonly Dictionary<string, Allowance> newcomers = [];

    /// <param name="address">Where the request comes from; null for this machine, whose owner may do as he likes.</param>
    public async Task<Json> Answer(string request, Command fields, string? address = null)
    {
        try
        {
            return request switch
            {
                "login" => await Login(fields, address),
                "check" => await Check(fields),
                "bind" => await Bind(fields),
                "update_credentials" => await Update(fields),
                "admin_login" => await Login(AtSupport(fields), address),
                _ => throw new Refused("There is no such request."),
            };
        }
        catch (Refused refused)
        {
            return Json.obj(("error", refused.Message));
        }
    }

    async Task<Json> Login(Command fields, string? address)
    {
        var who = await Prove(fields, "");
        string? farm;
        bool isNew;
        await founding.WaitAsync();
        try
        {
            farm = Find(who);
            isNew = farm == null;
            if (farm == null)
            {
                if (address != null) Admit(address);
                farm = await farms.FoundAsync();
                store.Bind(farm, who);
            }
        }
        finally
        {
            founding.Release();
        }
        var language = await farms.WorkAsync(farm, turn =>
        {
            foreach (string platform in new[] { "payment_platform", "game_platform" }) turn.Farm.Player[platform] = fields.Text(platform, most: 100);
            turn.Farm.Player["came_by"] = who.Method;
            if (book.NetworkOf(who.Method) is { } network) turn.Farm.Player.set("network", network).set("network_id", who.Uid);
            return turn.Farm.Player["language"];
        });
        return Json.obj(
            ("farm_id", farm), ("auth_key", store.NewKey(farm, farms.Now)), ("is_new_registration", isNew), ("user_lang", language), ("roll_salt", rollSalt));
    }

    /// <summary>The support's page says how its people come in, but not what it is.</summary>
    static Command AtSupport(Command fields) => fields.Text("method") == Support
        ? new(new Dictionary<string, string>(fields.Fields) { ["game_platform"] = "_AD_" }) : throw new Refused("This way in is the support's.");

    /// <summary>Whoever is new is written down for good.</summary>
    /// <param name="from">The address that he comes from, or the farm that he is to be another name for.</param>
    void Admit(string from)
    {
        lock (newcomers)
        {
            long now = farms.Now;
            foreach (string old in newcomers.Where(one => one.Value.IsWhole(now)).Select(one => one.Key).ToArray()) newcomers.Remove(old);
            if (!newcomers.TryGetValue(from, out var allowance)) newcomers[from] = allowance = new(NewAtOnce, 5);
            if (!allowance.Take(now)) throw new Refused("Too many new players come from there. Please try again in a while.");
        }
    }

    async Task<Json> Check(Command fields)
    {
        var who = await Prove(fields, "");
        if (Find(who) is not { } farm) return Json.array();
        return await farms.WorkAsync(farm, turn => Json.array(Json.obj(
            ("farm_id", farm), ("level", turn.Farm.Amount("level")), ("exp", turn.Farm.Amount("exp")), ("gold", turn.Farm.Amount("gold")),
            ("coins", turn.Farm.Amount("coins")), ("last_updated_at", turn.Farm.LastMoment / 1000))));
    }

    async Task<Json> Bind(Command fields)
    {
        var old = await Prove(fields, "old_");
        var who = await Prove(fields, "new_");
        string farm = fields.Text("farm_id");
        if (Find(old) != farm) throw new Refused("This is not your farm.");
        // An identity that has a farm proves itself before it leaves it for another. Who only changes his secret has done so.
        if ((who.Method, who.Uid) != (old.Method, old.Uid) && Find(who) == null) Admit(farm);
        store.Bind(farm, who);
        return Json.obj(("result", "ok"));
    }

    async Task<Json> Update(Command fields)
    {
        var who = await Prove(fields, "");
        string farm = Find(who) ?? throw new Refused("Unknown credentials."), device = fields.Text("credentials", most: 1000);
        await farms.WorkAsync(farm, turn => turn.Farm.Part("devices")[who.Method] = device);
        return Json.obj(("result", "ok"));
    }

    /// <summary>The host may have come by an address, too, and shown it another secret. He keeps both ways in.</summary>
    string? Find(Identity who)
    {
        try
        {
            return store.FindFarm(who);
        }
        catch (Refused)
        {
            if (isHost?.Invoke(who) != true) throw;
            return store.FarmOf(who.Method, who.Uid);
        }
    }

    Task<Identity> Prove(Command fields, string prefix)
    {
        var said = new Identity(fields.Text(prefix + "method"), fields.Text(prefix + "uid"), fields.Text(prefix + "secret"));
        return said.Uid.Length is 0 or > 200 || said.Secret.Length is 0 or > 1000 ? throw new Refused("Incomplete credentials.") : book.Check(said);
    }
}
