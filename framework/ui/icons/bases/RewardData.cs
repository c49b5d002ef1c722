using engine.core.gameobject.generates;

namespace engine.core.ui.icons.bases;

/// <summary>What the player gets, or pays when it is less than nothing.</summary>
public class RewardData(ItemMeta? itemMeta, long quantity) : ItemIconDataBase(itemMeta, quantity);
