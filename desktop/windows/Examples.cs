using engine.core;
using engine.core.ui.utils;
using engine.core.ui.windows;
using engine.core.utils;

namespace larkmoor.desktop;

/// <summary>What windows that are nothing without parameters are shown with.</summary>
static class Examples
{
    public static ParametersCollection? For(string window) => window switch
    {
        "MessageWindow" => new()
        {
            [MessageBoxUtil.DESCRIPTOR] = new MessageWindowDescriptor
            {
                type = MessageWindowType.WARNING, titleText = GameContext.text["uiNotification"], descriptionText = GameContext.text["UiServerErrorMessage"],
                button1Text = GameContext.text["btnYes"], button2Text = GameContext.text["btnNo"],
                button1Action = () => MessageBoxUtil.showMessage("One message may open another."),
            },
        },
        _ => null,
    };
}
