namespace engine.core.managers.dialogs;

/// <summary>How characters speak.</summary>
public static class DialogMode
{
    /// <summary>One large bubble beside a large character.</summary>
    public const int MODE_IMPORTANT_MES = 0;

    /// <summary>A column of small bubbles.</summary>
    public const int MODE_DIALOG = 1;
}
