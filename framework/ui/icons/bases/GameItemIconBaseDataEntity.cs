using engine.core.gameobject.generates;

namespace engine.core.ui.icons.bases;

/// <summary>What an icon shows: usually an item.</summary>
public class GameItemIconBaseDataEntity(ItemMeta? itemMeta = null)
{
    public virtual ItemMeta? itemMeta { get; set; } = itemMeta;
}
