using System.Globalization;

namespace engine.core.rules.park;

// Three gift boxes, which get better the more the player does.
public abstract partial class ParkState
{
    public const int FIR_SMALL_GIFT = 70845;
    public const int FIR_BIG_GIFT = 70850;
    public const int FIR_TREMENDOUS_GIFT = 70851;

    public Json gifts => config["gifts"];

    /// <summary>None for what is no gift box.</summary>
    public Json? specificGiftConfig(int giftId) => gifts.FirstOrDefault(gift => gift.getInt("id") == giftId);

    public int maxGiftLevel(int giftId) => specificGiftConfig(giftId)?.getInt("max_level") ?? 0;

    /// <summary>All that it takes to leave a level. After the last one nothing more is asked for.</summary>
    public int giftExpForLevel(int giftId, int level)
    {
        if (level < 0 || specificGiftConfig(giftId) is not { } gift)
            return 0;
        string[] totals = gift.getText("clicks_for_level").Split(',');
        return int.TryParse(totals[Math.Min(level, totals.Length - 1)], CultureInfo.InvariantCulture, out int total) ? total : 0;
    }

    public long getGiftExp(int giftId) => giftId switch
    {
        FIR_SMALL_GIFT => smallGiftExp,
        FIR_BIG_GIFT => bigGiftExp,
        FIR_TREMENDOUS_GIFT => tremendeousGiftExp,
        _ => 0,
    };

    public int getGiftLevel(int giftId) => giftId switch
    {
        FIR_SMALL_GIFT => smallGiftLevel,
        FIR_BIG_GIFT => bigGiftLevel,
        FIR_TREMENDOUS_GIFT => tremendeousGiftLevel,
        _ => 0,
    };

    public bool isEnoughExpForImprove(int giftId) => getGiftExp(giftId) >= giftExpForLevel(giftId, getGiftLevel(giftId));

    /// <summary>The list of the box's record that is drawn when it is opened.</summary>
    public string giftList(int giftId) => $"level_{getGiftLevel(giftId) + 1}";

    /// <summary>False for one that is as good as it gets, or has not seen enough yet.</summary>
    public bool improveGift(int giftId)
    {
        if (getGiftLevel(giftId) >= maxGiftLevel(giftId) || !isEnoughExpForImprove(giftId))
            return false;
        switch (giftId)
        {
            case FIR_SMALL_GIFT: smallGiftLevel++; break;
            case FIR_BIG_GIFT: bigGiftLevel++; break;
            case FIR_TREMENDOUS_GIFT: tremendeousGiftLevel++; break;
        }
        return true;
    }
}
