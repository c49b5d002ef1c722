/*
 * Loads the land as a 3D model, hands the outcome to processLoadedModel or onBackModelFailed, and
 * pours the water once through loadWorldShaders.
 */
namespace engine.core.managers.location;

/// <summary>A location whose land is a model, with living water.</summary>
public abstract class Location3D : Location
{
    protected Location3D()
    {
    }

    protected Location3D(
        int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion>? regions,
        List<WorldMapRegion>? fogPathRegions)
        : base(id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions)
    {
    }

    public virtual WaterWaves waves => WaterWaves.USUAL;

    protected override void loadWorldBackModel() =>
        GameContext.resourceManager.load3DModel(locationModel, successHandler: processLoadedModel, errorHandler: _ => onBackModelFailed());

    protected override void loadWorldShaders()
    {
        if (_shadersLoadedForLocations)
            return;
        // The flag goes up even while backgroundModel is null, and then no later call pours water,
        // so the model has to be there first.
        _shadersLoadedForLocations = true;
        backgroundModel?.pourWater(waves);
    }
}
