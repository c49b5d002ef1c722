namespace engine.core.utils;

/// <summary>The characters who hand out quests and speak, and their pictures.</summary>
public abstract class CharactersHelper
{
    public List<int> allCharactersIDS => GameContext.dynamicConfig.shopDepartments["characters"].Select(id => id.asInt()).ToList();

    /// <summary>Who appears in the place of a record.</summary>
    public abstract ItemMeta? getCharacterByMeta(ItemMeta? meta);

    /// <summary>The speaker of the tutorial.</summary>
    public abstract ItemMeta? taskSupplier { get; }

    /// <summary>The configuration draws this character itself.</summary>
    public abstract bool isCustomCharacter(ItemMeta meta);

    public ItemMeta? getCharacterById(int id) => getCharacterByMeta(ObjectManager.getMetaById(id) is { } meta && meta.id == id ? meta : null);

    public ItemMeta? getCharacterByName(string name) => getCharacterByMeta(ObjectManager.getMetaByName(name));

    public string? getCharacterIconURL(int id, IconType type) => getCharacterIconURL(getCharacterById(id), type);

    public string? getCharacterIconURL(string name, IconType type) => getCharacterIconURL(getCharacterByName(name), type);

    /// <summary>The picture of the season, or else the character's own.</summary>
    public string? getCharacterIconURL(ItemMeta? meta, IconType type)
    {
        if (meta is null)
            return null;
        var seasons = GameContext.gameManager.seasonsManager;
        var (seasonal, own) = type switch
        {
            IconType.TutorWindow => (seasons.giveCorrectCharactersTutorIconPath(meta), meta.iconTutorName),
            IconType.Big => (seasons.giveCorrectCharactersBigIconPath(meta), meta.iconBigName),
            IconType.TaskWindow => (seasons.giveCorrectCharactersTaskIconPath(meta), meta.iconTaskWindowName),
            IconType.Full => (seasons.giveCorrectCharactersFullIconPath(meta), meta.iconFullCharacter),
            _ => (seasons.giveCorrectCharactersTaskpanelIconPath(meta),
                string.IsNullOrEmpty(meta.iconTaskpanelName) ? meta.iconName : meta.iconTaskpanelName),
        };
        return string.IsNullOrEmpty(seasonal) ? ResourcePaths.getItemBundleSpecificUrl(own) : seasonal;
    }
}
