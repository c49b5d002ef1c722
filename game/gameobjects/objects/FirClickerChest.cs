namespace larkmoor.gameobjects.objects;

/// <summary>A chest in the winter park. It says of itself what it wants.</summary>
public class FirClickerChest(int typeId) : DecorRewardBase(typeId)
{
    public override ObjectBasePopupDescriptor getPopupDescriptor() => new(description, meta.descriptionText ?? "");
}
