namespace engine.core.gameobject.objects.tasks;

/// <summary>Something that stands on the farm from a campaign's start on.</summary>
public sealed class TaskEventSpecialBuilding(Json source)
{
    public ItemMeta? itemMeta { get; } = ObjectManager.getMetaByName(source.getText("itemName"));
    public int x { get; } = source.getInt("x");
    public int y { get; } = source.getInt("y");
    public int z { get; } = source.getInt("z");
    public int rotationAngle { get; } = source.getInt("rotation");
}
