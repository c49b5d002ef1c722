/*
 * Decides when a buff may be offered and drops its icon from the avatar or from an object in the
 * world. Both ways meet in drop, which checks mayDrop, marks the offer as made and lets the icon
 * fall once all windows are closed. A click on it runs the buff's trigger through the manager.
 */
using engine.core.managers.buffs;
using larkmoor.businesslogic.buffs.controllers;

namespace larkmoor.businesslogic.buffs.models;

/// <summary>One kind of buff, and how its offers come to the player.</summary>
public sealed class LarkmoorBuffItemBase(string buffTypeName) : BuffItemBase(buffTypeName)
{
    private static readonly Vec3 ICON_SIZE = new(50, 50, 0);

    private static LarkmoorBuffManager manager => LarkmoorBuffManager.instance;

    /// <summary>An offer that nobody can take up would only be in the way.</summary>
    private bool mayDrop => isInactiveState && !_triggerItemDropped && _currentSessionCount < MAX_SESSION_BUFFS_DROPS && !manager.isBuffInStorage(this)
        && LarkmoorBuffManager.isLevelEnough(getBuffMetaByNum(0)) && manager.isSold;

    public override void dropBuffIconFromAvatar() => drop(AvatarManager.instance.currentAvatar);

    public override void dropBuffIconFromObject(int objectId) => drop(GameContext.world.objects.objects.GetValueOrDefault(objectId));

    private void drop(ObjectBase? source)
    {
        if (source?.view is not { } view || !mayDrop)
            return;
        // Marked now and not when the icon falls, so a second deed while windows are still open
        // can't queue the same offer twice.
        _triggerItemDropped = true;
        _currentSessionCount++;
        // Read before the wait, so the icon has its place even if the source moves or goes
        // meanwhile.
        var place = view.getWorldPosition();
        GameContext.windowsManager.doWhenAllWindowsClosed(
            () => GameContext.gameManager.dropManager?.dropObjectWaitingToClick(buffTypeName, place, () => manager.runBuffTrigger(this), mayComeAgain));
    }

    /// <summary>
    /// Takes back both marks of drop, so the withdrawn offer doesn't count towards the session's
    /// limit.
    /// </summary>
    private void mayComeAgain()
    {
        _triggerItemDropped = false;
        _currentSessionCount--;
    }

    public override void dropBuffIconToBuffPanel()
    {
        // The flight needs a start, a picture and an end; if one is missing, nothing flies.
        if (AvatarManager.instance.currentAvatar?.view is not { } avatar || typeMeta is not { } type || UIContext.currentTopHUD is not { } hud)
            return;
        GameContext.gameManager.dropManager?.flyOverScreen(type, new DropParams(avatar.getScreenCoords(), hud.endPointDropBuff, ICON_SIZE, ICON_SIZE));
    }
}
