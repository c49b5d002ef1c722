/*
 * Lets the player name, describe and found a clan for coins. The constructor writes the first
 * texts and attaches the buttons; onRefresh compares the coins with the price and shows either the
 * working button or its disabled twin. The working one sends CREATE_UNION, and the twin tells the
 * player what is missing. Both use complainOfName for the length of the name.
 */
using engine.core.managers.random;
using static engine.core.localization.LanguageHelper;

namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>A clan of one's own: how it is called, what it looks like, and what it costs.</summary>
public sealed class CreateUnionWindowPart : UnionFormWindowPart
{
    [Element] private readonly ITextFieldZephObject UnionWorthText = null!;
    [Element] private readonly ITextFieldZephObject CreateUnionPriceTitleText = null!;
    [Element] private readonly ITextFieldZephObject CreateUnionCurrentCoinsQuantityText = null!;
    [Element] private readonly ITextFieldZephObject CreateUnionNeedCoinsQuantityText = null!;
    [Element] private readonly IZephObject AddCoinsButton = null!;
    [Element] private readonly IZephObject CreateUnionButton = null!;
    [Element] private readonly IZephObject CreateUnionDisableButton = null!;

    /// <summary>
    /// Drawn once for each instance, so that shortName and defaultName give the same number however
    /// often they are read.
    /// </summary>
    private readonly string _randomNumber = RandomManager.instance.getUnsafeRandom(1, 999999).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Also the mark of an unwritten description: while the field still equals it, the clan is sent
    /// with an empty one.
    /// </summary>
    private static string descriptionHint => getPersianText(GameContext.text["unionDescriptionHelpText"]);

    public CreateUnionWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        // The name starts without the player's own; defaultName comes in only through
        // saveUnionName.
        UnionNameText.text = getPersianText(shortName);
        UnionDescriptionText.text = descriptionHint;
        UnionWorthText.text = GameContext.text["unionWorthText"];
        CreateUnionPriceTitleText.text = GameContext.text["unionPriceTitle"];
        UnionDescriptionText.active = EditUnionDescriptionButton.active = manager.isAvailableToEditUnionDescription;
        ButtonHelper.setupButton(AddCoinsButton, () => GameContext.enoughResourceInfoHelper.showCoinsWindow());
        ButtonHelper.setupButton(CreateUnionButton, createUnionButtonClickHandler, GameContext.text["btnCreate"]);
        ButtonHelper.setupButton(CreateUnionDisableButton, createUnionDisableButtonClickHandler, GameContext.text["btnCreate"]);
        CreateUnionDisableButton.showReady(false);
    }

    public override void onRefresh()
    {
        _form.show();
        // Read once for both buttons, so that exactly one of them is shown.
        bool canPay = manager.isEnoughCoinsToUnionCreate;
        (CreateUnionButton.active, CreateUnionDisableButton.active) = (canPay, !canPay);
        EditUnionNameButton.active = manager.isAvailableToEditUnionDescription;
        CreateUnionCurrentCoinsQuantityText.text = GameContext.gameManager.userManager.player.game_coins.ToString(CultureInfo.InvariantCulture);
        CreateUnionNeedCoinsQuantityText.text = $"/{manager.unionPrice.ToString(CultureInfo.InvariantCulture)}";
    }

    // ---- name and description ----

    private string shortName => $"{GameContext.text["unionHomePanelButtonTitle"]} {_randomNumber}";

    /// <summary>
    /// The player's name goes in front only if the whole fits. With a limit of 20, a result of 25
    /// characters falls back to shortName, which isn't measured itself.
    /// </summary>
    private string defaultName =>
        $"{GameContext.gameManager.userManager.player.fullName.Trim()} {shortName}" is var name && name.Length <= manager.unionNameMaxLength ? name : shortName;

    /// <summary>
    /// The default name is handed along with the text, just as the description hands along its
    /// hint.
    /// </summary>
    public override void saveUnionName(string text) => save(text, getPersianText(defaultName), UnionNameText);

    public override void saveUnionDescription(string text)
    {
        setCorrectNotTranslatedProperty(UnionDescriptionText, text);
        save(text, descriptionHint, UnionDescriptionText);
    }

    // ---- founding it ----

    private void createUnionButtonClickHandler()
    {
        // Nothing is sent unless clans are available and the coins suffice. If send returns false,
        // the name is checked, and a message follows only when its length is out of range.
        if (manager is { unionsAvailable: true, isEnoughCoinsToUnionCreate: true } && !send(Command.CREATE_UNION, UnionDescriptionText.text == descriptionHint ? "" : UnionDescriptionText.text))
            complainOfName();
    }

    /// <summary>
    /// Returns true when it has complained. Lengths from 1 to unionNameMaxLength pass, both ends
    /// included; an empty or longer name brings the message.
    /// </summary>
    private bool complainOfName()
    {
        if (UnionNameText.text.Length > 0 && UnionNameText.text.Length <= manager.unionNameMaxLength)
            return false;
        GameContext.uiContext.showMessage(StringHelper.TryFormat(GameContext.text["unionMsgErrorName"], manager.unionNameMaxLength));
        return true;
    }

    private void createUnionDisableButtonClickHandler()
    {
        // The name comes first, so that the player gets one message at a time. The coins are read
        // again at the tap, because the button shows the state of the last refresh.
        if (!complainOfName() && !manager.isEnoughCoinsToUnionCreate)
            GameContext.uiContext.askAreYouSure(StringHelper.TryFormat(GameContext.text["notEnoughCoinsText"], manager.unionPrice), () => GameContext.enoughResourceInfoHelper.showCoinsWindow());
    }
}
