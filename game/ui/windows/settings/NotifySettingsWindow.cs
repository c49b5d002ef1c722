using engine.core.social.interfaces;

namespace larkmoor.ui.windows.settings;

/// <summary>Whether the player wants to hear of news. It counts as soon as he ticks it.</summary>
public sealed class NotifySettingsWindow : UIWindow
{
    private const float OVER_ALPHA = 0.05f;

    [Element] private readonly IZephObject ButtonOk = null!;
    [Element("TextTitle")] private readonly ITextFieldZephObject _textTitle = null!;
    [Element("UpdatesBlock")] private readonly IZephObject _updatesBlock = null!;
    [Element("UpdatesBlock/TextCheckbox")] private readonly ITextFieldZephObject _textUpdates = null!;

    private Checkbox _checkBoxUpdates = null!;

    public override string windowName => LarkmoorWindowProvider.NotifySettingsWindow;

    protected override void initWindowResources()
    {
        _textTitle.text = GameContext.text["settingsNotifyWindowTitle"];
        _textUpdates.text = GameContext.text["settingsNotifyNewsAndUpdates"];
        _checkBoxUpdates = new Checkbox(_updatesBlock, false, OVER_ALPHA);
        _checkBoxUpdates.onValueChanged += isOn => onSettingsChanged(MessageTopic.NEWS, isOn);
        ButtonHelper.setupButton(ButtonOk, closeWindowHandler, GameContext.text["btnSave"]);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _checkBoxUpdates.value = GameContext.gameManager.settings.notifications.HasFlag(MessageTopic.NEWS);
    }

    private static void onSettingsChanged(MessageTopic topic, bool isOn)
    {
        var settings = GameContext.gameManager.settings;
        settings.notifications = isOn ? settings.notifications | topic : settings.notifications & ~topic;
    }
}
