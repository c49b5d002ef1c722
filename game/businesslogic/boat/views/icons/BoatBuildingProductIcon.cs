/*
 * Adds the transport figures of a building material to what PackingIcon draws: the weight of one
 * unit, how much has been carried over and how much is still to go. The elements of the first
 * class are optional, and those a layout lacks are skipped. The second class inherits this and
 * fills a required amount of its own, whose elements must exist. Each override runs its base
 * first, and updateStorageView counts on _data being set.
 */
using larkmoor.businesslogic.boat.models;

namespace larkmoor.businesslogic.boat.views.icons;

/// <summary>A material that a building of an island needs, and the way there.</summary>
public class BoatBuildingProductIcon : PackingIcon<LocationBuildingProductData>
{
    [Element] private readonly ITextFieldZephObject? CargoWeightTextView = null;
    [Element] private readonly ITextFieldZephObject? TextTransportedView = null;
    [Element] private readonly ITextFieldZephObject? TextTransportedCountView = null;
    [Element] private readonly ITextFieldZephObject? TextToTransportView = null;
    [Element] private readonly ITextFieldZephObject? TextToTransportCountView = null;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        TextTransportedView?.text = GameContext.text["lpw_transportedMaterial"];
        TextToTransportView?.text = GameContext.text["lpw_toTransportMaterial"];
    }

    protected override void updateStorageView()
    {
        base.updateStorageView();
        CargoWeightTextView?.text = number(_data!.itemMeta!.weight);
        TextTransportedCountView?.text = number(_data!.transported);
        // A negative remainder is shown as 0, so -3 reads as nothing left to carry.
        TextToTransportCountView?.text = number(Math.Max(_data!.toTransport, 0));
    }
}

/// <summary>The same where one store serves all places: nothing has to be carried.</summary>
public sealed class BoatBuildingProductNoLoadIcon : BoatBuildingProductIcon
{
    [Element] private readonly ITextFieldZephObject TextRequiredView = null!;
    [Element] private readonly ITextFieldZephObject TextRequiredCountView = null!;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        TextRequiredView.text = GameContext.text["requiredText"];
        // Label and count trade places for right-to-left reading. Both new positions are worked
        // out before either is assigned: with the label at 10, the count at 100 and a count width
        // of 40, they become 80 and -10.
        if (GameContext.text.isPersianLanguage)
            (TextRequiredView.x, TextRequiredCountView.x) = (TextRequiredCountView.x - TextRequiredCountView.width / 2, TextRequiredView.x - TextRequiredCountView.width / 2);
    }

    protected override void updateStorageView()
    {
        base.updateStorageView();
        TextRequiredCountView.text = number(Math.Max(_data!.toTransport, 0));
    }
}
