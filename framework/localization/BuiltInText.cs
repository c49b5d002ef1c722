/*
 * Names the messages that are compiled into the game; each value is a key in the table of
 * BuiltInTexts, so a new one needs its entry there, with a text for every language.
 */
namespace engine.core.localization;

/// <summary>What <see cref="BuiltInTexts"/> can say.</summary>
internal enum BuiltInText
{
    Loading,
    /// <summary>
    /// Carries a {0} for the amount of space in some languages and none in others, so the number
    /// can't be counted on to appear.
    /// </summary>
    NoSpace,
    PreloadingAssets,
    CheckingUpdates,
    PreloadingWindows,
    Go,
    ConnectionLost,
    /// <summary>
    /// Quotes the start option --was in all the languages; if the option is renamed, each
    /// translation has to follow.
    /// </summary>
    KnownElsewhere,
    NetworkSilent,
    TryAgain,
    PlayAsGuest,
    Updating,
    /// <summary>
    /// Two lines in each language, split by a line break inside the text.
    /// </summary>
    NewUpdates,
    Update,
    Message,
    CloseApp,
    /// <summary>
    /// Reads "Yes" and its translations, not "OK", so it suits the answer to a question such as
    /// CloseApp.
    /// </summary>
    Ok,
    No,
    Play,
    SlowInternet,
    PurchaseFailed,
    Copied,
    YourId,
    ClickToCopy,
    /// <summary>
    /// A prefix rather than a whole name: it ends in an underscore in all languages but the last,
    /// so whatever is joined to it directly follows without a separator there.
    /// </summary>
    Farmer,
}
