namespace larkmoor.server;

/// <summary>How a server runs. Without further words it serves one machine: a free port that only this machine can reach.</summary>
public sealed record ServerSettings
{
    /// <summary>Where a client and a server that don't start each other find the secret of the shared rolls.</summary>
    public const string SaltVariable = "LARKMOOR_ROLL_SALT";

    /// <summary>Where <see cref="Developers"/> are named, with commas between them.</summary>
    public const string DevelopersVariable = "LARKMOOR_DEVELOPERS";

    /// <summary>Where <see cref="Films"/> are named, with commas between them.</summary>
    public const string FilmsVariable = "LARKMOOR_FILMS";

    /// <summary>In place of all platforms.</summary>
    public const string Everywhere = "all";

    /// <summary>Where the farms are kept. Null keeps them in memory, for as long as the server runs.</summary>
    public string? DataFolder { get; init; }

    /// <summary>The file with the farms doesn't grow beyond this. Players hear that the disk is full.</summary>
    public long MostBytes { get; init; } = long.MaxValue;

    /// <summary>What the build made for handing out: configuration, texts, bundles.</summary>
    public string? WebFolder { get; init; }

    /// <summary>Loopback, unless somebody wants guests.</summary>
    public string Address { get; init; } = "127.0.0.1";

    /// <summary>0 takes a free one.</summary>
    public int Port { get; init; }

    /// <summary>New players find a farm that sleeps, and are led through their first steps. Without it they find one that is awake.</summary>
    public bool LeadsBeginners { get; init; }

    /// <summary>The numbers of players who build the game, or look after the server: they have all tools, and may silence others in the chat.</summary>
    public IReadOnlySet<string> Developers { get; init; } = Named(DevelopersVariable);

    /// <summary>The platforms on which the game shows films, as its programs call them: "_AN_", "_VK_". Elsewhere nobody is paid for any.</summary>
    public IReadOnlySet<string> Films { get; init; } = Named(FilmsVariable);

    /// <summary>Whether somebody whose secret isn't the one known here is the player at whose home the farms lie. Asked only then.</summary>
    public Func<Identity, bool>? IsHost { get; init; }

    /// <summary>Packs can be bought, and nobody pays for them. For trying the shop out; without it nothing is sold for money.</summary>
    public bool TakesTestPayments { get; init; }

    /// <summary>So long any form may be on its way here.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromMinutes(1);

    /// <summary>Hears, in a sentence, what whoever runs the server has to know.</summary>
    public Action<string>? Warn { get; init; }

    /// <summary>Adds to what the server's own features brought along.</summary>
    public Action<FeatureBook>? Extend { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The secret in every shared roll. Null, as without that variable: the server's own, made when it first ran.</summary>
    public string? Salt { get; init; } = Environment.GetEnvironmentVariable(SaltVariable);

    static HashSet<string> Named(string variable) =>
        (Environment.GetEnvironmentVariable(variable) ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).ToHashSet();
}
