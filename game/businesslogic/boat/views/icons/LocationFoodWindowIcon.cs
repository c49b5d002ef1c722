/*
 * Adds the calories of one unit and of all units packed to PackingIcon's drawing, and renews them
 * with each plus or minus step.
 */
using larkmoor.businesslogic.boat.models;

namespace larkmoor.businesslogic.boat.views.icons;

/// <summary>Food for the way, and what it is worth.</summary>
public sealed class LocationFoodWindowIcon : PackingIcon<LocationFoodWindowData>
{
    [Element("FoodWeightView/FoodWeightTextView")] private readonly ITextFieldZephObject _caloriesText = null!;
    [Element] private readonly ITextFieldZephObject WeightTextView = null!;

    public override string resourceClass => "FoodWindowIcon";

    protected override void updateStorageView()
    {
        base.updateStorageView();
        _caloriesText.text = number(_data!.calories);
        // With 120 calories and 3 packed it shows 360; with none packed, 0 in the darker colour.
        WeightTextView.text = $"{GameContext.text["uiCalories"]} {number(_data.calories * _data.boatQuantity)}";
        paint(WeightTextView);
    }
}
