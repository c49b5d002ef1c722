namespace engine.core.ui.utils;

/// <summary>As texts of the mesh renderer read the number; a plain text wraps its lines at 0 and lets them run over at 1.</summary>
public enum HorWrapMode
{
    Overflow,
    Wrap,
}
