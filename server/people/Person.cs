using System.Text;

namespace larkmoor.server;

/// <summary>All that others may know of somebody: of another player, of a villager, or of the guide.</summary>
public sealed record Person(string Id, string FirstName, string LastName, int Level)
{
    /// <summary>The farm of the character who leads new players.</summary>
    public const string Guide = "VUREZOVAV_ID";

    public string Name => $"{FirstName} {LastName}".Trim();
    public string Photo { get; init; } = "";

    /// <summary>What he is called in each language, where one answer is for readers of all.</summary>
    public Json? Names { get; init; }

    /// <summary>Where he logs in, and who he is there; null for guests.</summary>
    public string? Network { get; init; }
    public string NetworkId { get; init; } = "";
    public bool IsFemale { get; init; }
    public int VipLevel { get; init; }
    public long VipExperience { get; init; }

    /// <summary>Item ids by place, -1 for a place without a wish. None when he is not one to wish.</summary>
    public IReadOnlyList<int>? Wishes { get; init; }

    /// <summary>He was here in the last two weeks.</summary>
    public bool IsActive { get; init; } = true;

    /// <summary>He doesn't mind being suggested to others.</summary>
    public bool CanBeInvited { get; init; } = true;

    public ClanCard Clan { get; init; } = ClanCard.None;

    /// <summary>What he has done for clans.</summary>
    public long ClanScore { get; init; }

    /// <summary>Clans may ask him.</summary>
    public bool TakesInvitations { get; init; } = true;

    /// <summary>Writes him as attributes of the element that was just begun, the way that the client reads users everywhere.</summary>
    public void Write(AnswerWriter answer)
    {
        answer.Attribute("farm_id", Id);
        answer.Attribute("short_id", Id);
        answer.Attribute("level", Level);
        if (Wishes != null) answer.Attribute("wish_items", string.Join(',', Wishes));
        if (Id == Guide) return; // the client knows him better
        if (Network != null)
        {
            answer.Attribute("social_id", NetworkId);
            answer.Attribute("social_platform", Network);
        }
        answer.Attribute("first_name", FirstName);
        answer.Attribute("last_name", LastName);
        if (Names != null) answer.Attribute("names", Names.toText());
        answer.Attribute("user_photo_url", Convert.ToBase64String(Encoding.UTF8.GetBytes(Photo)));
        Clan.Write(answer);
        answer.Attribute("union_score", ClanScore);
        answer.Attribute("available_accept_unions_invitations", TakesInvitations ? "true" : "false");
        answer.Attribute("vip_level", VipLevel);
        answer.Attribute("vip_exp", VipExperience);
        answer.Attribute("is_active_player", IsActive ? "true" : "false");
        answer.Attribute("can_be_invited", CanBeInvited ? "true" : "false");
    }
}
