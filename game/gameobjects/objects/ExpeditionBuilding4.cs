/*
 * Gives the traveller's manager a place on the farm: a tap opens his window while the season is
 * active and shows a notice otherwise, and the icon above the building follows the state of his
 * expedition.
 */
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using larkmoor.businesslogic.traveller;

namespace larkmoor.gameobjects.objects;

/// <summary>Where the traveller stays while he is here.</summary>
public class ExpeditionBuilding4 : BuildingBase
{
    public const int YML_ID = 30376;

    private const int TRAVELLER_ID = 190053;

    /// <summary>There is only one, whatever number is asked for.</summary>
    public ExpeditionBuilding4(int _) : base(YML_ID)
    {
    }

    private static ITraveller? traveller => LarkmoorGameManager.instance.travellerManager;

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (traveller is { isSeasonActive: true } host)
            host.tryOpenTravellerWindow();
        else
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["no_fest"]);
    }

    /// <summary>The server says whether he is on his way.</summary>
    public override void onObjectCreated()
    {
        base.onObjectCreated();
        // Without a manager nobody could use the answer, so nothing is queued.
        if (traveller != null)
            GameActionProcessor.instance.actionsQueue.enqueueAction(LarkmoorCommand.TRAVELLER_UPDATE);
    }

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction)
    {
        // No icon on somebody else's farm, without a manager or out of season; past this point
        // host is not null.
        if (!isOwnFarm || traveller is not { isSeasonActive: true } host)
            return null;
        // The airship stands for an active expedition, the traveller's own meta for the time
        // without one.
        var shown = ObjectManager.getMetaById(host.isExpeditionActive ? TravellerAirship.AIRSHIP_META_ID : TRAVELLER_ID);
        return new([new TooltipItemInfo(shown, relatedObject: this)], true, ObjectBaseIconsTooltipType.Ask);
    }
}
