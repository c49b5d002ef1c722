namespace larkmoor.gameobjects.objects;

/// <summary>From here one looks at the map of the world.</summary>
public class LandingPier : ObjectBase
{
    public const int YML_ID = 150001;

    /// <summary>Whatever was asked for, this is what it is.</summary>
    public LandingPier(int typeId) : base(YML_ID)
    {
    }

    private static IFarmFacts farm => FarmFacts.instance;
    private static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (farm.level < meta.requiredLevel)
            windows.showDidozoDialogWindow(StringHelper.TryFormat(GameContext.text["msgTripNotEnoughLevel"], $"{meta.requiredLevel}"));
        else if (meta.requiredTask < 1 || farm.isQuestCompleted(meta.requiredTask))
            windows.showWindow(LarkmoorWindowProvider.LocationMapWindow);
        else
            windows.showDidozoDialogWindow(GameContext.text["tripsNotAvailableNow"]);
    }
}
