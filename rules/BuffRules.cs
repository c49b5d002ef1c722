using engine.core.rules.craft;
using engine.core.rules.orders;

namespace engine.core.rules;

/// <summary>What works for a while: which figures it changes, and what follows when its time is over.</summary>
public static class BuffRules
{
    public const string INACTIVE = "bsi";
    public const string OFFERED = "bso";
    public const string PAUSE = "bsoc";
    public const string ACTIVE = "bsa";
    public const string COMPLETED = "bsc";

    /// <summary>The costs of putting one to use, in the item's first state.</summary>
    public const string CHANGE_STATE = "buff_change_state";

    public const int NO_STEP = -1;
    private const int SECONDS_A_MINUTE = 60;

    public static Json settings(IFarmFacts farm) => farm.gameSettings["buff_settings"];

    public static long seconds(int minutes) => (long)minutes * SECONDS_A_MINUTE;

    /// <summary>The park has customs of its own: nothing is offered there, and nothing works.</summary>
    public static bool workAt(int locationId) => locationId != Conditions.CHRISTMAS_PARK;

    /// <summary>Gives every figure what the kinds at work do to it.</summary>
    /// <param name="effect">Of a farm and a kind; the last value for a kind that isn't at work.</param>
    public static void fill<T>(Figures<T> figures, Func<T, string, float, float> effect) where T : IFarmFacts
    {
        figures.multiply(OrderRules.COINS, farm => here(farm, "coins_buff", 1));
        figures.multiply(OrderRules.EXPERIENCE, farm => here(farm, "exp_buff", 1));
        figures.multiply(EnergyRules.STEP, farm => here(farm, "energy_speed_buff", 1));
        figures.multiply(WorkshopRules.TIME, farm => here(farm, WorkshopRules.TIME, 1));
        figures.add(EnergyRules.LIMIT, farm => (long)here(farm, "energy_max_buff", 0));
        figures.add(WorkshopRules.SLOTS, farm => (long)here(farm, WorkshopRules.SLOTS, 0));
        figures.add(BoatRules.CAPACITY, farm => (long)here(farm, BoatRules.CAPACITY, 0));

        float here(T farm, string kind, float otherwise) => workAt(farm.locationId) ? effect(farm, kind, otherwise) : otherwise;
    }

    /// <summary>Of two of a kind, which may make a figure larger or smaller: the one that is further from changing nothing.</summary>
    public static bool isStronger(ItemRecord item, ItemRecord other) => Math.Abs(item.effect - 1) > Math.Abs(other.effect - 1);

    /// <summary>The time of a state is over.</summary>
    /// <param name="item">What the state is about: its times hold.</param>
    /// <param name="step">How often it was offered already.</param>
    public static Change next(Json settings, ItemRecord? item, string state, int step)
    {
        string next = settings["on_tick_state_switches"].getText(state);
        var pauses = item?.offerCallbackTime ?? Json.empty;
        switch (state)
        {
            case OFFERED:
                int pause = step < pauses.count ? step : NO_STEP;
                return new(next, pause, seconds(pause == NO_STEP ? 0 : pauses[pause].asInt()));
            case PAUSE:
                return new(next, step + 1, seconds(item?.offerWaitTime ?? 0));
            default:
                return new(next, NO_STEP, seconds(next == COMPLETED ? item?.completeWaitTime ?? 0 : -1)) { isKnown = next is COMPLETED or INACTIVE };
        }
    }

    public readonly record struct Change(string state, int step, long seconds)
    {
        /// <summary>False when the configuration leads nowhere.</summary>
        public bool isKnown { get; init; } = true;
    }
}
