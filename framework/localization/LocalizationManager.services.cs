/*
 * Supplies texts that do not come from the loaded table, and answers questions about the player's
 * language. The built-in getters go through builtIn, which asks getUserLocale on each call, so
 * they work before loadAndInit has brought any texts. The digit helpers map character by character
 * and keep no state. The name check and the translation request give their results through
 * callbacks, so a caller can't use a return value.
 */
using engine.core.managers.random;

namespace engine.core.localization;

/// <summary>Texts that stand in the program, and small services around texts.</summary>
public partial class LocalizationManager
{
    /// <summary>
    /// Persian is recognised by exactly this locale key, and getPlatformLocale returns the same
    /// literal. Changing one without the other would make a platform's language stop counting as
    /// Persian.
    /// </summary>
    private const string PERSIAN = "ar_DZ";
    private const string JAPANESE = "ja_JP";
    private const string FRENCH = "fr_FR";
    private const int NAME_DIGITS = 7;

    /// <summary>
    /// Names are compared whole and with their case: "TaskText" matches, "taskText" doesn't.
    /// </summary>
    private static readonly string[] SPECIFIC_PERSIAN_TEXT_FIELDS =
    [
        "TextLevelNotEnough", "TextItemTitle", "TimeToDayUpdateCounter", "DescriptionTextView", "description_text", "TaskText", "time_limited_text",
        "TextMessage", "ObjectTextTitle", "TextDescriptionGender", "TextField1",
    ];

    /// <summary>
    /// Refers to the loader of the latest translation request; the next request puts its own in its
    /// place.
    /// </summary>
    private IResourceProvider? _loader;

    /// <summary>
    /// Follows the locale chosen now, not the table that is loaded. Between storing a new choice
    /// and the restart, this can already answer for the new language while the old texts are still
    /// in use.
    /// </summary>
    public virtual bool isPersianLanguage => getUserLocale() == PERSIAN;
    public virtual bool isJapaneseLanguage => getUserLocale() == JAPANESE;
    public virtual bool isFrenchLanguage => getUserLocale() == FRENCH;

    // ---- texts for the time before any text is loaded ----

    public string getLoaderLoadingResourceString() => builtIn(BuiltInText.Loading);
    public string getPreloadAssetToMemoryString() => builtIn(BuiltInText.PreloadingAssets);
    public string getLoaderCheckUpdateString() => builtIn(BuiltInText.CheckingUpdates);
    public string getPreloadWindowToMemoryString() => builtIn(BuiltInText.PreloadingWindows);
    public virtual string getLoaderGoString() => builtIn(BuiltInText.Go);
    public virtual string getConnectionToTheServerString() => builtIn(BuiltInText.ConnectionLost);
    public string getKnownElsewhereString() => builtIn(BuiltInText.KnownElsewhere);
    public string getNetworkSilentString() => builtIn(BuiltInText.NetworkSilent);
    public string getTryAgainText() => builtIn(BuiltInText.TryAgain);
    public string getPlayAsGuestText() => builtIn(BuiltInText.PlayAsGuest);
    /// <summary>
    /// Shares its entry with getConnectionToTheServerString, so a change to that text shows in both
    /// places.
    /// </summary>
    public string getServerErrorMessageString() => builtIn(BuiltInText.ConnectionLost);
    public virtual string getUpdatingMessageString() => builtIn(BuiltInText.Updating);
    public string getNewUpdatesMessageString() => builtIn(BuiltInText.NewUpdates);
    public string getNewUpdatesButtonText() => builtIn(BuiltInText.Update);
    public virtual string getMessageString() => builtIn(BuiltInText.Message);
    public string getCloseAppString() => builtIn(BuiltInText.CloseApp);
    public string getBtnOkText() => builtIn(BuiltInText.Ok);
    public string getBtnNoText() => builtIn(BuiltInText.No);
    public string getBtnPlayText() => builtIn(BuiltInText.Play);
    public string getSlowInternetString() => builtIn(BuiltInText.SlowInternet);
    public string getIssueOnPurchaseMessage() => builtIn(BuiltInText.PurchaseFailed);
    public string getCopiedMessage() => builtIn(BuiltInText.Copied);
    public string getYourIDText() => builtIn(BuiltInText.YourId);
    public string getClickToCopy() => builtIn(BuiltInText.ClickToCopy);

    public string getSpaceIsNotEnoughtString(long missingBytes) =>
        builtIn(BuiltInText.NoSpace).Replace("{0}", StringHelper.bytesToString(missingBytes));

    /// <summary>For a player whose platform tells no name. The same one at every start.</summary>
    public string getUnknownCharacterName()
    {
        string name = builtIn(BuiltInText.Farmer);
        // Hashing the device ID gives the same suffix at each start without storing anything.
        // Persian players get the bare name, so they all share one; the others get the first seven
        // characters of the hash behind it.
        return isPersianLanguage ? name : name + GameContext.criptoProvider.getMD5Hash(GameContext.apiManager.platform.deviceID)[..NAME_DIGITS];
    }

    /// <summary>Something to smile about while the game loads.</summary>
    public string getLoaderRandomFunString()
    {
        string[] phrases = LoadingPhrases.of(getUserLocale());
        // The list for a locale must hold at least one phrase, since any index into an empty one
        // throws.
        return phrases[RandomManager.instance.getUnsafeRandom(0, phrases.Length)];
    }

    private string builtIn(BuiltInText text) => BuiltInTexts.get(text, getUserLocale());

    // ---- digits ----

    public string EnglishToPersian(string text) => string.Concat(text.Select(c => char.IsAsciiDigit(c) ? (char)(c - '0' + '\u06F0') : c));

    /// <summary>Turns the digits that a Persian keyboard writes into those that a parser reads.</summary>
    public string PersianToEnglish(string text) => string.Concat(text.Select(c => c is >= '\u06F0' and <= '\u06F9' ? (char)(c - '\u06F0' + '0') : c));

    /// <summary>A number as a keyboard of any language writes it. A Japanese one has wide digits.</summary>
    public string typedNumber(string text) => string.Concat(text.Trim().Select(c => char.IsDigit(c) ? (char)('0' + (int)char.GetNumericValue(c)) : c));

    /// <summary>Fields that are aligned in their own way when they show Persian.</summary>
    public bool getSpecificArabWord(string textFieldName) => SPECIFIC_PERSIAN_TEXT_FIELDS.Contains(textFieldName);

    // ---- what players write ----

    /// <summary>Only some platforms check names. On the others no answer comes.</summary>
    public void checkProfanity(string text, Action<string?>? onComplete, Action<string>? onError = null) => MainThreadTask.run(() =>
    {
        Log.i("LocalizationManager->checkProfanity", LogTag._);
        GameContext.apiManager.social?.checkProfanity(text, checkedValue =>
        {
            Log.i($"LocalizationManager->checked, allowed: {!string.IsNullOrEmpty(checkedValue)}", LogTag._);
            // An empty or null answer means refusal. The player sees the text with a notice from
            // the loaded table, and onComplete still runs afterwards with that empty value, so the
            // caller has to test it before taking the text.
            if (string.IsNullOrEmpty(checkedValue))
                GameContext.uiContext.showMessage(text, this["uiNotAvailableUpperCase"]);
            onComplete?.Invoke(checkedValue);
        }, null);
    });

    public static bool hasTranslator => StaticConfig.TRANSLATION_HOST != "";

    /// <summary>Asks an outside service. Its answer is JSON, for the caller to read.</summary>
    public void translateWithGoogleApi(
        string text, string fromLocale, string toLocale, Action<IResourceProvider>? onSuccess, Action<string>? onError,
        Action<IResourceProvider>? onProgress = null)
    {
        // Without a host no request starts: onError runs before this method returns, and _loader
        // stays as it was.
        if (!hasTranslator)
        {
            onError?.Invoke("There is no service for translations");
            return;
        }
        // The text and both languages are encoded one by one, so an "&" in the text can't begin
        // another parameter. From en_US to ja_JP the pair reads en|ja.
        string url = $"https://{StaticConfig.TRANSLATION_HOST}/get?q={UrlHelper.UrlEncode(text)}" +
            $"&langpair={UrlHelper.UrlEncode(languageOf(fromLocale))}|{UrlHelper.UrlEncode(languageOf(toLocale))}";
        // The query carries the text to translate, so the log gets the address without it.
        Log.i("LocalizationManager->Going to translate: " + UrlHelper.withoutQuery(url), LogTag.L10N);
        _loader = GameContext.downloadersProvider.getDataLoader();
        _loader.load(url, null, ResourceType.TEXT, null, onSuccess, onError, onProgress, 0, true);
    }

    /// <summary>
    /// Takes what stands before the first underscore, "fr" from "fr_FR"; a locale without one comes
    /// back whole.
    /// </summary>
    private static string languageOf(string locale) => locale.Split('_')[0];
}
