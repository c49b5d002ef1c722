/*
 * Turns a loaded Node into an ObjectBaseModel, or hands the Node on when buildModel is false.
 * parseInternal looks which models named by dependenciesOf are missing, has them fetched as a
 * batch, and builds in the callback; with none missing it builds at once. Subclasses supply the
 * view, the model and the complaint, while build keeps the order of the steps.
 */
using engine.core.resources.processors;

namespace tamvikwrapper.resources.processors;

/// <summary>Builds the look of a map object out of the model that was loaded, after what stands on it was loaded too.</summary>
/// <param name="buildModel">Without it the engine's own model is the result.</param>
public abstract class ModelProcessor(bool buildModel) : ProcessorBase
{
    protected override void parseInternal(object? dataToParse, string url)
    {
        if (dataToParse is not Node template)
        {
            dispatchError(complaint(url));
            return;
        }
        if (!buildModel)
        {
            dispatchComplete(template);
            return;
        }
        // Only what the manager doesn't hold yet is fetched. A model without dependencies gives an
        // empty batch and is built within this call, with no waiting signal.
        var missing = new ResourceBatch(dependenciesOf(url).Where(id => !GameContext.resourceManager.hasAsset(id)), ResourceType.MODEL);
        if (missing.paths.Count == 0)
        {
            dispatchComplete(build(template, url));
            return;
        }
        dispatchWaiting();
        // The callback's argument is ignored, as build takes each dependency from the manager
        // itself; what throws there ends as an error in buildLater.
        GameContext.resourceManager.loadBatch(missing, _ => buildLater(template, url));
    }

    public override void processRelease(object? dataToRelease, string url) => throw new NotSupportedException($"{GetType().Name} keeps what it made");

    protected virtual IEnumerable<string> dependenciesOf(string url) => [];

    protected abstract string complaint(string url);

    protected abstract IZephObject makeView(Node copy, bool zWrite);

    protected abstract ObjectBaseModel makeModel(IZephObject view, string url, Json meta);

    private ObjectBaseModel build(Node template, string url)
    {
        var meta = GameContext.dynamicConfig.getModelMeta(url);
        // The view gets a clone, so the Node that was loaded is not the one that is shown and
        // added to.
        var view = makeView(template.Clone(), meta.getBool("zWrite"));
        view.name = template.Name;
        view.active = false;
        foreach (string id in dependenciesOf(url))
            view.addChild(copyOf((ObjectBaseModel)GameContext.resourceManager.getAsset(id).data!));
        var model = makeModel(view, url, meta);
        // Must follow the loop above, so that the dependencies already hang on the view, and comes
        // before anybody receives the model.
        model.processModelOnce();
        return model;
    }

    /// <summary>Nobody above catches what breaks in a callback, and the requester has to hear of it.</summary>
    private void buildLater(Node template, string url)
    {
        ObjectBaseModel model;
        try
        {
            model = build(template, url);
        }
        catch (Exception error)
        {
            dispatchError(error.Message);
            return;
        }
        dispatchComplete(model);
    }

    private static IZephObject copyOf(ObjectBaseModel dependency)
    {
        var copy = dependency.view.clone();
        // build has left the dependency's own view inactive; the copy is switched on so that it
        // shows together with its parent.
        copy.active = true;
        if (dependency.terrainMark != null)
            copy.addChild(dependency.terrainMark.clone());
        return copy;
    }
}
