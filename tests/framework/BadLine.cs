namespace larkmoor.tests;

/// <summary>A line between a game and its server that does its worst: it loses, delays, repeats and spoils what it carries.</summary>
/// <param name="trouble">How often something happens to a message, from 0 to 1.</param>
/// <param name="answer">The server's; none when an earlier request is missing.</param>
public sealed class BadLine(Random random, double trouble, Func<SentRequest, string?> answer)
{
    private readonly List<(int frame, Action deliver)> underWay = [];
    private int now;

    public bool IsCalm { get; set; } = trouble == 0;

    public void Connect(FakeNetwork network) => network.OnSent = Send;

    private void Send(SentRequest request)
    {
        if (happens())
        {
            deliver(() => request.Fail()); // never arrived
            return;
        }
        var arrive = () =>
        {
            string? text = answer(request);
            if (text == null)
                deliver(() => request.Fail("409 error"));
            else if (happens())
                spoil(request, text);
            else
                deliver(() => request.Answer(text));
        };
        if (happens())
            deliver(arrive);
        else
            arrive();
    }

    public void Frame()
    {
        now++;
        foreach (var (_, arrive) in underWay.FindAll(item => item.frame <= now))
            arrive();
        underWay.RemoveAll(item => item.frame <= now);
    }

    private bool happens() => !IsCalm && random.NextDouble() < trouble;

    private void deliver(Action arrive) => underWay.Add((now + 1 + random.Next(IsCalm ? 3 : 40), arrive));

    private void spoil(SentRequest request, string text)
    {
        switch (random.Next(6))
        {
            case 0: break; // vanished without a word
            case 1: deliver(() => request.Answer("")); break;
            case 2: deliver(() => request.Answer("<html>try later</html>")); break;
            case 3: deliver(() => request.Answer(text[..random.Next(text.Length)])); break;
            case 4: deliver(() => request.Fail()); break;
            default:
                deliver(() => request.Answer(text));
                deliver(() => request.Answer(text));
                break;
        }
    }
}
