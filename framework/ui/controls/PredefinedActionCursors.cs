using engine.core.gameobject.core;
using engine.core.resources;

namespace engine.core.ui.controls;

/// <summary>The pictures of the action cursors by name.</summary>
public static class PredefinedActionCursors
{
    /// <summary>An item's name stands for its own picture.</summary>
    public static string? getFullUrl(string name) => ObjectManager.getMetaByName(name) is { iconName.Length: > 0 } item
        ? ResourcePaths.getItemBundleSpecificUrl(item.iconName)
        : ResourcePaths.getItemBundleSpecificUrl($"cursor_icons_pack/cursor_{name}.png");
}
