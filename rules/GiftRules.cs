namespace engine.core.rules;

/// <summary>What may be sent to others, and how much of it.</summary>
public static class GiftRules
{
    /// <summary>To this figure features add what the post carries in a day.</summary>
    public const string MAIL = "mail";
    public const int WISHES = 4;
    public const int NO_WISH = -1;

    /// <summary>The location that has a post of its own, and what it carries in a day.</summary>
    public const int PARK = Conditions.CHRISTMAS_PARK;
    public const int MAX_PARK_MAIL = 30;
    private const int MAIL_VALUE = 500;
    private const string SPECIAL = "special", RANDOM = "random";

    public enum Obstacle
    {
        none,
        level,
        days,

        /// <summary>All of a kind of which there are only a few have been sent.</summary>
        noneLeft,
    }

    public static long maxMail(IFarmFacts farm) => MAIL_VALUE + farm.added(MAIL);

    /// <summary>The park's post carries only what weighs something there; of all else it would carry any amount.</summary>
    public static bool isForPark(ItemRecord item) => item.sendGiftCost > 0;

    public static bool isSpecial(ItemRecord item) => item.freeGiftType == SPECIAL;

    /// <summary>Only on some days.</summary>
    public static bool isRandom(ItemRecord item) => item.freeGiftType == RANDOM;

    public static int most(ItemRecord? item) => item?.count is { isArray: true, count: > 0 } count ? count[0].asInt() : 0;

    /// <summary>Why a free gift can't be sent.</summary>
    /// <param name="sent">How many of it the player has sent.</param>
    public static Obstacle obstacle(ItemRecord item, int level, long playedDays, int sent) =>
        level < item.freeGiftLevel ? Obstacle.level
        : playedDays < item.freeGiftPlayedDays ? Obstacle.days
        : isSpecial(item) && most(item) - sent < 1 ? Obstacle.noneLeft : Obstacle.none;

    /// <summary>What can be sent today from a place: the surprise of the day first, at home.</summary>
    /// <param name="offered">Ids of all free gifts.</param>
    public static List<int> offer(IEnumerable<int> offered, Func<int, ItemRecord?> find, int surprise, int location, bool forClan)
    {
        var here = offered.Where(id => find(id) is { } item && item.giftOnLocation == location && (location != 0 || (!isRandom(item) && (forClan || !item.isUnionGift))));
        return location != 0 ? (forClan ? [] : [.. here]) : [surprise, .. here];
    }
}
