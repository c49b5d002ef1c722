namespace engine.core.gameobject.core;

/// <summary>The looks of an item, in the order of its record.</summary>
public class CustomizeMetaList : List<CustomizeMeta>
{
    public static CustomizeMetaList? load(Json? cfgs)
    {
        if (cfgs == null || cfgs.isNull)
            return null;
        var skins = new CustomizeMetaList();
        skins.AddRange(cfgs.Select(CustomizeMeta.load).OfType<CustomizeMeta>());
        return skins;
    }
}
