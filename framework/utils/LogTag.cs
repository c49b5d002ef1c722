namespace engine.core.utils;

/// <summary>The area a message belongs to; its name is printed in every record.</summary>
public enum LogTag
{
    _,
    NEIGHBOURS,
    VK,
    GD,
    FB,
    MB,
    OD,
    DR,
    JS,
    PLINGA,
    MBWG,
    MXWG,
    SOCIAL,
    COMMANDS,
    RESOURCES,
    UI,
    RATE,
    AUTH,
    TIMERS,
    PAYMENTS,
    SYSTEM,
    PLATFORM,
    STORAGE,
    ANALYTICS,
    SOUND,
    EVENT,
    WORLD,

    /// <summary>What the engine itself logs.</summary>
    TAMVIK,
    L10N,
    PLAY_GAMES,
    ANDROID,
    HuaweiSDK,
    FIREBASE,
    CAFEBAZAAR,
    YG,
}
