using tamvikwrapper.platformwrappers.external;

namespace tamvikwrapper.platformwrappers.utils;

/// <summary>The game's own plug-in on phones: what only their system knows, and a mail with a file.</summary>
public static class AndroidUtils
{
    public const string JAVA_ANDROID_UTILS_CLASS_FULL_NAME = "AndroidUtils";

    /// <summary>A status bar that is higher than this lies around a camera.</summary>
    private const int PLAIN_STATUS_BAR = 24;

    private static readonly Logger logger = Log.getLogger(LogTag.ANDROID);

    /// <summary>The name by which plug-ins know what is on the screen.</summary>
    public static Json getCurrentActivity => "currentActivity";

    public static bool isAndroid8OrGreater => ask("isAndroid8OrGreater").asBool();
    public static int getStatusBarHeight => MathHelper.RoundToInt(ask("getStatusBarHeight", getCurrentActivity).asInt() / ScreenHelper.dpiFactor);
    public static bool isScreenHasNotch => isAndroid8OrGreater && getStatusBarHeight > PLAIN_STATUS_BAR;
    public static bool hasDefaultPortraitOrientation => ask("hasDefaultPortraitOrientation", getCurrentActivity).asBool();

    /// <summary>Free bytes on the device.</summary>
    public static long availableMemory => ask("availableMemory").asLong();

    public static void restartApp() => ask("restartApp", getCurrentActivity);

    private static Json ask(string method, params ReadOnlySpan<Json> args) => GameContext.external.ask($"{JAVA_ANDROID_UTILS_CLASS_FULL_NAME}.{method}", args);

    /// <summary>From where the game was installed; none when nobody knows.</summary>
    public static void getInstallReferrer(Action<string?>? onComplete)
    {
        var callback = new AndroidTamvikCallback(referrer =>
        {
            logger.info($"Android install referrer received: '{referrer}'");
            onComplete?.Invoke(referrer);
        }, error =>
        {
            logger.warn($"Android install referrer error: '{error}'");
            onComplete?.Invoke(null);
        });
        logger.info("invoking AndroidReferrer.getReferrer(...)");
        GameContext.external.call("AndroidReferrer.getReferrer", Json.array(getCurrentActivity), referrer => callback.onSuccess(referrer.asText()), callback.onError);
    }

    /// <summary>The plug-in wants a file, and not its content.</summary>
    public static void sendEmail(
        string intentTitle, string packageName, string receiver, string subject, string body, string attachmentName, string attachmentContent)
    {
        string path = attachmentName == "" ? "" : IosUtils.saveAttachment(attachmentName, attachmentContent);
        logger.info("calling android plugin sendEmail");
        GameContext.external.ask("AndroidEmailSender.sendEmail", getCurrentActivity, packageName, receiver, subject, body, intentTitle, path);
    }

    /// <summary>The plug-in answers on a thread of its own.</summary>
    private sealed class AndroidTamvikCallback(Action<string>? onSuccessCallback, Action<string>? onErrorCallback)
    {
        public void onSuccess(string result) => MainThreadTask.run(() => onSuccessCallback?.Invoke(result));
        public void onError(string message) => MainThreadTask.run(() => onErrorCallback?.Invoke(message));
    }
}
