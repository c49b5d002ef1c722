using System.Globalization;

namespace larkmoor.tests;

/// <summary>
/// Keeps a farm's purse as the real server has to: a batch counts once however often it comes, and only after those
/// with smaller numbers. Between it and the game lies a network that does its worst.
/// </summary>
public sealed class FakeGameServer(FakeNetwork network, Random random, double trouble)
{
    private readonly Dictionary<string, long> answered = [];
    private readonly Dictionary<string, string> answers = [];
    private readonly List<(int frame, Action deliver)> underWay = [];
    private int now;

    /// <summary>Every command in the order in which the server applied it.</summary>
    public List<string> Applied { get; } = [];
    public int Coins { get; private set; }
    public bool IsCalm { get; set; }

    public void Connect() => network.OnSent = request =>
    {
        if (happens())
        {
            deliver(() => request.Fail()); // never arrived
            return;
        }
        var arrive = () =>
        {
            string? answer = handle(request);
            if (answer == null)
                deliver(() => request.Fail("not yet"));
            else if (happens())
                spoil(request, answer);
            else
                deliver(() => request.Answer(answer));
        };
        if (happens())
            deliver(arrive);
        else
            arrive();
    };

    public void Frame()
    {
        now++;
        foreach (var (_, arrive) in underWay.FindAll(item => item.frame <= now))
            arrive();
        underWay.RemoveAll(item => item.frame <= now);
    }

    private bool happens() => !IsCalm && random.NextDouble() < trouble;

    private void deliver(Action arrive) => underWay.Add((now + 1 + random.Next(IsCalm ? 3 : 40), arrive));

    private void spoil(SentRequest request, string answer)
    {
        switch (random.Next(6))
        {
            case 0: break; // vanished without a word
            case 1: deliver(() => request.Answer("")); break;
            case 2: deliver(() => request.Answer("<html>try later</html>")); break;
            case 3: deliver(() => request.Answer(answer[..random.Next(answer.Length)])); break;
            case 4: deliver(() => request.Fail()); break;
            default:
                deliver(() => request.Answer(answer));
                deliver(() => request.Answer(answer));
                break;
        }
    }

    /// <returns>None when an earlier batch is missing.</returns>
    private string? handle(SentRequest request)
    {
        string batch = request.Fields["batch"]!;
        string series = batch.Split('.')[0];
        long number = long.Parse(batch.Split('.')[1], CultureInfo.InvariantCulture);
        long last = answered.GetValueOrDefault(series);
        if (number <= last)
            return answers[batch];
        if (number != last + 1)
            return null;
        answered[series] = number;
        for (int i = 0; request.Fields[$"data_cmd[{i}][command]"] is { } command; i++)
            apply(command, request.Fields[$"data_cmd[{i}][n]"]);
        apply(request.Fields["command"], request.Fields["n"]);
        return answers[batch] = $"<game_data server_time='1766462160' coins='{Coins}'><energy_data value='{{}}'/></game_data>";
    }

    private void apply(string? command, string? n)
    {
        if (command is not ("add" or "ask"))
            return;
        Applied.Add(n!);
        Coins += int.Parse(n!, CultureInfo.InvariantCulture);
    }
}
