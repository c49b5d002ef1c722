/*
 * Lets the game deal with a phone, a page or a store build without knowing which one it is. The
 * init methods bring up the network, the payments and the ads and answer through callbacks; the
 * wrappers then stand in social, payments and ads, which can be null. Other members tell of
 * abilities and measures, by which callers choose what to show, or carry out actions such as
 * restarting, writing a letter or showing the splash. PlatformApiWrapper gives the common answers.
 */
using engine.core.ads.wrappers;

namespace engine.core.social.interfaces;

/// <summary>What the game asks of the platform that it runs on.</summary>
public interface IPlatformApiWrapper
{
    void restartApplication();
    void closeApplication();

    /// <summary>Free bytes on the device.</summary>
    long getAwailableSpace();
    /// <summary>
    /// PlatformApiWrapper ignores a null that is set here, so a marker once stored isn't wiped by a
    /// start without one.
    /// </summary>
    string? advMarker { get; set; }
    long reshowOffersAfterUnfocusDelaySec { get; }
    string name { get; }
    GamePlatform gamePlatform { get; }
    /// <summary>
    /// Before a login has succeeded, PlatformApiWrapper names the default network here, so a value
    /// is no proof of being logged in.
    /// </summary>
    SocialPlatform socialPlatform { get; }
    PaymentPlatform paymentPlatform { get; }
    string deviceID { get; }
    string? analyticsID { get; set; }
    string systemLanguage { get; }
    string getFileStaticUrl(string filePath);
    string getFileConfigUrl(string filePath);
    bool hasBundlesSupport { get; }
    bool isEnabledStorage { get; }
    bool preloadAssets { get; }
    string getBundleAssetFolderKey { get; }
    bool supportsGameCenter { get; }
    string? gameCenterPlayerID { get; }
    void connectToGameCenter(Action? onSuccess, Action<string>? onFail);

    /// <summary>A developer's build.</summary>
    bool isLocal { get; }
    bool isSupportGetPixelTF { get; }
    /// <summary>The player's own network doesn't let him in, and he plays somewhere else until the next start.</summary>
    bool isGuestForNow { get; }
    /// <summary>
    /// Credentials of a network that isn't supported are passed over in favour of the default one.
    /// The callback can come late, since the player may be asked in between how to go on.
    /// </summary>
    void initSocial(Credentials? storedCredentials, Action<ISocialApiWrapper> onComplete, Action<string>? onError);
    void logoutSocial(Action? onComplete, Action? onError);
    void initPayments(Action? onComplete, Action<string>? onError);
    void initAds(Action? onComplete, Action<string>? onError);
    /// <summary>
    /// Leaves the social property alone: the new adapter reaches the caller only through
    /// onComplete.
    /// </summary>
    void initSocialApiWrapperForPlatform(SocialPlatform newSocialPlatform, Action<ISocialApiWrapper> onComplete, Action<string>? onError);
    bool needUITooltipIconScale { get; }
    bool isOnlyOneSocialPlatform { get; }
    bool isOnlyNoneSocialPlatform { get; }
    List<SocialPlatform>? supportedSocialPlatforms { get; }
    ISocialApiWrapper? social { get; }
    IPaymentsApiWrapper? payments { get; }
    IAdsApiWrapper? ads { get; }
    IAdsApiWrapper? survey { get; }
    IExternalInterface? externalInterface { get; }
    Json? launchParams { get; }
    void redirectToUrl(string path);

    /// <summary>The reference size that the interface is laid out for on such a screen.</summary>
    Vec2? getIUScale(int screenWidth, int screenHeight);
    float popupScaleFactor { get; }
    float zoomSpeedFactor { get; }
    bool supportsNotificationsCustomize { get; }
    bool supportsFeedback { get; }
    bool supportsAbout { get; }
    bool supportsSupportCenter { get; }
    bool createCommunityButtonOnLoaderScreen { get; }
    void openCommunityPage();
    bool requireButtonHack { get; }
    bool skipSslCertCheck { get; }
    void handleBackButtonClick();
    void openSupportCenter(Action? onComplete = null, string? additionalText = null);
    /// <summary>
    /// An empty attachmentName means a letter without a file.
    /// </summary>
    void sendEmail(
        string intentTitle, string packageAppName, string receiver, string subject, string body, string attachmentName, string attachmentContent);
    void openSupportCenterFromWindow(string windowName, Action? onComplete = null);
    void handlePositiveFeedBack();
    void handleNegativeFeedBack();
    string readableUserData { get; }
    bool revisionIsSupported(Json revisions);
    bool authWindowOpened { get; }
    void handleUpdate();
    bool isSupportFullscreenToggling { get; }
    bool fullScreen { get; set; }
    bool externalSplashWindow { get; }
    bool isTouchSupported { get; }
    void showErrorMessage(Action? onShow = null);
    void showSplash(Action? onShow);
    void hideSplash();
    /// <summary>
    /// PlatformApiWrapper sets it before it raises onSplashShow or onSplashHide, so their handlers
    /// read the new state.
    /// </summary>
    bool isSplashActive { get; set; }
    event Action? onSplashShow;
    event Action? onSplashHide;
    bool hasJsAnalyticsSupport { get; }
    bool isMobileBuild { get; }
    bool isMobileWebglDevice { get; }
    bool isMobileWebglIOSDevice { get; }

    /// <summary>Seconds after the last command at which the pending ones are sent.</summary>
    int defaultMaxSyncDelay { get; }
}
