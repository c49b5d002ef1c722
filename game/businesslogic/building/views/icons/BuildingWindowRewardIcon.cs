namespace larkmoor.businesslogic.building.views.icons;

/// <summary>Something that a building step brings. What can't be used yet says what it waits for.</summary>
public sealed class BuildingWindowRewardIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 50;

    [Element] private readonly ITextFieldZephObject TextQuantity = null!;
    [Element] private readonly IZephObject Image = null!;

    private ItemIconDataBase? _dataEntity;

    public override IZephObject imageHolder => Image;
    public override int? itemID => _dataEntity?.itemMeta?.id;
    private static IFarmFacts farm => FarmFacts.instance;

    public override void setup(object? data)
    {
        _dataEntity = data as ItemIconDataBase;
        base.setup(data);
    }

    public override void onRefresh()
    {
        view.active = _dataEntity?.itemMeta != null;
        if (_dataEntity is { itemMeta: { } item, quantity: var quantity })
        {
            loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE);
            setTooltip(Image, getTooltip(item), align: Align.LowerLeft);
            bool isShort = quantity > 0 && item.itemName != ResourceNames.PREMIUM_CURRENCY;
            TextQuantity.text = "+" + (isShort ? NumberHelper.formatToShortForm(quantity) : quantity.ToString(CultureInfo.InvariantCulture));
        }
        base.onRefresh();
    }

    private static string getTooltip(ItemMeta item) =>
        $"{item.description}\n{(isTaskCompleted(item) && isLevelEnough(item) && isDialogCompleted(item) ? item.descriptionText : item.descriptionTextLocked)}";

    private static bool isTaskCompleted(ItemMeta item) => item.requiredTask < 1 || farm.isQuestCompleted(item.requiredTask);
    private static bool isLevelEnough(ItemMeta item) => item.requiredLevel < 1 || farm.level >= item.requiredLevel;
    private static bool isDialogCompleted(ItemMeta item) => item.requiredDialog < 1 || GameContext.gameManager.dialogManager.isDialogCompleted(item.requiredDialog);
}
