namespace engine.core.managers.shop;

/// <summary>Whoever is being shown an offer when it ends can still buy it, for a while. Then its window closes.</summary>
/// <param name="id">For the schedule.</param>
public sealed class LastChance(string id)
{
    private readonly EntityTick _end = new(refresh, id, -1);

    public bool isOn
    {
        get => _end is { isUndefined: false, isEllapsed: false };
        set
        {
            if (value)
                begin(GameRoot.current.clock.milliseconds);
            else
                _end.reset();
        }
    }

    /// <param name="offerEnd">When the offer ended, in client time. The program may have slept since.</param>
    public void begin(long offerEnd) => _end.updateTick(offerEnd + OfferRules.LAST_CHANCE, withForceUpdateTick: false);

    private static void refresh()
    {
        UIContext.refreshOffersPanels();
        GameContext.windowsManager?.refreshOpened();
    }
}
