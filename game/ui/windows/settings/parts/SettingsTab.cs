/*
 * Runs the main settings page: sound and music, the language, the player's name, and buttons to
 * other windows and outside pages. The constructor wires everything once; later changes are picked
 * up by onAddToScene, for sound and language, and by onRefresh, for the name. The language arrows
 * only move _currentLocaleIndex through _allLocales, and the game's own locale stays as it is
 * until the player confirms onChangeLanguage.
 */
namespace larkmoor.ui.windows.settings.parts;

/// <summary>The page with what most players look for.</summary>
public class SettingsTab : WindowPart
{
    private static readonly (string element, string textKey)[] TITLES =
    [
        ("TextLanguageTitle", "settingsLang"), ("TextSoundTitle", "btnSound"), ("TextMusicTitle", "btnMusic"), ("TextYourName", "settingsYourName"),
        ("TextSupportTitle", "settingsSupport"), ("TextFeedbackTitle", "settingsRateTheGame"), ("TextNotificationsTitle", "settingsNews"),
    ];

    [Element("SwitchSound")] private readonly IZephObject _switchSound = null!;
    [Element("SwitchMusic")] private readonly IZephObject _switchMusic = null!;
    [Element("TextLanguage")] private readonly ITextFieldZephObject _textLanguage = null!;
    [Element("TextPlayerName")] private readonly ITextFieldZephObject _textPlayerName = null!;
    [Element("ButtonPrivacyPolicy")] private readonly IZephObject _buttonPrivacyPolicy = null!;
    [Element("ButtonUseConditions")] private readonly IZephObject _buttonUseConditions = null!;
    [Element("ButtonAboutUs")] private readonly IZephObject _buttonAboutUs = null!;
    [Element("ButtonSupport")] private readonly IZephObject _buttonSupport = null!;
    [Element("ButtonNotifications")] private readonly IZephObject _buttonNotifications = null!;
    [Element("ButtonFeedback")] private readonly IZephObject _buttonFeedback = null!;
    [Element("ButtonChangeLang")] private readonly IZephObject _buttonChangeLanguage = null!;
    [Element("ButtonChangeName")] private readonly IZephObject _buttonChangeName = null!;
    [Element("ArrowRightLang")] private readonly IZephObject _arrowRightLang = null!;
    [Element("ArrowLeftLang")] private readonly IZephObject _arrowLeftLang = null!;
    [Element("SocialBlock")] private readonly SocialBlock _socialBlock = null!;

    private readonly SwitchControl _soundControl;
    private readonly SwitchControl _musicControl;
    private readonly string[] _allLocales;
    /// <summary>
    /// Stays within _allLocales, or at 0 when that is empty.
    /// </summary>
    private int _currentLocaleIndex;

    public SettingsTab(UIWindow parent, IZephObject view) : base(parent, view)
    {
        // These titles are looked up by name, so a layout may lack some: the cast then gives null
        // and the title is passed over.
        foreach (var (element, key) in TITLES)
            (view.findChildByName(element) as ITextFieldZephObject)?.text = GameContext.text[key];

        _soundControl = new SwitchControl(_switchSound, GameContext.sound.soundEnabled);
        // When onVolumeChanged sets the switch, this can only write back the value that was just
        // read from the sound settings.
        _soundControl.onStateChanged += on => GameContext.sound.soundEnabled = on;
        _musicControl = new SwitchControl(_switchMusic, GameContext.sound.musicEnabled);
        _musicControl.onStateChanged += on => GameContext.sound.musicEnabled = on;

        _allLocales = [.. GameContext.dynamicConfig.availableLocales.members.Select(member => member.Key)];
        ButtonHelper.setupButton(_arrowLeftLang, () => stepLocale(-1));
        ButtonHelper.setupButton(_arrowRightLang, () => stepLocale(1));
        ButtonHelper.setupButton(_buttonChangeLanguage, onChangeLanguage, GameContext.text["change"]);
        showOwnLocale();

        opens(_buttonChangeName, LarkmoorWindowProvider.NameAndGenderWindow, "change");
        opens(_buttonNotifications, LarkmoorWindowProvider.NotifySettingsWindow);
        opens(_buttonAboutUs, GameContext.gameManager.creditsManager.windowName, "settingsAboutUs");
        initPlatformButtons();
        if (_socialBlock.active)
            SocialBlock.makeRoom(view);
    }

    private static void opens(IZephObject button, string window, string? textKey = null) =>
        ButtonHelper.setupButton(button, () => LarkmoorWindowProvider.instance.showWindow(window), textKey is null ? null : GameContext.text[textKey]);

    // ---- what depends on where the game runs ----

    private void initPlatformButtons()
    {
        var (api, config) = (GameContext.apiManager, GameContext.dynamicConfig);
        bool isPortal = api.gamePlatform is GamePlatform._GD_ or GamePlatform._YG_;
        // A null address hides the button, so a portal has neither of these two, and a Japanese
        // network lacks only the second.
        link(_buttonPrivacyPolicy, "settingsPrivacyPolicy", isPortal ? null : config.privacyPolicyUrl);
        link(_buttonUseConditions, "settingsUseConditions", isPortal || api.isJapanNetwork ? null : config.useConditionsUrl);
        ButtonHelper.setupButton(_buttonSupport, onSupportClickHandler, externalAction: true);
        ButtonHelper.setupButton(_buttonFeedback, onFeedbackClickHandler, externalAction: true);
        // A Japanese network has the button even without a support center, because there a click
        // can lead to the community page.
        _buttonSupport.active = !isPortal && (api.isJapanNetwork || api.platform.supportsSupportCenter);
        _buttonNotifications.active = api.platform.supportsNotificationsCustomize;
        _buttonFeedback.active = api.platform.supportsFeedback;
        _buttonAboutUs.active = api.platform.supportsAbout;
        // centre looks at which buttons are active, so it has to come after all the flags are set.
        centre(_buttonSupport, _buttonNotifications, _buttonFeedback);
        centre(_buttonPrivacyPolicy, _buttonUseConditions, _buttonAboutUs);
    }

    private static void link(IZephObject button, string textKey, string? address)
    {
        // The address is not null when this runs from a click, since the button is only active
        // with a non-empty one.
        ButtonHelper.setupButton(button, () => GameContext.apiManager.platform.redirectToUrl(address!), GameContext.text[textKey], externalAction: true);
        button.active = !string.IsNullOrEmpty(address);
    }

    /// <summary>Those of a row that are left stand in its middle, as far from each other as before.</summary>
    private static void centre(params ReadOnlySpan<IZephObject> row)
    {
        // The distance is taken from the first two buttons before any is moved, so a row needs at
        // least two, evenly spaced, and its middle is x = 0. With three buttons 100 apart and the
        // second hidden, x starts at -100 and the others land at -50 and 50; with all three it
        // starts at -150 and they land at -100, 0 and 100.
        float step = row[1].x - row[0].x, x = 0;
        foreach (var button in row)
            x -= button.active ? step / 2 : 0;
        foreach (var button in row)
        {
            if (!button.active)
                continue;
            button.x = x + step / 2;
            x += step;
        }
    }

    /// <summary>Some portals help players on the community's page, if there is one.</summary>
    private static void onSupportClickHandler()
    {
        if (GameContext.apiManager.isJapanNetwork && GameContext.dynamicConfig.communityPages.Count > 0)
            GameContext.apiManager.platform.openCommunityPage();
        else
            GameContext.apiManager.platform.openSupportCenter();
    }

    private static void onFeedbackClickHandler()
    {
        var platform = GameContext.apiManager.platform;
        GameContext.uiContext.askAreYouSure(GameContext.text["giveFeedbackMessage"], platform.handlePositiveFeedBack, platform.handleNegativeFeedBack);
    }

    // ---- the language ----

    private void showOwnLocale()
    {
        // A locale that is not in the list gives -1 and so shows the first one, with the change
        // button active because it is not the player's own.
        _currentLocaleIndex = Math.Max(Array.IndexOf(_allLocales, GameContext.text.getUserLocale()), 0);
        onLocaleChanged();
    }

    private void stepLocale(int step)
    {
        // The ends do not wrap: with three locales, a step right from index 2 stays at 2. The
        // inner Max is for an empty list, where an upper bound of -1 would make Math.Clamp throw.
        _currentLocaleIndex = Math.Clamp(_currentLocaleIndex + step, 0, Math.Max(_allLocales.Length - 1, 0));
        onLocaleChanged();
    }

    private void onLocaleChanged()
    {
        // With no locales listed, the player's own is shown. Both arrows are then off, as 0 > 0
        // and 0 < -1 are false, and so is the change button, which keeps onChangeLanguage from
        // reading an empty array.
        string shown = _allLocales.Length == 0 ? GameContext.text.getUserLocale() : _allLocales[_currentLocaleIndex];
        _textLanguage.text = GameContext.dynamicConfig.availableLocales[shown].getText("name", shown);
        _arrowLeftLang.active = _currentLocaleIndex > 0;
        _arrowRightLang.active = _currentLocaleIndex < _allLocales.Length - 1;
        _buttonChangeLanguage.active = shown != GameContext.text.getUserLocale();
    }

    /// <summary>
    /// The index is read when the player confirms, not when the question is put.
    /// </summary>
    private void onChangeLanguage() => GameContext.uiContext.askAreYouSure(
        GameContext.text[GameContext.apiManager.opensItselfAgain ? "areYouSureChangeLocale" : "areYouSureChangeLocaleByHand"], () => GameContext.text.changeGameLocale(_allLocales[_currentLocaleIndex]));

    // ---- with the window ----

    protected override void onAddToScene()
    {
        base.onAddToScene();
        GameEventManager.instance.onSoundVolumeChanged += onVolumeChanged;
        GameEventManager.instance.onMusicVolumeChanged += onVolumeChanged;
        // The numbers are not used: the call only brings the switches up to date with what changed
        // while nothing was subscribed.
        onVolumeChanged(0, 0);
        showOwnLocale(); // whoever only had a look at another one still has his own
    }

    protected override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        // Each subscription made in onAddToScene is taken back here. Otherwise the events would
        // keep calling a page that is off the scene, and adding it again would subscribe it twice.
        GameEventManager.instance.onSoundVolumeChanged -= onVolumeChanged;
        GameEventManager.instance.onMusicVolumeChanged -= onVolumeChanged;
    }

    public override void onRefresh()
    {
        base.onRefresh();
        var profile = GameContext.gameManager.userManager.player.profile;
        // The helper is given the original name, while the text shows fullName, so both are read
        // anew at each refresh.
        LanguageHelper.setCorrectNotTranslatedProperty(_textPlayerName, profile.originalFullName);
        _textPlayerName.text = profile.fullName;
    }

    /// <summary>Somebody else switched it, perhaps while the window was closed.</summary>
    private void onVolumeChanged(float now, float before)
    {
        _soundControl.setState(GameContext.sound.soundEnabled);
        _musicControl.setState(GameContext.sound.musicEnabled);
    }
}
