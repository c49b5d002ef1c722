using engine.core;
using engine.core.gameobject.core;
using engine.core.managers.dialogs;
using engine.core.ui.utils;
using engine.core.ui.windows;
using larkmoor.managers.location;
using larkmoor.utils;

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
        "AvatarMessageWindow" => new()
        {
            // The large bubble follows the talk.
            ["messages"] = Talk(), ["mode"] = DialogMode.MODE_DIALOG,
            ["closeCallback"] = () => LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["featureWillBeLater"]),
        },
        "LocationWindow" or "LocationCompleteWindow" => new() { ["location"] = LarkmoorGameLocations.ARCHEOLOGY_LOCATION },
        "LocationCloseWindow" => new() { ["nextLocation"] = LarkmoorGameLocations.LOST_ISLAND_LOCATION, ["oldLocation"] = LarkmoorGameLocations.ARCHEOLOGY_LOCATION },
        _ => null,
    };

    static List<AvatarMessageBase> Talk()
    {
        int[] speakers = [LarkmoorCharactersHelper.TASK_SUPPLIER_ID, LarkmoorCharactersHelper.DEFAULT_CHARACTER_FEMALE_ID];
        string[] lines = ["energyHelpDesc", "settingsYourNameDesc", "UiServerErrorMessage", "areYouSureChangeLocale", "back_after_a_day_text", "feedbackThanks"];
        return [.. lines.Select((line, i) => GameContext.gameManager.dialogManager.createMessage(GameContext.text[line], ObjectManager.getMetaById(speakers[i % 2])))];
    }
}
