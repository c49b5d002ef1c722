namespace larkmoor.server;

/// <summary>Who plays on a farm: the program that began last. One that still runs somewhere else hears that it is over, whatever it sends.</summary>
sealed class Sessions
{
    const int MostKept = 20;

    readonly Dictionary<string, string> playing = [];
    readonly Dictionary<string, List<string>> over = [];
    readonly Lock door = new();

    /// <param name="key">That of the login.</param>
    /// <param name="begins">The game begins with what was sent now.</param>
    public bool IsOver(string farm, string key, bool begins)
    {
        lock (door)
        {
            var ended = over.GetValueOrDefault(farm);
            if (!begins) return ended?.Contains(key) == true;
            if (playing.TryGetValue(farm, out string? former) && former != key)
            {
                over[farm] = ended ??= [];
                ended.Add(former);
                if (ended.Count > MostKept) ended.RemoveAt(0);
            }
            ended?.Remove(key);
            playing[farm] = key;
            return false;
        }
    }
}
