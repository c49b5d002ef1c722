/*
 * Draws one look of a building as a cell and lets the player put it on or open it. setup stores
 * the look, its index and its size on the ground; onRefresh then switches the changing parts off
 * and lets draw switch on those that fit the look's state. The two buttons act on the same stored
 * look and target: select changes the building at once, while open leads to a further window.
 */
namespace larkmoor.businesslogic.customize.views.icons;

/// <summary>One look: worn, ready to be put on, still to be made, or still far off.</summary>
public sealed class CustomizeWindowIcon : GameItemIconBase
{
    private const int FONT_SIZE_LEVEL_TEXT_FOR_PERSIAN = 10;
    private const float PICTURE_SIZE = 100;

    [Element("BGProduct")] private readonly IZephObject _bgProductView = null!;
    [Element("BGProductYellow")] private readonly IZephObject _bgProductYellowView = null!;
    [Element("IconImageAnchor")] private readonly IZephObject _iconImageAnchorView = null!;
    [Element("red_lock_icon")] private readonly IZephObject _redLockIconView = null!;
    [Element("ItemNameText")] private readonly ITextFieldZephObject _itemNameTextView = null!;
    [Element("NeedLevelVipLabel")] private readonly IZephObject _needLevelVipLabelView = null!;
    [Element("NeedLevelVipLabel/NeedLevelText")] private readonly ITextFieldZephObject _needLevelTextView = null!;
    [Element("ObjectSizeText")] private readonly ITextFieldZephObject _objectSizeTextView = null!;
    [Element("ShareIconOk")] private readonly IZephObject _shareIconOkView = null!;
    [Element("SelectSkinButton")] private readonly IZephObject _selectSkinButtonView = null!;
    [Element("OpenSkinButton")] private readonly IZephObject _openSkinButtonView = null!;

    /// <summary>
    /// The place of the look in the target's customizeSkins. The building is told of its new look
    /// by this number, so it has to follow the order of that list.
    /// </summary>
    private int _customizeSkinIndex;
    private ObjectBase? _target;
    private (int width, int height) _objectSize;
    private CustomizeIconData? _customizeIconData;

    public override IZephObject imageHolder => _iconImageAnchorView;
    public override IZephObject onMouseOverObject => _iconImageAnchorView;
    /// <summary>
    /// Without a target the right side is null, and the comparison is false.
    /// </summary>
    public bool isCurrentSkin => _customizeSkinIndex == _target?.currentSkinIndex;

    protected override void initResourcesIcon()
    {
        ButtonHelper.setupButton(_selectSkinButtonView, select, GameContext.text["btnSelect"]);
        ButtonHelper.setupButton(_openSkinButtonView, open, GameContext.text["btnOpen"]);
        UIAlignHelper.changeFontSizeForPersianLanguage(_needLevelTextView, FONT_SIZE_LEVEL_TEXT_FOR_PERSIAN);
    }

    public override void setup(object? data)
    {
        _customizeIconData = data as CustomizeIconData;
        _target = parentWindow?.target;
        // Size depends on the look as well as on the building, so it is worked out for this pair.
        // IndexOf gives -1 for a look that is not in the list.
        if (_customizeIconData is { customizeMeta: var skin } && _target is { customizeSkins: { } skins } target)
            (_customizeSkinIndex, _objectSize) = (skins.IndexOf(skin), ObjectTypeBase.getSizeObject(target.meta, skin));
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Cells are filled again with other looks, so the parts of the former state go off before
        // new ones come on. Without data the whole cell stays hidden, since loadedView is among
        // them.
        foreach (var part in (ReadOnlySpan<IZephObject>)[loadedView!, _bgProductYellowView, _redLockIconView, _needLevelVipLabelView, _objectSizeTextView, _shareIconOkView, _selectSkinButtonView, _openSkinButtonView])
            part.active = false;
        if (_customizeIconData is { } skin)
            draw(skin);
        base.onRefresh();
    }

    private void draw(CustomizeIconData skin)
    {
        loadedView!.active = _bgProductView.active = true;
        loadImage(ResourcePaths.getItemBundleSpecificUrl(skin.customizeMeta.iconName), PICTURE_SIZE, PICTURE_SIZE);
        _itemNameTextView.text = skin.customizeMeta.description;
        setTooltip(_iconImageAnchorView, skin.customizeMeta.descriptionText, align: Align.LowerLeft);
        _needLevelTextView.text = $"{GameContext.text["customizeLvl"]}{skin.requiredLevel}";
        _objectSizeTextView.text = $"{_objectSize.width}x{_objectSize.height}";
        // The level lock comes before all else: such a cell shows the needed level and the lock,
        // but neither a button nor the size.
        if (skin.isLockedByLevel)
        {
            _needLevelVipLabelView.active = _redLockIconView.active = true;
            return;
        }
        // One of three parts goes on, and the unlock is asked first. A look still to be unlocked
        // gets the open button, the one being worn gets the tick, and any other gets the select
        // button.
        _bgProductYellowView.active = true;
        (skin.isLockedByUnlock ? _openSkinButtonView : isCurrentSkin ? _shareIconOkView : _selectSkinButtonView).active = true;
        // The size matters only for a look that can be put on, where it tells how much ground is
        // taken.
        _objectSizeTextView.active = !skin.isLockedByUnlock;
    }

    private void select()
    {
        if (_target is not { } target || _customizeIconData is not { customizeMeta: var skin })
            return;
        // Looks can differ in size, so the new one has to fit at the building's present place. If
        // it doesn't, the building keeps its look and a warning appears.
        if (target.canPlace(skin, target.x, target.y))
            target.changeCustomizeSkin(_customizeSkinIndex);
        else
            GameContext.uiContext.showErrorMessage(view, GameContext.text["UICustomizeWarning"]);
    }

    private void open()
    {
        if (_customizeIconData is not { } skin)
            return;
        // A premium look can't be made from materials here; the tap shows a message instead of the
        // window with its price.
        if (skin.customizeMeta.isPremiumItem)
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["homePetsPremiumText"]);
        else
            _target?.openCustomizeBuildingWindow(skin);
    }
}
