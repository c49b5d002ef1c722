using engine.core.gameobject.generates;

namespace engine.core.managers.seasons;

/// <summary>Which season dresses the game.</summary>
public abstract class SeasonsManager
{
    /// <summary>Whether an element of the interface is for now: false when its name speaks of a season that isn't running.</summary>
    public virtual bool checkSeasonGUI(string name) => true;

    // The picture that a character has in this season; none when it wears its own.
    public virtual string? giveCorrectCharactersTutorIconPath(ItemMeta? meta) => null;
    public virtual string? giveCorrectCharactersBigIconPath(ItemMeta? meta) => null;
    public virtual string? giveCorrectCharactersTaskIconPath(ItemMeta? meta) => null;
    public virtual string? giveCorrectCharactersFullIconPath(ItemMeta? meta) => null;
    public virtual string? giveCorrectCharactersTaskpanelIconPath(ItemMeta? meta) => null;
}
