using engine.core.analytics;
using engine.core.managers.location.actions;
using engine.core.sound;
using engine.core.world.camera3d;
using engine.core.xml;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.businesslogic.levelup.controllers;

namespace larkmoor.managers.location.actions;

/// <summary>When the farm has arrived, its farmer stands at the door and the birds begin to sing.</summary>
public sealed class LarkmoorGetUserData : GetUserData
{
    private const int FACING_THE_PLAYER = 45;

    public override bool applyServerSyncXML(XmlDocument document)
    {
        if (!base.applyServerSyncXML(document))
            return false;
        reportArrival();
        var place = GameContext.gameManager.locationManager.currentLocation;
        if (AvatarManager.instance.currentAvatar is { } avatar)
        {
            var (x, y, _) = place.defaultPosition;
            avatar.setPosition((int)x, (int)y, GameContext.world.map.getTotalElevation((int)x, (int)y));
            avatar.setRotation(FACING_THE_PLAYER);
            GameContext.world.controller.camera.centerCameraOnObject(avatar, 0, whenDrag: CameraDragStrategy.IgnoreDrag);
            LarkmoorLevelUpManager.instance.onArrival();
        }
        GameContext.sound?.setAmbientList(Sounds.defaultAmbientList);
        GameContext.sound?.playMusicPlayList(GameContext.sound.getCorrectPlayList(), false);
        return true;
    }

    /// <summary>Who or what brought the player here.</summary>
    private void reportArrival()
    {
        var api = GameContext.apiManager;
        bool isNew = gameDataXmlAttrs?.find("userInstall")?.value == "true";
        GameContext.dynamicConfig.newInstall = isNew;
        if (GameContext.gameManager.userManager.hasRealInviter)
            Analytics.trackInviteAccept(api.social!.inviterID!, !isNew);
        if (api.platform.advMarker is { Length: > 0 } marker)
            Analytics.trackAdv(marker);
    }
}
