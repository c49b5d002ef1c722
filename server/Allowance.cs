namespace larkmoor.server;

/// <summary>So much at once, and then so much in a minute. What isn't used comes back up to the beginning.</summary>
sealed class Allowance(int atOnce, double perMinute)
{
    const double Minute = 60_000;

    readonly Lock door = new();
    double left = atOnce;
    long last;

    /// <summary>False when there is nothing left at the moment.</summary>
    public bool Take(long now)
    {
        lock (door)
        {
            left = Math.Min(left + Math.Max(now - last, 0) / Minute * perMinute, atOnce);
            last = now;
            if (left < 1) return false;
            left--;
            return true;
        }
    }

    /// <summary>What was taken for nothing.</summary>
    public void PutBack(int count)
    {
        lock (door) left = Math.Min(left + count, atOnce);
    }

    /// <summary>Nobody has taken of it for so long that a new one would be the same.</summary>
    public bool IsWhole(long now)
    {
        lock (door) return left + Math.Max(now - last, 0) / Minute * perMinute >= atOnce;
    }
}
