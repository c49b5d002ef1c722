namespace engine.core.gameobject.core;

/// <summary>Where a piece of a puzzle stands, where it is about to go, and what is special about it.</summary>
public class MiniObjectState
{
    public static readonly string INFO_META_TYPE_ID_ATTR = "t", X_COORD_SHORT_NANE = "x", Y_COORD_SHORT_NANE = "y";
    public const string BONUS_ITEM_ID_SHORT_NAME = "b";
    public const string UNIVERSAL_BALL_NAME = "u";
    public const string FLICKERING_BALL_NAME = "fb";

    public int x { get; set; }
    public int y { get; set; }

    /// <summary>The cell to which it is about to move; -1 for none.</summary>
    public int xAnimNew { get; set; } = -1;
    public int yAnimNew { get; set; } = -1;
    public int type { get; set; }
    public int objectDBID { get; set; }
    public ItemMeta? bonusItem { get; set; }
    public bool universalBall { get; set; }
    public ItemMeta? flickeringBall { get; set; }

    public virtual void loadState(Json jsonData)
    {
        x = jsonData.getInt(X_COORD_SHORT_NANE);
        y = jsonData.getInt(Y_COORD_SHORT_NANE);
        type = jsonData.getInt(INFO_META_TYPE_ID_ATTR);
        bonusItem = itemOf(jsonData.getInt(BONUS_ITEM_ID_SHORT_NAME));
        universalBall = jsonData.getBool(UNIVERSAL_BALL_NAME);
        flickeringBall = itemOf(jsonData.getInt(FLICKERING_BALL_NAME));
    }

    private static ItemMeta? itemOf(int id) => id == 0 ? null : ObjectManager.getMetaById(id);
}
