/*
 * Adapts the phone wrapper to a system with one store. Start-up goes through the base class first,
 * and the list of networks is cut down before the caller hears that it is done. Payments get their
 * own wrapper, and restarting is no more than closing.
 */
using engine.core.social;
using tamvikwrapper.platformwrappers.payments;

namespace tamvikwrapper.platformwrappers;

/// <summary>Phones with one store, on which no program starts itself anew.</summary>
public sealed class TamvikIosPlatformWrapper : PhonePlatformWrapper
{
    public override GamePlatform gamePlatform => GamePlatform._IP_;
    public override string getBundleAssetFolderKey => "ios";
    public override bool isSupportGetPixelTF => false;

    /// <summary>The system forbids to follow players around.</summary>
    public override string? advMarker { get => null; set => base.advMarker = value; }

    /// <summary>
    /// The caller's callback is wrapped, so whoever waits for init already sees the shortened list.
    /// The base must have filled the list by then.
    /// </summary>
    public override void init(Action? onComplete) => base.init(() =>
    {
        supportedSocialPlatforms!.RemoveAll(platform => platform is not (SocialPlatform.NONE or SocialPlatform.FB)); // nobody is offered what can't be had
        onComplete?.Invoke();
    });

    public override void initPayments(Action? onComplete, Action<string>? onError) => startPayments(new TamvikIphonePaymentsApiWrapper(), onComplete, onError);
    public override void restartApplication() => closeApplication();

    public override void openMarketPage()
    {
        // A game without an entry, or an entry without iosPath, opens nothing.
        if (GameContext.dynamicConfig.gameUrls.GetValueOrDefault(StaticConfig.GAME_NAME)?.iosPath is { } page)
            redirectToUrl(page);
    }

    /// <summary>
    /// packageAppName isn't passed on; StaticConfig.packageName takes its place.
    /// </summary>
    public override void sendEmail(
        string intentTitle, string packageAppName, string receiver, string subject, string body, string attachmentName, string attachmentContent) =>
        IosUtils.sendEmail(intentTitle, StaticConfig.packageName, receiver, subject, body, attachmentName, attachmentContent);
}
