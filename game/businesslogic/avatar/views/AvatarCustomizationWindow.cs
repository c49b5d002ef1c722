/*
 * Runs the wardrobe window: tabs choose a kind of garment, rarity buttons filter the list, and the
 * selected card decides what the farmer tries on and which button is offered. initWindowResources
 * wires buttons and lists; initBeforeShow fills them at a showing and notes a wished piece, which
 * accent leads to once the window is in the scene. Tab and filter changes go through refreshItems,
 * and a change of the selected index arrives in onItemSelected, which sets the piece that buy and
 * wear act on. What initBeforeShow hides or holds back (HUD, pets, the farmer's queue, the shadow)
 * onWindowRemoveFromScene gives back, so the two must be changed together.
 */
using engine.core.ui.managers;
using larkmoor.businesslogic.avatar.views.icons;
using larkmoor.businesslogic.building.views.icons;
using larkmoor.businesslogic.shop.views;
using larkmoor.utils;

namespace larkmoor.businesslogic.avatar.views;

/// <summary>
/// The wardrobe: the farmer turns in front of the player and tries on what he touches. It is bought and worn here, and only what was worn
/// stays on. What the mirror shows, and the way to one piece that somebody has asked for, stand in the file beside this one.
/// </summary>
public sealed partial class AvatarCustomizationWindow : FramedWindow
{
    private const float OPTIONS_PANEL_OFFSET_Y = 200;
    private const float OPTIONS_TIME = 0.4f;
    private const float SHADOW_ALPHA = 0.01f;
    private const float CLOSE_INSET = 12;
    private const float GENDER_INSET = 29;
    private const string USUAL_TAB = "clothes";

    private static readonly Vec2 TAB_CELL = new(89, 82), TABS_CORRECTION = new(0, 252), ITEM_CELL = new(156, 158), COLOR_CELL = new(55, 55), PRICE_CELL = new(157, 270);
    private static readonly Vec2 PICTURE = new(134, 145);

    [Element("Title/TitleText")] private readonly ITextFieldZephObject titleText = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element("ButtonsPanel/ButtonNormal")] private readonly IZephObject buttonNormal = null!;
    [Element("ButtonsPanel/ButtonRare")] private readonly IZephObject buttonRare = null!;
    [Element("ButtonsPanel/ButtonExotic")] private readonly IZephObject buttonExotic = null!;
    [Element("ButtonsPanel/ButtonEpic")] private readonly IZephObject buttonEpic = null!;
    [Element("ButtonsPanel/ButtonLegendary")] private readonly IZephObject buttonLegendary = null!;
    [Element] private readonly IZephObject ItemsAnchor = null!;
    [Element] private readonly IZephObject ItemsArrowTop = null!;
    [Element] private readonly IZephObject ItemsArrowBottom = null!;
    [Element] private readonly IZephObject OptionsPanel = null!;
    [Element("OptionsPanel/ButtonOptions")] private readonly IZephObject buttonOptions = null!;
    [Element("OptionsPanel/SkinColorAnchor")] private readonly IZephObject skinColorAnchor = null!;
    [Element("OptionsPanel/SkinColorText")] private readonly ITextFieldZephObject skinColorText = null!;
    [Element] private readonly IZephObject AvatarBubble = null!;
    [Element] private readonly ITextFieldZephObject dialog_text = null!;
    [Element("dialogue_pers_circle_white_bg /character_anchor")] private readonly IZephObject characterAnchor = null!;
    [Element] private readonly IZephObject BuyPanel = null!;
    [Element("BuyPanel/ButtonBuy")] private readonly IZephObject buttonBuy = null!;
    [Element("BuyPanel/RequiredItemsPanel")] private readonly IZephObject requiredItemsAnchor = null!;
    [Element("BuyPanel/ArrowLeft")] private readonly IZephObject arrowLeft = null!;
    [Element("BuyPanel/ArrowRight")] private readonly IZephObject arrowRight = null!;
    [Element] private readonly IZephObject ButtonSetCurrentItem = null!;
    [Element] private readonly IZephObject TabAnchor = null!;
    [Element] private readonly IZephObject BackgroundGender = null!;
    [Element("BackgroundGender/MaleButton")] private readonly IZephObject maleButton = null!;
    [Element("BackgroundGender/FemaleButton")] private readonly IZephObject femaleButton = null!;
    [Element("BackgroundGender/MaleButton/Outline")] private readonly IZephObject maleOutline = null!;
    [Element("BackgroundGender/FemaleButton/Outline")] private readonly IZephObject femaleOutline = null!;

    /// <summary>Which rarities are listed. It outlives the showing.</summary>
    public Dictionary<string, bool> filter { get; } = [];

    /// <summary>
    /// Filled in the same loop as filter and with the same keys, which is why toggle and accent
    /// look a rarity up in filter before they index this one.
    /// </summary>
    private readonly Dictionary<string, IZephObject> _buttonsOutlineCollection = [];
    private ScrollablePanelBase _tabsPanel = null!;
    private InfiniteScrollablePanelBase _itemsPanel = null!;
    private InfiniteScrollablePanelBase _skinColorPanel = null!;
    private InfiniteScrollablePanelBase _requiredItemsPanel = null!;
    /// <summary>
    /// The piece that buy and wear act on. onItemSelected sets it and refreshItems clears it when
    /// the piece has moved or gone; while it is null both handlers return at once.
    /// </summary>
    private ItemMeta? _selectedItemMeta;
    private ImageItem? _avatarBubbleImage;
    private Vec2 _startPosOptions = Vec2.zero, _endPosOptions = Vec2.zero;
    /// <summary>
    /// True from initBeforeShow until the window has left the scene. The HUD call is a toggle
    /// without an argument, so this flag keeps the calls in pairs: one to hide, one to bring back.
    /// </summary>
    private bool _hidesHud;

    public bool isOptionsPanelOpened { get; private set; }

    protected override ParametersCollection showAnimationParameters => new() { ["loadedView"] = view, ["shadow"] = null };

    private static AvatarCustomizationManager wardrobe => AvatarCustomizationManager.instance;

    /// <summary>
    /// Falls back to the usual tab when no icon is selected or its entry has no text, so
    /// refreshItems has a name to ask the wardrobe for.
    /// </summary>
    public string selectedTabName => (_tabsPanel.selectedIcon?.IconDataEntity as WindowTabData)?.tabText ?? USUAL_TAB;

    // ---- once ----

    protected override void initWindowResources()
    {
        titleText.text = GameContext.text["customize_title"];
        skinColorText.text = GameContext.text["skin_color_title"];
        dialog_text.text = GameContext.text["uniqueCustomizeItemsText"];
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(buttonBuy, buy, GameContext.text["btnBuy"]);
        ButtonHelper.setupButton(ButtonSetCurrentItem, wear, GameContext.text["btnSave"]);
        ButtonHelper.setupButton(buttonOptions, toggleOptions, "");
        ButtonHelper.setupButton(maleButton, () => wardrobe.setAvatarGender(AvatarCustomizationManager.AvatarGenderType.MALE), "");
        ButtonHelper.setupButton(femaleButton, () => wardrobe.setAvatarGender(AvatarCustomizationManager.AvatarGenderType.FEMALE), "");
        // Zip pairs by position and stops at the shorter list, so getItemTypes must give its
        // rarities in the order of these buttons: normal, rare, exotic, epic, legendary. A
        // different order would make a button filter another rarity than the one it shows.
        foreach (var (rarity, button) in wardrobe.getItemTypes().Zip([buttonNormal, buttonRare, buttonExotic, buttonEpic, buttonLegendary]))
        {
            // TryAdd sets a rarity to listed only where the dictionary has no entry yet, so a
            // choice already made is kept.
            filter.TryAdd(rarity, true);
            _buttonsOutlineCollection[rarity] = button.findChildByName("Outline")!;
            ButtonHelper.setupButton(button, () => toggle(rarity), "");
            setTooltip(button, GameContext.text[GameShopWindow.SUB_DEPARTMENT_NAME_PREFIX + rarity], Align.Top);
        }
        // Both resting places are taken before any tween has moved the panel. With y at 100,
        // closed is 100 and open is 300.
        _startPosOptions = new Vec2(OptionsPanel.x, OptionsPanel.y);
        _endPosOptions = new Vec2(OptionsPanel.x, OptionsPanel.y + OPTIONS_PANEL_OFFSET_Y);
        OptionsPanel.active = false;
        makeLists();
        frame(PICTURE_AIR)
            .pin(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, CLOSE_INSET, CLOSE_INSET)
            .pin(BackgroundGender, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, GENDER_INSET); // on a high screen the farmer is taller
    }

    private void makeLists()
    {
        _tabsPanel = new ScrollablePanelBase(this, new Table(wardrobe.tabsConfig.count, 1), 1);
        _tabsPanel.defaultData = new WindowTabData();
        // Tabs are sought by name while the entries are WindowTabData, so the wanted string is
        // compared with tabText. Anything wanted that isn't a string matches no tab.
        _tabsPanel.onScrollAtDataFilterCallback += (wanted, tab) => wanted is string name && name == (tab as WindowTabData)?.tabText;
        _tabsPanel.place<AvatarCustomizationTabIcon>(TabAnchor, TAB_CELL, TABS_CORRECTION);
        _tabsPanel.selectedIconHandlerCallback += _ => onTabSelected();

        _itemsPanel = new(this, typeof(AvatarCustomizationIcon), Orientation.Vertical, new Table(3, 3), 3, new Vec2(0, -5), ITEM_CELL);
        _itemsPanel.attachPanel(ItemsAnchor);
        _itemsPanel.attachArrows(ItemsArrowTop, ItemsArrowBottom);
        // Code that assigns selectedDataIndex relies on this handler to update the farmer, the
        // price and the buttons; it doesn't do so itself.
        _itemsPanel.onSelectedDataIndexChanged += onItemSelected;

        _skinColorPanel = new(this, typeof(AvatarCustomizationColorIcon), Orientation.Vertical, new Table(2, 4), 1, new Vec2(0, 0), COLOR_CELL);
        _skinColorPanel.attachPanel(skinColorAnchor);

        _requiredItemsPanel = new(
            this, typeof(BuildingWindowItemIcon), Orientation.Horizontal, new Table(1, 3), 1, new Vec2(0, 30), PRICE_CELL, centerByOrientation: true);
        _requiredItemsPanel.attachPanel(requiredItemsAnchor);
        _requiredItemsPanel.attachArrows(arrowLeft, arrowRight);
    }

    // ---- at each showing ----

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _tabsPanel.reloadPanelData(wardrobe.getTabData());
        _tabsPanel.refreshPageContent();
        // The icons are read only after the panel has been reloaded and refreshed, and index 0
        // needs at least one tab in getTabData.
        _tabsPanel.objectsIcons![0].setSelected(true);
        if (!_hidesHud)
            GameContext.uiContext.disableEnableHud(); // it would show it again if it were asked a second time
        _hidesHud = true;
        shadow!.active = true;
        // The shadow stays active but nearly clear, so the farmer can be seen through it;
        // onWindowRemoveFromScene sets the alpha back to 1.
        shadow.view.alpha = SHADOW_ALPHA;
        showPets(false);
        letRest(true);
        wardrobe.comeNear();
        refreshItems();
        selectWorn();
        ImageItem.show(
            ref _avatarBubbleImage, LarkmoorCharactersHelper.instance.getCharacterIconURL(LarkmoorCharactersHelper.TASK_SUPPLIER_ID, IconType.TaskWindow),
            PICTURE.x, PICTURE.y, characterAnchor);
        // A wish left from an earlier showing is dropped before the parameters are read. A
        // department wins over a piece: it opens the tab and returns, so nothing is accented.
        _itemToAccent = null;
        if (parameters is null)
            return;
        if (parameters.Get<string?>("department", null) is { } department)
        {
            changeTabs(department);
            return;
        }
        _itemToAccent = ObjectManager.getMetaByName(parameters.Get<string?>("itemName", null));
        // A known id overrides the name read just before: with itemName and itemID 512 both given,
        // 512 is taken if it has a meta. The default of -1 fails the range test and leaves the
        // result of the name.
        if (parameters.Get("itemID", -1) is var id and >= 0 && ObjectManager.hasItemMeta(id))
            _itemToAccent = ObjectManager.getMetaById(id);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        (maleOutline.active, femaleOutline.active) = (wardrobe.avatarIsMale, !wardrobe.avatarIsMale);
        // Refreshes may come often; startSpin returns at once while a turn is running, so the
        // farmer doesn't start over.
        startSpin();
        _requiredItemsPanel.refreshPageContent();
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        // The piece was noted in initBeforeShow, but pointing waits until now, because
        // pointWhenThere needs an open window and gives up its frame subscription without one.
        if (_itemToAccent is { } item)
            accent(item);
    }

    /// <summary>When the window is gone, the camera may already be on its way to what the player has asked for.</summary>
    protected override void onWindowClosing()
    {
        base.onWindowClosing();
        GameContext.world.controller.camera.stopZooming(); // on its way to the last piece it would take no other steps
        GameContext.gameManager.locationManager.resetCameraZooms();
    }

    protected override void onWindowRemoveFromScene()
    {
        wardrobe.reloadAvatar(false);
        shadow?.view.alpha = 1;
        if (_hidesHud)
            GameContext.uiContext.disableEnableHud();
        _hidesHud = false;
        stopSpin();
        showPets(true);
        letRest(false);
        if (AvatarManager.instance.currentAvatar is { } avatar)
        {
            avatar.objectUI?.endShowingThrough();
            SceneGameProgressManager.instance.hideProgress(avatar);
        }
        base.onWindowRemoveFromScene();
    }

    // ---- tabs and pieces ----

    public void changeTabs(string department) => _tabsPanel.findDataAndSelect(department);

    /// <summary>
    /// Asks the wardrobe for the ids that fit the tab and the filter, then checks that the selected
    /// piece still has its place. If a filter takes away two cards before index 4, the piece is
    /// found at 2 and selected there again; if the piece itself is gone, the place is -1 and
    /// onItemSelected leaves all three offers hidden.
    /// </summary>
    public void refreshItems()
    {
        var pieces = wardrobe.getItemsData(selectedTabName, filter);
        // The ids are boxed as int, and selectWorn, onItemSelected and the card's setup unbox them
        // as int, so another number type here would break them.
        _itemsPanel.reloadPanelData([.. pieces.Select(id => (object?)id)]);
        _itemsPanel.refreshPageContent();
        if (_selectedItemMeta is not { } selected || pieces.IndexOf(selected.id) is var place && place == _itemsPanel.selectedDataIndex)
            return;
        // It hangs elsewhere now, or in the other wardrobe, and nobody may buy there what he doesn't see.
        _selectedItemMeta = null;
        // This comes after the clearing, since the handler it sets off stores the piece again; the
        // other way round the new selection would be lost.
        _itemsPanel.selectedDataIndex = place;
    }

    public void resetAll() => ButtonSetCurrentItem.active = BuyPanel.active = AvatarBubble.active = false;

    /// <summary>The selected tab lies on top, and its neighbours the lower the farther they are.</summary>
    private void onTabSelected()
    {
        var icons = _tabsPanel.objectsIcons!;
        int selected = icons.IndexOf(_tabsPanel.selectedIcon!);
        // With five tabs and the third selected, fromTop is 2, 1, 0, 3, 4. Adding them in reverse,
        // 4, 3, 0, 1, 2, each on top of the last, leaves 2 uppermost. The selected icon must be
        // one of objectsIcons, for its index is used directly.
        IEnumerable<GameItemIconBase> fromTop = [icons[selected], .. icons.Take(selected).Reverse(), .. icons.Skip(selected + 1)];
        foreach (var icon in fromTop.Reverse())
            icon.view.parent?.addChildAtTop(icon.view);
        refreshItems();
        _itemsPanel.resetPage();
        selectWorn();
    }

    /// <summary>Whoever comes in sees himself as he is. Where he wears nothing of a kind, he tries on the first.</summary>
    private void selectWorn()
    {
        // The first card is selected before the worn one is sought, or -1 for an empty list. A
        // result of 0 is then already selected and -1 means nothing worn is listed, so only a
        // place from 1 up needs scrolling and a second selection.
        _itemsPanel.selectedDataIndex = _itemsPanel.itemsQuantity > 0 ? 0 : -1;
        int worn = _itemsPanel.itemsData.ToList().FindIndex(id => ObjectManager.getMetaById((int)id!) is { } item && wardrobe.isCurrentAvatarItem(item));
        if (worn <= 0)
            return;
        _itemsPanel.scrollAtDataIndex(worn);
        _itemsPanel.refreshPageContent();
        _itemsPanel.selectedDataIndex = worn;
    }

    /// <summary>
    /// Hides all offers first, so that an index outside the list, such as -1, ends with none shown.
    /// Otherwise it stores the piece, lists its price, dresses the farmer and picks the offer.
    /// </summary>
    private void onItemSelected(int index)
    {
        resetAll();
        if (index < 0 || index >= _itemsPanel.itemsQuantity)
            return;
        _selectedItemMeta = ObjectManager.getMetaById((int)_itemsPanel.itemsData[index]!);
        _requiredItemsPanel.reloadPanelData(wardrobe.getRequiredItemsData(_selectedItemMeta));
        _requiredItemsPanel.refreshPageContent();
        // While a wished piece is being sought, the change of tab selects other cards in passing,
        // and those aren't tried on. pointWhenThere clears the wish, and trying on resumes with
        // the next selection.
        if (_itemToAccent == null)
            wardrobe.setFakeAvatarItem(_selectedItemMeta, true);
        wardrobe.showCurrentAvatar();
        wardrobe.playAnimationSelectedItem();

        bool isOwned = wardrobe.hasAvatarItem(_selectedItemMeta), isWorn = wardrobe.isCurrentAvatarItem(_selectedItemMeta);
        // Owned but not worn offers saving; not owned but shoppable offers buying; not owned, not
        // shoppable and not worn shows the bubble instead. Owned and worn shows none of them.
        // Saving and buying exclude each other through isOwned.
        ButtonSetCurrentItem.active = isOwned && !isWorn;
        BuyPanel.active = _selectedItemMeta.shoppable && !isOwned;
        AvatarBubble.active = !ButtonSetCurrentItem.active && !BuyPanel.active && !isWorn;
    }

    private void toggle(string rarity)
    {
        if (!filter.TryGetValue(rarity, out bool isListed))
            return;
        // The filter must change before refreshItems, which hands it to the wardrobe. The outline
        // is lit while the rarity is listed.
        filter[rarity] = !isListed;
        refreshItems();
        _buttonsOutlineCollection[rarity].active = !isListed;
    }

    /// <summary>
    /// A refused purchase changes nothing. After a successful one the save button is shown before
    /// wear is tried: if wear succeeds it hides the button again, and if not, the player can still
    /// press it.
    /// </summary>
    private void buy()
    {
        if (_selectedItemMeta is not { } item || !wardrobe.buyAvatarCustomizationItem(item))
            return;
        (ButtonSetCurrentItem.active, BuyPanel.active) = (true, false);
        wear();
    }

    private void wear()
    {
        if (_selectedItemMeta is not { } item || !wardrobe.setCurrentAvatarItem(item))
            return;
        ButtonSetCurrentItem.active = false;
        // The cards ask whether their piece is worn only when they refresh, so without this the
        // mark would stay on the earlier garment.
        _itemsPanel.refreshPageContent();
    }

    private void toggleOptions()
    {
        // The flag flips only when the tween has ended, so during the 0.4 seconds it still names
        // the side the panel is leaving. easeOutBack runs a little past the target before it
        // settles there.
        var (from, to) = isOptionsPanelOpened ? (_endPosOptions, _startPosOptions) : (_startPosOptions, _endPosOptions);
        ZephTween.to(
            OptionsPanel, tween => OptionsPanel.y = tween.getTweenValue(from.y, to.y, ZephTween.EaseType.easeOutBack), OPTIONS_TIME,
            () => isOptionsPanelOpened = !isOptionsPanelOpened);
    }
}
