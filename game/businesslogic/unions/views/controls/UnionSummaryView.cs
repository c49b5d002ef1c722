namespace larkmoor.businesslogic.unions.views.controls;

/// <summary>What there is to say of a clan in a few signs: language, score, members, who may come, and its name.</summary>
public sealed class UnionSummaryView(IZephObject view) : ElementControl(view)
{
    [Element] private readonly PictureSlot? PriorityLanguageFlagAnchor = null;
    [Element] private readonly IZephObject? UnionTopPlaceContainer = null;
    [Element] private readonly IZephObject? UnionMembersCountContainer = null;
    [Element] private readonly IZephObject? UnionTypeAndMinLevelMemberContainer = null;
    [Element] private readonly ITextFieldZephObject UnionTopPlaceText = null!;
    [Element] private readonly ITextFieldZephObject UnionMembersCountText = null!;
    [Element] private readonly ITextFieldZephObject UnionMaxMembersCountText = null!;
    [Element] private readonly IZephObject OpenUnionIcon = null!;
    [Element] private readonly IZephObject CloseUnionIcon = null!;
    [Element] private readonly ITextFieldZephObject UnionMembersMinLevelText = null!;
    [Element] private readonly ITextFieldZephObject UnionNameText = null!;
    [Element] private readonly ITextFieldZephObject? UnionDescriptionText = null;
    [Element] private readonly IZephObject? UnionLevelBackground = null;

    private Union? _union;
    private bool _isExplained;

    /// <summary>On a card a tap on a sign is a tap on the card. Where there is room, somebody explains them.</summary>
    public void explain()
    {
        _isExplained = true;
        UnionHelp.onClick(PriorityLanguageFlagAnchor?.view, () => _union is { } union ? GameContext.gameManager.unionManager!.getUnionPriorityLanguageDescription(union) : "");
        UnionHelp.onClick(UnionTopPlaceContainer, "unionPointsText");
        UnionHelp.onClick(UnionMembersCountContainer, "unionMembersCountText");
        UnionHelp.onClick(UnionTypeAndMinLevelMemberContainer, "unionTypeAndMinMemberLevelText");
    }

    /// <param name="membersCount">Those who are known, or as many as the server speaks of.</param>
    public void show(Union union, int membersCount)
    {
        _union = union;
        UnionLevelBackground?.active = false;
        PriorityLanguageFlagAnchor?.show(UnionPictures.flag(union));
        // The language is only worth explaining where one can talk.
        if (_isExplained)
            PriorityLanguageFlagAnchor?.view.enable = GameContext.gameManager.chatManager is { isChatSupported: true };
        UnionTopPlaceText.text = text(union.totalScore);
        UnionMembersCountText.text = text(membersCount);
        UnionMaxMembersCountText.text = $"/{text(union.maxMembers)}";
        (CloseUnionIcon.active, OpenUnionIcon.active) = (union.isClosedUnion, !union.isClosedUnion);
        UnionMembersMinLevelText.text = text(union.unionMemberMinLevel);
        write(UnionNameText, union.fullUnionName, union.unionName);
        write(UnionDescriptionText, union.fullUnionDescription, union.unionDescription);
    }

    /// <summary>What a player has typed stands as he typed it.</summary>
    public static void write(ITextFieldZephObject? field, string? typed, string shown)
    {
        LanguageHelper.setCorrectNotTranslatedProperty(field, typed);
        field?.text = shown;
    }

    private static string text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
