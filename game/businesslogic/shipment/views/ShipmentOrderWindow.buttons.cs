/*
 * Holds the pier window's elements and the handlers of its buttons, which initButtons connects
 * once. The handlers read _shipmentOrder at the click, so they act on the order found by the
 * latest refresh. Completing goes straight to ShipmentManager, and declining opens a window of its
 * own. Spending gold on time, or either currency on a sooner ship, goes through ask, which shows a
 * question and has it withdrawn once the pier's state has moved on. Where the video item is too
 * scarce to pay with, the handlers start a film instead.
 */
using engine.core.ui.utils.buttonanimations;
using larkmoor.businesslogic.rates.controllers;
using larkmoor.businesslogic.shipment.controllers;
using larkmoor.businesslogic.shipment.models;

namespace larkmoor.businesslogic.shipment.views;

// Its elements, and what its buttons do.
public sealed partial class ShipmentOrderWindow
{
    private const float SPEED_UP_ICON = 80, PROLONGATION_ICON = 50, LOYALTY_ICON = 60;

    [Element] private readonly ITextFieldZephObject TextTitle = null!;
    [Element] private readonly ITextFieldZephObject SalutationWordText = null!;
    [Element] private readonly ITextFieldZephObject DescriptionText = null!;
    [Element] private readonly IZephObject CustomerAnchor = null!;
    [Element] private readonly IZephObject TimerMovie = null!;
    [Element("TimerMovie/TextTime")] private readonly ITextFieldZephObject TextTime = null!;
    [Element("TimerMovie/TimerIcon")] private readonly IZephObject TimerIcon = null!;
    [Element] private readonly ITextFieldZephObject WillLeavePierText = null!;
    [Element] private readonly IZephObject ItemsAnchor = null!;
    [Element] private readonly IZephObject RewardsAnchor = null!;
    [Element] private readonly IZephObject RewardBG = null!;
    [Element] private readonly ITextFieldZephObject RewardsDescriptionText = null!;
    [Element] private readonly IZephObject ScrollRewardsLeft = null!;
    [Element] private readonly IZephObject ScrollRewardsRight = null!;
    [Element] private readonly IZephObject LoyaltyProgressBar = null!;
    [Element] private readonly ITextFieldZephObject TextLoyaltyLevel = null!;
    [Element] private readonly ITextFieldZephObject LoyaltyDesc = null!;
    [Element] private readonly IZephObject ButtonLoyaltyHelp = null!;
    [Element] private readonly IZephObject ButtonCompleteOrder = null!;
    [Element] private readonly IZephObject ButtonDeclineOrder = null!;
    [Element] private readonly IZephObject ButtonFreeProlong = null!;
    [Element] private readonly IZephObject ButtonProlongation = null!;
    [Element] private readonly IZephObject VideoButton = null!;
    [Element("VideoButton/VideoIcon")] private readonly IZephObject _videoIcon = null!;
    [Element] private readonly IZephObject SpeedUpForVideoButton = null!;
    [Element] private readonly IZephObject SpeedUpCompleteDeclinePremiumButton = null!;
    [Element] private readonly IZephObject SpeedUpCompleteDeclineVideoButton = null!;
    [Element("SpeedUpCompleteDeclineVideoButton/ButtonIcon")] private readonly IZephObject _speedUpVideoIcon = null!;
    [Element] private readonly IZephObject ButtonRates = null!;
    [Element] private readonly IZephObject ButtonHelp = null!;
    [Element] private readonly IZephObject ButtonClose = null!;

    /// <summary>The next ship, still far away.</summary>
    [Element] private readonly IZephObject Horizon = null!;

    /// <summary>Seen while a ship is here.</summary>
    private IZephObject[] _ofOrders => [
        LoyaltyProgressBar, TextLoyaltyLevel, RewardsDescriptionText, RewardBG, ScrollRewardsLeft, ScrollRewardsRight, ButtonCompleteOrder, ButtonDeclineOrder, ButtonLoyaltyHelp,
        SpeedUpForVideoButton, VideoButton, ButtonProlongation, ButtonFreeProlong, ItemsAnchor, RewardsAnchor];

    /// <summary>Seen while none is.</summary>
    private IZephObject[] _ofPauses => [Horizon, SpeedUpCompleteDeclinePremiumButton, SpeedUpCompleteDeclineVideoButton];

    /// <summary>The list of those who fill the most ships.</summary>
    private const string RATE = "shipment_points";

    private static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;

    private void initButtons()
    {
        // Set up directly and not by the local setup, which has no way to pass an animation.
        ButtonHelper.setupButton(ButtonCompleteOrder, onCompleteOrder, text["btnCompleteShipmentOrder"], animation: ButtonSpringAnimation.instance);
        setup(ButtonDeclineOrder, onDeclineOrder);
        setTooltip(ButtonDeclineOrder, text["shipmentDeclineTooltip"]);
        ButtonHelper.setupButton(ButtonClose, closeWindowHandler);
        setup(ButtonRates, onOpenRates);
        setup(ButtonHelp, onHelpHandler);
        setup(ButtonFreeProlong, onProlongOrder, "btnAddTime");
        // Gets no label here because its label is the price, which refreshWorkState writes at each
        // refresh.
        setup(ButtonProlongation, onProlongOrder);
        setup(VideoButton, onVideoButtonClickHandler);
        setup(SpeedUpForVideoButton, onSpeedUpForVideoButtonClickHandler);
        setup(SpeedUpCompleteDeclinePremiumButton, onSpeedUpCompleteDeclinePremium);
        setup(SpeedUpCompleteDeclineVideoButton, onSpeedUpCompleteDeclineVideo);
        setup(LoyaltyProgressBar, onOpenLoyaltyWindow);
        setup(ButtonLoyaltyHelp, onOpenLoyaltyWindow);
        // A plain sign and not a key of the texts, so it cannot go through setup, which looks its
        // label up.
        ButtonHelper.setupButtonLabel(ButtonLoyaltyHelp, "?");

        // The label is a key of the texts; null means that no label is given to the button.
        static void setup(IZephObject button, Action onClick, string? label = null) =>
            ButtonHelper.setupButton(button, onClick, label == null ? null : text[label]);
    }

    private void onCompleteOrder()
    {
        // An order without a customer is passed over. The manager's check comes first, and only
        // when it agrees is the order completed, with the visual parameters the rewards panel
        // gives at that moment.
        if (_shipmentOrder is { meta: not null } order && ships.canCompleteOrder(order, true))
            ships.completeOrder(order, _rewardsPanel.completeVisualParams());
    }

    private void onDeclineOrder()
    {
        // Declining is refused with a message until the traders' tutorial is done. Afterwards the
        // order travels under the key "order", which the decline window reads when it is shown.
        if (ships.isTradersTutorCompleted)
            windows.showWindow(LarkmoorWindowProvider.ShipmentDeclineOrderWindow, new() { ["order"] = _shipmentOrder });
        else
            MessageBoxUtil.showMessage(text["declineTutorRestricted"]);
    }

    // ---- more time ----

    private void onProlongOrder()
    {
        // The buttons are shown or hidden only at a refresh, so the last-hour rule is tested again
        // at the click.
        if (_shipmentOrder is not { } order || !isLastHour(order))
            return;
        // The end is trimmed because the time is put inside a sentence.
        string time = Date.getFormattedTimeTickString(order.prolongationTime, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN).TrimEnd();
        // Only the wording differs, with or without a price in gold; a yes leads to the same call
        // in both cases.
        string question = ships.freeProlongAvailable
            ? StringHelper.TryFormat(text["shipmentFreeProlongationAskMes"], time)
            : StringHelper.TryFormat(text["shipmentProlongationAskMes"], time, LanguageHelper.getObjectsPluralFormWithQuantity(gold, order.prolongationCost));
        ask(question, () => ships.prolongateOrder(order, ShipmentManager.SPEED_UP_BUTTON), order);
    }

    /// <summary>
    /// Only starts the film and does not prolong anything itself. refreshWorkState shows this
    /// button when the player cannot pay with the video item, and the one below when he can.
    /// </summary>
    private void onVideoButtonClickHandler() => GameContext.gameManager.rewardedVideoManager?.viewAd(FilmFor.TIME_ESSENCE, null, null);

    /// <summary>
    /// Asks no question, unlike paying with gold. The button is in sight only if the last refresh
    /// found enough of the video item.
    /// </summary>
    private void onSpeedUpForVideoButtonClickHandler() => ships.prolongateOrder(_shipmentOrder, ShipmentManager.SPEED_UP_FOR_VIDEO_BUTTON);

    // ---- the next ship sooner ----

    private void onSpeedUpCompleteDeclinePremium()
    {
        if (_shipmentOrder is { } order)
            askToHurry(order, gold, ships.getSpeedUpCompletedDeclinedPremiumCost(order), false);
    }

    private void onSpeedUpCompleteDeclineVideo()
    {
        if (_shipmentOrder is not { } order)
            return;
        // The button's label is made from the same videoPrice, so what is read there and what is
        // charged agree.
        var (item, cost) = videoPrice(order);
        // Enough items lead to the question. Otherwise a film is shown, and the kind depends on
        // how the last ship left: an interstitial one after a completed order, a rewarded one
        // after a declined order.
        if (ships.canPay(item, cost))
            askToHurry(order, ObjectManager.getMetaById(item), cost, true);
        else if (order.isCompleted)
            GameContext.gameManager.rewardedVideoManager?.viewInterstitialAd(FilmFor.VIDEO_ITEM, true);
        else
            GameContext.gameManager.rewardedVideoManager?.viewAd(FilmFor.VIDEO_ITEM, null, null);
    }

    private static void askToHurry(ShipmentOrderItem order, ItemMeta currency, int price, bool byVideo)
    {
        // The player is not promised more time than there is left. If the speed-up is worth 1,800
        // seconds and the ship is 600 away, the question speaks of 600.
        long sooner = Math.Min(ships.getSpeedUpCompletedDeclinedTimeSec(order), order.getStatusTime());
        string time = Date.getFormattedTimeTickString(sooner, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN).TrimEnd();
        ask(StringHelper.TryFormat(text["msgSpeedTimeForSimple"], time, LanguageHelper.counted(price, currency)), () =>
        {
            // Completed and declined orders have separate calls in the manager. An order that is
            // neither gets no call, so nothing is paid.
            if (order.isCompleted)
                ships.speedUpCompletedShipmentOrder(order, byVideo);
            else if (order.isDeclined)
                ships.speedUpDeclinedShipmentOrder(order, byVideo);
        }, order, LAST_MINUTE);
    }

    /// <param name="question">Goes when that ship has left, or the next one has come.</param>
    /// <param name="yes">What is paid for.</param>
    /// <param name="order">The pier as it is now.</param>
    /// <param name="least">Seconds that have to be left.</param>
    private static void ask(string question, Action yes, ShipmentOrderItem order, int least = 1)
    {
        // The status is kept as it was when the question was put, to be compared with an order
        // looked up afresh. The question stands while that order exists, has the same status and
        // has at least the asked seconds left: with a least of 60 it still stands at 60 and goes
        // at 59.
        int status = order.orderStatus;
        MessageBoxUtil.showAsk(question, text["btnYes"], yes, text["btnNo"], isStillAsked: () => ships.getOrder(order.orderID) is { } now && now.orderStatus == status && now.getStatusTime() >= least);
    }

    // ---- others ----

    private void onOpenRates() => LarkmoorRateManager.instance.openRateWindow(LarkmoorRateManager.instance.itemOf(RATE));
    private void onHelpHandler() => windows.showDidozoDialogWindow(text["shipmentWindowHelpDesc"]);
    /// <summary>
    /// The faction's name decides the page on which the loyalty window opens.
    /// </summary>
    private void onOpenLoyaltyWindow() => windows.showWindow(LarkmoorWindowProvider.ShipmentLoyaltyWindow, new() { ["faction"] = _shipmentOrder?.factionName });
}
