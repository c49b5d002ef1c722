/*
 * Sends calls through InterfaceOfAnswers, which answers them from a small written book, and checks
 * what comes back. Call hands Hear to both the success and the error side, so results and errors
 * land in one list, `heard`, in order of arrival. Answers that wait need the game to run, and one
 * may come from another thread. The last test is apart from this: it gives sample calls to
 * LogSecrets.mask and looks at the masked text.
 */
using engine.core.utils.log;
using tamvikwrapper.platformwrappers.external;

namespace larkmoor.tests;

/// <summary>What developers have in place of stores, networks, pages and plug-ins.</summary>
public sealed class AnswerBookTests : IDisposable
{
    /// <summary>
    /// {0} stands for the first argument and {1.ids} for a field of the second. A key with an
    /// argument in it goes before the bare name: "api" called with "users.get" takes "api
    /// users.get", not the error under "api".
    /// </summary>
    private const string BOOK = """
        {
          "quick": { "result": "{0}" },
          "api users.get": { "result": [{ "id": "{1.ids}" }] },
          "api": { "error": "no {0}" },
          "late": { "result": 1, "after": 2 },
          "aside": { "result": 1, "thread": true },
          "twice": { "result": 1, "times": 2 },
          "never": { "result": 1, "times": 0 },
          "buy": { "news": { "bought": { "receipt": { "$text": { "token": "t-{0}" } } } } },
          "turns": [{ "error": "busy" }, { "result": 1 }]
        }
        """;

    private readonly TestGame game = new();
    private readonly InterfaceOfAnswers outside = new(new(() => BOOK));
    private readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Results pass through toText, so a string is heard with its quotes, while an error is heard
    /// bare.
    /// </summary>
    private void Call(string function, params ReadOnlySpan<Json> args) => outside.call(function, Json.array(args), result => Hear(result.toText()), Hear);

    private void Hear(string what)
    {
        // The "aside" answer may arrive on another thread, and a List does not bear writes from
        // two at once.
        lock (heard) heard.Add(what);
    }

    [Theory]
    [InlineData("quick", "\"users.get\"")]
    [InlineData("api", """[{"id":"7,8"}]""")]
    [InlineData("twice", "1 1")]
    [InlineData("never", "")]
    [InlineData("unknown", "no function unknown")]
    public void AFunctionAnswersAsItIsWritten(string function, string expected)
    {
        Call(function, "users.get", Json.obj(("ids", "7,8")));
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void AnAnswerMayComeLateOrFromAnotherThread()
    {
        Call("late");
        // The answer is due after 2 seconds: at 1.5 nothing may be heard, at 2.5 it must be.
        game.Run(1.5);
        Assert.Empty(heard);
        game.Run(1);
        Assert.Single(heard);
        Call("aside");
        Assert.True(Patience.Until(() => heard.Count == 2, static () => { }));
    }

    [Fact]
    public void NewsComeByNameAndAListInTurn()
    {
        outside.addCallback("bought", news => Hear(news.getText("receipt")));
        Call("buy", "hat");
        Call("turns");
        Call("turns");
        Call("turns");
        // "buy" has news but no result, so "null" is heard before the news. "turns" gives its two
        // entries in order and then stays with the last, hence the second "1".
        Assert.Equal(["null", """{"token":"t-hat"}""", "busy", "1", "1"], heard);
        Assert.False(outside.tell("nobody", 1));
    }

    /// <summary>Parameters of a page and receipts of a store, also where one lies in the other as text.</summary>
    [Theory]
    [InlineData("""[{"viewer_id":"7","auth_key":"hush"}]""", "launch")]
    [InlineData("""["hush"]""", "authorizeToken")]
    [InlineData("""{"viewer":7,"data":"{\"purchaseToken\":\"hush\",\"n\":7}"}""", "bought")]
    [InlineData("""{"id":7,"receipt":{"inner":"hush"}}""", "bought")]
    [InlineData("""{"viewer_id":"7","auth_sig":"hush"}""", "launch")]
    [InlineData("""{"transactionID":"7","verifier":"hush"}""", "Mobage.productPay")]
    public void CallsAreLoggedWithoutTheirSecrets(string value, string name)
    {
        string logged = LogSecrets.mask(Json.parse(value), name).toText();
        Assert.DoesNotContain("hush", logged);
        // The sevens mark what must survive. In the third row one of the two lies inside the text
        // under "data", so masking that text as a whole would fail.
        Assert.Equal(value.Count(sign => sign == '7'), logged.Count(sign => sign == '7')); // all else is there
    }
}
