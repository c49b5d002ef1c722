/*
 * Offers a button to the news window and a checkbox for news notifications. The checkbox writes to
 * the game settings through onSettingsChanged at each change, and onRefreshWindow reads the flag
 * back into it. So closing has nothing left to store.
 */
using engine.core.social.interfaces;
using larkmoor.businesslogic.news.controllers;

namespace larkmoor.ui.windows.settings;

/// <summary>The way to the news, and whether they come by themselves. That counts as soon as the player ticks it.</summary>
public sealed class NotifySettingsWindow : UIWindow
{
    private const float OVER_ALPHA = 0.05f;

    [Element] private readonly IZephObject ButtonOk = null!;
    [Element] private readonly IZephObject ButtonRead = null!;
    [Element] private readonly ITextFieldZephObject TextAbout = null!;
    [Element("TextTitle")] private readonly ITextFieldZephObject _textTitle = null!;
    [Element("UpdatesBlock")] private readonly IZephObject _updatesBlock = null!;
    [Element("UpdatesBlock/TextCheckbox")] private readonly ITextFieldZephObject _textUpdates = null!;

    private Checkbox _checkBoxUpdates = null!;

    protected override void initWindowResources()
    {
        _textTitle.text = GameContext.text["settingsNotifyWindowTitle"];
        _textUpdates.text = GameContext.text["settingsNotifyNewsAndUpdates"];
        _checkBoxUpdates = new Checkbox(_updatesBlock, false, OVER_ALPHA);
        _checkBoxUpdates.onValueChanged += isOn => onSettingsChanged(MessageTopic.NEWS, isOn);
        // Only closes, in spite of its label: the tick has been written already and isn't taken
        // back.
        ButtonHelper.setupButton(ButtonOk, closeWindowHandler, GameContext.text["btnSave"]);
        TextAbout.text = GameContext.text["settingsNewsAbout"];
        ButtonHelper.setupButton(ButtonRead, () => NewsManager.instance.openNewsWindow(), GameContext.text["settingsNewsRead"]);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Should setting the value raise onValueChanged, the handler just writes back the flag
        // that was read here.
        _checkBoxUpdates.value = GameContext.gameManager.settings.notifications.HasFlag(MessageTopic.NEWS);
    }

    private static void onSettingsChanged(MessageTopic topic, bool isOn)
    {
        var settings = GameContext.gameManager.settings;
        // Touches only the bit of this topic, and the others keep their state. If that bit were 4
        // and the settings 5, switching off would leave 1 and switching on again would give 5.
        settings.notifications = isOn ? settings.notifications | topic : settings.notifications & ~topic;
    }
}
