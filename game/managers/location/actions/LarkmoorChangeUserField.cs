/*
 * Carries the player from one scene to another once the server has answered. applyServerSyncXML
 * ends what belonged to the old scene, lets the base class apply the document, and then sets the
 * farmer down and changes sound and music. onEndProcessAction closes the loading screen, counts
 * the trip and decides what greets the player: nothing more after a change of owner, otherwise
 * perhaps the question about the loaded boat, and at home the greeting.
 */
using engine.core.managers.location.actions;
using engine.core.ui.managers;
using engine.core.world.camera3d;
using engine.core.xml;

namespace larkmoor.managers.location.actions;

/// <summary>The farmer steps ashore, and the loading screen opens onto the new place.</summary>
public sealed class LarkmoorChangeUserField : ChangeUserField
{
    private const float LAST_LOOK = 1;

    /// <summary>
    /// Stays null until somebody sets it; until then the property answers with the player's own
    /// farm, so the first comparison is made against home.
    /// </summary>
    private string? _lastSceneOwnerFarmId;
    private bool _isOver;

    public string lastSceneOwnerFarmId
    {
        get => _lastSceneOwnerFarmId ?? GameContext.gameManager.userManager.player.farmID;
        set => _lastSceneOwnerFarmId = value;
    }

    public override bool applyServerSyncXML(XmlDocument document)
    {
        // Whatever was begun on the way was meant for the old place.
        GameActionProcessor.instance.stopGameActions();
        // The zoom is stopped before the base applies the document, so it ends even when that
        // fails and the method returns false.
        GameContext.world.controller.camera.stopZooming();
        if (!base.applyServerSyncXML(document))
            return false;
        GameContext.world.actionManager.setDefaultAction();
        // A missing position, or one that is no Vec3, becomes null, and the farmer then stands at
        // the default position of the current location.
        Arrival.stand(clientParams.GetValueOrDefault("avatarPosition") as Vec3);
        GetUserData.setupWorldSound();
        GetUserData.setupWorldMusic();
        return true;
    }

    public override void onEndProcessAction()
    {
        base.onEndProcessAction();
        // The base runs on each call, but what follows must happen once, or a second call would
        // count the same trip twice.
        if (_isOver)
            return;
        _isOver = true;
        // Scheduled before the check for a dropped trip, so that the loading screen is closed on
        // that path too.
        TimerHelper.setTimeout(LocationManager.closeLoader, LAST_LOOK, 1);
        if (shouldSkipRequest || dropped)
        {
            // No journey took place, so the owner is taken back and neither the counter nor the
            // fieldChanged listeners hear of it.
            GameContext.gameManager.locationManager.takeBackOwner();
            return;
        }
        GameContext.gameManager.locationManager.tripsMade++;
        if (!checkAndProcessIsReturnFromFriendLocation())
            showUnloadBoatMessage();
        LarkmoorGameManager.instance.places.fieldChanged?.Invoke();
        if (!LarkmoorGameManager.instance.places.isAtHome)
            return;
        UIContext.home?.fold(); // the friends from whom he has come would cover his fields
        Greetings.instance.comeHome();
    }

    /// <summary>Somebody has come ashore with a loaded boat.</summary>
    public static void showUnloadBoatMessage()
    {
        var game = LarkmoorGameManager.instance;
        var boat = game.boatManager;
        // Asks if the scene is the player's own, something lies in the hold and the boat has a
        // building for the camera to turn to.
        if (game.userManager.sceneOwner is not { isPlayer: true } || boat.storageCurrentSize <= 0 || boat.boatBuilding is not { } there)
            return;
        GameContext.world.controller.camera.centerCameraOnObject(there, 0, whenDrag: CameraDragStrategy.IgnoreDrag);
        GameContext.uiContext.askAreYouSure(GameContext.text[game.places.inHomeLocation ? "msgUnloadBoatAll" : "msgUnloadBoatAllLoc"], boat.removeAllItems);
    }

    public bool checkAndProcessIsReturnFromFriendLocation()
    {
        string owner = GameContext.gameManager.userManager.sceneOwner?.farmID ?? "";
        // Compares owners, whichever way the trip went: from farm A to farm B it stores B and
        // returns true, and a second call there returns false.
        if (lastSceneOwnerFarmId == owner)
            return false;
        lastSceneOwnerFarmId = owner;
        return true;
    }
}
