using larkmoor.businesslogic.factory.models;
using larkmoor.businesslogic.firclicker.controllers;

namespace larkmoor.businesslogic.firclicker.models;

/// <summary>A decoration that the park's workshop can make.</summary>
public sealed class FirDecorData(GameItemIconBaseDataEntity decorData, bool isCrafting, bool isMouseActive) : GameItemIconBaseDataEntity(decorData.itemMeta)
{
    public FactoryBaseRecipeData? data { get; } = decorData as FactoryBaseRecipeData;
    public bool isCrafting { get; } = isCrafting;
    public bool isMouseActive { get; set; } = isMouseActive;
    public bool isLocked => data?.IsLocked == true;
    public bool isEmpty => data?.IsEmpty != false;
    public long craftTime => (data?.Time ?? 0) / 1000;
    public int craftLevel => data?.Level ?? 0;

    public ResourceRequirements? craftRewards() => data?.Rewards;
    public ResourceRequirements? craftIngredients() => data?.Ingredients;

    /// <summary>The recipe knows already what it takes, and what of it is missing.</summary>
    public bool isEnoughToBuy() => craftIngredients() is { errors.Count: 0 };

    /// <summary>All of them, each with whether it is under way.</summary>
    public static List<FirDecorData> all()
    {
        if (FirClickerManager.instance.firFactory is not { } factory)
            return [];
        var begun = factory.items.Select(slot => slot.itemMeta?.itemName).ToHashSet();
        return factory.factoryCraftItemsData.ConvertAll(recipe => new FirDecorData(recipe, begun.Contains(recipe.itemMeta?.collectProduct), true));
    }
}
