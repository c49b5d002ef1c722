/*
 * Gathers the soil models of garden beds into one merged layer. For each bed render returns the
 * soil at its place in the world, or null when the bed has nothing to merge; a dragged bed keeps
 * its soil on its own model meanwhile.
 */
using engine.core.world.layers;

namespace larkmoor.world.layers;

/// <summary>The soil under what grows in the garden beds.</summary>
public sealed class BedLayer : MergedLayer
{
    private const float DELAY = 0.01f;

    protected override string meshName => "mrgBed";
    protected override int renderLayer => World3DLayers.BED;
    protected override IZephObject branch => World3DLayers.bedLayer;

    protected override bool takes(ObjectBase obj) => obj is GardenBedBase;

    protected override float delay(ObjectBase? forObject) => DELAY;

    protected override bool isLeftOut(ObjectBase obj) => !obj.active;

    protected override IZephObject? render(ObjectBase obj)
    {
        // A waiting or dirty bed, or one whose model has no soil, contributes nothing.
        if (obj is not GardenBedBase { isWait: false, isDirty: false } || obj.model is not { bed: { } soil } model)
            return null;
        if (obj.isInDrag)
        {
            // The bed is carried along with what grows on it.
            if (soil.parent == null)
            {
                // Merging took the soil off its parent, so it is hung back on the model at local
                // zero.
                model.view.addChild(soil);
                soil.setPosition(0, 0, 0);
            }
            soil.active = true;
            return null;
        }
        soil.parent?.removeChild(soil);
        // Only x and z come from the view; the height is obj.z.
        var (x, _, z) = obj.view!.getPosition();
        soil.setPosition(x, obj.z, z);
        // Hidden once it is handed over for merging; the drag branch above shows it again.
        soil.active = false;
        return soil;
    }
}
