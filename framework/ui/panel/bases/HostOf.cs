namespace engine.core.ui.panel.bases;

/// <summary>Finds the window around a list, which may stand in a part of it or in one of its icons.</summary>
internal static class HostOf
{
    public static UIWindow? window(IParentPanel? host) => host switch
    {
        UIWindow window => window,
        WindowPart part => part.parent,
        GameItemIconBase icon => icon.parentWindow,
        _ => null,
    };
}
