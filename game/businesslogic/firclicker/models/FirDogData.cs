/*
 * Reads one dog interaction from its settings node at each access, while the item handed to the
 * base is the dog himself.
 */
using larkmoor.businesslogic.firclicker.controllers;

namespace larkmoor.businesslogic.firclicker.models;

/// <summary>Something that one can do with the dog.</summary>
public sealed class FirDogData(Json interaction) : GameItemIconBaseDataEntity(ObjectManager.getMetaById(FirClickerManager.DOG_ID))
{
    public string interactionKey => interaction.getText("keyInteraction");

    /// <summary>Hours that he has had enough of it.</summary>
    public int time => interaction.getInt("timer");

    public Json dropRoot => interaction["reward"];
    public ResourceRequirements rewards => GameContext.gameManager.rewardManager.collectAllRequirements(dropRoot, "collect");
    /// <summary>
    /// The first collected requirement is the cost, stored negative, so -5 reads as 5. The second
    /// is the points, so the order of the two matters.
    /// </summary>
    public long costAction => -(long)rewards.rewards[0].requiredQuantity;
    public long rewardPoints => (long)rewards.rewards[1].requiredQuantity;
    public override string description => GameContext.text[interaction.getText("description")];
}
