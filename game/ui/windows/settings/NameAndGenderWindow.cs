namespace larkmoor.ui.windows.settings;

/// <summary>How the player is called, and as whom he works. It stays on this device, and counts when it is saved.</summary>
public sealed class NameAndGenderWindow : UIWindow
{
    private const float OVER_ALPHA = 0.05f;

    [Element] private readonly IZephObject ButtonOk = null!;
    [Element] private readonly IZephObject ButtonCancel = null!;
    [Element("TextTitle")] private readonly ITextFieldZephObject _textTitle = null!;
    [Element("TextDescriptionGender")] private readonly ITextFieldZephObject _textDescription = null!;
    [Element("TextGender")] private readonly ITextFieldZephObject _textGender = null!;
    [Element("CheckboxMale")] private readonly IZephObject _checkBoxMale = null!;
    [Element("CheckboxMale/TextCheckbox")] private readonly ITextFieldZephObject _textMale = null!;
    [Element("CheckboxFemale")] private readonly IZephObject _checkBoxFemale = null!;
    [Element("CheckboxFemale/TextCheckbox")] private readonly ITextFieldZephObject _textFemale = null!;
    [Element("TextInput/Text")] private readonly ITextFieldZephObject _inputNameText = null!;
    [Element("TextInput/Placeholder")] private readonly ITextFieldZephObject _inputNamePlaceholder = null!;
    [Element("TextInput/ButtonClear")] private readonly IZephObject _inputNameClearButton = null!;

    private Checkbox _maleCheckbox = null!;
    private Checkbox _femaleCheckbox = null!;
    private TextInput _nameInput = null!;

    private static SocialProfile profile => GameContext.gameManager.userManager.player.profile;

    protected override void initWindowResources()
    {
        var texts = GameContext.text;
        _textTitle.text = texts["settingsYourName"];
        _textDescription.text = texts["settingsYourNameDesc"];
        _textGender.text = texts["settingsGender"];
        _textMale.text = texts["settingsGenderMale"];
        _textFemale.text = texts["settingsGenderFemale"];
        _inputNamePlaceholder.text = texts["settingsYourNamePlaceholder"];
        _maleCheckbox = new Checkbox(_checkBoxMale, false, OVER_ALPHA);
        _femaleCheckbox = new Checkbox(_checkBoxFemale, false, OVER_ALPHA);
        _maleCheckbox.onValueChanged += isChecked => uncheck(_femaleCheckbox, isChecked);
        _femaleCheckbox.onValueChanged += isChecked => uncheck(_maleCheckbox, isChecked);
        _nameInput = new TextInput(_inputNameText, _inputNamePlaceholder, _inputNameClearButton);
        _nameInput.onClear += () => _inputNamePlaceholder.text = profile.defaultFullName;
        ButtonHelper.setupButton(ButtonOk, onSaveClick, texts["btnSave"]);
        ButtonHelper.setupButton(ButtonCancel, closeWindowHandler, texts["btnCancel"]);
    }

    private static void uncheck(Checkbox other, bool because)
    {
        if (because)
            other.value = false;
    }

    protected override void initBeforeShow()
    {
        _femaleCheckbox.value = profile.sex == SocialProfile.SEX_FEMALE;
        _maleCheckbox.value = profile.sex == SocialProfile.SEX_MALE;
        bool hasName = !string.IsNullOrEmpty(profile.firstName);
        if (hasName)
            LanguageHelper.setCorrectNotTranslatedProperty(_inputNameText, profile.originalFullName);
        _nameInput.text = hasName ? profile.fullName : "";
        base.initBeforeShow();
    }

    private void onSaveClick()
    {
        int gender = _femaleCheckbox.value ? SocialProfile.SEX_FEMALE : _maleCheckbox.value ? SocialProfile.SEX_MALE : SocialProfile.SEX_UNDEFINED;
        string name = _nameInput.text.Trim();
        if (name != "")
            name = LanguageHelper.getCorrectEditTextForSave(name);
        if (GameContext.apiManager.isJapanNetwork)
            GameContext.text.checkProfanity(name, answer => saveProfileData(profile, gender, answer ?? ""));
        else
            saveProfileData(profile, gender, name);
    }

    /// <summary>What is left empty is again what the player came with.</summary>
    private void saveProfileData(SocialProfile edited, int gender, string name)
    {
        if (gender == SocialProfile.SEX_UNDEFINED)
            edited.restoreDefaultState("sex");
        else
            edited.sex = gender;
        if (name == "")
            edited.restoreDefaultState("fullName");
        else
            edited.fullName = name;
        GameContext.localStorageProvider.userProfile = edited.dumpJSON();
        closeWindow();
        GameContext.windowsManager.refreshOpened();
    }
}
