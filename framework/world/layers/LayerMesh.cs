/*
 * Merges the parts into one mesh under the branch; when the merge yields none it returns null and
 * leaves the branch untouched.
 */
namespace engine.core.world.layers;

internal static class LayerMesh
{
    public static IZephObject? merge(List<IZephObject> parts, string name, IZephObject branch, int renderLayer, float raisedBy)
    {
        if (GameContext.gameObjectProvider.merge3DObjects(parts, name) is not { } mesh)
            return null;
        branch.addChild(mesh);
        mesh.y += raisedBy;
        mesh.setLayer(renderLayer);
        return mesh;
    }
}
