namespace larkmoor.server;

/// <summary>Everybody whom a player can meet here. To know somebody takes no turn of his.</summary>
public sealed class People(FarmStore store, Content content)
{
    const long Rest = 14 * Calendar.Day;

    const int MostListed = 200;

    Villagers? villagers;

    internal Content Content => content;

    /// <summary>The people of the coast. They are no players, and the game never says that they are.</summary>
    public Villagers Villagers => villagers ?? Settle();

    /// <summary>Lists can be read before anybody plays here. Until the first player comes nobody on the coast grows older.</summary>
    Villagers Settle()
    {
        const long never = long.MaxValue;
        long began = store.Began is > 0 and var moment ? moment : never;
        var settled = new Villagers(content.Document["villagers"], began);
        return began == never ? settled : villagers = settled;
    }

    // ---- clans ----

    /// <summary>A clan as it was last committed. Whether there is one says <see cref="Clan.Exists"/>.</summary>
    public Clan Clan(string id, long now)
    {
        var place = store.Load(larkmoor.server.Clan.AddressOf(id), content);
        SetBack.Mend(place, now); // its own turn may be far off
        return new(place, this, now);
    }

    /// <summary>What is known of all clans together, see <see cref="ClanRegister"/>.</summary>
    internal Json ClanRegister => store.Read(larkmoor.server.ClanRegister.Address, larkmoor.server.ClanRegister.Kind);

    ClanCard ClanOf(Villager villager, long now)
    {
        if (villager.Clan is { } old) return old.IsAway(villager, now) ? ClanCard.None : new(old.People[0].Id, old.Id, old.Settings.getText("name"), old.RoleOf(villager));
        return CardIn(ClanRegister["engaged"].getText(villager.Id), villager.Id, now);
    }

    /// <summary>The clan has the say: what it once told his farm may be old, and who only asks is in none.</summary>
    ClanCard CardIn(string clan, string who, long now) =>
        clan != "" && Clan(clan, now) is { Exists: true } found && found.RoleOf(who) is { } role and not ClanRole.Asking ? found.CardOf(role) : ClanCard.None;

    /// <summary>No clan has engaged him, and none is his own, even if he is away from it.</summary>
    public bool IsFree(Villager villager) => larkmoor.server.ClanRegister.IsFree(ClanRegister, villager);

    // ---- everybody ----

    public bool Exists(string id) => id == Person.Guide || Villagers.Find(id) != null || store.HasFarm(id);

    /// <summary>What there is to know of somebody at a moment; null for an id that nobody has.</summary>
    /// <param name="language">That of who asks: villagers have a name in each.</param>
    public Person? Find(string id, long now, string language = "")
    {
        if (id == Person.Guide) return new(id, "", "", 30) { Wishes = features.Gifts.WishesOfGuide(content) };
        if (Villagers.Find(id) is { } villager)
        {
            return new(id, villager.FirstName(language), villager.LastName(language), villager.LevelAt(now))
            {
                Clan = ClanOf(villager, now), ClanScore = villager.ClanScore(now), Photo = villager.Photo, Names = language == "" ? villager.Names : null, IsFemale = villager.IsFemale, Wishes = features.Gifts.WishesOf(villager, content, now),
            };
        }
        if (!store.HasFarm(id)) return null;
        var player = Player(id, now);
        return player with { Clan = CardIn(player.Clan.Id, id, now) };
    }

    /// <summary>The farm of a network's player; null when he doesn't play here.</summary>
    /// <param name="methods">By which that network's players log in.</param>
    public string? FarmOf(IEnumerable<string> methods, string id) => methods.Select(method => store.FarmOf(method, id)).FirstOrDefault(farm => farm != null);

    /// <summary>Players whom one could ask to be neighbours.</summary>
    public IEnumerable<string> LatelyHere(long now) => store.Youngest(MostListed).Where(id => Player(id, now) is { IsActive: true, CanBeInvited: true });

    /// <summary>The youngest farms' players who have such a document, with it. Of thousands, each kind of document is asked for once.</summary>
    public IEnumerable<(Person who, Json part)> PlayersWith(string name, int most, long now)
    {
        var read = new Dictionary<string, Dictionary<string, string>>();
        return Of(name).Select(one => (Player(one.Key, part => Read(Of(part).GetValueOrDefault(one.Key)), content, now), Read(one.Value)));

        static Json Read(string? text) => Json.tryParse(text, out var document) ? document : Json.obj(); // a damaged farm spoils no list

        Dictionary<string, string> Of(string part) => read.TryGetValue(part, out var known) ? known : read[part] = store.ReadOfYoungest(part, most);
    }

    Person Player(string id, long now) => Player(id, part => store.Read(id, part), content, now);

    /// <param name="part">His farm's documents.</param>
    internal static Person Player(string id, Func<string, Json> part, Content content, long now)
    {
        Json player = part("player"), purse = part("purse"), clan = part(features.Unions.PartName);
        string[] name = player.getText("name", "").Split(' ', 2);
        return new(id, name[0], name.Length > 1 ? name[1] : "", Math.Max(purse.getInt("level"), 1))
        {
            Clan = features.Unions.CardOf(clan), ClanScore = purse.getLong("union_like"), TakesInvitations = !clan.getBool("alone"),
            Photo = features.AvatarCustomization.FaceOf(part, content), IsFemale = features.AvatarCustomization.IsFemale(part), VipLevel = purse.getInt("vip_level"), VipExperience = purse.getLong("vip_exp"),
            Wishes = features.Gifts.WishesOf(part("mail")), IsActive = now - player.getLong("moment") < Rest,
            Network = player.getTextOrNull("network"), NetworkId = player.getText("network_id"), CanBeInvited = features.Neighbours.CanBeInvited(part("neighbours")),
        };
    }
}
