using System.Globalization;
using System.Numerics;
using engine.core;
using engine.core.gameobject.core;
using engine.core.ui.managers;
using engine.core.utils;
using engine.core.world;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.ui.windows;
using tamvik;
using tamvikwrapper.world.camera;

namespace larkmoor.desktop;

/// <summary>The farm as stage scripts see it.</summary>
public sealed partial class FarmScene
{
    /// <summary>Pixels. Nearer to the edge the interface may lie over the map.</summary>
    const float Margin = 90;

    static World? Farm => GameContext.world;

    public override bool HasFarm =>
        Farm is { isLoaded: true, controller.enabledWorld: true } farm && GameContext.gameManager.locationManager.currentLocation.backgroundModel != null
        && !WindowsManager.instance.hasOpenedWindow(LarkmoorWindowProvider.LoaderWindow) && farm.objects.objects.Values.All(it => it.loaded);

    public override bool IsIdle =>
        base.IsIdle && (Farm is not { isLoaded: true, controller: { } hand } // a message may stop the loading
            || !hand.isDragStarted && !hand.camera.zooming && GameContext.gameManager.gameActionProcessor.actionsQueue.isIdle);

    public override int CountObjects(string name) => Places(name).Count();

    public override IReadOnlyList<Vector2> FindObjects(string name) =>
    [
        .. Places(name).Select(OnScreen)
            .Where(place => place.X > Margin && place.Y > Margin && place.X < app.Width - Margin && place.Y < app.Height - Margin)
            .OrderBy(place => Vector2.Distance(place, new(app.Width / 2f, app.Height / 2f))),
    ];

    public override bool BringIntoView(string name)
    {
        if (Farm is not { controller.camera: { zooming: false } camera }) return false;
        var middle = camera.getCurrentWorldCenterPosition();
        var nearest = Places(name).Cast<Vector3?>().MinBy(place => Vector2.Distance(new(place!.Value.X, place.Value.Z), new(middle.x, middle.z)));
        if (nearest is not { } found) return false;
        camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(found.X, 0, found.Z)), 0);
        return true;
    }

    public override void MoveClock(TimeSpan time) => GameRoot.current.clock.moveBy(time);

    /// <summary>"cow" means all of them, "cow#17" the one with that id.</summary>
    static IEnumerable<ObjectBase> Named(string name)
    {
        if (Farm?.objects is not { } objects) return [];
        if (name == "farmer") return AvatarManager.instance.currentAvatar is { } farmer ? [farmer] : [];
        string[] parts = name.Split('#');
        if (parts.Length == 1) return objects.getObjectsByItemName(name);
        return objects.getById(int.Parse(parts[1], CultureInfo.InvariantCulture)) is { } one && one.itemName == parts[0] ? [one] : [];
    }

    /// <summary>Where one taps on them: a little above the ground, in the middle. "tile 12 40" is a place by itself.</summary>
    static IEnumerable<Vector3> Places(string name)
    {
        if (name.Split(' ') is ["tile", var x, var y]) return [new(float.Parse(x, CultureInfo.InvariantCulture) + .5f, 0, float.Parse(y, CultureInfo.InvariantCulture) + .5f)];
        return Named(name).Select(it => new Vector3(it.x + it.fieldWidth / 2f, it.z + .1f, it.y + it.fieldHeight / 2f));
    }

    Vector2 OnScreen(Vector3 place)
    {
        var pixel = MainCamera.instance.toScreen(place);
        return new(pixel.X, app.Height - pixel.Y);
    }
}
