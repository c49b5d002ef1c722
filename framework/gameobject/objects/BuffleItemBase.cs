/*
 * Constants for code that handles timed buffs: effect names, states and keys of saved attributes,
 * several of them aliases of constants in the rules classes.
 */
using engine.core.rules.craft;

namespace engine.core.gameobject.objects;

/// <summary>The names of what works for a while, and of its saved state.</summary>
public abstract class BuffleItemBase
{
    public const string COINS_BUFF = "coins_buff";
    public const string EXP_BUFF = "exp_buff";
    public const string ENERGY_SPEED_BUFF = "energy_speed_buff";
    public const string ENERGY_MAX_BUFF = "energy_max_buff";
    public const string CRAFT_BUFF = WorkshopRules.TIME;
    public const string ADD_CRAFT_SLOT_BUFF = WorkshopRules.SLOTS;
    public const string BOAT_CAPACITY_BUFF = BoatRules.CAPACITY;

    /// <summary>
    /// Aliases of BuffRules, so values compare equal on both sides; its PAUSE goes by
    /// OFFER_CALLBACK here.
    /// </summary>
    public const string BUFF_STATE_ACTIVE = BuffRules.ACTIVE;
    public const string BUFF_STATE_OFFERED = BuffRules.OFFERED;
    public const string BUFF_STATE_OFFER_CALLBACK = BuffRules.PAUSE;
    public const string BUFF_STATE_COMPLETED = BuffRules.COMPLETED;
    public const string BUFF_STATE_INACTIVE = BuffRules.INACTIVE;

    /// <summary>
    /// A changed string no longer finds what was saved under the former one.
    /// </summary>
    public const string BUFF_STATE_TIME_FINISH_ATTR = "bstf";
    public const string OFFER_CALLBACK_STEP_ATTR = "ocs";
    public const string BUFF_STATE_ATTR = "bs";
    public const string ITEM_NAME_ATTR = "in";
}
