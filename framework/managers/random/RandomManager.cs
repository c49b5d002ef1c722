namespace engine.core.managers.random;

/// <summary>
/// The rolls that the server repeats: what a command draws here, it draws there too. Whatever the server never checks
/// is drawn aside, without touching the counter that both share.
/// </summary>
public class RandomManager : IGameUpdatePipeline
{
    private int _roll;

    public static RandomManager instance => GameRoot.single<RandomManager>();

    /// <summary>The text that client and server mix into every roll. It comes with the login, and is never shown.</summary>
    public string salt { private get; set; } = "";

    /// <summary>Tells one server from the next, and nothing about the salt itself.</summary>
    public string serverMark => Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(Encoding.UTF8.GetBytes("server " + salt)))[..16];

    /// <summary>How many rolls were made.</summary>
    public int roll => _roll;

    /// <summary>A roll from minimum to maximum, both included.</summary>
    /// <param name="minimum">The lowest result.</param>
    /// <param name="maximum">The highest result.</param>
    /// <param name="place">Who rolls; it changes nothing.</param>
    public int getRandom(int minimum, int maximum, string place = "") =>
        SharedRoll.value(GameContext.gameManager.userManager.player.farmID, salt, _roll++, minimum, maximum);

    /// <summary>Takes back the rolls of a command that failed here.</summary>
    public void applyRollOnActionFallback(GameAction action) => _roll = action.startRoll;

    /// <summary>What is rolled aside. Whoever has to know the result beforehand loads the dice.</summary>
    public Random randomGenerator { private get; set; } = GameRoot.current.random;

    /// <summary>From the minimum up to, but not including, the maximum.</summary>
    public int getUnsafeRandom(int minimum, int maximum) => randomGenerator.Next(minimum, maximum);

    /// <summary>From 0 up to, but not including, 1.</summary>
    public double getUnsafeRandom() => randomGenerator.NextDouble();

    public void loadState(GameAction action)
    {
        if (action.gameDataXmlAttrs?.find("pseudo_counter") is { } counter)
            _roll = NumberHelper.IntParse(counter.value!);
    }
}
