/*
 * Fills in the steps of ModelProcessor with the display maker's 3D methods, and tells by the
 * address which models need the tree place loaded first.
 */
namespace tamvikwrapper.resources.processors;

/// <summary>Fruit trees and seedlings carry a copy of the place that they stand in.</summary>
public sealed class Tamvik3DModelProcessor(IDisplayMaker maker, bool buildModel) : ModelProcessor(buildModel)
{
    private const string TREE_PLACE_PATH = "fruit_trees/tree_place/tree_place.fbx";
    private const string FRUIT_TREES = "/fruit_trees/";
    private const string SEEDLINGS = "/wild_objects/seedling_place/";

    /// <summary>
    /// The last test keeps the tree place from depending on itself: an address with
    /// /fruit_trees/tree_place/tree_place.fbx contains FRUIT_TREES too, yet gives none, while one
    /// with /fruit_trees/a.fbx gives one.
    /// </summary>
    protected override IEnumerable<string> dependenciesOf(string url) =>
        (url.Contains(FRUIT_TREES) || url.Contains(SEEDLINGS)) && !url.Contains(TREE_PLACE_PATH) ? [ResourcePaths.get3dModelUrl(TREE_PLACE_PATH)] : [];

    protected override string complaint(string url) => $"Tamvik3DModelProcessor-> Invalid {nameof(Node)} format:{url}";

    protected override IZephObject makeView(Node copy, bool zWrite) => maker.make3D(copy, zWrite);

    protected override ObjectBaseModel makeModel(IZephObject view, string url, Json meta) => maker.make3DModel(view, url, meta);
}
