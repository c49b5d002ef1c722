/*
 * Feeds a location from one IslandLand record, so that an island class needs to add little more
 * than its bounds and waves. Getters read the record, while setters pass their value to the base,
 * where these getters don't look.
 */
namespace larkmoor.managers.location;

/// <summary>An island whose places are fixed: whoever sets them elsewhere changes nothing.</summary>
public abstract class IslandLocation(IslandLand land)
    : LarkmoorLocation(land.id, land.name, land.size, land.size, [], WorldMapRegion.of(land.ground), WorldMapRegion.of(land.walls))
{
    /// <summary>
    /// The height goes in the middle: column 10, row 20 and height 3 become (10, 3, 20).
    /// </summary>
    public override Vec3 backModelShift { get => new(land.middle.x, land.middle.height, land.middle.y); set => base.backModelShift = value; }
    public override Vec3 defaultPosition { get => new(land.arrival.x, land.arrival.y, 0); set => base.defaultPosition = value; }
    public override int needCalories { get => land.calories; set => base.needCalories = value; }
    public override Point? spawnFogPoint => new(land.fogStart.x, land.fogStart.y);
    public override WaterWaves waves => ownWaves;

    protected virtual WaterWaves ownWaves => base.waves;
}
