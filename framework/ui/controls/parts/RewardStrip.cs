using engine.core.managers.drop;

namespace engine.core.ui.controls.parts;

/// <summary>A list of rewards. They fly out of their own cells when the player gets them.</summary>
public class RewardStrip(IZephObject view) : ListOrEmpty(view)
{
    /// <summary>Where each of the rewards starts that the page shows.</summary>
    public IReadOnlyDictionary<string, DropParams> getIconsStartParams(IReadOnlyList<ItemMeta> items) => panel.getIconsStartParams(items);

    /// <summary>The same as client parameters of the command that gives them.</summary>
    public Dictionary<string, object> completeVisualParams() => DropHelper.completeVisualParams(panel.objectsIcons ?? []);
}
