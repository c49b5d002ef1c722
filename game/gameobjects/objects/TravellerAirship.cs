namespace larkmoor.gameobjects.objects;

/// <summary>It comes and goes over all that stands on the farm. Where it is moored it is on the map at once; only its view makes the rounds.</summary>
public class TravellerAirship : MobileObjectBase
{
    public const int AIRSHIP_META_ID = 30660;
    public const string ANIMATION_MOVE = "move";

    /// <summary>Seconds of a round, before the first one, and between two of them.</summary>
    private const float ROUND = 120, START = 4, REST = 30;

    /// <summary>Over the bay, slowly across the middle of the farm, and back to the island where it is moored. Low, or it would pass before the player's nose.</summary>
    private static readonly (float x, float up, float z)[] ROUTE = [(0, 0, 0), (-16, 3, 76), (-38, 4, 79), (-50, 4, 69), (-61, 4, 58), (-72, 4, 50), (-82, 4, 41), (-90, 4, 23), (-55, 3, -5), (-21, 2, -11)];

    private readonly object _flight = new();

    public TravellerAirship(int typeId) : base(typeId) => simplePathFinding = true;

    public override string model3dPath => $"objects/{model3dName}/";

    public override void executeSmartAction(ParametersCollection? parameters = null) => LarkmoorGameManager.instance.travellerManager?.tryOpenTravellerWindow();

    /// <summary>From now on it looks after the farm from above.</summary>
    public void fly() => rest(START);

    private void rest(float seconds) => ZephTween.to(_flight, static _ => { }, seconds, makeRound);

    private void makeRound()
    {
        if (destroyed || view == null)
            return;
        var (x, y, z) = view.getPosition();
        model?.AnimationPlayer?.loop(ANIMATION_MOVE);
        ZephTween.to(_flight, tween => putView(x, y, z, tween.getTweenValue(0, ROUTE.Length, ZephTween.EaseType.easeInOutQuad)), ROUND, () =>
        {
            active = true;
            playCurrentStateAnimation();
            rest(REST);
        });
    }

    /// <param name="along">The number of the last stop, and the part of the way to the next one.</param>
    private void putView(float x, float y, float z, float along)
    {
        var (right, up, forward) = at(along);
        var (nextRight, _, nextForward) = at(along + 0.05f);
        view?.setPosition(x + right, y + up, z + forward);
        view?.setRotation(0, MathF.Atan2(nextRight - right, nextForward - forward) * 180 / MathF.PI + rotationCorrection, 0);
        active = !GameContext.world.controller.camera.isCameraOnBuildingsViewHeight; // from near it would hide the farm, and take each tap
        objectUIMade?.updateSelection();
    }

    /// <summary>A soft line through all stops.</summary>
    private static (float x, float up, float z) at(float along)
    {
        int stop = (int)MathF.Floor(along);
        float part = along - stop;
        var (a, b, c, d) = (of(stop - 1), of(stop), of(stop + 1), of(stop + 2));
        return (curve(a.x, b.x, c.x, d.x), curve(a.up, b.up, c.up, d.up), curve(a.z, b.z, c.z, d.z));

        static (float x, float up, float z) of(int number) => ROUTE[(number + ROUTE.Length) % ROUTE.Length];
        float curve(float before, float from, float to, float after) =>
            0.5f * (2 * from + (to - before) * part + (2 * before - 5 * from + 4 * to - after) * part * part + (3 * from - before - 3 * to + after) * part * part * part);
    }

    public override void cleanUp()
    {
        ZephTween.killAllOf(_flight);
        base.cleanUp();
    }
}
