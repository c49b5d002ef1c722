namespace larkmoor.utils;

/// <summary>The mini-games of the farm; each adds itself.</summary>
public class LarkmoorMiniGamesHelper : MiniGamesHelper
{
    private readonly Dictionary<string, IMiniGameManager> _managers = [];

    public static LarkmoorMiniGamesHelper instance => GameRoot.single<LarkmoorMiniGamesHelper>();

    public void add(string name, IMiniGameManager manager) => _managers[name] = manager;

    public override IMiniGameManager getManager(string name) =>
        _managers.GetValueOrDefault(name) ?? throw new ArgumentException($"MiniGame \"{name}\" not found.");
}
