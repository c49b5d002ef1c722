namespace engine.core.ui.utils;

/// <summary>As texts of the mesh renderer read the number; a plain text cuts what doesn't fit at 0 and lets it run over at 1.</summary>
public enum VerWrapMode
{
    Overflow,
    Truncate,
    Ellipsis,
    Masking,
    ScrollRect,
    Page,
    Linked,
}
