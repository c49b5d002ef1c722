namespace engine.core.rules.park;

// How far the park has come, and how pretty it is.
public abstract partial class ParkState
{
    public const int ATTRACTIVENESS_EXP = 140094;
    public const int DECORATING_ATTRACTIVENESS_ID = 140102;

    public Json locationLevelUpExpConfig => config["exp_for_level_up"];
    public Json levelUpConfig => config["level_up"]["rewards"];

    public int locationLevelForExp(long exp)
    {
        var totals = locationLevelUpExpConfig;
        int level = 1;
        while (level < totals.count && totals[level].asLong() <= exp)
            level++;
        return Math.Min(level, totals.count);
    }

    /// <summary>All the experience that it takes to leave a level.</summary>
    public int locationExpForLvlUp(int level) => level < 0 ? 0 : locationLevelUpExpConfig[level].asInt();

    /// <summary>The park reaches the level that its experience has earned.</summary>
    /// <returns>The lists that are drawn for it, in their order. None when there is nothing to reach.</returns>
    public List<string> raiseLocation()
    {
        int target = locationLevelForExp(firExp), last = locationLevelUpExpConfig.count - 1;
        List<string> lists = [];
        if (locationLevel >= target || locationLevel >= last)
            return lists;
        for (int level = locationLevel + 1; level <= target; level++)
        {
            if (level % 100 == 0)
                lists.Add("level_gift_100");
            if (level % 10 == 0)
                lists.Add("level_gift_10");
            lists.Add("level_gift");
        }
        locationLevel = Math.Min(target, last);
        return lists;
    }

    // ---- attractiveness ----

    public long attractivenessExpMax => maxAttractivenessExpForLevel(attractivenessLevel);

    public int getAttractivenessLevelByExp() => (int)((Math.Sqrt(50f * attractivenessExp + 3906.25f) - 62.5) / 25);

    /// <summary>All that it takes to reach the level after this one.</summary>
    public int maxAttractivenessExpForLevel(long level) => (int)(12.5 * (level + 1) * (level + 1) + 62.5 * (level + 1));

    public int getStaffRewardQuantity() => 50 * (int)attractivenessLevel + 150;
    public int getFirBigGiftRewardQuantity() => 1;
    public int getAttractivenessBonusRewardQuantity() => 20;

    /// <summary>What a new level of attractiveness brings, in this order.</summary>
    public (string item, int quantity)[] attractivenessRewards =>
        [("santa_staff", getStaffRewardQuantity()), ("fir_big_gift_box", getFirBigGiftRewardQuantity()), ("attractiveness_bonus", getAttractivenessBonusRewardQuantity())];

    /// <summary>What the park's charm adds to rewards that are taken from its buildings.</summary>
    public int bonusByAttractiveness(int rewards) => (int)MathF.Ceiling(attractivenessBonus * rewards / 100f);
}
