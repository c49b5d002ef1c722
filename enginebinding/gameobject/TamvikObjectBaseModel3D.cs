/*
 * Keeps the shadow, ground and bed of a modelled object as views apart from the model, each moved
 * to its own layer. processModelOnce takes shadow and ground out of the model, and clone copies
 * them separately, so it should run on a source before that is cloned. Where planes are generated
 * instead, they are clones of hidden prototypes, one for each size, shared through GameRoot. Water
 * and haze are passed on to LandWater and LandHaze.
 */
using engine.core.managers.location;
using engine.core.world;
using tamvikwrapper.filters;

namespace tamvikwrapper.gameobject;

/// <summary>A modelled map object. Its shadow and its ground are taken out of the model, since they lie on layers of their own.</summary>
public sealed class TamvikObjectBaseModel3D(Tamvik3DZephObject worldObject, string modelId, Json? modelMeta) : TamvikObjectBaseModel(worldObject, modelId, modelMeta)
{
    private const string SHADOW_TEXTURE = "base_object_shadow";
    private const string TERRAIN_TEXTURE = "dirt";
    private const string TERRAIN_MASK = "dirt_mask";
    private const string CROP_PLACE = "crop_place";

    /// <summary>
    /// Shadows and terrains need separate tables, since the key holds only the size and both kinds
    /// can have the same one.
    /// </summary>
    private sealed class Prototypes
    {
        public readonly Dictionary<int, IZephObject> shadows = [], terrains = [];
    }

    private bool _modelProcessed;
    private bool? _throwsShadow;

    /// <summary>
    /// The model is searched at the first question only, and the answer is kept.
    /// </summary>
    public override bool throwsShadow => _throwsShadow ??= ((Node)view.rawData!).First<Shadow>() != null;

    protected override string selectorKey => "meshSelector";

    /// <summary>
    /// Built from the current bedName, so that has to be set before this is read.
    /// </summary>
    public string bedResourcePath => ResourcePaths.get3dModelUrl($"crops/{bedName}");

    public override void processModelOnce()
    {
        if (_modelProcessed)
            return;
        // A second search would miss the parts already taken out and overwrite shadow and
        // terrainMark with what it found, possibly null.
        _modelProcessed = true;
        shadow = takeOut("shadow", World3DLayers.SHADOW);
        terrainMark = takeOut("dirt", World3DLayers.DIRT);
    }

    public override ObjectBaseModel clone()
    {
        // The place for a crop marks where one stands in the file; no copy shows it.
        var place = processMeshesOnce(worldView!.findChildLikeName(CROP_PLACE));
        // Marked as processed because the cloned view comes without the parts taken out of this
        // one; they are copied by hand below.
        var copy = new TamvikObjectBaseModel3D((Tamvik3DZephObject)view.clone(), id, meta) { _modelProcessed = true };
        copy.shadow = onLayer(shadow?.clone(), World3DLayers.SHADOW);
        copy.terrainMark = onLayer(terrainMark?.clone(), World3DLayers.DIRT);
        // The bed's copy is a model of its own, from the pool or new, with no owner yet. If none
        // is to be had, the copy stays without a bed.
        if (bed3DModel != null && CreateNewOrGetFromPool(bed3DModel.id, null) is { } bedCopy)
        {
            copy.bed3DModel = bedCopy;
            copy.bed = onLayer(bedCopy.view, World3DLayers.BED);
        }
        // Put back only after the view was cloned, so that the next clone finds it and takes it
        // out again. It stays hidden.
        if (place != null)
            view.addChild(place);
        return copy;
    }

    public override void processBedModel(string? bedName)
    {
        if (bedName == this.bedName)
            return;
        // Set before the asset is looked for, since bedResourcePath reads it. A name without an
        // asset is remembered too, and asking for it again returns at once.
        this.bedName = bedName;
        if (bed != null)
        {
            // The old bed is let go before the new name is checked, so a null or unknown name
            // leaves the object with no bed.
            bed = null;
            bed3DModel?.release(true);
            bed3DModel = null;
        }
        if (bedName == null || !GameContext.resourceManager.hasAsset(bedResourcePath))
            return;
        bed3DModel = CreateNewOrGetFromPool(bedResourcePath, owner);
        bed = bed3DModel?.view;
    }

    public override void createCustomShadow(float width, float height, int rotation, float x, float y, float z, float scale)
    {
        // The plane is made at the first call, and its size stays; later calls only move, turn and
        // scale it.
        if (generatedShadow == null)
        {
            generatedShadow = prototype(GameRoot.single<Prototypes>().shadows, width, height, "base_shadow", World3DLayers.SHADOW, shadowMaterial).clone();
            // A shadow that came with the model keeps its place; the generated one fills in only
            // where there is none.
            shadow ??= generatedShadow;
        }
        generatedShadow.setPosition(x, y, z);
        generatedShadow.setRotation(0, rotation, 0);
        generatedShadow.setScale(scale, scale, scale);
        onLayer(generatedShadow, World3DLayers.SHADOW);
    }

    public override void createCustomTerrain(float width, float height)
    {
        if (generatedTerrainMark != null)
            return;
        // Cloned, so that each object has a view of its own and the prototype stays hidden in the
        // table.
        generatedTerrainMark = prototype(GameRoot.single<Prototypes>().terrains, width, height, "base_terrain", World3DLayers.DIRT, terrainMaterial).clone();
        onLayer(generatedTerrainMark, World3DLayers.DIRT);
        terrainMark ??= generatedTerrainMark;
    }

    public override void pourWater(WaterWaves look) => LandWater.pour(view, look);

    public override void showReach(bool isOpen) => LandHaze.lay((Node)view.rawData!, isOpen);

    public override void showGround(bool isAllOpen) => LandHaze.layOnGround((Node)view.rawData!, isAllOpen);

    public override void resetForPool()
    {
        // The haze is lifted before the model goes back to the pool, or its next user would start
        // with it.
        if (!destroyed)
            showReach(true);
        base.resetForPool();
    }

    private IZephObject? takeOut(string name, int layer) => onLayer(processMeshesOnce(worldView!.findChildLikeName(name)), layer);

    /// <summary>
    /// Takes a part off its parent and hides it, handing it back for the caller to keep. Null
    /// passes through, so a model without such a part needs no check.
    /// </summary>
    private static IZephObject? processMeshesOnce(IZephObject? mesh3D)
    {
        if (mesh3D == null)
            return null;
        (mesh3D.parent as TamvikZephObject)?.removeChild(mesh3D);
        mesh3D.active = false;
        return mesh3D;
    }

    /// <summary>
    /// Hands back what it was given, null included, so that it can wrap a search or a clone in one
    /// expression.
    /// </summary>
    private static IZephObject? onLayer(IZephObject? part, int layer)
    {
        part?.moveToLayer(layer);
        return part;
    }

    /// <summary>One hidden plane for each size in whole tiles.</summary>
    private static IZephObject prototype(Dictionary<int, IZephObject> known, float width, float height, string name, int layer, Func<Material> makeMaterial)
    {
        // Height counts in thousands and width in ones: 2 wide and 3 high gives 3002, 3 wide and 2
        // high gives 2003. Whole widths from 0 to 999 keep the keys of whole heights apart.
        int key = (int)(height * 1000 + width);
        if (known.TryGetValue(key, out var made))
            return made;
        // makeMaterial is called only here, so a size already known costs no new material.
        var plane = new Part(name) { Mesh = Primitives.Plane(width, height), Materials = [makeMaterial()] };
        known[key] = made = new Tamvik3DZephObject(plane);
        onLayer(made, layer);
        made.active = false;
        return made;
    }

    private static Material shadowMaterial()
    {
        var material = new Material("Quellmark/Unlit/AlphaShader") { Name = SHADOW_TEXTURE, Picture = BuiltInPictures.find(SHADOW_TEXTURE) };
        material.Set("_MyZTest", 2);
        return material;
    }

    /// <summary>
    /// Besides its picture the ground gets a mask, which is set as a second picture under "_Mask".
    /// </summary>
    private static Material terrainMaterial()
    {
        var material = new Material("Quellmark/Unlit/Dirt") { Name = TERRAIN_TEXTURE, Picture = BuiltInPictures.find(TERRAIN_TEXTURE) };
        foreach (var (property, value) in new[] { ("_MySrcMode", 1f), ("_MyDstMode", 10), ("_MyZTest", 2), ("_RepeatX", 1.2f), ("_RepeatY", 1.2f), ("_Alpha", 1) })
            material.Set(property, value);
        material.Set("_Mask", BuiltInPictures.find(TERRAIN_MASK));
        return material;
    }
}
