/*
 * Completes the loading of a farm after the base class has applied the server's document. If the
 * base refuses it, nothing here runs; otherwise the arrival is reported first, then the farmer and
 * camera take their places if there is an avatar, and sound and music start either way.
 */
using engine.core.analytics;
using engine.core.managers.location.actions;
using engine.core.xml;

namespace larkmoor.managers.location.actions;

/// <summary>When the farm has arrived, its farmer stands at the door and the birds begin to sing.</summary>
public sealed class LarkmoorGetUserData : GetUserData
{
    public override bool applyServerSyncXML(XmlDocument document)
    {
        if (!base.applyServerSyncXML(document))
            return false;
        reportArrival();
        if (AvatarManager.instance.isAvatarExists)
        {
            Arrival.stand();
            CameraScenes.instance.onArrival();
        }
        setupWorldSound();
        setupWorldMusic();
        return true;
    }

    /// <summary>Who or what brought the player here.</summary>
    private void reportArrival()
    {
        var api = GameContext.apiManager;
        // Exactly "true" counts as a new install; a missing attribute or other text does not.
        bool isNew = gameDataXmlAttrs?.find("userInstall")?.value == "true";
        GameContext.dynamicConfig.newInstall = isNew;
        // The inviter is read without a null check, relying on hasRealInviter. The flag goes in
        // negated, so a new install reports false.
        if (GameContext.gameManager.userManager.hasRealInviter)
            Analytics.trackInviteAccept(api.social!.inviterID!, !isNew);
        if (api.platform.advMarker is { Length: > 0 } marker)
            Analytics.trackAdv(marker);
        if (api.social?.wallType is { Length: > 0 } wall)
            Analytics.trackEvent(wall, "wall_ads", 1, "open_game");
    }
}
