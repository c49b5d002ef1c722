using engine.core.rules;

namespace larkmoor.server;

/// <summary>Everybody whom a player can meet here. To know somebody takes no turn of his.</summary>
public sealed class People(FarmStore store, Content content)
{
    const long Rest = 14 * 86_400_000L;

    const int MostListed = 200;

    Villagers? villagers;

    /// <summary>The people of the coast. They are no players, and the game never says that they are.</summary>
    public Villagers Villagers => villagers ??= new(content.Document["villagers"], store.Began);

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
                Photo = villager.Photo, IsFemale = villager.IsFemale, Wishes = features.Gifts.WishesOf(villager, content, now),
            };
        }
        return store.HasFarm(id) ? Player(id, now) : null;
    }

    /// <summary>Players whom one could ask to be neighbours.</summary>
    public IEnumerable<string> LatelyHere(long now) => store.Youngest(MostListed).Where(id => Find(id, now) is { IsActive: true, CanBeInvited: true });

    Person Player(string id, long now)
    {
        Json player = store.Read(id, "player"), purse = store.Read(id, "purse");
        string[] name = player.getText("name", "").Split(' ', 2);
        bool isFemale = player.getInt("sex", 2) == 1;
        return new(id, name[0], name.Length > 1 ? name[1] : "", Math.Max(purse.getInt("level"), 1))
        {
            Photo = Faces.Of(id, isFemale), IsFemale = isFemale, VipLevel = purse.getInt("vip_level"), VipExperience = purse.getLong("vip_exp"),
            Wishes = features.Gifts.WishesOf(store.Read(id, "mail")), IsActive = now - player.getLong("moment") < Rest,
            CanBeInvited = features.Neighbours.CanBeInvited(store.Read(id, "neighbours")),
        };
    }
}
