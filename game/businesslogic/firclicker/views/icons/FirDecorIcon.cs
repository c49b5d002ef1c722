/*
 * Turns a FirDecorData into the face that FirDecorIconBase draws, with one and the same item as
 * the thing shown and the thing made.
 */
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A decoration among all that the workshop can make.</summary>
public sealed class FirDecorIcon : FirDecorIconBase
{
    public FirDecorData? decorData { get; private set; }

    protected override bool isMouseActive => decorData?.isMouseActive == true;

    /// <summary>
    /// Null for missing or empty data, which hides the card. The last flag, behind the warning
    /// sign, needs a decoration that is neither in the making nor locked and whose cost is covered.
    /// </summary>
    protected override (ItemMeta, ItemMeta, bool, bool)? face =>
        decorData is { isEmpty: false, itemMeta: { } item } data ? (item, item, data.isLocked, data is { isCrafting: false, isLocked: false } && data.isEnoughToBuy()) : null;

    public override void setup(object? data)
    {
        decorData = data as FirDecorData;
        base.setup(data);
    }
}
