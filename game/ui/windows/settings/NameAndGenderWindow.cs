/*
 * Lets the player edit name and gender through a ProfileForm, which holds the inputs and writes
 * the profile. The save button and the enter key both lead to onSaveClick, which tidies the name,
 * has it checked where the social network asks for that, and passes it to save. Cancel closes
 * without writing anything.
 */
namespace larkmoor.ui.windows.settings;

/// <summary>How the player is called, and as whom he works.</summary>
public sealed class NameAndGenderWindow : UIWindow
{
    [Element] private readonly IZephObject ButtonOk = null!;
    [Element] private readonly IZephObject ButtonCancel = null!;
    [Element("TextTitle")] private readonly ITextFieldZephObject _textTitle = null!;
    [Element("TextDescriptionGender")] private readonly ITextFieldZephObject _textDescription = null!;
    [Element("TextGender")] private readonly ITextFieldZephObject _textGender = null!;
    [Element("CheckboxMale")] private readonly IZephObject _checkBoxMale = null!;
    [Element("CheckboxFemale")] private readonly IZephObject _checkBoxFemale = null!;
    [Element("TextInput/Text")] private readonly ITextFieldZephObject _inputNameText = null!;
    [Element("TextInput/Placeholder")] private readonly ITextFieldZephObject _inputNamePlaceholder = null!;
    [Element("TextInput/ButtonClear")] private readonly IZephObject _inputNameClearButton = null!;

    private ProfileForm _form = null!;

    protected override void initWindowResources()
    {
        var texts = GameContext.text;
        _textTitle.text = texts["settingsYourName"];
        _textDescription.text = texts["settingsYourNameDesc"];
        _textGender.text = texts["settingsGender"];
        _form = new ProfileForm(_checkBoxMale, _checkBoxFemale, _inputNameText, _inputNamePlaceholder, _inputNameClearButton);
        _form.onEnter += _ => onSaveClick();
        ButtonHelper.setupButton(ButtonOk, onSaveClick, texts["btnSave"]);
        ButtonHelper.setupButton(ButtonCancel, closeWindowHandler, texts["btnCancel"]);
    }

    protected override void initBeforeShow()
    {
        // Fills the inputs from the profile at each showing, so edits that were cancelled before
        // don't come back.
        _form.show();
        base.initBeforeShow();
    }

    private void onSaveClick()
    {
        logger.info($"updating player profile with name={_form.name}, gender={_form.gender}");
        string name = _form.name.Trim();
        // An empty name skips the language correction and stays empty, which ProfileForm.save
        // takes as the wish to have the default name back.
        if (name != "")
            name = LanguageHelper.getCorrectEditTextForSave(name);
        // With a check, nothing is saved and the window isn't closed until the answer arrives;
        // otherwise both happen at once.
        if (GameContext.apiManager.social is { checksTexts: true })
        {
            GameContext.text.checkProfanity(name, answer =>
            {
                logger.info("NameAndGenderWindow->checkProfanity->" + name);
                // The answer replaces the typed name. No answer becomes an empty name, so the
                // default one returns, while the gender is still saved.
                save(answer ?? "");
            });
        }
        else
        {
            save(name);
        }
    }

    private void save(string name)
    {
        // Saved before the refresh, so that the windows still open read the new name and gender
        // from the profile.
        _form.save(name);
        closeWindow();
        GameContext.windowsManager.refreshOpened();
    }
}
