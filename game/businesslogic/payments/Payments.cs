/*
 * Registers the payment managers with the game: slots put two of them into the game's fields,
 * readers tie parts of the server's answer to the manager that takes them, and the payment
 * commands are added last.
 */
using engine.core.managers.payments;
using larkmoor.businesslogic.payments.controllers;

namespace larkmoor.businesslogic.payments;

/// <summary>What is sold for money, where somebody takes it.</summary>
public sealed class Payments : GameFeature
{
    public override void fill(GameFeatures book)
    {
        // Each manager is fetched inside its lambda, so registering alone doesn't create it.
        book.slot(static game => game.paymentsSetManager = LarkmoorPaymentsSetManager.instance);
        book.slot(static game => game.paymentsRewardsStorageManager = LarkmoorPaymentsRewardsStorageManager.instance);
        book.reader(AnswerOrder.paymentsSet, static () => LarkmoorPaymentsSetManager.instance, "payments_set_data");
        book.reader(AnswerOrder.paymentsRewardsStorage, static () => LarkmoorPaymentsRewardsStorageManager.instance);
        book.reader(AnswerOrder.payer, static () => PayerManager.instance);
        book.reader(AnswerOrder.paymentsVerification, static () => PaymentsVerificationManager.instance, "payments_verification_data");
        book.commands(PaymentsSetManager.commands);
    }
}
