namespace engine.core.rules.quests;

/// <summary>What the rules ask about quests beyond the one at hand.</summary>
public interface IQuestBook
{
    IQuest? findQuest(int id);

    /// <summary>How many of the player's unlocks carry a tag.</summary>
    int countUnlocks(string? tag);

    /// <summary>The level at which a mini-game opens, by its name; none for one that isn't there.</summary>
    int? unlockLevelOf(string miniGame);

    /// <summary>None for a player who has no dog in the winter park.</summary>
    int? levelOfDog => null;
}
