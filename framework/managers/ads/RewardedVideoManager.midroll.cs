/*
 * Shows films on a timer, without a question to the player. Each loadState that finds its element
 * ends in startMidrolls, which may request a first film and then sets the ticker; onMidrollTick
 * sets it again and requests the next. Films and surveys elsewhere in the class share this ticker:
 * those that call createNewMidrollTick push the next midroll back by a whole cooldown.
 */
using engine.core.ads.providers.interstitial;

namespace engine.core.managers.ads;

// Films that nobody asked for.
public partial class RewardedVideoManager
{
    public const string MIDROLL_ADS_TRIGGER = FilmInBetween.MIDROLL;

    private const string MIDROLL_EVENT = "ad_midroll";

    private EntityTick? _tickerMidroll;
    private bool _isMidrollFirstStarted;

    /// <summary>One is on its way, and the player has seen no other film since.</summary>
    protected bool isMidrollDue { get; set; }

    public Json midrollSettings => GameContext.dynamicConfig?.adsSettings["midroll"] ?? Json.empty;

    /// <summary>Nobody is warned of a film that can't come.</summary>
    public bool isMidrollEnabled => isOffered && midrollSettings is { isObject: true } settings && settings.getBool("enabled")
        && SocialNetworksHelper.isAvailableOnNetworks(settings["available_on_networks"]) && !isHaveAdvertisingSubscriptionFor(MIDROLL_ADS_TRIGGER);

    /// <summary>
    /// Without a player the level comparison is null against a number, hence false, and no film
    /// comes.
    /// </summary>
    public virtual bool canShowMidrollAds => !_interstitial.isShowing && !_video.isShowing && GameContext.gameManager.tutorManager.isCompletedBaseTutor
        && midrollSettings is { isObject: true } settings && player?.level >= settings.getInt("level") && !isHaveAdvertisingSubscriptionFor(MIDROLL_ADS_TRIGGER);

    /// <summary>Whoever has just seen a film waits longer for the next.</summary>
    public void createNewMidrollTick()
    {
        isMidrollDue = false;
        // Without a cooldown text the ticker is left as it stands.
        if (midrollSettings.getText("cooldown_time") is { Length: > 0 } pause)
            _tickerMidroll?.createTickFromNow(NumberHelper.stageLengthToTime(pause));
    }

    public void resetMidrollTicker() => _tickerMidroll?.reset();

    public void onMidrollTick()
    {
        if (!isMidrollEnabled)
        {
            resetMidrollTicker();
            return;
        }
        // Set before the check, so that a tick that may not show a film, say during the tutorial,
        // is followed by another.
        createNewMidrollTick();
        if (canShowMidrollAds)
            viewMidrollAd();
    }

    public virtual void viewMidrollAd()
    {
        if (isMidrollEnabled)
            requestViewMidroll();
    }

    public void requestViewMidroll()
    {
        // Success and failure both dispatch the closed event, so listeners needn't tell them
        // apart.
        Analytics.trackEvent("triger_midroll", MIDROLL_EVENT, 1);
        (_interstitial.provider as IInterstitialVideoProvider)?.showMidroll(
            () => tell("ad_started", GameEventManager.instance.dispatchOnMidrollStarted),
            () => tell("ad_success", GameEventManager.instance.dispatchOnMidrollClosed),
            () => tell("ad_failed", GameEventManager.instance.dispatchOnMidrollClosed));

        static void tell(string name, Action dispatch)
        {
            Analytics.trackEvent(name, MIDROLL_EVENT, 1);
            dispatch();
        }
    }

    private void startMidrolls()
    {
        if (!isMidrollEnabled)
        {
            resetMidrollTicker();
            return;
        }
        // While a film can't be shown the flag stays false, and a later loadState tries again.
        if (canShowMidrollAds && !_isMidrollFirstStarted)
        {
            if (platform is { isMobileBuild: false })
                requestViewMidroll();
            _isMidrollFirstStarted = true;
        }
        createNewMidrollTick();
    }
}
