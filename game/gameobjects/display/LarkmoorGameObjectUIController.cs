/*
 * Prepares the farm's tooltips ahead of their first use and clears the view for an update. The
 * constructor subscribes to the loading of the user's data, so the preparing happens only for
 * loads that come after this object exists.
 */
using engine.core.gameobject.display;
using larkmoor.ui.controls.objectbasetooltips;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.clicktooltip.movetooltip;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.holdtooltip;

namespace larkmoor.gameobjects.display;

/// <summary>All that hangs over the farm's objects, together.</summary>
public sealed class LarkmoorGameObjectUIController : GameObjectUIController
{
    public LarkmoorGameObjectUIController() => GameEventManager.instance.onGetUserDataLoadUpdate += () =>
    {
        // These four kinds are prepared; the others are first taken when LarkmoorGameObjectUI
        // shows them.
        ObjectBaseTooltip.prepare<ObjectBaseClickTooltip>();
        ObjectBaseTooltip.prepare<ObjectBaseCropsTooltip>();
        ObjectBaseTooltip.prepare<ObjectBaseHoldTooltip>();
        ObjectBaseTooltip.prepare<ObjectBaseMoveTooltip>();
        // And the pictures on their buttons, so that none opens with an empty one.
        foreach (string icon in PredefinedActionCursors.tamvikIconNames)
            ImageItem.prepare(PredefinedActionCursors.getFullUrl(icon)!);
    };

    public static LarkmoorGameObjectUIController instance => GameRoot.single<LarkmoorGameObjectUIController>();

    /// <summary>
    /// Moves things out of the way and doesn't close them, so they needn't be built anew after the
    /// update.
    /// </summary>
    public override void hideAllForUpdate() => GameObjectUI.moveAllAway();
}
