namespace larkmoor.utils;

/// <summary>The mini-games of the farm; each adds itself.</summary>
public class LarkmoorMiniGamesHelper : MiniGamesHelper
{
    private readonly Dictionary<string, (IMiniGameManager manager, Action? help)> _games = [];

    public static LarkmoorMiniGamesHelper instance => GameRoot.single<LarkmoorMiniGamesHelper>();

    /// <param name="name">As in the list of games in the configuration.</param>
    /// <param name="manager">Lets the player in.</param>
    /// <param name="help">Tells how it is played.</param>
    public void add(string name, IMiniGameManager manager, Action? help = null) => _games[name] = (manager, help);

    public bool has(string name) => _games.ContainsKey(name);

    public override IMiniGameManager getManager(string name) =>
        _games.TryGetValue(name, out var game) ? game.manager : throw new ArgumentException($"MiniGame \"{name}\" not found.");

    public void play(string name) => _games.GetValueOrDefault(name).manager?.openCurrentStateWindow();

    /// <summary>The level that opens the game, or null when the player has reached it.</summary>
    public int? levelToWaitFor(string name) =>
        _games.GetValueOrDefault(name).manager?.requiredLevel is { } level && level > GameContext.gameManager.userManager.player.level ? level : null;

    public void help(string name) => _games.GetValueOrDefault(name).help?.Invoke();

    /// <summary>What the menu lists: all games of the configuration, in its order, unless it has switched one off.</summary>
    public List<string> getGamesData() =>
        [.. GameContext.dynamicConfig.MiniGamesOptions["mini_games"].Where(availableMiniGame).Select(entry => entry.getText("name"))];

    private static bool availableMiniGame(Json entry) => entry.has("name") && entry.getBool("enabled", true)
        && (!entry.has("disabled_on_networks") || !SocialNetworksHelper.isDisabledOnNetworks(entry["disabled_on_networks"]));
}
