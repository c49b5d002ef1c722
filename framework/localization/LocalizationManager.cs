namespace engine.core.localization;

/// <summary>
/// The game's texts in the player's language: which language that is, where its texts come from, and every text by its
/// key. A missing text is empty, never its key and never one of another language.
/// </summary>
public partial class LocalizationManager
{
    private const string DEFAULT_LOCALE = "en_US";

    /// <summary>Keys with this in them are tried on the chance that there is a text.</summary>
    private static readonly string[] restrictedToTrackUntranslatedPatterns = ["tab_top_"];

    private readonly Dictionary<string, string> _translationKeyValues = [];
    private readonly HashSet<string> _trackedTranslateErrors = [];
    private bool _logIsInited;

    public static LocalizationManager instance => GameRoot.single<LocalizationManager>();

    // ---- the language ----

    /// <summary>What the player chose, else what the build prefers, else the system's language, else English.</summary>
    /// <param name="platform">For who asks before the game knows its own.</param>
    public string getUserLocale(IPlatformApiWrapper? platform = null)
    {
        if (getUserLocaleFromLocalStorage() is { } chosen)
            return chosen;
        if (StaticConfig.defaultClientLocale is { Length: > 0 } preferred)
            return preferred;
        string? system = null;
        if ((platform ?? GameContext.apiManager?.platform) is { } known)
        {
            system = known.systemLanguage;
            logOnce("Using system locale: " + (system ?? "null"));
        }
        if (isLocaleAvailable(system))
            return system!;
        logOnce("Using default locale: " + DEFAULT_LOCALE);
        return DEFAULT_LOCALE;
    }

    public string? getUserLocaleFromLocalStorage() =>
        GameContext.localStorageProvider?.userLocale is { } stored && isLocaleAvailable(stored) ? stored : null;

    public static bool isLocaleAvailable(string? locale) => !string.IsNullOrEmpty(locale) && StaticConfig.availableLocalesKeys.Contains(locale);

    private void logOnce(string message)
    {
        if (_logIsInited)
            return;
        _logIsInited = true;
        Log.i(message, LogTag.L10N);
    }

    // ---- texts by key ----

    public virtual string this[string key]
    {
        get => getItemFromText(key, false);
        set => addItemToText(key, value);
    }

    /// <summary>A text of a sequence, counted from 1; none behind its end.</summary>
    public string? this[string key, int number] => getSequence(key) is var all && number > 0 && number <= all.Length ? all[number - 1] : null;

    public string getText(string key) => this[key];

    /// <param name="forTranslate">The text is optional: nobody needs to hear when it is missing.</param>
    public string getItemFromText(string? key, bool forTranslate)
    {
        if (key != null && _translationKeyValues.TryGetValue(key, out string? text))
            return text;
        if (!forTranslate && !string.IsNullOrEmpty(key))
            trackMissing(key);
        return "";
    }

    /// <summary>The texts of the key with 1, 2, 3 … behind it, up to the first that is missing or empty.</summary>
    public string[] getSequence(string key)
    {
        var all = new List<string>();
        while (getItemFromText($"{key}{all.Count + 1}", true) is { Length: > 0 } text)
            all.Add(text);
        return [.. all];
    }

    /// <summary>The first text of a key stays.</summary>
    public void addItemToText(string? key, string? value)
    {
        if (key != null && value != null)
            _translationKeyValues.TryAdd(key, value);
    }

    private void trackMissing(string key)
    {
        if (restrictedToTrackUntranslatedPatterns.Any(key.Contains) || !_trackedTranslateErrors.Add(key))
            return;
        if (string.IsNullOrEmpty(ObjectManager.getMetaByName(key.Split(':')[0])?.descriptionKey))
            Analytics.trackUntranslatedKey($"Key: {key} is empty of locale {getUserLocale()}");
    }

    // ---- texts of records ----

    public void translateItem(ItemMeta item)
    {
        item.description = textOf("description");
        item.descriptionText = textOf("descriptionText");
        item.descriptionAcc = textOf("descriptionAcc");
        item.descriptionAcc2 = textOf("descriptionAcc2");
        item.descriptionAcc5 = textOf("descriptionAcc5");
        item.descriptionTextLocked = textOf("descriptionTextLocked");
        item.descriptionTextInprogress = textOf("descriptionTextInprogress");
        item.descriptionTextScroll = textOf("descriptionTextScroll");

        string textOf(string field) => getItemFromText($"{item.itemName}:{field}", true);
    }

    public void translateTask(TaskMeta task)
    {
        task.name = textOf("name");
        task.descriptionText = textOf("descriptionText");
        task.hint = textOf("hint");
        task.completeText = textOf("completeText");
        translateTaskGoals(task);

        string textOf(string field) => getItemFromText($"{task.qname}:{field}", true);
    }

    public void translateTaskGoals(TaskMeta task)
    {
        if (task.goal.isNull)
            return;
        if (!task.goal.isArray)
        {
            Log.w($"Task with id = '{task.id}': goals has incorrect format. Expected array.", LogTag.L10N);
            return;
        }
        for (int i = 0; i < task.goal.count; i++)
        {
            if (!task.goal[i].isObject)
            {
                Log.w($"Task with id = '{task.id}': goal #{i + 1} has incorrect format. Expected object.", LogTag.L10N);
                continue;
            }
            task.goal[i].set("desc", getItemFromText($"{task.qname}:goal_{i}_desk", true));
            task.goal[i].set("tip", getItemFromText($"{task.qname}:goal_{i}_tip", true));
        }
    }
}
