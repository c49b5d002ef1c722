using engine.core.managers.clustermanager;

namespace engine.core.managers.cheats;

/// <summary>What developers may do that players may not. The server says who is one; for a player everything is off, and nothing is sent.</summary>
public abstract partial class CheatManager : IGameUpdatePipeline
{
    private const string INFO_MAP_GENERATION_MODE_ATTR = "mgm";
    private const string INFO_HIDE_OFFER_MODE_ATTR = "hom";
    private const string INFO_DIALOG_MODE_ATTR = "idma";
    private const string CHEAT_WINDOW_NAME = "CheatWindow";
    private const int MISCLICKS_BEFORE_WINDOW = 10;

    private int _misclicksCount;

    /// <summary>Everything may be moved, sold and placed, for the making of maps.</summary>
    public bool mapGenerationMode { get; set; }

    /// <summary>The same, wherever nobody knows whether the game has begun.</summary>
    public static bool isMakingMaps => GameContext.gameManager?.cheatManager?.mapGenerationMode == true;

    /// <summary>No offer opens by itself.</summary>
    public bool hideOfferMode { get; set; }

    /// <summary>Nobody begins to talk.</summary>
    public bool disabledDialogsMode { get; set; }

    /// <summary>The limits of the camera are drawn on the ground.</summary>
    public bool showBorders { get; set; }

    /// <summary>How fog has cleared is drawn on the ground.</summary>
    public bool enableFogSpawnGrid
    {
        get;
        set
        {
            field = value;
            var map = GameContext.world.map;
            if (value)
                (map.enableFogSpawnGrid, ClusterManager.instance.needRecreateClusterData) = (true, true);
            else
                map.forgetSpawnGrid();
            ClusterManager.instance.update();
            GameContext.world.updateFog();
        }
    }

    /// <summary>The camera stays where it is.</summary>
    public bool fixCameraMode { get; set; }

    protected static GameUser player => GameContext.gameManager.userManager.player;

    /// <summary>Only developers hear of modes. Their first answer is read here before it has said that they are some.</summary>
    public virtual void loadState(GameAction action)
    {
        if (StateManager.findValue(action, "cheat_data") is not { } data)
            return;
        mapGenerationMode = data.getBool(INFO_MAP_GENERATION_MODE_ATTR, mapGenerationMode);
        hideOfferMode = data.getBool(INFO_HIDE_OFFER_MODE_ATTR, hideOfferMode);
        disabledDialogsMode = data.getBool(INFO_DIALOG_MODE_ATTR, disabledDialogsMode);
    }

    // ---- the window ----

    /// <summary>A tap that meant nothing else. Nobody makes eleven of them but a developer who wants his tools.</summary>
    public void onFieldMisclickHandler()
    {
        if (!player.isDeveloper || ++_misclicksCount <= MISCLICKS_BEFORE_WINDOW)
            return;
        _misclicksCount = 0;
        openCheatWindow();
    }

    public void openCheatWindow() => GameContext.windowsManager.windowProvider.showWindow(CHEAT_WINDOW_NAME);

    /// <summary>Buttons that features add to it.</summary>
    public List<CheatTool> tools { get; } = [];

    /// <summary>Numbers for its buttons.</summary>
    public static IEnumerable<int> getAddGoldItems() => numbers("add_gold");
    public static IEnumerable<int> getAddCoinsItems() => numbers("add_coins");
    public static IEnumerable<int> getAddExpItems() => numbers("add_exp");
    public static IEnumerable<int> getGoToLocationsItems() => numbers("go_to_location");

    /// <summary>Objects with "name" and "count".</summary>
    public static Json getAddItems() => GameContext.dynamicConfig.CheatConfig["add_item"];

    private static IEnumerable<int> numbers(string list) => GameContext.dynamicConfig.CheatConfig[list].Select(number => number.asInt());
}
