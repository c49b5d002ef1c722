/*
 * Prepares the rows and texts of the clan windows and opens those windows. The lists are
 * projections of the player's clan record and of the gift manager, wrapped in the row classes;
 * without a clan the candidates and members come out empty instead of failing. The window methods
 * only pack their arguments under the names that the window reads, and all go through open.
 */
using static engine.core.managers.unions.UnionUserStatus;

namespace engine.core.managers.unions;

// What the clan windows show. Every list is made anew, so that a window takes it once for each refresh.
public abstract partial class UnionManager
{
    public List<UnionRoleData> unionRolesDataList =>
        [new(UNION_USER_STATUS_BEGINNER), new(UNION_USER_STATUS_USER), new(UNION_USER_STATUS_CEO), new(UNION_USER_STATUS_OWNER)];

    /// <param name="shortDescription">Only the name, without what somebody in that role may do.</param>
    public string getRoleDescription(UnionUserStatus status, bool shortDescription)
    {
        // A status outside the four roles has no key and gets the general role text, whatever
        // shortDescription says. For a CEO the key is unionStatusCEO, and the long form adds the
        // text of unionStatusCEODesc on a second line.
        string? key = status switch
        {
            UNION_USER_STATUS_OWNER => "unionStatusCreater",
            UNION_USER_STATUS_CEO => "unionStatusCEO",
            UNION_USER_STATUS_USER => "unionStatusUser",
            UNION_USER_STATUS_BEGINNER => "unionStatusNewer",
            _ => null,
        };
        return key is null ? GameContext.text["unionRoleText"] : shortDescription ? GameContext.text[key] : $"{GameContext.text[key]}\n{GameContext.text[key + "Desc"]}";
    }

    public string getUnionPriorityLanguageDescription(Union union)
    {
        string title = GameContext.text["unionChatLanguageTitleText"];
        // The clan stores its language as an index into unionSupportedLanguages. An index outside
        // that list gives no code, and the title stands alone; a code such as en leads to the key
        // enLanguageText.
        return unionSupportedLanguages.ElementAtOrDefault(union.unionPriorityLanguage) is { } code ? $"{title}\n{GameContext.text[code + "LanguageText"]}" : title;
    }

    /// <summary>
    /// The highest score comes first, and candidates with equal scores keep the order of the clan
    /// record.
    /// </summary>
    public List<UnionCandidatesListItemData> candidatesRequestsData =>
        [.. (_playerUnion?.unionCandidatesUsers ?? []).OrderByDescending(user => user.unionScore).Select(user => new UnionCandidatesListItemData(user))];

    /// <summary>Whom the clan has invited is known only to the server.</summary>
    public List<UnionCandidatesListItemData> candidatesInvitationsData => [];

    /// <summary>
    /// The player himself is left out, so a clan of one gives an empty list.
    /// </summary>
    public List<UnionAssistanceMembersListItemData> unionAssistanceMembersData =>
        [.. (_playerUnion?.unionActiveUsers ?? []).Where(user => !user.isPlayer).Select(user => new UnionAssistanceMembersListItemData(user))];

    /// <summary>
    /// Ids without an item meta are dropped before the conversion, since each row is built on its
    /// meta. The count is the number available when the list is made and doesn't follow later
    /// gifts.
    /// </summary>
    public List<UnionAssistanceGiftsListItemData> unionAssistanceGiftsData => GameContext.gameManager.giftManager.unionGiftsData.FindAll(ObjectManager.hasItemMeta)
        .ConvertAll(id => new UnionAssistanceGiftsListItemData(ObjectManager.getMetaById(id), GameContext.gameManager.giftManager.getAvailableGiftsCount(id), true));

    // ---- opening windows ----

    public void openUnionWindow(ParametersCollection? parameters = null) => open("UnionWindow", parameters);

    public void openUserInfoWindow(GameUser user) => open("UserInfoWindow", new() { ["user"] = user });

    /// <param name="union">None when there is no such clan.</param>
    public void openUnionInfoWindow(Union? union) => open("UnionInfoWindow", new() { ["union"] = union });

    public void openEditUnionNameWindow(Action<string> saveHandler) => openEdit(EditWindowType.EDIT_UNION_NAME_TYPE, saveHandler);

    public void openEditUnionDescriptionWindow(Action<string> saveHandler) => openEdit(EditWindowType.EDIT_UNION_DESCRIPTION_TYPE, saveHandler);

    /// <summary>
    /// The name and the description share one window; the type tells it which of them is edited,
    /// and the handler receives the text.
    /// </summary>
    private static void openEdit(EditWindowType type, Action<string> saveHandler) =>
        open("EditUnionNameAndDescriptionWindow", new() { ["type"] = type, ["saveHandler"] = saveHandler });

    public void openUnionSearchOptionsWindow(bool needResetSearchOptions, Action<string> searchCompletedHandler) =>
        open("UnionSearchOptionsWindow", new() { ["needResetSearchOptions"] = needResetSearchOptions, ["searchCompletedHandler"] = searchCompletedHandler });

    private static void open(string window, ParametersCollection? parameters) => windows.windowProvider.showWindow(window, parameters);
}
