/*
 * Wraps one expedition for the windows and the map: most properties read it afresh on every call,
 * so nothing here needs refreshing when its state changes. A tap enters at openWindow, which
 * weighs the kind of expedition, its state and the one already selected, then opens a window or
 * lets the traveller speak. Whichever window opens receives this same object under
 * EXPEDITION_PARAM_NAME, and casts it back before it is shown.
 */
using larkmoor.businesslogic.traveller.controllers;
using larkmoor.businesslogic.traveller.models.enums;
using larkmoor.utils;

namespace larkmoor.businesslogic.traveller.models;

/// <summary>An expedition as windows show it, and the window that fits how far it is.</summary>
public sealed class TravellerExpeditionWindowData(TravellerExpeditionBase expeditionItem)
{
    public const string EXPEDITION_PARAM_NAME = "expedition";

    public TravellerExpeditionBase expeditionItem { get; } = expeditionItem;

    private static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;
    private TravellerExpeditionState state => expeditionItem.state;

    public string id => expeditionItem.expeditionId;
    public string description => expeditionItem.description;
    public bool isActive => expeditionItem.isActive;
    public bool isPrepare => expeditionItem.isPreparing;
    public bool isDone => expeditionItem.isFinished;

    /// <summary>-1 when nobody is under way, or has arrived.</summary>
    public long timeToFinishSec => isActive && expeditionItem.timeToFinishSec > 0 ? expeditionItem.timeToFinishSec : -1;
    /// <summary>
    /// Both coordinates are percentages of the map view, not pixels; TravellerMapIconsContainer
    /// scales them to its size.
    /// </summary>
    public Vec2 iconDisplacement => expeditionItem.getIconPosition();
    public string complexityKey => expeditionItem.complexity?.textKey ?? "";
    public string complexityTextColor => expeditionItem.complexity?.color ?? "";

    /// <summary>
    /// Bonus is asked first, so an expedition that is both bonus and grand comes out purple.
    /// </summary>
    public TravellerExpeditionColor expeditionColor =>
        expeditionItem.isBonus ? TravellerExpeditionColor.PURPLE : expeditionItem.isGrand ? TravellerExpeditionColor.YELLOW : TravellerExpeditionColor.WHITE;

    /// <summary>
    /// A packed expedition, WAIT_TO_START, falls to the last case and shows the transport just like
    /// an untouched one.
    /// </summary>
    public TravellerExpeditionIconType iconType => state switch
    {
        TravellerExpeditionState.ACTIVE or TravellerExpeditionState.PREPARE => TravellerExpeditionIconType.FACE,
        TravellerExpeditionState.FINISHED => TravellerExpeditionIconType.DONE_MARK,
        _ => TravellerExpeditionIconType.TRANSPORT,
    };

    public static string getTravellerRelic() => "";

    // ---- a tap on the map ----

    public void openWindow()
    {
        if (expeditionItem.isGrand)
        {
            openGrandExpeditionWindow();
            return;
        }
        string? selected = ExpeditionManager.instance.hasSelectedExpedition;
        // With nothing selected, an unfinished expedition gets the info window. Otherwise its own
        // state decides, and tryShowState must stay first in the second condition because it opens
        // the window as it answers. The refusal is left for an untouched expedition while another
        // is selected: with "a" selected, a tap on an untouched "b" is refused.
        if (!isDone && string.IsNullOrWhiteSpace(selected))
            showInfoWindow();
        else if (!tryShowState() && !string.IsNullOrEmpty(selected) && selected != id)
            say("you_already_prepare_to_expedition");
    }

    /// <summary>The great journey waits until the whole route has been flown.</summary>
    private void openGrandExpeditionWindow()
    {
        if (tryShowState())
            return;
        if (expeditionItem.canStartPreparation())
            showInfoWindow();
        else
            say("grandiose_cant_start", showInfoWindow);
    }

    /// <returns>False for an expedition that hasn't begun.</returns>
    private bool tryShowState()
    {
        if (state is TravellerExpeditionState.PREPARE or TravellerExpeditionState.WAIT_TO_START)
            showPrepareWindow();
        else if (isActive)
            showActiveWindow();
        // A finished expedition also gives true although no window was opened, so the caller adds
        // nothing and the tap stays silent.
        return state != TravellerExpeditionState.NOT_ACTIVE;
    }

    private static void say(string key, Action? onClose = null) =>
        windows.showCharacterDialogWindow(LarkmoorCharactersHelper.TRAVELER_CHARACTER_ID, GameContext.text[key], onClose);

    public void showInfoWindow() => show(TravellerWindowNames.START_EXPEDITION);
    public void showPrepareWindow() => show(TravellerWindowNames.PREPARE_EXPEDITION);
    public void showActiveWindow() => show(TravellerWindowNames.ACTIVE_EXPEDITION);

    private void show(string window) => windows.showWindow(window, new ParametersCollection { [EXPEDITION_PARAM_NAME] = this });
}
