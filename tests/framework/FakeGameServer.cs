using System.Globalization;

namespace larkmoor.tests;

/// <summary>
/// Keeps a farm's purse as the real server has to: a batch counts once however often it comes, and only after those
/// with smaller numbers.
/// </summary>
public sealed class FakeGameServer
{
    private readonly Dictionary<string, long> answered = [];
    private readonly Dictionary<string, string> answers = [];

    /// <summary>Every command in the order in which the server applied it.</summary>
    public List<string> Applied { get; } = [];
    public int Coins { get; private set; }

    /// <returns>None when an earlier batch is missing.</returns>
    public string? Answer(SentRequest request)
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
