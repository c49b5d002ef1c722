namespace larkmoor.businesslogic.unions.views.controls;

/// <summary>Where the pictures of clans lie.</summary>
public static class UnionPictures
{
    public static string of(string name) => ResourcePaths.getGuiUrl($"unions/{name}");

    /// <summary>A language has a pennant. Without one there is none to show.</summary>
    public static string? flag(string? language) => language is null ? null : of($"{language}_flag.png");

    public static string? flag(Union union) => flag(GameContext.gameManager.unionManager!.unionSupportedLanguages.ElementAtOrDefault(union.unionPriorityLanguage));

    public static string? role(UnionUserStatus status) => status switch
    {
        UnionUserStatus.UNION_USER_STATUS_OWNER => of("owner.png"),
        UnionUserStatus.UNION_USER_STATUS_CEO => of("ceo.png"),
        UnionUserStatus.UNION_USER_STATUS_USER => of("member.png"),
        UnionUserStatus.UNION_USER_STATUS_BEGINNER => of("beginner.png"),
        _ => null,
    };
}
