/*
 * Supplies MergedLayer with a ground mark for each member that has dirt. A change rebuilds the
 * mesh without delay, unless a model is still loading. The base calls render, which takes the size
 * from the model's meta or else the footprint, and renderObjectDirty then places and turns the
 * mark.
 */
namespace engine.core.world.layers;

/// <summary>Trodden earth around buildings and trees.</summary>
public sealed class TerrainMarksLayer : MergedLayer
{
    public const float DIRT_SCALE = 1.2f;

    protected override string meshName => "mrgDirt";
    protected override int renderLayer => World3DLayers.DIRT;
    protected override IZephObject branch => World3DLayers.terrainLayer;
    protected override float raisedBy => 0.05f;

    protected override bool takes(ObjectBase obj) => obj.hasDirt;

    /// <summary>
    /// A member that has lost its dirt still counts, so that a rebuild can run and isLeftOut can
    /// drop its mark.
    /// </summary>
    protected override bool concerns(ObjectBase forObject) => forObject.hasDirt || isMember(forObject);

    protected override float delay(ObjectBase? forObject) => 0;

    protected override bool isLeftOut(ObjectBase obj) => base.isLeftOut(obj) || !obj.hasDirt;

    protected override IZephObject? render(ObjectBase obj)
    {
        if (obj.model is not { } model)
            return null;
        float width = model.meta.getFloat("dirtWidth", obj.baseWidth), height = model.meta.getFloat("dirtHeight", obj.baseHeight);
        return renderObjectDirty(model, obj.view!.getPosition(), width, height, obj.dirtRotation);
    }

    public static IZephObject? renderObjectDirty(ObjectBaseModel? model, Vec3 position, float width, float height, int rotation)
    {
        if (model == null)
            return null;
        // Made only once per model: a 4 by 3 size gives 4.8 by 3.6, and later calls reuse that
        // mark whatever size they pass.
        if (model.terrainMark == null)
            model.createCustomTerrain(width * DIRT_SCALE, height * DIRT_SCALE);
        if (model.terrainMark is not { } mark)
            return null;
        var (x, _, z) = position;
        mark.setPosition(x, model.owner?.z ?? 0, z);
        mark.setRotation(0, rotation, 0);
        mark.moveToLayer(World3DLayers.DIRT);
        vary(mark, model.meta["symmetrical"], x, z, width.isRoundEqual(height), rotation);
        return mark;
    }

    /// <summary>Marks of one kind lie each in its own way, the same at every start.</summary>
    private static void vary(IZephObject mark, Json symmetrical, float x, float z, bool isSquare, int rotation)
    {
        if (symmetrical is { isBool: true } && symmetrical.asBool())
        {
            var (factor, ways, angle) = isSquare ? (10, 6, 90) : (7, 4, 180);
            // Replaces the rotation set before. At x 3, z 2 a square gets 23 % 6 = 5, so 450
            // degrees; an oblong gets 17 % 7 = 3, so 540, as only half turns keep its outline.
            mark.rotationY = (x + (z * factor)) % ways * angle;
        }
        else if (symmetrical.isNumber && rotation == 0)
        {
            // At x 3, z 2 the sum 7.57 is cut to 7, which is odd, so the mark turns by the given
            // number; an even result gives 0.
            mark.rotationY = symmetrical.asFloat() * (MathF.Truncate((x * 1.37f) + (z * 1.73f)) % 2);
        }
    }
}
