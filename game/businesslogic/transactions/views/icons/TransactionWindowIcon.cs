/*
 * Shows one TransactionItem in four text fields, leaving their wording to the transaction manager.
 */
using engine.core.managers.transaction;

namespace larkmoor.businesslogic.transactions.views.icons;

/// <summary>One row of the history.</summary>
public sealed class TransactionWindowIcon : GameItemIconBase
{
    [Element] private readonly ITextFieldZephObject NameTitle = null!;
    [Element] private readonly ITextFieldZephObject DateTitle = null!;
    [Element] private readonly ITextFieldZephObject PriceTitle = null!;
    [Element] private readonly ITextFieldZephObject BalanceTitle = null!;

    public override string resourceClass => "TransactionItem";

    public TransactionItem? transactionItem => IconDataEntity as TransactionItem;

    public override void onRefresh()
    {
        // Cleared first, so that a row without an entry, or without a manager to format it, stays
        // blank and doesn't keep the texts of an earlier one.
        NameTitle.text = DateTitle.text = PriceTitle.text = BalanceTitle.text = "";
        if (transactionItem is { } entry)
            GameContext.gameManager.transactionManager?.setTransactionFormat(entry, NameTitle, DateTitle, PriceTitle, BalanceTitle);
        base.onRefresh();
    }
}
