/*
 * Turns the configured credits into blocks of one role and its people, and supplies the window's
 * name and icon settings. The first read of developersInfo runs loadConfig, which looks up each
 * alias in the tables of persons and roles through defined; later reads get the same list.
 */
namespace engine.core.managers.credits;

/// <summary>Who and what the game owes itself to. The configuration lists them; the names are read in the player's language, once.</summary>
public sealed class CreditsManager
{
    private List<CreditBlockData>? _creditBlocks;

    public CreditsManager() => GameRoot.onlyOne<CreditsManager>();

    public static CreditsManager instance => GameRoot.single<CreditsManager>();

    private static Json config => GameContext.dynamicConfig.CreditsSettings;

    public string windowName => "CreditsWindow";
    public string instIconUrl => config.getText("instagram_icon");
    public int instIconWidth => config.getInt("instagram_icon_width");
    public int instIconHeight => config.getInt("instagram_icon_height");

    /// <summary>
    /// If loading throws, nothing is stored and the next read tries again.
    /// </summary>
    public IReadOnlyList<CreditBlockData> developersInfo => _creditBlocks ??= loadConfig();

    private static List<CreditBlockData> loadConfig()
    {
        var (persons, roles) = (config["persons"], config["roles"]);
        // Blocks lacking a role or persons are left out; the rest keep their configured order.
        return [.. config["credits"].Where(block => block.has("role") && block.has("persons")).Select(block => new CreditBlockData(
            new DeveloperRoleData(block.getText("role"), defined(roles, block.getText("role"))),
            [.. block["persons"].Select(alias => new DeveloperData(alias.asText(), defined(persons, alias.asText())))]))];
    }

    /// <summary>
    /// One unknown alias stops the whole list from loading.
    /// </summary>
    private static Json defined(Json table, string alias) =>
        table[alias].isObject ? table[alias] : throw new KeyNotFoundException($"The credits name \"{alias}\", and nobody says who that is.");
}
