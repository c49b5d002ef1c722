using System.Globalization;

namespace engine.core.rules.park;

// The dog wants to play, to eat, and never to be bathed.
public abstract partial class ParkState
{
    public const int SANTA_STAFF_ID = 140095;
    public const int DOG_EXP = 140119;

    public const string PLAY = "dogActionPlay";
    public const string FEED = "dogActionFeed";
    public const string BATHE = "dogActionBathe";

    public static readonly string[] dogInteractions = [PLAY, FEED, BATHE];

    public Json interactionWithDog => config["interaction_with_dog"];

    /// <summary>None for what nobody does with a dog.</summary>
    public Json? objectInteraction(string interactionKey) => interactionKey switch
    {
        PLAY => interactionWithDog["play"],
        FEED => interactionWithDog["feed"],
        BATHE => interactionWithDog["bathe"],
        _ => null,
    };

    public long dogNextTick(string interactionKey) => interactionKey switch
    {
        PLAY => dogNextTickPlay,
        FEED => dogNextTickFeed,
        BATHE => dogNextTickBathe,
        _ => 0,
    };

    public void setDogNextTick(string interactionKey, long time)
    {
        switch (interactionKey)
        {
            case PLAY: dogNextTickPlay = time; break;
            case FEED: dogNextTickFeed = time; break;
            case BATHE: dogNextTickBathe = time; break;
        }
    }

    /// <summary>How long he has had enough of it, in milliseconds.</summary>
    public int dogRest(string interactionKey) => (objectInteraction(interactionKey)?[0].getInt("timer") ?? 0) * 3_600_000;

    /// <summary>What quests hear of it. Nobody tells about a bath.</summary>
    public static string? dogEvent(string interactionKey) => interactionKey switch
    {
        PLAY => "fir_clicker_order_play_york",
        FEED => "fir_clicker_order_feed_york",
        _ => null,
    };

    // ---- levels ----

    public int levelDog(long experience)
    {
        int level = 1;
        while (experience > 0)
        {
            experience -= level + 4;
            if (experience >= 0)
                level++;
        }
        return level;
    }

    /// <summary>Santa staff for the level that comes next.</summary>
    public int currentLevelDogReward => 8 * levelDog(dogExp) + 40;

    /// <summary>Levels at which the park gets prettier, too, and by how much.</summary>
    public IEnumerable<(int level, int attractiveness)> dogHonours =>
        from entry in config["reward_dog_level"]
        let parts = entry.asText().Split(',')
        where parts.Length == 2
        select (int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture));

    /// <summary>What the dog's owner gets when the dog reaches a level.</summary>
    public IEnumerable<(int item, int quantity)> dogLevelRewards(int level)
    {
        yield return (SANTA_STAFF_ID, currentLevelDogReward);
        foreach (var (_, attractiveness) in dogHonours.Where(honour => honour.level == level))
        {
            yield return (ATTRACTIVENESS_EXP, attractiveness);
            yield return (DECORATING_ATTRACTIVENESS_ID, attractiveness);
        }
    }
}
