using engine.core.social.interfaces;
using engine.core.timers;
using engine.core.ui.utils;
using engine.core.utils.log;

namespace tamvikwrapper.platformwrappers.external;

/// <summary>
/// A desktop has no page around it, and no plug-ins. For developers a book says what they would answer: an entry has a "result" or an
/// "error", and may have "after" (seconds), "ask" (a question; "otherwise" is the entry for no), "times" (0 is never, 2 twice), "news"
/// (by name, told after the answer), "thread" (all of it comes on another one) and "does" (restart or close).
/// </summary>
/// <param name="book">Without a file in it everything is unknown, and an error.</param>
public sealed class InterfaceOfAnswers(AnswerBook book) : IExternalInterface
{
    private static readonly Dictionary<string, Action> DEEDS = new()
    {
        ["restart"] = static () => DesktopProgram.current.restart(), ["close"] = static () => DesktopProgram.current.close(),
    };

    private static readonly Logger logger = Log.getLogger(LogTag.JS);

    private readonly Dictionary<string, Action<Json>> _handlers = [];

    public void addCallback(string name, Action<Json> handler) => _handlers[name] = handler;

    public void call(string function, Json? args = null) => call(function, args, null, null);

    public void call(string function, Json? args, Action<Json>? onResult, Action<string>? onError)
    {
        args ??= Json.array();
        logger.info($"{function} {LogSecrets.mask(args, function)}");
        var entry = book.find(function, args);
        if (entry.isObject)
            begin(entry);
        else
            fail("no function " + function);

        void begin(Json chosen)
        {
            if (chosen.has("ask"))
            {
                var no = chosen["otherwise"].isObject ? chosen["otherwise"] : Json.obj(("error", "cancelled"));
                MessageBoxUtil.showAskForAnswer(chosen.getText("ask"), "Yes", "No", isYes => settle(isYes ? chosen : no));
            }
            else
                settle(chosen);
        }

        void settle(Json chosen)
        {
            if (chosen.getFloat("after") is var seconds and > 0)
                TimerHelper.setTimeout(() => come(chosen), seconds, 1);
            else
                come(chosen);
        }

        void come(Json chosen)
        {
            if (chosen.getBool("thread"))
                GameRoot.runAside(() => Task.Run(() => answer(chosen)));
            else
                answer(chosen);
        }

        void answer(Json chosen)
        {
            for (int i = chosen.getInt("times", 1); i > 0; i--)
            {
                if (chosen.has("error"))
                    fail(chosen.getText("error"));
                else
                {
                    logger.info($"{function} answers {LogSecrets.mask(chosen["result"], function)}");
                    onResult?.Invoke(chosen["result"]);
                }
                foreach (var (name, value) in chosen["news"].members)
                    tell(name, value);
            }
            if (chosen.has("does"))
                DEEDS[chosen.getText("does")]();
        }

        void fail(string error)
        {
            logger.info($"{function} fails: {error}");
            onError?.Invoke(error);
        }
    }

    /// <summary>News that come by themselves.</summary>
    /// <returns>Somebody listens.</returns>
    public bool tell(string name, Json value)
    {
        logger.info($"news {name} {LogSecrets.mask(value, name)}");
        if (!_handlers.TryGetValue(name, out var handler))
            return false;
        handler(value);
        return true;
    }
}
