/*
 * Finds the text in the player's locale: the same language or a known translation answers at once,
 * otherwise Google's service is asked. read stores the answer in the room's message and passes it
 * to the chat manager, and onTranslateError handles failures. Both end in finish, which clears the
 * running state and calls back.
 */
namespace engine.core.managers.chat;

// What the message means in the player's language. Whoever has it translated shares it with all who read it.
public partial class MessageItemData
{
    private bool _translationInProgress;
    private Action<string>? _onTranslate;

    /// <summary>By locale.</summary>
    public Dictionary<string, string> translations { get; }

    /// <summary>What the last attempt came to.</summary>
    public string? translatedMessage { get; private set; }

    /// <summary>It is in a foreign language, and somebody has translated it or can.</summary>
    public bool isTranslatable => lang != myLocale && (LocalizationManager.hasTranslator || translations.ContainsKey(myLocale));

    private static string myLocale => GameContext.text.getUserLocale();

    public void translateToMyLocale(string text, Action<string>? onTranslate)
    {
        string locale = myLocale;
        if (lang == locale)
        {
            translatedMessage = text;
            onTranslate?.Invoke(text);
            return;
        }
        if (translations.TryGetValue(locale, out string? known))
        {
            onTranslate?.Invoke(known);
            return;
        }
        // Set before the check, so a call during a running request replaces the callback and the
        // answer goes to the latest caller.
        _onTranslate = onTranslate;
        if (_translationInProgress)
            return;
        _translationInProgress = true;
        // The locale read at the start goes along, so a language switched meanwhile doesn't put
        // the answer under the wrong key.
        GameContext.text.translateWithGoogleApi(text, lang, locale, provider => read(provider.getData("") as string ?? "", locale), onTranslateError);
    }

    private void read(string answer, string locale)
    {
        try
        {
            var data = Json.parse(answer)["responseData"];
            if (!data.exists)
            {
                onTranslateError("Coultd not translate, responce data is not incorrect" + answer);
                return;
            }
            string translation = data.getText("translatedText");
            // Looked up anew, since the room's archive may have been replaced during the request.
            // An id that is no longer there throws KeyNotFoundException, which ends below as an
            // error.
            GameContext.gameManager.chatManager!.roomsData[roomId].historyMessageDictionary[messageId].translations[locale] = translation;
            GameContext.gameManager.chatManager.sendTranslation(this, locale, translation);
            finish(translation);
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or KeyNotFoundException)
        {
            onTranslateError(error.Message);
        }
    }

    private void onTranslateError(string error)
    {
        Log.w("Could not translate text:" + error, LogTag._);
        finish(GameContext.text["translate_error_message"]);
    }

    private void finish(string text)
    {
        translatedMessage = text;
        // The state is cleared before the call, so the callback may start another translation of
        // this message.
        var waiting = _onTranslate;
        (_translationInProgress, _onTranslate) = (false, null);
        waiting?.Invoke(text);
    }
}
