/*
 * Shows the player's transactions in a scrolling list of TransactionWindowIcon rows.
 * initWindowResources sets the titles and builds the panel, and initBeforeShow fills that panel
 * from the transaction manager, so the panel has to exist before the window is shown.
 */
using larkmoor.businesslogic.transactions.views.icons;

namespace larkmoor.businesslogic.transactions.views;

/// <summary>The history of gold, the newest entry first.</summary>
public sealed class TransactionWindow : UIWindow
{
    private const int ROWS = 8;

    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly ITextFieldZephObject WindowTitle = null!;
    [Element] private readonly ITextFieldZephObject NameTitle = null!;
    [Element] private readonly ITextFieldZephObject DateTitle = null!;
    [Element] private readonly ITextFieldZephObject PriceTitle = null!;
    [Element] private readonly ITextFieldZephObject BalanceTitle = null!;
    [Element] private readonly IZephObject ArrowUp = null!;
    [Element] private readonly IZephObject ArrowDown = null!;
    private InfiniteScrollablePanelBase scrollPanel = null!;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        WindowTitle.text = GameContext.text["uiTransactionsTitle"];
        NameTitle.text = GameContext.text["uiTransactionsBuyTitle"];
        DateTitle.text = GameContext.text["uiTransactionsDateTitle"];
        PriceTitle.text = GameContext.text["uiTransactionsPriceTitle"];
        BalanceTitle.text = GameContext.text["uiTransactionsBalanceTitle"];
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        // One column of ROWS rows. ROWS goes in twice, to the table and on its own, so change the
        // constant and not one of the arguments.
        scrollPanel = new(this, typeof(TransactionWindowIcon), Orientation.Vertical, new Table(ROWS, 1), ROWS, new Vec2(-2, -79.64f), new Vec2(800, 46));
        scrollPanel.attachPanel(loadedView);
        scrollPanel.attachArrows(ArrowUp, ArrowDown);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Rows keep the order of transactionItems, as nothing is sorted here. Without a manager or
        // a list the panel gets an empty one.
        scrollPanel.reloadPanelData(GameContext.gameManager.transactionManager?.transactionItems ?? []);
        // The page is reset before the content is refreshed, so the refresh draws from the reset
        // page.
        scrollPanel.resetPage();
        scrollPanel.refreshPageContent();
    }
}
