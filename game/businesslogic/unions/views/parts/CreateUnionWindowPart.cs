using engine.core.localization;
using engine.core.managers.random;
using engine.core.managers.unions;
using larkmoor.businesslogic.unions.views.controls;
using static engine.core.localization.LanguageHelper;

namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>A clan of one's own: how it is called, what it looks like, and what it costs.</summary>
public sealed class CreateUnionWindowPart : WindowPart
{
    [Element] private readonly ITextFieldZephObject UnionNameText = null!;
    [Element] private readonly IZephObject EditUnionNameButton = null!;
    [Element] private readonly ITextFieldZephObject UnionDescriptionText = null!;
    [Element] private readonly IZephObject EditUnionDescriptionButton = null!;
    [Element] private readonly ITextFieldZephObject CreateUnionPriceTitleText = null!;
    [Element] private readonly ITextFieldZephObject CreateUnionCurrentCoinsQuantityText = null!;
    [Element] private readonly ITextFieldZephObject CreateUnionNeedCoinsQuantityText = null!;
    [Element] private readonly IZephObject AddCoinsButton = null!;
    [Element] private readonly IZephObject CreateUnionButton = null!;
    [Element] private readonly IZephObject CreateUnionDisableButton = null!;
    [Element("")] private readonly UnionForm _form = null!;

    private readonly string _randomNumber = RandomManager.instance.getUnsafeRandom(1, 999999).ToString(CultureInfo.InvariantCulture);

    private static UnionManager manager => GameContext.gameManager.unionManager!;
    private static string descriptionHint => getPersianText(GameContext.text["unionDescriptionHelpText"]);
    private static bool isJapanNetwork => GameContext.apiManager.isJapanNetwork;

    public CreateUnionWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        (UnionNameText.notTranslate, UnionDescriptionText.notTranslate) = (true, true);
        UnionNameText.text = getPersianText($"{GameContext.text["unionHomePanelButtonTitle"]} {_randomNumber}");
        UnionDescriptionText.text = descriptionHint;
        CreateUnionPriceTitleText.text = GameContext.text["unionPriceTitle"];
        UnionDescriptionText.active = EditUnionDescriptionButton.active = manager.isAvailableToEditUnionDescription;
        _form.init(this, onRefresh);
        ButtonHelper.setupButton(EditUnionNameButton, (_, _, _) => manager.openEditUnionNameWindow(saveUnionName));
        ButtonHelper.setupButton(EditUnionDescriptionButton, (_, _, _) => manager.openEditUnionDescriptionWindow(saveUnionDescription));
        ButtonHelper.setupButton(AddCoinsButton, (_, _, _) => GameContext.enoughResourceInfoHelper.showCoinsWindow());
        ButtonHelper.setupButton(CreateUnionButton, (_, _, _) => createUnionButtonClickHandler(), GameContext.text["btnCreate"]);
        ButtonHelper.setupButton(CreateUnionDisableButton, (_, _, _) => createUnionDisableButtonClickHandler(), GameContext.text["btnCreate"]);
    }

    public override void onRefresh()
    {
        if (_form is null)
            return;
        _form.show();
        bool canPay = manager.isEnoughCoinsToUnionCreate;
        (CreateUnionButton.active, CreateUnionDisableButton.active) = (canPay, !canPay);
        EditUnionNameButton.active = manager.isAvailableToEditUnionDescription;
        CreateUnionCurrentCoinsQuantityText.text = GameContext.gameManager.userManager.player.game_coins.ToString(CultureInfo.InvariantCulture);
        CreateUnionNeedCoinsQuantityText.text = $"/{manager.unionPrice.ToString(CultureInfo.InvariantCulture)}";
    }

    // ---- name and description ----

    private string defaultName => $"{GameContext.gameManager.userManager.player.fullName.Trim()} {GameContext.text["unionHomePanelButtonTitle"]} {_randomNumber}";

    public void saveUnionName(string text) => save(text, getPersianText(defaultName), UnionNameText);

    public void saveUnionDescription(string text)
    {
        setCorrectNotTranslatedProperty(UnionDescriptionText, text);
        save(text, descriptionHint, UnionDescriptionText);
    }

    /// <summary>On some networks somebody reads first what others will read.</summary>
    private void save(string text, string otherwise, ITextFieldZephObject field)
    {
        if (isJapanNetwork)
            GameContext.text.checkProfanity(text, take);
        else
            take(getCorrectEditTextForDisplay(text));

        void take(string? accepted)
        {
            field.text = string.IsNullOrEmpty(accepted) ? otherwise : accepted;
            onRefresh();
        }
    }

    // ---- founding it ----

    private void createUnionButtonClickHandler()
    {
        string name = UnionNameText.text, description = UnionDescriptionText.text == descriptionHint ? "" : UnionDescriptionText.text;
        if (!manager.unionsAvailable || !manager.isEnoughCoinsToUnionCreate)
            return;
        if (_form.fits(name, description))
            GameActionProcessor.instance.actionsQueue.enqueueAction(
                Command.CREATE_UNION, _form.parameters(getCorrectEditTextForSave(name), getCorrectEditTextForSave(description)));
        else
            complainOfName();
    }

    /// <summary>The player's own name may make the clan's too long.</summary>
    private bool complainOfName()
    {
        if (UnionNameText.text.Length > 0 && UnionNameText.text.Length <= manager.unionNameMaxLength)
            return false;
        GameContext.uiContext.showMessage(StringHelper.TryFormat(GameContext.text["unionMsgErrorName"], manager.unionNameMaxLength));
        return true;
    }

    private void createUnionDisableButtonClickHandler()
    {
        if (!complainOfName() && !manager.isEnoughCoinsToUnionCreate)
            GameContext.uiContext.askAreYouSure(StringHelper.TryFormat(GameContext.text["notEnoughCoinsText"], manager.unionPrice), () => GameContext.enoughResourceInfoHelper.showCoinsWindow());
    }
}
