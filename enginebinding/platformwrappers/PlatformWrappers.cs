using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers;

/// <summary>Each build has one wrapper. Who builds the game can start it as on another platform, see <see cref="StaticConfig.platform"/>.</summary>
public static class PlatformWrappers
{
    private static readonly Dictionary<string, Action<Action<IPlatformApiWrapper>>> BUILDS = new()
    {
        ["android"] = PlatformApiWrapper.init<TamvikAndroidPlatformWrapper>, ["ios"] = PlatformApiWrapper.init<TamvikIosPlatformWrapper>,
    };

    public static void start(Action<IPlatformApiWrapper> onComplete) =>
        BUILDS.GetValueOrDefault(StaticConfig.platform, PlatformApiWrapper.init<TamvikLocalPlatformWrapper>)(onComplete);
}
