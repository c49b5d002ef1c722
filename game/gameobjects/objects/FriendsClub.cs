namespace larkmoor.gameobjects.objects;

/// <summary>Where the neighbours meet. The larger it is, the more of them there can be.</summary>
public class FriendsClub(int typeId) : BuildingBase(typeId)
{
    private ItemMeta? next => ObjectManager.getMetaByName(produceClass);

    /// <summary>How many more neighbours the next house has room for.</summary>
    private string moreNeighbours => $"{next?.additionNeighboursLimit - meta.additionNeighboursLimit}";

    public override string descriptionText => next == null ? base.descriptionText : StringHelper.TryFormat(base.descriptionText, moreNeighbours);
    public override string? actionCursor => null;
    public override ObjectBasePopupDescriptor getPopupDescriptor() => new(description, descriptionText);

    public override void executeSmartActionInner(ParametersCollection? parameters) => windows.showWindow(LarkmoorWindowProvider.NeighboursWindow);

    /// <summary>The neighbours' window asks for a larger one.</summary>
    public void improve()
    {
        if (isBuildFinished)
            windows.showDidozoDialogWindow(GameContext.text["msgMaxLevel"]);
        else if (farm.level < meta.requiredLevel && next != null)
            windows.showDidozoDialogWindow(StringHelper.TryFormat(GameContext.text["fc_low_level_for_upgrade"], moreNeighbours, $"{meta.requiredLevel}"));
        else
            base.executeSmartActionInner([]);
    }
}
