/*
 * Shows either the clans preferred for the player or those found by a search, filtered by language
 * if he wishes. _isPreferredUnionsList picks the source and _sortingLanguage the filter; handlers
 * change these two and then call onRefresh, which builds the list anew from the manager's data. A
 * search starts here by name or in the options window, which reports back through
 * searchCompletedHandler. Cancelling, or leaving the scene, returns to the preferred clans.
 */
using larkmoor.businesslogic.unions.views.icons;

namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>Clans that would suit the player, or that he looks for.</summary>
public sealed class FindUnionWindowPart : WindowPart, IAlignedPart
{
    /// <summary>
    /// Stands for no language filter: onRefresh then shows the clans of all languages. It also goes
    /// to UnionPictures.flag for the button's picture.
    /// </summary>
    private const string WORLD = "world";

    private static readonly Vec2 UNIONS_LIST_ICON_SIZE = new(175, 240);
    private static readonly Table UNIONS_LIST = new(2, 5);
    private static readonly Vec2 LANGUAGES_LIST_ICON_SIZE = new(75, 60);
    private static readonly Table LANGUAGES_LIST = new(1, 5);
    private const float FIND_UNION_BY_LANGUAGE_BUTTON_SIZE = 84;

    [Element] private readonly IZephObject UnionsListAnchor = null!;
    [Element] private readonly IZephObject UnionsListLeftArrow = null!;
    [Element] private readonly IZephObject UnionsListRightArrow = null!;
    [Element] private readonly IZephObject UnionsNotFoundContainer = null!;
    [Element("UnionsNotFoundContainer/UnionsNotFoundText")] private readonly ITextFieldZephObject UnionsNotFoundText = null!;
    [Element] private readonly IZephObject SearchContainer = null!;
    [Element("SearchContainer/FindUnionByLanguageButton")] private readonly IZephObject FindUnionByLanguageButton = null!;
    [Element("SearchContainer/FindUnionByNameButton")] private readonly IZephObject FindUnionByNameButton = null!;
    [Element("SearchContainer/CancelSearchOptionsButton")] private readonly IZephObject CancelSearchOptionsButton = null!;
    [Element("SearchContainer/FindUnionByLanguageContainer")] private readonly IZephObject FindUnionByLanguageContainer = null!;
    [Element("FindUnionByLanguageContainer/LanguagesListAnchor")] private readonly IZephObject LanguagesListAnchor = null!;
    [Element("FindUnionByLanguageContainer/LanguagesListLeftArrow")] private readonly IZephObject LanguagesListLeftArrow = null!;
    [Element("FindUnionByLanguageContainer/LanguagesListRightArrow")] private readonly IZephObject LanguagesListRightArrow = null!;
    [Element("SearchContainer/FindUnionByNameContainer")] private readonly IZephObject FindUnionByNameContainer = null!;
    [Element("FindUnionByNameContainer/AdvancedSearchButton")] private readonly IZephObject AdvancedSearchButton = null!;
    [Element("FindUnionByNameContainer/StartSearchButton")] private readonly IZephObject StartSearchButton = null!;
    [Element("FindUnionByNameContainer/InputTextFieldPlaceholder")] private readonly IZephObject InputTextFieldPlaceholder = null!;
    [Element("FindUnionByNameContainer/InputTextFieldPlaceholderText")] private readonly ITextFieldZephObject InputTextFieldPlaceholderText = null!;
    [Element("FindUnionByNameContainer/InputTextField")] private readonly ITextFieldZephObject InputTextField = null!;
    [Element("FindUnionByNameContainer/ClearInputTextFieldButton")] private readonly IZephObject ClearInputTextFieldButton = null!;

    private readonly UnionList _unionsList;
    private readonly UnionList _languagesList;
    private readonly TextInput _unionNameTextInput;
    private readonly float _searchContainerRightPadding;
    private readonly float _searchContainerBottomPadding;
    private ImageItem? _languageButtonImage;
    /// <summary>
    /// The sorted clans before the language filter. getUnionsListByLanguage reads them, so they
    /// must be up to date before it is called.
    /// </summary>
    private List<UnionData> _unionsData;
    private string _sortingLanguage = WORLD;

    /// <summary>Those that suit him, and not those that he looked for.</summary>
    private bool _isPreferredUnionsList = true;

    private static UnionManager manager => GameContext.gameManager.unionManager!;

    public FindUnionWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        _unionsData = manager.preferredUnionsData;
        _unionsList = new(parent, typeof(UnionsListItemIcon), Orientation.Horizontal, UNIONS_LIST, UNIONS_LIST_ICON_SIZE, UnionsListAnchor, UnionsListLeftArrow, UnionsListRightArrow);
        _languagesList = new(
            parent, typeof(FindUnionPriorityLanguageIcon), Orientation.Horizontal, LANGUAGES_LIST, LANGUAGES_LIST_ICON_SIZE, LanguagesListAnchor, LanguagesListLeftArrow, LanguagesListRightArrow, step: 1);
        _languagesList.show(manager.unionSupportedLanguagesData);
        InputTextFieldPlaceholderText.text = GameContext.text["unionNameText"];
        _unionNameTextInput = new TextInput(InputTextField, InputTextFieldPlaceholder, ClearInputTextFieldButton, manager.unionNameMaxLength);
        // Enter in the text field takes the same path as the start button, with the same checks.
        _unionNameTextInput.onEnter += _ => startSearchButtonClickHandler();
        // Both drawers start closed, and turn then keeps at most one of them open.
        FindUnionByLanguageContainer.active = FindUnionByNameContainer.active = false;
        ButtonHelper.setupButton(FindUnionByLanguageButton, () => turn(FindUnionByLanguageContainer, FindUnionByNameContainer));
        ButtonHelper.setupButton(FindUnionByNameButton, () => turn(FindUnionByNameContainer, FindUnionByLanguageContainer));
        ButtonHelper.setupButton(CancelSearchOptionsButton, cancelSearchOption);
        ButtonHelper.setupButton(AdvancedSearchButton, advancedSearchButtonClickHandler);
        ButtonHelper.setupButton(StartSearchButton, startSearchButtonClickHandler, GameContext.text["btnOk"]);
        // Both paddings are measured here, before alignPosition moves anything, and kept as the
        // distances that it restores.
        _searchContainerRightPadding = UiLayoutHelper.calculateElementRightPadding(SearchContainer, view);
        _searchContainerBottomPadding = UiLayoutHelper.calculateElementBottomPadding(SearchContainer, view);
    }

    /// <summary>Opens one of two drawers, or closes it. The other one is closed in any case.</summary>
    private static void turn(IZephObject drawer, IZephObject other) => (drawer.active, other.active) = (!drawer.active, false);

    /// <summary>
    /// Puts the search controls back into the lower right corner at the distances measured in the
    /// constructor.
    /// </summary>
    public void alignPosition() => UiLayoutHelper.alignElementPosition(
        SearchContainer, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.BottomCorner, _searchContainerRightPadding, _searchContainerBottomPadding);

    // ---- the list ----

    public override void onRefresh()
    {
        // The manager is asked for preferred clans only while this part is on the scene; the rest
        // of the refresh works with what it already has.
        if (onScene)
            manager.invokePreferredUnions();
        _unionsList.hide();
        UnionsNotFoundContainer.active = false;
        // There is something to cancel only while search results are shown.
        CancelSearchOptionsButton.active = !_isPreferredUnionsList;
        // The old picture is handed in and the result kept, so that the next refresh can pass on
        // the current one.
        _languageButtonImage = ImageItem.CreateIfNeedAndOldDestroy(
            _languageButtonImage, UnionPictures.flag(_sortingLanguage), FIND_UNION_BY_LANGUAGE_BUTTON_SIZE, FIND_UNION_BY_LANGUAGE_BUTTON_SIZE, FindUnionByLanguageButton);
        // Those that are alike keep their places, so that nobody taps another one than he has just seen there.
        _unionsData = [.. (_isPreferredUnionsList ? manager.preferredUnionsData : manager.foundUnionsData).Order(Comparer<UnionData>.Create(sortByLanguageAndMembersCount))];
        // Filtering comes after the sorting above and keeps its order.
        var shown = _sortingLanguage == WORLD ? _unionsData : getUnionsListByLanguage(_sortingLanguage);
        // The preferred clans are awaited until the manager knows them, found ones while the
        // search runs. This tells "still loading" from "nothing there", which share one container.
        bool isAwaited = _isPreferredUnionsList ? !manager.knowsPreferredUnions : manager.unionSearchInProcess;
        UnionsNotFoundText.text = GameContext.text[isAwaited ? "uiLoadingGameData" : "unionsEmptyPanelTitle"];
        // While data is awaited, even clans already at hand stay hidden behind the loading text.
        // The list is also told what it was made of: the language and, for a search, the found
        // clans themselves; for preferred ones that second value is null.
        if (shown.Count > 0 && !isAwaited)
            _unionsList.show(shown, of: (_sortingLanguage, _isPreferredUnionsList ? null : manager.foundUnionsData));
        else
            UnionsNotFoundContainer.active = true;
        _languagesList.show(manager.unionSupportedLanguagesData);
    }

    /// <summary>
    /// Works on the clans as last sorted by onRefresh, not on fresh data from the manager.
    /// </summary>
    public List<UnionData> getUnionsListByLanguage(string language)
    {
        var languages = manager.unionSupportedLanguages;
        // A clan stores its language as a position in the supported languages. A position outside
        // that list gives null and matches no language, so such a clan appears only under WORLD.
        return _unionsData.FindAll(data => languages.ElementAtOrDefault(data.union.unionPriorityLanguage) == language);
    }

    /// <summary>
    /// Lower language positions come first, and within one language the larger clan. Clans with
    /// (language, members) of (0, 3), (1, 50) and (0, 10) end up as (0, 10), (0, 3), (1, 50).
    /// </summary>
    public int sortByLanguageAndMembersCount(UnionData a, UnionData b) =>
        a.union.unionPriorityLanguage != b.union.unionPriorityLanguage
            ? a.union.unionPriorityLanguage.CompareTo(b.union.unionPriorityLanguage) : b.union.membersCount.CompareTo(a.union.membersCount);

    /// <summary>
    /// Called by the language icons. It changes only the filter, so found clans stay found clans
    /// and no new search starts.
    /// </summary>
    public void changeUnionsLanguage(string language)
    {
        _sortingLanguage = language;
        FindUnionByLanguageContainer.active = false;
        onRefresh();
    }

    // ---- searching ----

    private void startSearchButtonClickHandler()
    {
        // One search at a time: while one runs, the tap is ignored and the drawer stays open.
        if (manager.unionSearchInProcess)
            return;
        FindUnionByNameContainer.active = false;
        // A blank name only closes the drawer; the list shown before stays.
        if (_unionNameTextInput.text.Trim() is not { Length: > 0 } name)
            return;
        (_isPreferredUnionsList, _sortingLanguage) = (false, WORLD);
        // The source was switched to found clans just above, so the refresh that follows shows the
        // loading text for as long as the search runs. Results that arrive later need another
        // onRefresh.
        manager.getUnionsByNamePart(name);
        onRefresh();
    }

    private void advancedSearchButtonClickHandler()
    {
        FindUnionByNameContainer.active = false;
        // The options window gets the present mode and the method to call when its search is done.
        manager.openUnionSearchOptionsWindow(_isPreferredUnionsList, searchCompletedHandler);
    }

    /// <summary>
    /// Starts no search itself; it switches to the found clans, drops the language filter and puts
    /// the name into the field.
    /// </summary>
    public void searchCompletedHandler(string name)
    {
        (_isPreferredUnionsList, _sortingLanguage) = (false, WORLD);
        _unionNameTextInput.text = name;
        onRefresh();
    }

    /// <summary>
    /// Goes back to the preferred clans, closes both drawers and empties the field. A language
    /// chosen since the search remains as the filter.
    /// </summary>
    public void cancelSearchOption()
    {
        _isPreferredUnionsList = true;
        FindUnionByLanguageContainer.active = FindUnionByNameContainer.active = false;
        _unionNameTextInput.clear();
        // Must come before the refresh, so that this one no longer meets the old results.
        manager.resetFoundUnionsData();
        onRefresh();
    }

    protected override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        // A search doesn't outlive the visit: when the part is shown again, it begins with the
        // preferred clans.
        cancelSearchOption();
    }
}
