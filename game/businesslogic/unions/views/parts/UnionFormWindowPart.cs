using static engine.core.localization.LanguageHelper;

namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>What a clan is to be like. Its name and a few words about it are typed in a window of their own, and stay here until they are sent.</summary>
public abstract class UnionFormWindowPart : WindowPart
{
    [Element] protected readonly ITextFieldZephObject UnionNameText = null!;
    [Element] protected readonly IZephObject EditUnionNameButton = null!;
    [Element] protected readonly ITextFieldZephObject UnionDescriptionText = null!;
    [Element] protected readonly IZephObject EditUnionDescriptionButton = null!;
    [Element("")] protected readonly UnionForm _form = null!;

    protected static UnionManager manager => GameContext.gameManager.unionManager!;

    protected UnionFormWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        (UnionNameText.notTranslate, UnionDescriptionText.notTranslate) = (true, true);
        _form.init(this, onRefresh);
        ButtonHelper.setupButton(EditUnionNameButton, () => manager.openEditUnionNameWindow(saveUnionName));
        ButtonHelper.setupButton(EditUnionDescriptionButton, () => manager.openEditUnionDescriptionWindow(saveUnionDescription));
    }

    public abstract void saveUnionName(string text);

    public abstract void saveUnionDescription(string text);

    /// <summary>On some networks somebody reads first what others will read.</summary>
    /// <param name="otherwise">What stands there when nothing was typed, or nothing may stay.</param>
    protected void save(string text, string otherwise, ITextFieldZephObject field)
    {
        if (GameContext.apiManager.social is { checksTexts: true })
            GameContext.text.checkProfanity(text, take);
        else
            take(getCorrectEditTextForDisplay(text));

        void take(string? accepted)
        {
            field.text = string.IsNullOrEmpty(accepted) ? otherwise : accepted;
            onRefresh();
        }
    }

    /// <returns>False when no clan can be like that.</returns>
    protected bool send(string command, string description)
    {
        string name = UnionNameText.text;
        if (!_form.fits(name, description))
            return false;
        GameActionProcessor.instance.actionsQueue.enqueueAction(command, _form.parameters(getCorrectEditTextForSave(name), getCorrectEditTextForSave(description)));
        return true;
    }
}
