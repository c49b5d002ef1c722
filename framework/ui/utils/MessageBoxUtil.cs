namespace engine.core.ui.utils;

/// <summary>Messages and questions in the one message window.</summary>
public static class MessageBoxUtil
{
    public static void showText(string descriptionText)
    {
    }

    public static void showAsk(
        string descriptionText, string? button1Text = null, Action? button1Action = null, string? button2Text = null, Action? button2Action = null)
    {
    }

    public static void showWarning(
        string descriptionText, string? button1Text = null, Action? button1Action = null, string? button2Text = null, Action? button2Action = null,
        string? titleText = null)
    {
    }

    public static void showMessage(string descriptionText, string? button1Text = null, Action? button1Action = null, string? titleText = null)
    {
    }
}
