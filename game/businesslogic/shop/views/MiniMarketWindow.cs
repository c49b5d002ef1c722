/*
 * Offers the player the goods that cover a shortage, as cards in one row with a button that buys
 * them all. initWindowResources wires the buttons and the panel, initBeforeShow takes the shortage
 * from the window parameters, sets the title and narrows the frame, and onRefreshWindow builds a
 * new MiniMarketOffer from that shortage. The number of cards then drives the rest: it widens the
 * frame, fills the panel, and closes the window at zero.
 */
using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.shop.models;

namespace larkmoor.businesslogic.shop.views;

/// <summary>A small shop with just what the player lacks. It goes when nothing is missing any more.</summary>
public class MiniMarketWindow : UIWindow
{
    private const float CURRENCY_SIZE = 65;
    private const int COLUMNS = 4;

    /// <summary>The title needs as much room as two cards.</summary>
    private const int FEWEST_COLUMNS = 2;

    [Element] private readonly ITextFieldZephObject WindowTitle = null!;
    [Element] private readonly IZephObject win_close_button = null!;
    [Element] private readonly IZephObject Frame = null!;
    [Element] private readonly IZephObject sheet = null!;
    [Element] private readonly IZephObject? Snow = null;
    [Element] private readonly IZephObject? HalloweenSeasonLantern = null;
    [Element] private readonly IZephObject premium_button_big = null!;
    [Element] private readonly IZephObject ArrowLeft = null!;
    [Element] private readonly IZephObject ArrowRight = null!;

    private EnoughResourceInfoHelperDescriptor _windowData = null!;
    private InfiniteScrollablePanelBase _miniMarketPanel = null!;
    private MiniMarketOffer? _offer;
    /// <summary>
    /// The column count that the frame is sized for at the moment. It starts at COLUMNS because
    /// fitTo applies differences only, and the first call takes the loaded layout to be four cards
    /// wide.
    /// </summary>
    private int _columns = COLUMNS;

    protected virtual Type cardType => typeof(GameShopIcon);
    protected virtual Vec2 cardSize { get; } = new(257, 382);
    protected virtual Vec2 cardsAt { get; } = new(0, -57.2f);

    protected override void initWindowResources()
    {
        ButtonHelper.setupButton(win_close_button, closeWindowHandler);
        // The lambda reads _offer at the click, so it buys from the latest refresh; before the
        // first one it does nothing.
        ButtonHelper.setupButton(premium_button_big, () => _offer?.buyAll(), "");
        _miniMarketPanel = new InfiniteScrollablePanelBase(
            this, cardType, Orientation.Horizontal, new Table(1, COLUMNS), 1, cardsAt, cardSize, centerByOrientation: true);
        _miniMarketPanel.attachPanel(loadedView);
        _miniMarketPanel.attachArrows(ArrowLeft, ArrowRight);
    }

    protected override void initBeforeShow()
    {
        _windowData = (EnoughResourceInfoHelperDescriptor)parameters![LarkmoorEnoughResourceInfoHelper.WINDOW_DATA]!;
        string missing = _windowData.type switch
        {
            EnoughResourceInfoHelperType.TYPE_PREMIUM => "premiumResError",
            EnoughResourceInfoHelperType.TYPE_COINS => "coinsResError",
            EnoughResourceInfoHelperType.TYPE_POWER => "powerResError",
            _ => "craftResError",
        };
        WindowTitle.text = StringHelper.TryFormat(GameContext.text["notEnoughRes"], GameContext.text[missing]);
        fitTo(FEWEST_COLUMNS);
        base.initBeforeShow();
    }

    /// <summary>As wide as its cards.</summary>
    private void fitTo(int columns)
    {
        // From four columns to two this is (2 - 4) * 257 = -514: frame, sheet and snow lose 514,
        // the close button moves 257 to the left and the lantern 257 to the right.
        float more = (columns - _columns) * cardSize.x;
        _columns = columns;
        Frame.width += more;
        sheet.width += more;
        Snow?.width += more;
        win_close_button.x += more / 2;
        HalloweenSeasonLantern?.x -= more / 2;
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _offer = new MiniMarketOffer(_windowData);
        // Three cards widen a frame of two by 257; with six cards the width stops at four columns
        // and the panel scrolls to the rest.
        if (_offer.cards.Count > _columns) // it doesn't shrink again while the player buys
            fitTo(Math.Min(_offer.cards.Count, COLUMNS));
        _miniMarketPanel.reloadPanelData(_offer.cards);
        _miniMarketPanel.refreshPageContent();
        premium_button_big.active = _offer.priceOfAll != null;
        if (_offer.priceOfAll is { } price)
        {
            ButtonHelper.setupButtonLabel(premium_button_big, $"{GameContext.text["btnBuyAll"]} {NumberHelper.formatToShortForm(price)}");
            ButtonHelper.setupButtonImage(
                premium_button_big, ResourcePaths.getItemBundleSpecificUrl(ObjectManager.getMetaByName(ResourceNames.PREMIUM_CURRENCY)?.iconName)!, CURRENCY_SIZE, CURRENCY_SIZE);
        }
        if (_offer.cards.Count == 0)
            closeWindow();
    }
}
