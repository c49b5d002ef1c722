namespace engine.core.rules;

/// <summary>What a VIP level is good for. A level keeps whatever the ones before it have brought.</summary>
public static class VipRules
{
    /// <summary>Of the highest level reached that sets it, to at least 1; otherwise 0.</summary>
    /// <param name="settings">The section "vip_settings".</param>
    /// <param name="level">The player's.</param>
    /// <param name="mastery">The name of the bonus.</param>
    public static int bonus(Json settings, long level, string mastery)
    {
        var levels = settings["vip_levels"];
        for (int i = (int)Math.Min(level, levels.count - 1); i >= 0; i--)
        {
            if (levels[i]["mastery"].getFloat(mastery) >= 1)
                return (int)levels[i]["mastery"].getFloat(mastery);
        }
        return 0;
    }
}
