namespace larkmoor.server;

/// <summary>What everybody may know of somebody's clan. Without an id he is in none.</summary>
public readonly record struct ClanCard(string Creator, string Id, string Name, ClanRole Role)
{
    public static readonly ClanCard None = new("", "", "", ClanRole.Beginner);

    public void Write(AnswerWriter answer)
    {
        answer.Attribute("union_creator_id", Creator);
        answer.Attribute("union_id", Id);
        answer.Attribute("union_name", Name);
        answer.Attribute("union_status", (int)Role);
    }
}
