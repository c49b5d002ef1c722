namespace engine.core.managers.location;

/// <summary>A location whose land is a picture, for a flat world.</summary>
public abstract class Location2D : Location
{
    protected Location2D()
    {
    }

    protected Location2D(
        int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion>? regions,
        List<WorldMapRegion>? fogPathRegions)
        : base(id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions)
    {
    }

    protected override void loadWorldBackModel() =>
        GameContext.resourceManager.load2DModel(locationModel, successHandler: processLoadedModel, errorHandler: _ => onBackModelFailed());

    /// <summary>A picture needs nothing but the filters of its own description, which it has from the beginning.</summary>
    protected override void loadWorldShaders() => _shadersLoadedForLocations = true;
}
