/*
 * Puts a ProfileForm on a page of its own: the constructor sets the captions and hands the form
 * its elements, onRefresh has it show itself, and removal from the scene saves it. The page has no
 * button for saving, so onRemoveFromScene is the one place in it that stores what was entered.
 */
namespace larkmoor.ui.windows.settings.parts;

/// <summary>The player's name and who he is, as a page. What stands on it is kept when one leaves it.</summary>
public class ProfileTab : WindowPart
{
    [Element("TextNameTitle")] private readonly ITextFieldZephObject _textNameTitle = null!;
    [Element("TextNameDesc")] private readonly ITextFieldZephObject _textNameDesc = null!;
    [Element("TextSexTitle")] private readonly ITextFieldZephObject _textSexTitle = null!;
    [Element("CheckboxMale")] private readonly IZephObject _checkBoxMale = null!;
    [Element("CheckboxFemale")] private readonly IZephObject _checkBoxFemale = null!;
    [Element("NameTextField/TextInput")] private readonly ITextFieldZephObject _inputNameText = null!;
    [Element("NameTextField/TextPlaceholder")] private readonly ITextFieldZephObject _inputNamePlaceholder = null!;
    [Element("NameTextField/ButtonClear")] private readonly IZephObject _inputNameClearButton = null!;

    private readonly ProfileForm _form;

    public ProfileTab(UIWindow parent, IZephObject view) : base(parent, view)
    {
        // Field initialisers run before the base constructor, so the elements bound there are not
        // reset to null and can be used from here on.
        _textNameTitle.text = GameContext.text["settingsYourName"];
        _textNameDesc.text = GameContext.text["settingsYourNameDesc"];
        _textSexTitle.text = GameContext.text["settingsGender"];
        _form = new ProfileForm(_checkBoxMale, _checkBoxFemale, _inputNameText, _inputNamePlaceholder, _inputNameClearButton);
    }

    public override void onRefresh()
    {
        base.onRefresh();
        _form.show();
    }

    protected override void onRemoveFromScene()
    {
        saveProfile();
        base.onRemoveFromScene();
    }

    private void saveProfile()
    {
        logger.info($"updating player profile with name={_form.name}, gender={_form.gender}");
        // Only the saved name is trimmed: " Ann " is stored as "Ann", and a name of nothing but
        // spaces is passed on as an empty one.
        _form.save(_form.name.Trim());
    }
}
