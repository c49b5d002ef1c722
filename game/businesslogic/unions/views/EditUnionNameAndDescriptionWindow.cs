/*
 * Lets the player type a clan's name or description and hands the result to whoever opened the
 * window. initBeforeShow takes the kind of text and the save callback from the parameters, and
 * onRefreshWindow sets the titles and the length limit for that kind. Enter and the save button
 * both end in saveButtonClickHandler. The window does not change the clan itself; that is left to
 * the callback.
 */
namespace larkmoor.businesslogic.unions.views;

/// <summary>Where a clan's name or description is typed.</summary>
public sealed class EditUnionNameAndDescriptionWindow : UIWindow
{
    [Element] private readonly ITextFieldZephObject TitleText = null!;
    [Element] private readonly ITextFieldZephObject HelpText = null!;
    [Element] private readonly IZephObject InputTextFieldPlaceholder = null!;
    [Element("InputTextFieldPlaceholder/InputTextFieldPlaceholderText")] private readonly ITextFieldZephObject InputTextFieldPlaceholderText = null!;
    [Element] private readonly ITextFieldZephObject InputTextField = null!;
    [Element] private readonly IZephObject ClearInputTextFieldButton = null!;
    [Element] private readonly IZephObject CancelButton = null!;
    [Element] private readonly IZephObject SaveButton = null!;

    private TextInput _input = null!;
    private EditWindowType _editWindowType;
    private Action<string>? _saveButtonClickHandler;

    public override bool needCloseWindowOnShadowClick => true;

    protected override void initWindowResources()
    {
        (InputTextFieldPlaceholderText.notTranslate, InputTextField.notTranslate) = (true, true);
        _input = new TextInput(InputTextField, InputTextFieldPlaceholder, ClearInputTextFieldButton);
        _input.onEnter += _ => saveButtonClickHandler();
        ButtonHelper.setupButton(CancelButton, () => closeWindow(), GameContext.text["btnCancel"]);
        ButtonHelper.setupButton(SaveButton, saveButtonClickHandler, GameContext.text["btnSave"]);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _input.clear(); // however it was closed the last time
        if (parameters is null)
            return;
        // Without a type the one from the last showing stays, whereas a missing saveHandler
        // becomes null, and then saving only closes the window.
        _editWindowType = parameters.Get("type", _editWindowType);
        _saveButtonClickHandler = parameters.GetValueOrDefault("saveHandler") as Action<string>;
    }

    protected override void onRefreshWindow()
    {
        var unions = GameContext.gameManager.unionManager!;
        // A type other than the name is treated as the description.
        var (title, help, hint, limit) = _editWindowType == EditWindowType.EDIT_UNION_NAME_TYPE
            ? ("unionNameText", "unionNameHelpText", "unionNameTextPlaceholder", unions.unionNameMaxLength)
            : ("unionDescriptionText", "unionDescriptionHelpText", "unionDescriptionTextPlaceholder", unions.unionDescriptionMaxLength);
        TitleText.text = GameContext.text[title];
        HelpText.text = GameContext.text[help];
        InputTextFieldPlaceholderText.text = LanguageHelper.getPersianText(GameContext.text[hint]);
        // Set at refresh, since the limit depends on the kind of text being edited.
        _input.characterLimit = limit;
    }

    private void saveButtonClickHandler()
    {
        // Handler and text are taken before closing, and the field is emptied before the call, so
        // a callback that opens this window again keeps the new handler it passes. A text that is
        // empty after trimming is handed over too.
        var (save, text) = (_saveButtonClickHandler, LanguageHelper.getCorrectEditTextForSave(_input.text.Trim()));
        closeWindow();
        _saveButtonClickHandler = null;
        save?.Invoke(text);
    }
}
