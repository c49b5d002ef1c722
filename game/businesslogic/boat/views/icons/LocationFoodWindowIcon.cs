using larkmoor.businesslogic.boat.models;

namespace larkmoor.businesslogic.boat.views.icons;

/// <summary>Food for the way, and what it is worth.</summary>
public sealed class LocationFoodWindowIcon : PackingIcon
{
    [Element("FoodWeightView/FoodWeightTextView")] private readonly ITextFieldZephObject _caloriesText = null!;
    [Element] private readonly ITextFieldZephObject WeightTextView = null!;

    private LocationFoodWindowData? _data;

    public override string resourceClass => "FoodWindowIcon";
    protected override GameItemIconBaseDataEntity? row => _data;
    protected override int stored => _data!.storageQuantity;
    protected override int packed => _data!.boatQuantity;
    protected override bool canIncrease => _data!.canIncreaseValue;
    protected override bool canDecrease => _data!.canDecreaseValue;
    protected override void change(int step) => _data!.change(step);

    public override void setup(object? data)
    {
        _data = data as LocationFoodWindowData;
        base.setup(data);
    }

    protected override void updateStorageView()
    {
        base.updateStorageView();
        _caloriesText.text = number(_data!.calories);
        WeightTextView.text = $"{GameContext.text["uiCalories"]} {number(_data.calories * packed)}";
        paint(WeightTextView);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (_data is { } food)
            WishHelpPostGiftControl.Create(food.itemMeta, food.iconBundleUrl(), picture.view.getWorldPosition());
    }
}
