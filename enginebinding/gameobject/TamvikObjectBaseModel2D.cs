/*
 * Shows a map object as a flat picture, dressing the parts named under "spriteSelector". The steps
 * for shadow, ground and bed are empty here, so callers can treat flat and modelled objects alike.
 */
namespace tamvikwrapper.gameobject;

/// <summary>A flat map object: its picture holds shadow and ground already.</summary>
public sealed class TamvikObjectBaseModel2D(Tamvik2DZephObject worldObject, string modelId, Json? modelMeta) : TamvikObjectBaseModel(worldObject, modelId, modelMeta)
{
    protected override string selectorKey => "spriteSelector";
    /// <summary>
    /// Taken from the first material of the first part; if any link on the way is missing, the size
    /// is zero.
    /// </summary>
    public override Vec2 pictureSize => ((Node)view.rawData!).First<Part>()?.Materials.FirstOrDefault()?.Picture is { } picture ? new(picture.Width, picture.Height) : Vec2.zero;

    /// <summary>
    /// The copy has not been initialised, so its first init sets up the cloned view from the same
    /// description.
    /// </summary>
    public override ObjectBaseModel clone() => new TamvikObjectBaseModel2D((Tamvik2DZephObject)view.clone(), id, meta);

    public override void processModelOnce()
    {
    }

    public override void processBedModel(string? bedName)
    {
    }

    public override void createCustomShadow(float width, float height, int rotation, float x, float y, float z, float scale)
    {
    }

    public override void createCustomTerrain(float width, float height)
    {
    }
}
