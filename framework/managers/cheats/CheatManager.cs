using engine.core.managers.clustermanager;

namespace engine.core.managers.cheats;

/// <summary>What developers may do that players may not. The server says what is on; for a player everything is off.</summary>
public abstract class CheatManager : IGameUpdatePipeline
{
    private const string INFO_MAP_GENERATION_MODE_ATTR = "mgm";
    private const string INFO_HIDE_OFFER_MODE_ATTR = "hom";
    private const string INFO_DIALOG_MODE_ATTR = "idma";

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

    /// <summary>Somebody may talk to nobody any more.</summary>
    public void permanentBlockInChat(string farmID) => ask("permanent_block", "server_id", farmID);

    /// <summary>The server does it, and tells what has changed.</summary>
    protected static void ask(string cheat, string parameter, string value)
    {
        if (GameContext.gameManager.userManager.player.isDeveloper)
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.DEVELOPER_CHEAT_ACTION, new URLVariables("cheat_cmd", cheat) { [parameter] = value });
    }

    public virtual void loadState(GameAction action)
    {
        if (!GameContext.gameManager.userManager.player.isDeveloper || StateManager.findValue(action, "cheat_data") is not { } data)
            return;
        mapGenerationMode = data.getBool(INFO_MAP_GENERATION_MODE_ATTR, mapGenerationMode);
        hideOfferMode = data.getBool(INFO_HIDE_OFFER_MODE_ATTR, hideOfferMode);
        disabledDialogsMode = data.getBool(INFO_DIALOG_MODE_ATTR, disabledDialogsMode);
    }
}
