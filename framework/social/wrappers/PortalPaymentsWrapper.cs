namespace engine.core.social.wrappers;

/// <summary>A portal takes the money in a window of its own and tells the server. The program asks afterwards what the player owns.</summary>
public abstract class PortalPaymentsWrapper<T> : PaymentsApiWrapper where T : PageBridge<T>, new()
{
    /// <summary>There as soon as anything can be bought.</summary>
    protected T _jsApi { get; private set; } = null!;

    /// <summary>As the log calls the portal.</summary>
    protected abstract string portalName { get; }

    public override void init(IPlatformApiWrapper platformWrapper, Action? onComplete, Action<string>? onError) => base.init(platformWrapper, () =>
    {
        logger.info($"Initializing {portalName} Payments API");
        initialized = false;
        PageBridge<T>.initialize(api =>
        {
            _jsApi = api;
            api.onBalanceChanged += dispatchBalanceChanged;
            initialized = true;
            onComplete?.Invoke();
        }, onError);
    }, onError);

    /// <summary>The portal's box lies over the page, and under a game that fills the screen.</summary>
    protected sealed override void sell(PaymentOrder order)
    {
        GameContext.scene.fullScreen = false;
        productType = order.productType;
        openBox(order);
    }

    protected abstract void openBox(PaymentOrder order);
}
