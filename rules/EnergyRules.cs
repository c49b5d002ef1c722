namespace engine.core.rules;

/// <summary>How much energy comes back by itself, how fast, and up to what limit.</summary>
public static class EnergyRules
{
    // Figures, to which features may add.
    public const string LIMIT = "energy_limit";
    public const string STEP = "energy_step";

    public static Json config(IFarmFacts farm) => farm.variants.section(Variants.ENERGY_LIMIT, farm.gameSettings["energy_config"]);

    public static long limit(IFarmFacts farm) => LevelRules.energyLimit(config(farm), farm.level) + farm.added(LIMIT);

    /// <summary>What one step brings. Halves don't count.</summary>
    public static int step(IFarmFacts farm) => (int)farm.factor(STEP);

    /// <summary>Seconds from step to step.</summary>
    public static int interval(IFarmFacts farm) => config(farm).getInt("energy_tick_interval");
}
