/*
 * Collects the wishes for a clan search and sends them to the union manager. The numbers are
 * Steps, each a text with two arrows and its own bounds; a click goes through go, which changes
 * the text and refreshes the window so that the arrows fit the new value. Options stay between
 * showings unless initBeforeShow resets them. searchButtonClickHandler, reached by the button or
 * by Enter, closes the window, sends the query and calls the opener back.
 */
using larkmoor.businesslogic.unions.views.icons;

namespace larkmoor.businesslogic.unions.views;

/// <summary>Looking for a clan by what it is like.</summary>
public sealed class UnionSearchOptionsWindow : UIWindow
{
    private const int MOST_MEMBERS = 50, MOST_LEVEL = 50;

    private static readonly Vec2 LANGUAGE_ICON_SIZE = new(43, 44);

    [Element] private readonly ITextFieldZephObject Title = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly IZephObject InputTextFieldPlaceholder = null!;
    [Element("InputTextFieldPlaceholder/InputTextFieldPlaceholderText")] private readonly ITextFieldZephObject InputTextFieldPlaceholderText = null!;
    [Element] private readonly ITextFieldZephObject InputTextField = null!;
    [Element] private readonly IZephObject ClearInputTextFieldButton = null!;
    [Element] private readonly IZephObject EditUnionNameButton = null!;
    [Element] private readonly ITextFieldZephObject ChooseUnionTypeTitleText = null!;
    [Element] private readonly IZephObject OpenUnionTypeIcon = null!;
    [Element] private readonly IZephObject CloseUnionTypeIcon = null!;
    [Element] private readonly IZephObject ChooseUnionTypeLeftArrow = null!;
    [Element] private readonly IZephObject ChooseUnionTypeRightArrow = null!;
    [Element] private readonly ITextFieldZephObject ChooseUnionMembersLevelTitleText = null!;
    [Element] private readonly ITextFieldZephObject UnionMembersLevelText = null!;
    [Element] private readonly IZephObject ChooseUnionMembersLevelLeftArrow = null!;
    [Element] private readonly IZephObject ChooseUnionMembersLevelRightArrow = null!;
    [Element] private readonly ITextFieldZephObject ChooseUnionPriorityLanguageTitleText = null!;
    [Element] private readonly IZephObject UnionPriorityLanguageListAnchor = null!;
    [Element] private readonly IZephObject UnionPriorityLanguageListLeftArrow = null!;
    [Element] private readonly IZephObject UnionPriorityLanguageListRightArrow = null!;
    [Element] private readonly IZephObject UnionLevelContainer = null!;
    [Element] private readonly ITextFieldZephObject ChooseUnionsMinLevelTitleText = null!;
    [Element] private readonly ITextFieldZephObject UnionsMinLevelText = null!;
    [Element] private readonly IZephObject ChooseUnionsMinLevelLeftArrow = null!;
    [Element] private readonly IZephObject ChooseUnionsMinLevelRightArrow = null!;
    [Element] private readonly ITextFieldZephObject ChooseUnionMembersTitleText = null!;
    [Element] private readonly ITextFieldZephObject UnionMembersMinCountText = null!;
    [Element] private readonly IZephObject ChooseUnionMembersMinCountLeftArrow = null!;
    [Element] private readonly IZephObject ChooseUnionMembersMinCountRightArrow = null!;
    [Element] private readonly ITextFieldZephObject UnionMembersMaxCountText = null!;
    [Element] private readonly IZephObject ChooseUnionMembersMaxCountLeftArrow = null!;
    [Element] private readonly IZephObject ChooseUnionMembersMaxCountRightArrow = null!;
    [Element] private readonly IZephObject SearchButton = null!;

    private TextInput _unionNameTextInput = null!;
    private ScrollablePanelBase _unionPriorityLanguageList = null!;
    /// <summary>
    /// Filled in initWindowResources and then walked by the reset and the refresh, so a number
    /// added there gets its start value and arrows without more code.
    /// </summary>
    private Step[] _steps = [];
    private UnionType _unionType;
    private Action<string>? _searchCompletedHandler;
    /// <summary>
    /// Kept between showings: once passed as true, later showings reset the options too until false
    /// is passed.
    /// </summary>
    private bool _needResetSearchOptions;

    /// <summary>A number between two arrows. It is kept in its text.</summary>
    private sealed record Step(ITextFieldZephObject number, IZephObject down, IZephObject up, Func<int> first, Func<int> least, Func<int> most)
    {
        /// <summary>
        /// The text is the only store, so reading parses what is displayed, Persian digits
        /// included, while writing uses the invariant format.
        /// </summary>
        public int value { get => NumberHelper.IntParseWithPersianSymbols(number.text); set => number.text = value.ToString(CultureInfo.InvariantCulture); }

        /// <summary>
        /// The arrows guard the range: at a bound the arrow towards it disappears. For 1 to 50 and
        /// a value of 1, 1 &gt; 1 hides down and 1 &lt; 50 shows up.
        /// </summary>
        public void showArrows() => (down.active, up.active) = (value > least(), value < most());
    }

    public override bool needCloseWindowOnShadowClick => true;

    private static UnionManager manager => GameContext.gameManager.unionManager!;

    protected override void initWindowResources()
    {
        EditUnionNameButton.active = false;
        foreach (var (field, key) in new[]
        {
            (Title, "unionSearchOptionsTitle"), (InputTextFieldPlaceholderText, "unionNameText"), (ChooseUnionTypeTitleText, "unionTypeText"), (ChooseUnionMembersLevelTitleText, "unionMemberLevelText"),
            (ChooseUnionPriorityLanguageTitleText, "unionChatLanguageTitleText"), (ChooseUnionsMinLevelTitleText, "unionLevelText"), (ChooseUnionMembersTitleText, "unionMembersText"),
        })
            field.text = GameContext.text[key];
        _unionNameTextInput = new TextInput(InputTextField, InputTextFieldPlaceholder, ClearInputTextFieldButton, manager.unionNameMaxLength);
        _unionNameTextInput.onEnter += _ => searchButtonClickHandler();
        // Declared ahead because the two refer to each other in their lambdas. The lambdas run
        // only after both are assigned; asking for such a bound earlier would meet a null.
        Step least = null!, most = null!;
        // The minimum may rise to the current maximum, and the maximum may fall to the current
        // minimum. At 10 and 10 the minimum's up arrow and the maximum's down arrow are hidden, so
        // the two do not cross.
        least = new(UnionMembersMinCountText, ChooseUnionMembersMinCountLeftArrow, ChooseUnionMembersMinCountRightArrow, () => 1, () => 1, () => most.value);
        most = new(UnionMembersMaxCountText, ChooseUnionMembersMaxCountLeftArrow, ChooseUnionMembersMaxCountRightArrow, () => MOST_MEMBERS, () => least.value, () => MOST_MEMBERS);
        // The members' level starts at the player's own, with unionAccessLevel as its floor and
        // maxLevel as its ceiling.
        _steps =
        [
            new(
                UnionMembersLevelText, ChooseUnionMembersLevelLeftArrow, ChooseUnionMembersLevelRightArrow, () => GameContext.gameManager.userManager.player.level,
                () => manager.unionAccessLevel, () => GameContext.gameManager.levelUpManager.maxLevel),
            new(UnionsMinLevelText, ChooseUnionsMinLevelLeftArrow, ChooseUnionsMinLevelRightArrow, () => 1, () => 1, () => MOST_LEVEL), least, most,
        ];
        foreach (var step in _steps)
        {
            // The start values read no other step, so the order of the array does not matter here.
            step.value = step.first();
            ButtonHelper.setupButton(step.down, () => go(step, -1));
            ButtonHelper.setupButton(step.up, () => go(step, 1));
        }
        _unionPriorityLanguageList = UnionForm.picker<UnionPriorityLanguageIcon>(
            this, UnionPriorityLanguageListAnchor, UnionPriorityLanguageListLeftArrow, UnionPriorityLanguageListRightArrow, LANGUAGE_ICON_SIZE);
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(ChooseUnionTypeLeftArrow, changeUnionTypeHandler);
        ButtonHelper.setupButton(ChooseUnionTypeRightArrow, changeUnionTypeHandler);
        ButtonHelper.setupButton(SearchButton, searchButtonClickHandler, GameContext.text["btnSearch"]);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        if (parameters != null)
        {
            // A missing flag keeps its former value, but a missing handler becomes null. With no
            // parameters at all both stay as they were.
            _needResetSearchOptions = parameters.Get("needResetSearchOptions", _needResetSearchOptions);
            _searchCompletedHandler = parameters.GetValueOrDefault("searchCompletedHandler") as Action<string>;
        }
        if (_needResetSearchOptions)
            resetSearchOptions();
    }

    /// <summary>
    /// Sets the values only; arrows and type icons follow in onRefreshWindow, so a call made while
    /// the window is open needs a refresh after it.
    /// </summary>
    public void resetSearchOptions()
    {
        _unionNameTextInput.clear();
        _unionType = UnionType.OPEN_UNION_TYPE;
        foreach (var step in _steps)
            step.value = step.first();
        _unionPriorityLanguageList.scrollAtDataIndex(0);
    }

    protected override void onRefreshWindow()
    {
        UnionLevelContainer.active = false;
        bool isClosed = _unionType == UnionType.CLOSE_UNION_TYPE;
        (OpenUnionTypeIcon.active, CloseUnionTypeIcon.active) = (!isClosed, isClosed);
        // Goes through the whole array and not just the changed step, because moving one number of
        // members shifts a bound of the other.
        foreach (var step in _steps)
            step.showArrows();
        _unionPriorityLanguageList.reloadPanelData(manager.unionSupportedLanguagesData);
        _unionPriorityLanguageList.refreshPageContent();
    }

    private void changeUnionTypeHandler()
    {
        // There are two types to choose from, so both arrows share this handler and flip between
        // them.
        _unionType = _unionType == UnionType.OPEN_UNION_TYPE ? UnionType.CLOSE_UNION_TYPE : UnionType.OPEN_UNION_TYPE;
        refreshWindow();
    }

    /// <summary>Each of the two numbers of members is a bound of the other.</summary>
    private void go(Step step, int by)
    {
        // The range is not checked here. The hidden arrows keep the value inside it, so the
        // refresh has to follow before the next click.
        step.value += by;
        refreshWindow();
    }

    private void searchButtonClickHandler()
    {
        // While a search is running the click does nothing, and the window stays open with its
        // options and its handler.
        if (manager.unionSearchInProcess)
            return;
        closeWindow();
        string name = _unionNameTextInput.text.Trim();
        // The numbers go out as the texts show them. The language is sent as the list's scroll
        // index, so its meaning depends on the order of unionSupportedLanguagesData.
        manager.getUnionsByParameters(new URLVariables("union_name_part", name)
        {
            ["union_type"] = text((int)_unionType),
            ["max_member_level"] = UnionMembersLevelText.text,
            ["priority_language"] = text(_unionPriorityLanguageList.currentScrollIndex),
            ["min_members_count"] = UnionMembersMinCountText.text,
            ["max_members_count"] = UnionMembersMaxCountText.text,
        });
        // Called as soon as the query has been handed to the manager, with the typed name and not
        // with results. Clearing it afterwards keeps a later showing without parameters from
        // calling it again.
        _searchCompletedHandler?.Invoke(name);
        _searchCompletedHandler = null;

        static string text(int number) => number.ToString(CultureInfo.InvariantCulture);
    }
}
