namespace engine.core.rules.craft;

/// <summary>What a house of research can find out. Each step that it is built up to adds a list.</summary>
public static class ResearchRules
{
    /// <summary>One finds things out there, and makes none.</summary>
    public static bool isHouse(ItemRecord item) => item.allStepsCraftItems.count > 0;

    /// <summary>The lists of all steps that it has reached, the first one first.</summary>
    public static IEnumerable<string> names(ItemRecord house)
    {
        var lists = house.allStepsCraftItems;
        for (int step = 1; step <= lists.count && step <= house.currentBuildStep; step++)
        {
            foreach (var name in lists[$"{step}"])
                yield return name.asText();
        }
    }

    /// <summary>Nobody researches what the player has found out already.</summary>
    public static bool isAvailable(IFarmFacts farm, ItemRecord item) =>
        (Conditions.isShown(farm, item) || Conditions.isNeededByBuildings(farm, item.requiredForBuildings)) && !farm.isUnlocked(item.id);
}
