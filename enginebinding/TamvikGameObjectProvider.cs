/*
 * Makes the binding's objects for interface, world, sound and connections, so that callers deal
 * mostly in engine interfaces. Text fields have their alignment turned for Persian before they are
 * built, and merge3DObjects gathers the meshes of whole object trees by material. Nothing made
 * here is kept: each call makes a new object.
 */
using engine.core.ui.controls.popuptext;
using engine.core.ui.controls.popupnotifications;
using engine.core.ui.utils;
using tamvikwrapper.gameobject;
using tamvikwrapper.popups;
using tamvikwrapper.socketiowrappers;
using tamvikwrapper.sound;
using tamvikwrapper.world;
using tamvikwrapper.zephobjects.planes;

namespace tamvikwrapper;

/// <summary>The one place that makes new engine-backed things.</summary>
/// <param name="app">Tells connections when the program sleeps.</param>
public sealed class TamvikGameObjectProvider(App? app = null) : IGameObjectProvider
{
    /// <summary>
    /// Alignments count row by row, three to a row, so adding 2 turns left into right within the
    /// same row.
    /// </summary>
    private const int UPPER_LEFT = 0, UPPER_RIGHT = 2, MIDDLE_LEFT = 3, MIDDLE_RIGHT = 5;

    /// <summary>
    /// Fields with these names go to the middle left in Persian, whatever alignment they came with,
    /// unless getSpecificArabWord claims the name first.
    /// </summary>
    private static readonly string[] PERSIAN_LEFT = ["count_text", "reqQuantityText", "TextTime", "TextStorageQuantity"];

    public IZephObject createUIEmpty(string name, bool withTmpRoot = true) => new TamvikUIZephObject(new Element(name), withTmpRoot: withTmpRoot);

    public ITextFieldZephObject createUITextField(string name, TextFormat textFormat, bool withTmpRoot = true)
    {
        // Changes the format that was handed in, so it must run before the field is built from it;
        // a format shared by several fields keeps the change.
        correctForPersian(name, textFormat);
        return new TamvikTextFieldZephObject(field(name), textFormat, withTmpRoot: withTmpRoot);
    }

    public ITextFieldZephObject createUITextMeshProField(string name, TextFormat textFormat, bool withTmpRoot = true)
    {
        // These fields use other alignment numbers than the constants above, so correctForPersian
        // can't serve them. Only 19 is turned, and names play no part.
        if (GameContext.text is { isPersianLanguage: true } && textFormat.align == 19)
            textFormat.align = 21;
        return new TamvikTextMeshProFieldZephObject(field(name), textFormat, withTmpRoot: withTmpRoot);
    }

    public IZephStretchableScrollObject createStretchableUIScroll(string name, bool masked = true) => new TamvikStretchableScrollUIZephObject(new Element(name), false, masked);
    public IZephScrollObject createUIScroll(string name, bool masked = true) => new TamvikScrollUIZephObject(new Element(name), false, masked);
    public ISelection createSelection(uint color, int width, int height) => new TamvikSelection(color, width, height);
    public ISelection createPlacementGrid(uint color, int width, int height) => new TamvikPlacementGrid(color, width, height);
    public ObjectBasePopupTextView createObjectBasePopupView() => new TamvikObjectBasePopupTextView();
    public PopupNotificationsView createPopupNotificationsView() => new TamvikPopupNotificationsView();
    /// <summary>
    /// Decided at the moment of the call: as long as the platform offers no page to talk to, the
    /// plain socket is made, and only that one gets the app.
    /// </summary>
    public ISocketIO createTamvikSocketIO(string name) =>
        GameContext.apiManager?.platform?.externalInterface is { } page ? new TamvikWebGLSocketIO(name, page) : new TamvikSocketIO(name, app);

    public IZephObject create3DEmpty(string name) => new Tamvik3DZephObject(new Node(name));
    public IZephObject create2DEmpty(string name) => new Tamvik2DZephObject(new Node(name));

    public ObjectBaseModel create3DEmptyModel(string id, Json? meta) =>
        new TamvikObjectBaseModel3D(new Tamvik3DZephObject(new Node("EmptyModelRoot_" + id)), id, meta);

    public IMist createMist(IZephObject parent, int layer) => new Mist(parent, layer);

    /// <summary>One unit of flat ground that rays meet and nobody sees.</summary>
    public IZephObject create3DPlane(string name) =>
        new Tamvik3DZephObject(new Node(name) { HitShape = new BoxShape(new(new(-.5f, 0, -.5f), new(.5f, 0, .5f))) });

    /// <summary>
    /// Stands upright in x and y, while the 3D plane lies in x and z. Both reach from -0.5 to 0.5
    /// around their middle, so scale equals size.
    /// </summary>
    public IZephObject create2DPlane(string name) =>
        new Tamvik2DZephObject(new Node(name) { HitShape = new BoxShape(new(new(-.5f, -.5f, 0), new(.5f, .5f, 0))) });

    public IZephObject create3DCapsule(string name) =>
        new Tamvik3DZephObject(new Part(name) { Mesh = Primitives.Capsule(), Materials = [new Material("Quellmark/Unlit/AlphaShader")] }, zWrite: true);

    /// <summary>Draws many still things as one, a mesh for each material. The things themselves stay as they are.</summary>
    public IZephObject? merge3DObjects(List<IZephObject>? objects, string meshName)
    {
        // No list gives null, but an empty list gives an empty object without children.
        if (objects == null)
            return null;
        var result = create3DEmpty(meshName);
        var containers = new List<(Material material, List<(MeshData, Matrix4x4)> meshes)>();
        foreach (var one in objects)
            collect(one);
        // Two trees that share one look of material end up in one mesh here, and a third with
        // another look adds a second child. The material is cloned, so changes to the merged
        // object leave the sources' materials alone.
        foreach (var (material, meshes) in containers)
        {
            var merged = new Tamvik3DZephObject(new Part(meshName + "_SubMesh") { Mesh = MeshData.Merge(meshes), Materials = [material.Clone()] });
            result.addChild(merged);
            merged.setPosition(0, 0, 0);
        }
        return result;

        void collect(IZephObject one)
        {
            // An object of another kind is left out together with all its children.
            if (one is not Tamvik3DZephObject view)
                return;
            if (view.renderer is { Mesh: { } mesh } part)
            {
                // Files the whole mesh under each source material, so one with two
                // different-looking materials goes into two groups. The world matrix goes along,
                // since the meshes come from different parents and need one common space. Whatever
                // has a mesh must have a sourceFilter as well.
                foreach (var material in view.sourceFilter!.sourceMaterials)
                    containerOf(material).Add((mesh, part.World));
            }
            foreach (var child in view.children)
                collect(child);
        }

        List<(MeshData, Matrix4x4)> containerOf(Material material)
        {
            // Copies of a model have materials of their own that look the same.
            int index = containers.FindIndex(known => known.material.LooksLike(material));
            // The first material of a look stands for its group, so later ones that look like it
            // add meshes but no new container.
            if (index >= 0)
                return containers[index].meshes;
            containers.Add((material, []));
            return containers[^1].meshes;
        }
    }

    /// <summary>
    /// Expects a SoundClip under this address; data of another type throws at the cast.
    /// </summary>
    public ISoundSource createAudioSource(string audioUrl) => new TamvikSoundSource((SoundClip)GameContext.resourceManager.getAsset(audioUrl).data!);

    public IRichTextBuilder createRichTextBuilder(string initialText = "") => new TamvikRichTextBuilder(initialText);

    private static TextField field(string name) => new(TamvikContext.typesetter, name: name) { Enabled = false };

    /// <summary>Layouts are made for reading from left to right.</summary>
    private static void correctForPersian(string name, TextFormat textFormat)
    {
        // The rules below run from general to special, and a later one overrides an earlier one. A
        // "count_text" at the upper left first goes from 0 to 2 and then, if getSpecificArabWord
        // doesn't claim it, ends at 3.
        if (GameContext.text is not { isPersianLanguage: true } texts)
            return;
        if (textFormat.align == UPPER_LEFT)
            textFormat.align = UPPER_RIGHT;
        else if (textFormat.align == MIDDLE_LEFT && textFormat.horizontalWrapMode == 0)
            textFormat.align = MIDDLE_RIGHT; // lines that break begin at the right; a number or a name stays beside its picture
        // Such a name settles the matter: the return keeps the left-hand list from undoing it.
        if (texts.getSpecificArabWord(name))
        {
            textFormat.align = MIDDLE_RIGHT;
            return;
        }
        if (PERSIAN_LEFT.Contains(name))
            textFormat.align = MIDDLE_LEFT;
        // Compares floats exactly, so only a spacing set to this very value counts.
        if (name == "level_text" && textFormat.lineSpacing == 1.1f)
            textFormat.align = MIDDLE_RIGHT;
    }
}
