/*
 * Adds one HUD button that opens the mini-game menu and counts as useful while at least one listed
 * game is within the player's level.
 */
using larkmoor.utils;

namespace larkmoor.businesslogic.minigames;

/// <summary>The games of the farm on one menu; each puts itself there.</summary>
public sealed class MiniGames : GameFeature
{
    public override void fill(GameFeatures book) => book.button(new HudButton("dp_fp_minigame_norm_icon", LarkmoorWindowProvider.MenuMiniGameWindow)
    {
        icon = "icon_minigames", place = 8, label = "hudMiniGames", hint = "miniGameGuiBotPanel", isUseful = static () => isAnyOpen,
    });

    /// <summary>
    /// has is asked first, so getManager is called only for names it accepts. A game that requires
    /// level 8 counts from level 8 on.
    /// </summary>
    private static bool isAnyOpen => LarkmoorMiniGamesHelper.instance is var games
        && games.getGamesData().Exists(name => games.has(name) && GameContext.gameManager.userManager.player.level >= games.getManager(name).requiredLevel);
}
