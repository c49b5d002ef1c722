/*
 * Drives the truck in and lets the farmer out. onExecute sets the scene, and while an avatar or
 * the truck is still loading there is only a waiting line; after that drive sends the truck off.
 * arrive follows from the truck's event or directly, and two seconds later getOut puts the farmer
 * beside the truck and sets _isThere. The step ends when he has stopped walking.
 */
using engine.core.world.camera3d;
using engine.core.world.display.visualEffects;

namespace larkmoor.tutor.steps.start;

/// <summary>The truck comes down the road, and somebody waits at the gate.</summary>
public sealed class TutorStartStep1Welcome : GuidedStep
{
    private static readonly Point END_TRACK_POSITION = new(31, 6);
    private static readonly Point START_FARMER_AVATAR_POSITION = new(16, 24);
    private static readonly Point END_FARMER_AVATAR_POSITION = new(25, 16);

    /// <summary>
    /// Used for both coordinates, to keep the farmer out of sight until getOut fetches him.
    /// </summary>
    private const int NOWHERE = -1000;

    private PrivateCar? _truck;
    private bool _isThere;

    public override string id => "tutor_step1_welcome";

    public override void onExecute()
    {
        (_truck, _isThere) = (places?.car, false);
        if (_truck is not { } truck)
        {
            // It came with the letter, in a game that has ended since.
            GameContext.gameManager.tutorManager.restartTutor(tutorType);
            // Nothing of the scene has been set up yet, and without a truck drive and arrive would
            // have nothing to work on.
            return;
        }
        stage.set(Bars.None);
        truck.canAnimateStand = false;
        truck.setPosition((int)TutorStartStep0Letter.START_TRACK_POSITION.x, (int)TutorStartStep0Letter.START_TRACK_POSITION.y, 0);
        farmer?.setPosition(NOWHERE, NOWHERE, 0);
        supplier.setPosition(START_FARMER_AVATAR_POSITION.x, START_FARMER_AVATAR_POSITION.y, 0);
        supplier.setRotation(45);
        // The farmer also stands still before he gets out, so his not moving isn't enough without
        // _isThere. A missing farmer doesn't hold up the step, since null is not true.
        until(() => _isThere && farmer?.isMoving != true, 1);
        when(() => !truck.loaded || farmer?.loaded == false || !supplier.loaded, () => speak("TutorStepWaitAvatarsText"));
        otherwise(drive);
    }

    public override void release()
    {
        // The truck is null if the step was restarted, and removing a handler that arrive has
        // already removed does nothing.
        _truck?.onAboutToStop -= arrive;
        base.release();
    }

    private void drive()
    {
        var truck = _truck!;
        GameContext.world.controller.zoom(4, truck, CameraDragStrategy.AllowDrag);
        stage.after(0.8f, () => GameContext.world.controller.camera.snapCameraToObject(truck));
        GameContext.sound?.playSoundOnObject(truck, Sounds.carGo, 0, true);
        truck.reverseSpeed = false;
        // Taken off before it is added, so that a second call of drive still leaves a single
        // handler.
        truck.onAboutToStop -= arrive;
        truck.onAboutToStop += arrive;
        // If the truck can't set off there is no stop to wait for. Without the direct call
        // _isThere would stay false and the step would not end.
        if (!truck.moveToPosition(END_TRACK_POSITION.x, END_TRACK_POSITION.y, null, true))
            arrive();
        walk(supplier, END_FARMER_AVATAR_POSITION.x + 1, END_FARMER_AVATAR_POSITION.y, 45);
    }

    private void arrive()
    {
        var truck = _truck!;
        // The farmer gets out once, so a later stop of the truck must not come back here.
        truck.onAboutToStop -= arrive;
        truck.canAnimateStand = true;
        stage.after(0.3f, () => GameContext.sound?.playSoundOnObject(truck, Sounds.carHonk));
        VisualEffectManager.instance.playEffectAtObject(VisualEffects.DUST, truck);
        stage.after(2, getOut);
    }

    private void getOut()
    {
        // From the truck's goal at 31, 6 this gives 32, 8, and from there he walks to 25, 13.
        farmer?.setPosition(END_TRACK_POSITION.x + 1, END_TRACK_POSITION.y + 2, 0);
        stage.follow(farmer, 0.4f);
        walk(farmer, END_FARMER_AVATAR_POSITION.x, END_FARMER_AVATAR_POSITION.y - 3, -80);
        // Set only after the walk has been ordered, because the until ends the step as soon as
        // this is true and he stands still.
        _isThere = true;
    }
}
