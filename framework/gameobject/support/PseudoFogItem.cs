/*
 * Stands in for a map object with its id, meta and XML, from which it works out position and size.
 * applyXML must run first, because the other members read what it stores. A subclass's openFog
 * supplies realObject, and closeFog drops it again while the stored data stays.
 */
namespace engine.core.gameobject.support;

/// <summary>Holds the place of an object that still lies under fog.</summary>
public abstract class PseudoFogItem
{
    private int _rotation;

    public int objectID { get; private set; }
    public ItemMeta meta { get; private set; } = null!;
    public XmlElement xmlDataObject { get; private set; } = null!;

    /// <summary>None until the fog has opened.</summary>
    public ObjectBase? realObject { get; protected set; }
    public bool isOpened => realObject != null;

    public int x => readInt("x");
    public int y => readInt("y");
    public int width => Math.Max(meta.width, 1);
    public int height => Math.Max(meta.height, 1);
    public Footprint footprint => new(x, y, fieldWidth, fieldHeight);
    /// <summary>
    /// A quarter turn swaps the sides: 2 by 3 covers 3 by 2 at 90 or 270.
    /// </summary>
    public int fieldWidth => _rotation % 180 == 0 ? width : height;
    public int fieldHeight => _rotation % 180 == 0 ? height : width;

    public bool canOpenFog => !isOpened && GameContext.world.map.isActiveTileFog(x, y);

    public void applyXML(int objectID, ItemMeta meta, XmlElement xmlDataObject)
    {
        (this.objectID, this.meta, this.xmlDataObject) = (objectID, meta, xmlDataObject);
        // Kept from here on, whereas x and y are read from the XML at each call.
        _rotation = readInt("rotation");
    }

    /// <summary>Puts the real object onto the map.</summary>
    public abstract void openFog();

    /// <summary>The fog takes it back.</summary>
    public void closeFog()
    {
        if (realObject is not { } found)
            return;
        (realObject, found.fogItem) = (null, null);
        // Both links are already cut, so code run by the removal finds this item closed.
        GameContext.world.removeObject(found, false, false);
    }

    private int readInt(string name) => xmlDataObject.attributes.find(name)?.value is { } value ? NumberHelper.IntParse(value) : 0;
}
