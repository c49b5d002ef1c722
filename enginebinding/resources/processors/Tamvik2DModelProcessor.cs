/*
 * Fills in the steps of ModelProcessor with the display maker's 2D methods. It names no
 * dependencies, so a build never waits for other models.
 */
namespace tamvikwrapper.resources.processors;

public sealed class Tamvik2DModelProcessor(IDisplayMaker maker, bool buildModel) : ModelProcessor(buildModel)
{
    protected override string complaint(string url) => $"Tamvik2DModelProcessor -> Invalid {nameof(Node)} format:{url}";

    protected override IZephObject makeView(Node copy, bool zWrite) => maker.make2D(copy, zWrite);

    protected override ObjectBaseModel makeModel(IZephObject view, string url, Json meta) => maker.make2DModel(view, url, meta);
}
