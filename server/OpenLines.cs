namespace larkmoor.server;

/// <summary>
/// Counts the lines that are open from each address. The system gives a program only so many, and whoever took them all would shut out everybody else,
/// and in the end the player in whose game the server runs.
/// </summary>
sealed class OpenLines
{
    /// <summary>A game needs two or three: a whole class at school may play behind one address.</summary>
    const int Most = 200;

    readonly Dictionary<string, int> open = [];

    /// <summary>Hangs up on whoever has too many.</summary>
    /// <param name="from">Null for this machine: its owner may do as he likes, and a proxy speaks for many.</param>
    /// <param name="serve">Ends with the line.</param>
    public async Task Take(string? from, Func<Task> serve)
    {
        if (from != null && !Add(from)) return;
        try
        {
            await serve();
        }
        finally
        {
            if (from != null) Remove(from);
        }
    }

    bool Add(string from)
    {
        lock (open)
        {
            int before = open.GetValueOrDefault(from);
            if (before == Most) return false;
            open[from] = before + 1;
            return true;
        }
    }

    void Remove(string from)
    {
        lock (open)
        {
            if (--open[from] == 0) open.Remove(from);
        }
    }
}
