/*
 * Lets a player choose a clan's emblem, type, minimum level and language, and turns the choices
 * into request parameters. The level is kept in its text field and the language in the position of
 * its list, while the type and the emblem have storage of their own. init has to run first,
 * because it builds the four pickers that the language and emblem properties and show work on. A
 * scroll of a picker or a tap on a type or level arrow ends in the onChanged callback, and show
 * then reads the lists back, draws the preview and sets the arrows. fits and parameters read the
 * same values, so the check and the request agree as long as nothing changes between them.
 */
using larkmoor.businesslogic.unions.views.icons;

namespace larkmoor.businesslogic.unions.views.controls;

/// <summary>How a clan is to be: its emblem, who may come, from which level, and its language. New clans are made with it, and old ones changed.</summary>
public sealed class UnionForm(IZephObject view) : ElementControl(view)
{
    private static readonly Vec2 EMBLEM_BORDER_ICON_SIZE = new(41, 48);
    private static readonly Vec2 EMBLEM_IMAGE_ICON_SIZE = new(40, 55);
    private static readonly Vec2 EMBLEM_BACKGROUND_ICON_SIZE = new(46, 46);
    private static readonly Vec2 LANGUAGE_ICON_SIZE = new(42, 44);

    [Element] private readonly ITextFieldZephObject UnionEmblemTitleText = null!;
    [Element("", names = "EmblemBorderAnchor=DoneEmblemBorderAnchor EmblemBackgroundMaskAnchor=DoneEmblemBackgroundMaskAnchor EmblemImageTopLayerAnchor=DoneEmblemImageTopLayerAnchor")]
    private readonly UnionEmblemView _preview = null!;
    [Element] private readonly IZephObject EmblemBackgroundAnchor = null!;
    [Element] private readonly IZephObject EmblemBackgroundLeftArrow = null!;
    [Element] private readonly IZephObject EmblemBackgroundRightArrow = null!;
    [Element] private readonly IZephObject EmblemBorderAnchor = null!;
    [Element] private readonly IZephObject EmblemBorderLeftArrow = null!;
    [Element] private readonly IZephObject EmblemBorderRightArrow = null!;
    [Element] private readonly IZephObject EmblemImageAnchor = null!;
    [Element] private readonly IZephObject EmblemImageLeftArrow = null!;
    [Element] private readonly IZephObject EmblemImageRightArrow = null!;
    [Element] private readonly IZephObject UnionPriorityLanguageAnchor = null!;
    [Element] private readonly IZephObject UnionPriorityLanguageLeftArrow = null!;
    [Element] private readonly IZephObject UnionPriorityLanguageRightArrow = null!;
    [Element] private readonly ITextFieldZephObject UnionSettingTitleText = null!;
    [Element] private readonly ITextFieldZephObject UnionTypeText = null!;
    [Element] private readonly IZephObject OpenUnionTypeIcon = null!;
    [Element] private readonly IZephObject CloseUnionTypeIcon = null!;
    [Element] private readonly IZephObject UnionTypeLeftArrow = null!;
    [Element] private readonly IZephObject UnionTypeRightArrow = null!;
    [Element] private readonly ITextFieldZephObject UnionMembersMinLevelText = null!;
    [Element] private readonly ITextFieldZephObject UnionMembersMinimumLevelText = null!;
    [Element] private readonly IZephObject UnionMembersMinimumLevelLeftArrow = null!;
    [Element] private readonly IZephObject UnionMembersMinimumLevelRightArrow = null!;
    [Element] private readonly ITextFieldZephObject UnionPriorityLanguageText = null!;

    /// <summary>
    /// The four lists are null until init has built them, so language, emblem and show must not be
    /// used before.
    /// </summary>
    private ScrollablePanelBase _unionEmblemBackgroundList = null!;
    private ScrollablePanelBase _unionEmblemBorderList = null!;
    private ScrollablePanelBase _unionEmblemImageList = null!;
    private ScrollablePanelBase _unionSupportedLanguagesList = null!;
    /// <summary>
    /// A copy of the three list positions, taken anew in init and show. A scroll alone does not
    /// change it: fits and parameters see the new emblem only after the next show.
    /// </summary>
    private UnionEmblem _unionEmblem = null!;
    /// <summary>
    /// Called without a null check by the pickers and arrow handlers, which is why init stores it
    /// before it builds them.
    /// </summary>
    private Action _onChanged = null!;

    private static UnionManager manager => GameContext.gameManager.unionManager!;

    public UnionType type { get; set; }

    /// <summary>It stands in its text.</summary>
    public int minimumLevel
    {
        // The text is the only place where the level is kept, so every change goes through it:
        // with "7" on show, changeLevel(1) parses 7, adds 1 and writes "8". Anything else put into
        // this field would be read as the level.
        get => NumberHelper.IntParseWithPersianSymbols(UnionMembersMinimumLevelText.text);
        set => UnionMembersMinimumLevelText.text = value.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The position in manager.unionSupportedLanguagesData, which is also the number sent as
    /// union_priority_language. A reordered list would therefore change what the number means.
    /// </summary>
    public int language { get => _unionSupportedLanguagesList.currentScrollIndex; set => _unionSupportedLanguagesList.scrollAtDataIndex(value); }

    public UnionEmblem emblem
    {
        get => _unionEmblem;
        set
        {
            _unionEmblem = value;
            // The lists have to move along with the field, since show throws the field's object
            // away and builds a new one from their positions. Setting the field alone would be
            // undone by the next show.
            _unionEmblemBorderList.scrollAtDataIndex(value.borderIndex);
            _unionEmblemBackgroundList.scrollAtDataIndex(value.backgroundIndex);
            _unionEmblemImageList.scrollAtDataIndex(value.imageIndex);
        }
    }

    /// <param name="onChanged">Draws the tab anew after a choice.</param>
    public void init(IParentPanel host, Action onChanged)
    {
        _onChanged = onChanged;
        foreach (var (field, key) in new[]
        {
            (UnionEmblemTitleText, "unionEmblemTitle"), (UnionSettingTitleText, "unionParametersTitle"), (UnionTypeText, "unionTypeText"), (UnionMembersMinLevelText, "unionMinLevelText"),
            (UnionPriorityLanguageText, "unionPriorityLanguageText"),
        })
            field.text = GameContext.text[key];
        // Starts at the lowest level that a clan may ask for, the same bound at which show takes
        // away the left arrow.
        minimumLevel = manager.unionAccessLevel;
        _unionEmblemBackgroundList = picker<UnionEmblemBackgroundIcon>(host, EmblemBackgroundAnchor, EmblemBackgroundLeftArrow, EmblemBackgroundRightArrow, EMBLEM_BACKGROUND_ICON_SIZE);
        _unionEmblemBorderList = picker<UnionEmblemBorderIcon>(host, EmblemBorderAnchor, EmblemBorderLeftArrow, EmblemBorderRightArrow, EMBLEM_BORDER_ICON_SIZE);
        _unionEmblemImageList = picker<UnionEmblemImageIcon>(host, EmblemImageAnchor, EmblemImageLeftArrow, EmblemImageRightArrow, EMBLEM_IMAGE_ICON_SIZE);
        _unionSupportedLanguagesList = picker<UnionPriorityLanguageIcon>(
            host, UnionPriorityLanguageAnchor, UnionPriorityLanguageLeftArrow, UnionPriorityLanguageRightArrow, LANGUAGE_ICON_SIZE);
        // The lists need their items before their positions are read for the first emblem below.
        reload();
        // The constructor takes border, background, image, which is not the order in which the
        // lists are built above. All three are plain indexes, so a swap would compile and show the
        // wrong emblem.
        _unionEmblem = new UnionEmblem(_unionEmblemBorderList.currentScrollIndex, _unionEmblemBackgroundList.currentScrollIndex, _unionEmblemImageList.currentScrollIndex);
        // There are just two types to choose from, so left and right do the same and share one
        // handler.
        ButtonHelper.setupButton(UnionTypeLeftArrow, changeType);
        ButtonHelper.setupButton(UnionTypeRightArrow, changeType);
        ButtonHelper.setupButton(UnionMembersMinimumLevelLeftArrow, () => changeLevel(-1));
        ButtonHelper.setupButton(UnionMembersMinimumLevelRightArrow, () => changeLevel(1));
    }

    /// <summary>One entry at a time, with an arrow to either side as long as there are others.</summary>
    public static ScrollablePanelBase picker<TIcon>(IParentPanel host, IZephObject anchor, IZephObject left, IZephObject right, Vec2 cellSize, Action? onScroll = null)
        where TIcon : GameItemIconBase, new()
    {
        // A table of one cell and a step of 1 make each arrow tap move on by a single entry.
        var list = new ScrollablePanelBase(host, new Table(1, 1), 1);
        list.place<TIcon>(anchor, cellSize);
        list.attachArrows(left, right);
        // Adding a null delegate changes nothing, so callers without an interest in scrolling can
        // leave onScroll out.
        list.onScrollCallback += onScroll;
        return list;
    }

    /// <summary>
    /// The form's own pickers all report a scroll to the callback. The lambda reads _onChanged when
    /// the scroll happens and not when the picker is built.
    /// </summary>
    private ScrollablePanelBase picker<TIcon>(IParentPanel host, IZephObject anchor, IZephObject left, IZephObject right, Vec2 cellSize) where TIcon : GameItemIconBase, new() =>
        picker<TIcon>(host, anchor, left, right, cellSize, () => _onChanged());

    private void changeType()
    {
        // Any value other than OPEN_UNION_TYPE turns into OPEN_UNION_TYPE, so a tap always ends on
        // one of the two types.
        type = type == UnionType.OPEN_UNION_TYPE ? UnionType.CLOSE_UNION_TYPE : UnionType.OPEN_UNION_TYPE;
        _onChanged();
    }

    private void changeLevel(int by)
    {
        // Nothing is clamped here. The range is kept by show, which takes an arrow away once its
        // bound is reached, so the callback has to lead to show before the next tap.
        minimumLevel += by;
        _onChanged();
    }

    /// <summary>
    /// Hands the manager's current data to all four lists. Both init and show rely on it before
    /// they read any scroll position.
    /// </summary>
    private void reload()
    {
        load(_unionEmblemBackgroundList, manager.unionEmblemBackgroundData);
        load(_unionEmblemBorderList, manager.unionEmblemBorderData);
        load(_unionEmblemImageList, manager.unionEmblemImageData);
        load(_unionSupportedLanguagesList, manager.unionSupportedLanguagesData);

        static void load(ScrollablePanelBase list, IReadOnlyList<object?> items)
        {
            list.reloadPanelData(items);
            list.refreshPageContent();
        }
    }

    /// <param name="canEdit">Others only look.</param>
    /// <param name="canChangeLanguage">Not while the languages compete.</param>
    public void show(bool canEdit = true, bool canChangeLanguage = true)
    {
        // The lists are refreshed before any arrow is hidden, so that whatever the refresh does to
        // the arrows, the hiding below has the last word.
        reload();
        if (!canEdit)
            hide(EmblemBackgroundLeftArrow, EmblemBackgroundRightArrow, EmblemBorderLeftArrow, EmblemBorderRightArrow, EmblemImageLeftArrow, EmblemImageRightArrow);
        // The language has a condition of its own: with canEdit true and canChangeLanguage false,
        // the emblem arrows are left alone and only these two go.
        if (!canEdit || !canChangeLanguage)
            hide(UnionPriorityLanguageLeftArrow, UnionPriorityLanguageRightArrow);
        // Taken from the lists after the reload, so the preview shows the same indexes that fits
        // and parameters will send.
        _unionEmblem = new UnionEmblem(_unionEmblemBorderList.currentScrollIndex, _unionEmblemBackgroundList.currentScrollIndex, _unionEmblemImageList.currentScrollIndex);
        _preview.show(_unionEmblem);
        bool isClosed = type == UnionType.CLOSE_UNION_TYPE;
        (OpenUnionTypeIcon.active, CloseUnionTypeIcon.active) = (!isClosed, isClosed);
        UnionTypeLeftArrow.active = UnionTypeRightArrow.active = canEdit;
        // The two bounds keep the level between the manager's access level and the player's own.
        // With an access level of 5 and a player of level 8, a form at 5 has only the right arrow,
        // at 6 or 7 both, and at 8 only the left. If the two bounds are equal, neither is shown.
        UnionMembersMinimumLevelLeftArrow.active = canEdit && minimumLevel > manager.unionAccessLevel;
        UnionMembersMinimumLevelRightArrow.active = canEdit && minimumLevel < GameContext.gameManager.userManager.player.level;

        static void hide(params ReadOnlySpan<IZephObject> elements)
        {
            foreach (var element in elements)
                element.active = false;
        }
    }

    // ---- as the server wants it ----

    public bool fits(string name, string description) => manager.checkUnionSettings(
        name, description, text(minimumLevel), text((int)type), text(language), text(_unionEmblem.borderIndex), text(_unionEmblem.backgroundIndex), text(_unionEmblem.imageIndex));

    /// <summary>
    /// Type, language and emblem travel as numbers in text form. The emblem's keys differ from the
    /// property names: union_frame carries the border and union_picture the image.
    /// </summary>
    public URLVariables parameters(string name, string description) => new("union_name", name)
    {
        ["union_description"] = description,
        ["union_level"] = text(minimumLevel),
        ["union_type"] = text((int)type),
        ["union_priority_language"] = text(language),
        ["union_frame"] = text(_unionEmblem.borderIndex),
        ["union_background"] = text(_unionEmblem.backgroundIndex),
        ["union_picture"] = text(_unionEmblem.imageIndex),
    };

    /// <summary>
    /// The invariant culture keeps the format the same for the server, whatever culture the
    /// player's device uses.
    /// </summary>
    private static string text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
