using engine.core.social.interfaces;

namespace engine.core.social;

/// <summary>The player's way into the game: the platform, the login and the store.</summary>
public class ApiManager
{
    public IPlatformApiWrapper platform { get; set; } = null!;

    /// <summary>None until the first login succeeded.</summary>
    public LoginInfo? loginInfo { get; set; }
    public Credentials? currentCredentials { get; set; }
    public ISocialApiWrapper? social => platform?.social;
    public IPaymentsApiWrapper? payments => platform?.payments;
    public bool isLocal => platform.isLocal;
    public SocialPlatform socialPlatform => platform.socialPlatform;
    public PaymentPlatform paymentPlatform => platform.paymentPlatform;
    public GamePlatform gamePlatform => platform.gamePlatform;
    public virtual bool isAdmin => social?.isAdmin ?? false;
    public bool isJapanNetwork => gamePlatform is GamePlatform._MXWG_ or GamePlatform._MB_ or GamePlatform._MBWG_;

    public virtual void initPayments()
    {
    }

    public virtual void initSocialStuff(Action<GameUser> onComplete)
    {
    }
}
