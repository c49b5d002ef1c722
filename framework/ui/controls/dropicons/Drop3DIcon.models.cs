/*
 * Supplies models by picture url, from the cheapest source down: a free one, a copy of the
 * prototype, or a freshly loaded image that becomes the prototype. Both stores are shared by the
 * icons through GameRoot. A model belongs to its icon until giveBack(), after which the icon must
 * drop its reference.
 */
namespace engine.core.ui.controls.dropicons;

/// <summary>The flat pictures that stand in the world: one is made for each item, and its copies are used again and again.</summary>
public partial class Drop3DIcon
{
    private const float DROP_IMAGE_SIZE = 40;
    private const float DROP_SIZE = DROP_IMAGE_SIZE * 0.03f;

    private sealed class Models
    {
        public readonly Dictionary<string, IZephObject> prototypes = [];
        public readonly Dictionary<string, Stack<IZephObject>> free = [];
    }

    private static Models models => GameRoot.single<Models>();

    /// <summary>
    /// One of the callbacks may run before this returns, so the caller's fields have to be set
    /// beforehand.
    /// </summary>
    private static void withModel(string? url, Action<IZephObject> onReady, Action onMissing)
    {
        if (url == null)
            onMissing();
        else if (models.free.GetValueOrDefault(url)?.TryPop(out var free) == true)
            onReady(free);
        else if (models.prototypes.TryGetValue(url, out var prototype))
            onReady(copy(prototype));
        else
            ImageItem.Create(url, DROP_IMAGE_SIZE, DROP_IMAGE_SIZE, UIContext.tmpInactiveUIRoot)?.load(image =>
            {
                // Two icons may load the same url at once; the later one finds the prototype of
                // the first and copies it.
                if (!models.prototypes.TryGetValue(url, out var made))
                    models.prototypes[url] = made = image.getRawImage!.toModel3D(DROP_SIZE);
                onReady(copy(made));
            }, _ => onMissing());
    }

    private static IZephObject copy(IZephObject prototype)
    {
        var model = prototype.clone();
        model.initColliders();
        model.moveToLayer(World3DLayers.DROP);
        GameContext.world.addDropViewToWorld(model);
        return model;
    }

    private static void giveBack(string url, IZephObject model)
    {
        model.active = false;
        if (!models.free.TryGetValue(url, out var free))
            models.free[url] = free = new();
        free.Push(model);
    }
}
