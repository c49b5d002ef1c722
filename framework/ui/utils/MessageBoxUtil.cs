/*
 * Describes each message in a MessageWindowDescriptor and hands that to the window provider
 * through show. Plain questions, warnings and messages pass through showInternal, which fills in a
 * missing title and first button text. The text without a button, the question with a sure answer
 * and the choice of prices build their descriptor themselves, because they need other fields or
 * must leave the button text unset.
 */
using engine.core.ui.windows;

namespace engine.core.ui.utils;

/// <summary>Messages and questions in the one message window.</summary>
public static class MessageBoxUtil
{
    /// <summary>
    /// The key under which show puts the descriptor; whoever reads the parameters has to use the
    /// same one.
    /// </summary>
    public const string DESCRIPTOR = "wndDescriptor";

    /// <summary>A text without a button.</summary>
    public static void showText(string descriptionText) =>
        show(new() { type = MessageWindowType.TEXT, titleText = defaultTitle, descriptionText = descriptionText });

    /// <param name="isStillAsked">The question closes as soon as this says no.</param>
    public static void showAsk(
        string descriptionText, string? button1Text = null, Action? button1Action = null, string? button2Text = null, Action? button2Action = null,
        Func<bool>? isStillAsked = null) =>
        showInternal(MessageWindowType.ASK, null, descriptionText, button1Text, button1Action, button2Text, button2Action, isStillAsked);

    /// <summary>A question that is always answered, and once: whoever closes all windows says no.</summary>
    public static void showAskForAnswer(string descriptionText, string yesText, string noText, Action<bool> onAnswer) => show(new()
    {
        type = MessageWindowType.ASK,
        titleText = defaultTitle,
        descriptionText = descriptionText,
        button1Text = yesText,
        button1Action = () => onAnswer(true),
        button2Text = noText,
        button2Action = () => onAnswer(false),
        unanswered = () => onAnswer(false),
    });

    /// <summary>
    /// Differs from showAsk in its type and in that the caller may give a title. Both hand
    /// isStillAsked on unchanged.
    /// </summary>
    public static void showWarning(
        string descriptionText, string? button1Text = null, Action? button1Action = null, string? button2Text = null, Action? button2Action = null,
        string? titleText = null, Func<bool>? isStillAsked = null) =>
        showInternal(MessageWindowType.WARNING, titleText, descriptionText, button1Text, button1Action, button2Text, button2Action, isStillAsked);

    /// <summary>
    /// Passes nothing for the second button, so its text and action stay null in the descriptor.
    /// </summary>
    public static void showMessage(string descriptionText, string? button1Text = null, Action? button1Action = null, string? titleText = null) =>
        showInternal(MessageWindowType.Confirmation, titleText, descriptionText, button1Text, button1Action);

    /// <summary>The choice between two prices.</summary>
    public static void showBuySelectionMessage(
        string descriptionText, RewardItem? button1CostMeta, Action? button1Action, RewardItem? button2CostMeta, Action? button2Action,
        string? titleText = null) =>
        show(new()
        {
            type = MessageWindowType.BuySelection,
            titleText = titleText ?? defaultTitle,
            descriptionText = descriptionText,
            button1Cost = button1CostMeta,
            button1Action = button1Action,
            button2Cost = button2CostMeta,
            button2Action = button2Action,
        });

    /// <summary>
    /// A null title becomes the default one and a null first text the "btnOk" text. The second text
    /// has no such default: a call with only a description gives "btnOk" for the first button and
    /// null for the second.
    /// </summary>
    public static void showInternal(
        MessageWindowType type, string? titleText, string descriptionText, string? button1Text = null, Action? button1Action = null,
        string? button2Text = null, Action? button2Action = null, Func<bool>? isStillAsked = null) =>
        show(new()
        {
            type = type,
            titleText = titleText ?? defaultTitle,
            descriptionText = descriptionText,
            button1Text = button1Text ?? GameContext.text["btnOk"],
            button1Action = button1Action,
            button2Text = button2Text,
            button2Action = button2Action,
            isStillAsked = isStillAsked,
        });

    /// <summary>
    /// Put together at each reading, so it follows the texts that GameContext holds at that moment.
    /// </summary>
    private static string defaultTitle => GameContext.text["uiNotification"] + "!";

    /// <summary>
    /// Each call makes its own descriptor and parameters, so two messages share no state here.
    /// </summary>
    private static void show(MessageWindowDescriptor descriptor) =>
        GameContext.windowsManager.windowProvider.showMessageWindow(new ParametersCollection { [DESCRIPTOR] = descriptor });
}
