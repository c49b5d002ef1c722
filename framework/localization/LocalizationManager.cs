namespace engine.core.localization;

/// <summary>The game's texts in the player's language.</summary>
public class LocalizationManager
{
    public static LocalizationManager instance => GameRoot.single<LocalizationManager>();

    /// <summary>A missing key gives the empty text.</summary>
    public virtual string this[string key] => "";

    public virtual bool needLoadLocalization => false;
    public virtual bool isPersianLanguage => false;
    public virtual bool isJapaneseLanguage => false;

    /// <summary>Turns the digits that a Persian keyboard writes into those that a parser reads.</summary>
    public string PersianToEnglish(string text) => string.Concat(text.Select(c => c is >= '\u06F0' and <= '\u06F9' ? (char)(c - '\u06F0' + '0') : c));

    public virtual void loadAndInit(Action onComplete, Action<string> onError) => onComplete();

    /// <summary>These four stand in the program, for the time before any text is loaded.</summary>
    public virtual string getConnectionToTheServerString() => "The connection to the server has been lost. Please restart the game.";

    public virtual string getLoaderGoString() => "Let's go!";

    public virtual string getUpdatingMessageString() =>
        "Dear Friends, game update is coming! Please, have a break and try to load the game a little bit later.";

    public virtual string getMessageString() => "Message.";
}
