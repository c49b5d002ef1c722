namespace engine.core.world;

/// <summary>Ground that opens and closes while the game runs, such as the land behind a bridge.</summary>
public class WorldDynamicMapRegion : WorldMapRegion
{
    private readonly Func<bool>? _passableCheckFunc;

    public WorldDynamicMapRegion(
        string name, int x, int y, int w, int h, bool passable = true, uint color = GAME_ZONE_COLOR, SoundEntity? sound = null, int mapElevation = 0,
        Func<bool>? passableCheckFunc = null)
        : base(name, x, y, w, h, passable, color, sound, mapElevation)
    {
        _passableCheckFunc = passableCheckFunc;
        updatePassable();
    }

    public void updatePassable() => passable = _passableCheckFunc?.Invoke() ?? passable;
}
