namespace larkmoor.server;

/// <summary>
/// Turns an identity into a farm and a key to it. Guests prove themselves by a secret that their device made; networks
/// that would vouch for somebody can't be asked from here.
/// </summary>
public sealed class LoginDesk(FarmStore store, Farms farms, string rollSalt)
{
    /// <summary>Guests, and the player that developers share.</summary>
    static readonly string[] OwnSecrets = ["device_id", "local_auth"];

    /// <summary>Whoever asks again before the first answer has come means the same farm.</summary>
    readonly SemaphoreSlim founding = new(1);

    public async Task<Json> Answer(string request, Command fields)
    {
        try
        {
            return request switch
            {
                "login" => await Login(fields),
                "check" => await Check(fields),
                "bind" => Bind(fields),
                "update_credentials" => Update(fields),
                "admin_login" => throw new Refused("There are no administrators here."),
                _ => throw new Refused("There is no such request."),
            };
        }
        catch (Refused refused)
        {
            return Json.obj(("error", refused.Message));
        }
    }

    async Task<Json> Login(Command fields)
    {
        var (method, uid, secret) = Identity(fields, "");
        string? farm;
        bool isNew;
        await founding.WaitAsync();
        try
        {
            farm = store.FindFarm(method, uid, secret);
            isNew = farm == null;
            if (farm == null)
            {
                farm = await farms.FoundAsync();
                store.Bind(farm, method, uid, secret);
            }
        }
        finally
        {
            founding.Release();
        }
        var language = await farms.WorkAsync(farm, turn =>
        {
            foreach (string platform in new[] { "payment_platform", "game_platform" }) turn.Farm.Player[platform] = fields.Text(platform, most: 100);
            return turn.Farm.Player["language"];
        });
        return Json.obj(
            ("farm_id", farm), ("auth_key", store.NewKey(farm, farms.Now)), ("is_new_registration", isNew), ("user_lang", language), ("roll_salt", rollSalt));
    }

    async Task<Json> Check(Command fields)
    {
        var (method, uid, secret) = Identity(fields, "");
        if (store.FindFarm(method, uid, secret) is not { } farm) return Json.array();
        return await farms.WorkAsync(farm, turn => Json.array(Json.obj(
            ("farm_id", farm), ("level", turn.Farm.Amount("level")), ("exp", turn.Farm.Amount("exp")), ("gold", turn.Farm.Amount("gold")),
            ("coins", turn.Farm.Amount("coins")), ("last_updated_at", turn.Farm.LastMoment / 1000))));
    }

    Json Bind(Command fields)
    {
        var old = Identity(fields, "old_");
        var (method, uid, secret) = Identity(fields, "new_");
        string farm = fields.Text("farm_id");
        if (store.FindFarm(old.method, old.uid, old.secret) != farm) throw new Refused("This is not your farm.");
        // An identity that has a farm proves itself before it leaves it for another. Who only changes his secret has done so.
        if ((method, uid) != (old.method, old.uid)) store.FindFarm(method, uid, secret);
        store.Bind(farm, method, uid, secret);
        return Json.obj(("result", "ok"));
    }

    Json Update(Command fields)
    {
        var (method, uid, secret) = Identity(fields, "");
        return store.FindFarm(method, uid, secret) == null ? throw new Refused("Unknown credentials.") : Json.obj(("result", "ok"));
    }

    static (string method, string uid, string secret) Identity(Command fields, string prefix)
    {
        string method = fields.Text(prefix + "method"), uid = fields.Text(prefix + "uid"), secret = fields.Text(prefix + "secret");
        if (!OwnSecrets.Contains(method)) throw new Refused("This way to log in is not available here.");
        if (uid.Length is 0 or > 200 || secret.Length is 0 or > 1000) throw new Refused("Incomplete credentials.");
        return (method, uid, secret);
    }
}
