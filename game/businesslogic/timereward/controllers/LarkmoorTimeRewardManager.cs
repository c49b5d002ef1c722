/*
 * Sets up the two clocks of the timed chests, which also run on visits, and puts the gift icon on
 * the top panel.
 */
using engine.core.managers.timerewardmanager;
using larkmoor.ui.panel;

namespace larkmoor.businesslogic.timereward.controllers;

public sealed class LarkmoorTimeRewardManager : TimeRewardManager
{
    public LarkmoorTimeRewardManager()
    {
        GameRoot.onlyOne<LarkmoorTimeRewardManager>();
        endOfDayTick = new EntityTick(onEndOfDayTick, "TimeRewardManager_endOfDayTick", -1) { goesOnVisits = true };
        pingTimeTick = new EntityTick(onPingTimeTick, "TimeRewardManager_pingTimeTick", -1) { goesOnVisits = true };
    }

    public static LarkmoorTimeRewardManager instance => GameRoot.single<LarkmoorTimeRewardManager>();

    public override void loadDailyGiftIcon()
    {
        // May be called repeatedly: it does nothing once the icon exists, or while anchor, feature
        // or panel is not ready.
        if (_guiIcon != null || _hudIconWrapper?.Icon is not { } anchor || !isEnableTimeRewards || UIContext.currentTopHUD is not GuiTopPanel { isInitialized: true })
            return;
        // Hidden until the picture has loaded, so no empty frame shows.
        anchor.active = false;
        _guiIcon = ImageItem.CreateIfNeedAndOldDestroy(
            null, ResourcePaths.getItemBundleSpecificUrl(hudIcon), hudIconWidth, hudIconHeight, anchor, onSuccess: _ => anchor.active = true);
    }
}
