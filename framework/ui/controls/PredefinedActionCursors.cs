using engine.core.resources;

namespace engine.core.ui.controls;

/// <summary>The pictures of the action cursors by name.</summary>
public static class PredefinedActionCursors
{
    /// <summary>None for an unknown name.</summary>
    public static string? getFullUrl(string name) => ResourcePaths.getGuiUrl($"cursor_icons_pack/cursor_{name}.png");
}
