/*
 * Draws a collection part beside the decoration it is made from, and leads to that decoration in
 * the open factory window. Its face comes from the craft data; a part that could be made now also
 * raises that window's warning.
 */
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A part of a collection. A click leads to the decoration that one makes for it.</summary>
public sealed class FirCollectionPartIcon : FirDecorIconBase
{
    private FirCraftData? _craftData;

    /// <summary>
    /// The last flag marks a part still locked, affordable and not being crafted; onRefresh reads
    /// it as Item4.
    /// </summary>
    protected override (ItemMeta, ItemMeta, bool, bool)? face => _craftData is { isEmpty: false, itemMeta: { } part, decor: { } decor } data
        ? (part, decor, data.isLocked, data is { isEnoughToBuy: true, isCrafting: false, isLocked: true }) : null;

    public override void setup(object? data)
    {
        _craftData = data as FirCraftData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        base.onRefresh();
        // Parts raise the warning but don't lower it here, so one craftable part is enough.
        if (face is { Item4: true } && parentWindow is FirFactoryWindow window)
            window.warningIconVisability = true;
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (_craftData?.decor is not { } decor || GameContext.windowsManager.getOpenedWindowInstance(LarkmoorWindowProvider.FirFactoryWnd) is not FirFactoryWindow window)
            return;
        // A decoration missing from the list can't be jumped to, so the required level is shown
        // instead.
        if (FirDecorData.all().Exists(data => data.itemMeta == decor))
            window.findDecorPartIcon(decor.itemName, this);
        else
            GameContext.uiContext.showSingleNotification(StringHelper.TryFormat(GameContext.text["need_level"], $"{decor.requiredLevel}"));
    }
}
