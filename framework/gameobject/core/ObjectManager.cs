using engine.core.gameobject.generates;

namespace engine.core.gameobject.core;

/// <summary>Item records by id and name, and the objects made from them.</summary>
public static class ObjectManager
{
    private sealed class Settings
    {
        public Type? uiClass;
        public string objectsPath = "";
    }

    /// <summary>The class of the overlay that every map object gets.</summary>
    public static Type? OBJECT_UI_CLASS_TYPE
    {
        get => GameRoot.single<Settings>().uiClass;
        set => GameRoot.single<Settings>().uiClass = value;
    }

    /// <summary>Turns the class name in a record into the name of a class.</summary>
    public static string PROJECT_OBJECTS_PATH
    {
        get => GameRoot.single<Settings>().objectsPath;
        set => GameRoot.single<Settings>().objectsPath = value;
    }

    /// <summary>Never none: a type that is not configured has a new, empty record.</summary>
    public static ItemMeta getMetaById(int id) => GameContext.dynamicConfig?.allItemsById.GetValueOrDefault(id) ?? new ItemMeta();

    public static ItemMeta? getMetaByName(string? itemName) =>
        itemName == null ? null : GameContext.dynamicConfig?.allItemsByName.GetValueOrDefault(itemName);

    public static ObjectBase createNewObjectBase(int itemId) => new(itemId);
}
