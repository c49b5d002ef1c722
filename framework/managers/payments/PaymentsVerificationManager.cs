namespace engine.core.managers.payments;

/// <summary>Gives the store what the server says of purchases that it had to check.</summary>
public sealed class PaymentsVerificationManager : IGameUpdatePipeline, IReloadable
{
    public static PaymentsVerificationManager instance => GameRoot.single<PaymentsVerificationManager>();

    public bool initialized { get; private set; }

    public void loadState(GameAction action)
    {
        if (GameContext.apiManager.payments is not { initialized: true } store)
            return;
        if (!initialized)
            store.checkPendingPayments();
        initialized = true;
        if (StateManager.findValue(action, "payments_verification_data") is { } data)
            store.consumePendingPayments(data);
    }

    /// <summary>What was on its way to the server when the game stopped is asked for again.</summary>
    public void onReload() => initialized = false;
}
