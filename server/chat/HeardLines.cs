namespace larkmoor.server;

/// <summary>When each line of the villagers was heard last, in whichever room. A joke is best after a long pause.</summary>
sealed class HeardLines
{
    readonly Lock door = new();
    readonly Dictionary<string, long> heard = [];

    public void Add(string line, long at)
    {
        lock (door) heard[line] = Math.Max(heard.GetValueOrDefault(line), at);
    }

    /// <summary>One of those that rest longest.</summary>
    public Json Pick(Json lines, Random chance, long now)
    {
        lock (door)
        {
            var rested = lines.OrderBy(line => heard.GetValueOrDefault(line[0].asText())).ThenBy(_ => chance.Next()).Take((lines.count + 1) / 2).ToArray();
            var picked = rested[chance.Next(rested.Length)];
            heard[picked[0].asText()] = now;
            return picked;
        }
    }
}
