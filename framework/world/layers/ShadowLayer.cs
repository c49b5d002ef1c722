/*
 * Supplies MergedLayer with shadows for members whose model has throwsShadow false. The base class
 * decides when to rebuild and calls render, which passes on to renderObjectShadow. That one places
 * a shadow at the object's position, and the base merges the results into one mesh.
 */
namespace engine.core.world.layers;

/// <summary>Painted shadows, for models that don't throw their own.</summary>
public sealed class ShadowLayer : MergedLayer
{
    private const float OBJECT_DELAY = 0.02f;
    private const float ALL_DELAY = 0.25f;

    protected override string meshName => "mrgShadow";
    protected override int renderLayer => World3DLayers.SHADOW;
    protected override IZephObject branch => World3DLayers.shadowsLayer;
    protected override float raisedBy => 0.05f;

    protected override bool takes(ObjectBase obj) => obj.hasShadow;

    protected override bool concerns(ObjectBase forObject) => forObject.hasShadow;

    protected override float delay(ObjectBase? forObject) => forObject == null ? ALL_DELAY : OBJECT_DELAY;

    /// <summary>
    /// A missing model fails the pattern too, so renderObjectShadow, which needs both model and
    /// view, isn't called without a model.
    /// </summary>
    protected override IZephObject? render(ObjectBase obj) => obj.model is not { throwsShadow: false } ? null : renderObjectShadow(obj);

    /// <summary>The model's own shadow where it can be turned as the object is, else one made for the footprint.</summary>
    public static IZephObject? renderObjectShadow(ObjectBase obj)
    {
        var model = obj.model!;
        int rotation = obj.dirtRotation;
        var (x, _, z) = obj.view!.getPosition();
        // Rotation 0 always passes. A building at 90 still turns the model's shadow, while at 180
        // it falls in the 91 to 269 range and gets a generated one.
        bool turns = rotation == 0 || (model.meta.getText("rotateShadow") != "false" && !(obj.isBuilding && rotation is >= 91 and <= 269));
        if (model.shadow is { } shadow && turns)
        {
            shadow.setPosition(x, obj.z, z);
            shadow.setRotation(0, rotation, 0);
            shadow.moveToLayer(World3DLayers.SHADOW);
            // A scale of about 0 leaves the shadow's own scale alone instead of shrinking it to
            // nothing.
            if (!obj.scale.isRoundEqual(0))
                shadow.setScale(obj.scale, obj.scale, obj.scale);
            return shadow;
        }
        float width = model.meta.getFloat("shadowWidth", obj.baseWidth), height = model.meta.getFloat("shadowHeight", obj.baseHeight);
        model.createCustomShadow(width, height, rotation, x, obj.z, z, obj.scale);
        return model.generatedShadow;
    }
}
