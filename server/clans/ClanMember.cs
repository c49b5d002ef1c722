namespace larkmoor.server;

/// <summary>One of a clan, or one who would like to be.</summary>
public sealed record ClanMember(string Id, ClanRole Role, long Score)
{
    /// <summary>Votes for and against one who asks.</summary>
    public int Likes { get; init; }
    public int Dislikes { get; init; }
}
