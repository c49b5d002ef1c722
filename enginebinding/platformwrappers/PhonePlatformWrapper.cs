using engine.core.ads.wrappers;
using engine.core.social;
using engine.core.social.interfaces;
using engine.core.social.wrappers;
using tamvikwrapper.platformwrappers.ads;
using tamvikwrapper.platformwrappers.fb;

namespace tamvikwrapper.platformwrappers;

/// <summary>What phones have in common. Guests play there, and whoever wants takes his farm along to a network.</summary>
public abstract class PhonePlatformWrapper : TamvikPlatformWrapper
{
    private const int FRAME_RATE = 60, QUALITY = 6;

    private IAdsApiWrapper? _adsApiWrapper, _surveyApiWrapper;

    /// <summary>What the player chooses from without a network of his own.</summary>
    public override bool isOnlyNoneSocialPlatform => supportedSocialPlatforms is null or [SocialPlatform.NONE];

    protected override string rightToLeftLanguage => "tr";
    public override bool supportsGameCenter => true;
    public override string? gameCenterPlayerID => null;
    public override bool supportsSupportCenter => true;
    public override int defaultMaxSyncDelay => 300;
    public override IAdsApiWrapper? ads => _adsApiWrapper;
    public override IAdsApiWrapper? survey => _surveyApiWrapper;

    /// <summary>A phone draws as well as it can, and no oftener than can be seen.</summary>
    public override void init(Action? onComplete)
    {
        GameContext.external.call("Screen.setFrameRate", Json.array(FRAME_RATE));
        GameContext.external.call("Screen.setQuality", Json.array(QUALITY));
        initAvailableSocialNetwork();
        onComplete?.Invoke();
    }

    public override void connectToGameCenter(Action? onSuccess, Action<string>? onFail) => onFail?.Invoke("not implemented");

    /// <summary>The interface is laid out for one size, whatever the screen's.</summary>
    public override Vec2? getIUScale(int screenWidth, int screenHeight) => new Vec2(TamvikContext.defaultUiWidth, TamvikContext.defaultUiHeight);

    /// <summary>A network may have another adapter on phones than in its own page.</summary>
    protected override ISocialApiWrapper getSocialApiWrapper(SocialPlatform platform) => platform switch
    {
        SocialPlatform.NONE => new NoneSocialApiWrapper(),
        SocialPlatform.FB => new FBSDKSocialWrapper(),
        _ => throw new ApplicationException($"Unknown social platform: {platform}"),
    };

    protected void startPayments(IPaymentsApiWrapper store, Action? onComplete, Action<string>? onError)
    {
        payments = store;
        store.init(this, onComplete, onError);
    }

    public override void initAds(Action? onComplete, Action<string>? onError)
    {
        if (_adsApiWrapper == null)
            (_adsApiWrapper, _surveyApiWrapper) = AdPlatforms.makeAds(gamePlatform);
        onComplete?.Invoke();
    }

    public override void closeApplication()
    {
        closeChat();
        base.closeApplication();
    }

    protected static void closeChat() => GameContext.gameManager?.chatManager?.socket?.Close();

    public abstract void openMarketPage();
    public override void handleUpdate() => openMarketPage();
    public override void handlePositiveFeedBack() => openMarketPage();
}
