namespace engine.core.managers.unions;

// What the lists of the clan windows show, a class for each kind of row.

public sealed class UnionData(Union union) : GameItemIconBaseDataEntity
{
    public Union union { get; set; } = union;
}

public sealed class UnionMembersListItemData(GameUser unionMember, Union union) : GameItemIconBaseDataEntity
{
    public GameUser unionMember { get; set; } = unionMember;
    public Union union { get; set; } = union;
}

public sealed class UnionCandidatesListItemData(GameUser user) : GameItemIconBaseDataEntity
{
    public GameUser user { get; set; } = user;
}

/// <summary>A clan that the player has asked.</summary>
public sealed class UnionRequestsListItemData(Union union, long lifeTimeDate) : GameItemIconBaseDataEntity
{
    public Union union { get; set; } = union;

    /// <summary>When it lapses, in seconds of the server's clock.</summary>
    public long lifeTimeDate { get; set; } = lifeTimeDate;
}

/// <summary>A clan that would like to have the player.</summary>
public sealed class UnionInvitationsListItemData(Union union, GameUser user, long lifeTimeDate) : GameItemIconBaseDataEntity
{
    public Union union { get; set; } = union;
    public GameUser user { get; set; } = user;

    /// <inheritdoc cref="UnionRequestsListItemData.lifeTimeDate"/>
    public long lifeTimeDate { get; set; } = lifeTimeDate;
}

public sealed class UnionAssistanceMembersListItemData(GameUser unionMember) : GameItemIconBaseDataEntity
{
    public GameUser unionMember { get; set; } = unionMember;
}

public sealed class UnionAssistanceGiftsListItemData(ItemMeta meta, int maxQuantity, bool withButtons) : GameItemIconBaseDataEntity(meta)
{
    public int maxQuantity { get; set; } = maxQuantity;
    public bool withButtons { get; set; } = withButtons;
}

public sealed class UnionWishListItemData(int itemId, GameUser uniomMember) : GameItemIconBaseDataEntity(ObjectManager.getMetaById(itemId))
{
    public int itemId { get; set; } = itemId;
    public GameUser uniomMember { get; set; } = uniomMember;
}

public sealed class UnionRoleData(UnionUserStatus role) : GameItemIconBaseDataEntity
{
    public UnionUserStatus role { get; set; } = role;
}

public sealed class UnionEmblemPartData(int numberEmblemPart) : GameItemIconBaseDataEntity
{
    public int numberEmblemPart { get; set; } = numberEmblemPart;
}

public sealed class UnionPriorityLanguageData(string language) : GameItemIconBaseDataEntity
{
    public string language { get; set; } = language;
}

/// <summary>A line of a top list.</summary>
public sealed class TopUnionsListItemData(Union union, int currentPlace, int totalScoreByRateItem, string? pointsIconUrl) : GameItemIconBaseDataEntity
{
    public Union union { get; set; } = union;
    public int currentPlace { get; set; } = currentPlace;

    /// <summary>-1 where the clan's whole score counts.</summary>
    public int totalScoreByRateItem { get; set; } = totalScoreByRateItem;
    public string? pointsIconUrl { get; set; } = pointsIconUrl;
}
