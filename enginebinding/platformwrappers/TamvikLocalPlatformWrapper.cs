/*
 * Runs the game in a desktop window with hardly any outside service. Build flags and the
 * development token decide, when the object is made, which networks are offered and which
 * advertising stands in. Payments are chosen later, in initPayments. Requests that can't be met
 * still answer through their callbacks, so start-up and windows that wait for them go on.
 */
using System.Diagnostics;
using engine.core.ads.wrappers;
using engine.core.social;
using engine.core.social.interfaces;
using engine.core.social.wrappers;
using engine.core.ui;
using engine.core.ui.controls.popuptext;
using engine.core.ui.controls;
using tamvikwrapper.platformwrappers.fb;
using tamvikwrapper.platformwrappers.playgames;

namespace tamvikwrapper.platformwrappers;

/// <summary>A window on a desktop. Players log in as guests; what needs a store or a network answers that there is none here.</summary>
public class TamvikLocalPlatformWrapper : TamvikPlatformWrapper
{
    /// <summary>
    /// The offered list keeps this order. A developer build without a token offers FB, GP and NONE;
    /// a player's build without one offers NONE alone.
    /// </summary>
    private static readonly SocialPlatform[] NETWORKS = [SocialPlatform.FB, SocialPlatform.GP, SocialPlatform.LOCAL, SocialPlatform.NONE];

    public override GamePlatform gamePlatform => GamePlatform._FB_;
    public override string? advMarker { get; set; }

    /// <summary>Networks are for developers: players would find nobody there.</summary>
    public override List<SocialPlatform>? supportedSocialPlatforms { get; set; } = [.. NETWORKS.Where(static network => network switch
    {
        SocialPlatform.FB or SocialPlatform.GP => StaticConfig.isDeveloperBuild,
        SocialPlatform.LOCAL => hasToken,
        _ => true,
    })];

    /// <summary>There is no network that a player could choose.</summary>
    public override bool isOnlyNoneSocialPlatform => supportedSocialPlatforms!.TrueForAll(platform => platform is SocialPlatform.NONE or SocialPlatform.LOCAL);
    /// <summary>
    /// Worked out once, when the object is made; a token that arrives later changes neither this
    /// nor the list above.
    /// </summary>
    public override SocialPlatform defaultSocialPlatform { get; set; } = hasToken ? SocialPlatform.LOCAL : SocialPlatform.NONE;
    /// <summary>
    /// Static, because the property initializers above read it and can't reach instance members.
    /// </summary>
    private static bool hasToken => StaticConfig.developmentToken != "";

    /// <summary>Players see no advertising.</summary>
    public override IAdsApiWrapper? ads { get; } = makeAds();
    /// <summary>
    /// A second call, so survey and ads are two separate objects with no state in common.
    /// </summary>
    public override IAdsApiWrapper? survey { get; } = makeAds();
    public override float zoomSpeedFactor => 1.8f;
    public override bool supportsSupportCenter => supportAddress != "";
    /// <summary>
    /// Read anew each time: until the dynamic configuration is there, or when it names no address,
    /// the built-in one counts. An empty address from the configuration isn't replaced, and then
    /// there is no support.
    /// </summary>
    private static string supportAddress => GameContext.dynamicConfig?.supportEmail ?? StaticConfig.SUPPORT_MAIL;
    public override bool isTouchSupported => false;
    public override bool needUITooltipIconScale => false;
    public override string getBundleAssetFolderKey => "standalon";
    public override bool supportsGameCenter => false;
    public override string? gameCenterPlayerID => null;
    public override bool isLocal => StaticConfig.isDeveloperBuild;
    public override bool isSupportFullscreenToggling => true;

    public override void init(Action? onComplete) => onComplete?.Invoke();

    /// <summary>
    /// Only the two networks for developers need wrappers of their own; LOCAL and NONE get what the
    /// base class makes.
    /// </summary>
    protected override ISocialApiWrapper getSocialApiWrapper(SocialPlatform platform) => platform switch
    {
        SocialPlatform.FB => new FBSDKSocialWrapper(),
        SocialPlatform.GP => new GPSocialWrapper(),
        _ => base.getSocialApiWrapper(platform),
    };

    public override void connectToGameCenter(Action? onSuccess, Action<string>? onFail) => onFail?.Invoke("not supported");

    public override void initPayments(Action? onComplete, Action<string>? onError)
    {
        // Stored before its init runs, so that callbacks fired from there already find it in
        // payments.
        payments = StaticConfig.standInPayments ? new LocalPaymentsApiWrapper() : new NonePaymentsApiWrapper();
        payments.init(this, onComplete, onError);
    }

    private static IAdsApiWrapper makeAds() => StaticConfig.standInFilms ? new LocalAdsApiWrapper() : new NullAdsApiWrapper();

    /// <summary>
    /// The wrappers exist since construction, so there is nothing to wait for.
    /// </summary>
    public override void initAds(Action? onComplete, Action<string>? onError) => onComplete?.Invoke();
    public override void restartApplication() => program.restart();
    public override void handleUpdate() => program.close();

    public override Vec2? getIUScale(int screenWidth, int screenHeight)
    {
        // Each side is held on its own between the default size and 1.2 times it. With a default
        // width of 1000, a window of 900 gives 1000, 1100 gives 1100 and 1500 gives 1200.
        var scale = stretchedScale(screenWidth, screenHeight);
        logger.info($"uiScale: {scale.x}x{scale.y}");
        return scale;
    }

    public override void handleBackButtonClick()
    {
        logMemory();
        // The pattern fails on null too, so before the game's managers exist, as during the
        // tutorial, the button closes popups and nothing else.
        if (GameContext.gameManager?.tutorManager is { tutorIsActive: false })
            base.handleBackButtonClick();
        else
            closePopups();
    }

    protected override void askToLeave()
    {
        // If the program puts the question on closing, asking here as well would make the player
        // answer twice.
        if (program.asksItself())
            closeApplication();
        else
            base.askToLeave();
    }

    /// <summary>For letters to the support, which bring the end of the log with them.</summary>
    private static void logMemory()
    {
        const long MEGABYTE = 1024 * 1024;
        // Hides the inherited program within this method: here it is the system's process,
        // released at the end. Whole-number division drops fractions, so 1.9 megabytes show as 1;
        // all three figures are megabytes.
        using var program = Process.GetCurrentProcess();
        logger.info(
            $"Memory usage: heap={GC.GetTotalMemory(false) / MEGABYTE}mb, reserved={program.WorkingSet64 / MEGABYTE}mb, max={program.PeakWorkingSet64 / MEGABYTE}");
    }

    public override void sendEmail(
        string intentTitle, string packageAppName, string receiver, string subject, string body, string attachmentName, string attachmentContent) =>
        IosUtils.sendEmail(intentTitle, StaticConfig.packageName, receiver, subject, body, attachmentName, attachmentContent);

    /// <summary>Nobody's mail program is opened for a letter to nobody.</summary>
    public override void openSupportCenter(Action? onComplete = null, string? additionalText = null)
    {
        // Without an address the callback still runs, so a window waiting for it isn't stuck.
        if (supportsSupportCenter)
            base.openSupportCenter(onComplete, additionalText);
        else
            onComplete?.Invoke();
    }

    /// <summary>
    /// Shows the window's name in a message instead of opening a letter; onComplete goes along with
    /// the message.
    /// </summary>
    public override void openSupportCenterFromWindow(string windowName, Action? onComplete = null) =>
        GameContext.uiContext.showMessage("problem from " + windowName, null, onComplete);

    /// <summary>No store here counts stars.</summary>
    public override void handlePositiveFeedBack() => GameContext.uiContext.showMessage(GameContext.text["feedbackThanks"]);

    public override void handleNegativeFeedBack()
    {
        if (supportsSupportCenter)
            openSupportCenter();
        else
            GameContext.uiContext.showMessage(GameContext.text["thanksForOpinion"]);
    }
}
