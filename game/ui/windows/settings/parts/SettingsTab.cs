using engine.core;
using engine.core.events;
using engine.core.interfaces;
using engine.core.ui.controls;
using engine.core.ui.layout;
using engine.core.ui.utils;
using engine.core.ui.windows.bases;

namespace larkmoor.ui.windows.settings.parts;

/// <summary>The page with what most players look for.</summary>
public sealed class SettingsTab : WindowPart
{
    [Element("SwitchSound")] private readonly IZephObject _switchSound = null!;
    [Element("SwitchMusic")] private readonly IZephObject _switchMusic = null!;
    [Element("TextLanguage")] private readonly ITextFieldZephObject _textLanguage = null!;
    [Element("TextPlayerName")] private readonly ITextFieldZephObject _textPlayerName = null!;
    [Element("ButtonPrivacyPolicy")] private readonly IZephObject _buttonPrivacyPolicy = null!;
    [Element("ButtonUseConditions")] private readonly IZephObject _buttonUseConditions = null!;
    [Element("ButtonSupport")] private readonly IZephObject _buttonSupport = null!;
    [Element("ButtonChangeLang")] private readonly IZephObject _buttonChangeLanguage = null!;
    [Element("ButtonChangeName")] private readonly IZephObject _buttonChangeName = null!;
    [Element("ArrowRightLang")] private readonly IZephObject _arrowRightLang = null!;
    [Element("ArrowLeftLang")] private readonly IZephObject _arrowLeftLang = null!;

    private readonly SwitchControl _soundControl;
    private readonly SwitchControl _musicControl;
    private readonly string[] _allLocales;
    private int _currentLocaleIndex;

    public SettingsTab(UIWindow parent, IZephObject view) : base(parent, view)
    {
        foreach (var (element, key) in ((string, string)[])
            [("TextSoundTitle", "btnSound"), ("TextMusicTitle", "btnMusic"), ("TextLanguageTitle", "settingsLang"), ("TextYourName", "settingsYourName")])
            (view.findChildByName(element) as ITextFieldZephObject)?.text = GameContext.text[key];

        _soundControl = new SwitchControl(_switchSound, GameContext.sound.soundEnabled);
        _soundControl.onStateChanged += on => GameContext.sound.soundEnabled = on;
        _musicControl = new SwitchControl(_switchMusic, GameContext.sound.musicEnabled);
        _musicControl.onStateChanged += on => GameContext.sound.musicEnabled = on;

        _allLocales = [.. GameContext.dynamicConfig.availableLocales.members.Select(member => member.Key)];
        _currentLocaleIndex = Math.Max(Array.IndexOf(_allLocales, GameContext.text.getUserLocale()), 0);
        ButtonHelper.setupButton(_arrowLeftLang, (_, _, _) => stepLocale(-1));
        ButtonHelper.setupButton(_arrowRightLang, (_, _, _) => stepLocale(1));
        ButtonHelper.setupButton(_buttonChangeLanguage, (_, _, _) => onChangeLanguage(), GameContext.text["change"]);
        onLocaleChanged();

        var platform = GameContext.apiManager.platform;
        link(_buttonPrivacyPolicy, "settingsPrivacyPolicy", GameContext.dynamicConfig.privacyPolicyUrl);
        link(_buttonUseConditions, "settingsUseConditions", GameContext.apiManager.isJapanNetwork ? null : GameContext.dynamicConfig.useConditionsUrl);
        ButtonHelper.setupButton(_buttonSupport, (_, _, _) => platform.openSupportCenter(), GameContext.text["btnSupport"], externalAction: true);
        if (!_buttonPrivacyPolicy.active && !_buttonUseConditions.active)
            _buttonSupport.x = 0;
        ButtonHelper.setupButton(
            _buttonChangeName, (_, _, _) => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.NameAndGenderWindow), GameContext.text["change"]);
        _buttonChangeName.active = LarkmoorWindowProvider.instance.has(LarkmoorWindowProvider.NameAndGenderWindow);
    }

    private static void link(IZephObject button, string textKey, string? address)
    {
        ButtonHelper.setupButton(button, (_, _, _) => GameContext.apiManager.platform.redirectToUrl(address!), GameContext.text[textKey], externalAction: true);
        button.active = !string.IsNullOrEmpty(address);
    }

    // ---- the language ----

    private void stepLocale(int step)
    {
        _currentLocaleIndex = Math.Clamp(_currentLocaleIndex + step, 0, Math.Max(_allLocales.Length - 1, 0));
        onLocaleChanged();
    }

    private void onLocaleChanged()
    {
        string shown = _allLocales.Length == 0 ? GameContext.text.getUserLocale() : _allLocales[_currentLocaleIndex];
        _textLanguage.text = GameContext.dynamicConfig.availableLocales[shown].getText("name", shown);
        _arrowLeftLang.active = _currentLocaleIndex > 0;
        _arrowRightLang.active = _currentLocaleIndex < _allLocales.Length - 1;
        _buttonChangeLanguage.active = shown != GameContext.text.getUserLocale();
    }

    private void onChangeLanguage() => GameContext.uiContext.askAreYouSure(
        GameContext.text["areYouSureChangeLocale"], () => GameContext.text.changeGameLocale(_allLocales[_currentLocaleIndex]));

    // ---- with the window ----

    protected override void onAddToScene()
    {
        base.onAddToScene();
        GameEventManager.instance.onSoundVolumeChanged += onVolumeChanged;
        GameEventManager.instance.onMusicVolumeChanged += onVolumeChanged;
    }

    protected override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        GameEventManager.instance.onSoundVolumeChanged -= onVolumeChanged;
        GameEventManager.instance.onMusicVolumeChanged -= onVolumeChanged;
    }

    public override void onRefresh()
    {
        base.onRefresh();
        _textPlayerName.text = GameContext.gameManager.userManager.player.profile.fullName;
    }

    /// <summary>Somebody else switched it.</summary>
    private void onVolumeChanged(float now, float before)
    {
        _soundControl.setState(GameContext.sound.soundEnabled);
        _musicControl.setState(GameContext.sound.musicEnabled);
    }
}
