/*
 * Registers the history of gold with the game: it fills the transactionManager slot, hands
 * LarkmoorTransactionManager the transaction part of answers, and adds the command that asks for
 * the list.
 */
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.businesslogic.transactions;

/// <summary>Where the player's gold has gone.</summary>
public sealed class GoldHistory : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.transactionManager = LarkmoorTransactionManager.instance);
        book.reader(AnswerOrder.transaction, () => LarkmoorTransactionManager.instance);
        book.commands([new CommandRow(Command.GET_TRANSACTION_LIST) { waits = true }]);
    }
}
