/*
 * Stands in for the display side of resource processing, so that it runs without rendering:
 * whatever the input, the make calls answer with a fake view, and the model calls wrap the view
 * they are given, with its id and metadata, in a PlainModel.
 */
using engine.core.interfaces;
using engine.core.rules;
using tamvik;
using tamvikwrapper.resources.processors;

namespace larkmoor.tests;

/// <summary>Display objects that only remember.</summary>
public sealed class PlainMaker : IDisplayMaker
{
    public IZephObject makeImage(object picture, string textureKey) => FakeView.Make();
    public IZephObject makeAnimatedImage(Node view) => FakeView.Make();
    public IZephObject makeParticles(Node view) => FakeView.Make();
    public IZephObject make2D(Node view, bool zWrite) => FakeView.Make();
    public IZephObject make3D(Node view, bool zWrite) => FakeView.Make();
    public ObjectBaseModel make2DModel(IZephObject view, string id, Json meta) => new PlainModel(view, id, meta);
    public ObjectBaseModel make3DModel(IZephObject view, string id, Json meta) => new PlainModel(view, id, meta);

    private sealed class PlainModel : ObjectBaseModel
    {
        /// <summary>
        /// The parameters hide the inherited members of the same names, hence the explicit this.
        /// </summary>
        public PlainModel(IZephObject view, string id, Json meta) => (this.view, this.id, this.meta) = (view, id, meta);
    }
}
