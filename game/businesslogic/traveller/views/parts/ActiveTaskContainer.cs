/*
 * Runs the card of an order that still lacks something. The constructor wires the buttons once,
 * and onRefresh fits the timer, text, picture and buttons to the order of the moment. The button
 * handlers read _data and quest when they are clicked, so they act on the order that the card
 * holds then. Goal 0 is the goal it works with.
 */
using larkmoor.businesslogic.traveller.controllers;

namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>Something is still missing. It can be looked for, or declined.</summary>
public sealed class ActiveTaskContainer : OpenTaskContainer
{
    [Element] private readonly ITextFieldZephObject DescriptionTextView = null!;
    [Element] private readonly ITextFieldZephObject TimerTextView = null!;
    [Element] private readonly IZephObject RejectButtonView = null!;
    [Element] private readonly IZephObject DevButtonView = null!;
    [Element] private readonly IZephObject HelpButtonView = null!;

    public ActiveTaskContainer(UIWindow parent, IZephObject view) : base(parent, view)
    {
        DevButtonView.active = GameContext.gameManager.userManager.player.isDeveloper;
        ButtonHelper.setupButton(RejectButtonView, askToDecline);
        ButtonHelper.setupButton(DevButtonView, cheat);
        ButtonHelper.setupButton(HelpButtonView, help);
        // The tip is handed over as a function, because no order is known yet when the constructor
        // runs.
        GameContext.popupsController?.creatPopupText(ProductAnchorView, () => quest?.goal(0)?.tip ?? "", Align.UpperLeft, false, 0).attachPopup(UIContext.popups);
    }

    private static LarkmoorTaskHelpController guide => LarkmoorTaskHelpController.instance;

    /// <summary>
    /// True when goal 0 exists and the guide can process it. onRefresh uses it to show the button,
    /// and help asks again at the click.
    /// </summary>
    private bool canHelp => quest?.goal(0) is { } goal && guide.canProcess(goal);

    public override void onRefresh()
    {
        // Has to come first: it makes the _productImage to which the filter is applied below.
        base.onRefresh();
        if (_data is not { } shown || quest is not { } asked)
            return;
        // Golden orders have the timer while at least one second is left. If it runs out between
        // two refreshes, onEnd hides it.
        TimerTextView.active = shown.isGolden && shown.timeToGoldenTickSec >= 1;
        if (TimerTextView.active)
            CountDown.start(TimerTextView, shown.order.deadline, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: () => TimerTextView.active = false);
        DescriptionTextView.text = asked.taskData.descriptionText ?? "";
        // The same picture may stay from one refresh to the next, so the filter must be taken off
        // as well as put on.
        if (shown.order.isMysteryOrder)
            _productImage?.applyBlackFilter();
        else
            _productImage?.deleteBlackFilter();
        RejectButtonView.active = !ExpeditionManager.instance.needManualTaskData && !shown.isGolden;
        HelpButtonView.active = canHelp && !shown.order.isMysteryOrder;
    }

    private void askToDecline()
    {
        // The question keeps the order it was opened for, even if the card moves on to another. It
        // lapses once that order can be completed.
        if (_data is { } shown && quest is { } wish)
            GameContext.uiContext.askAreYouSure(
                GameContext.text["expedition_task_decline_wnd_esc"], () => shown.expedition.sendFor(LarkmoorCommand.DECLINE_EXPEDITION_TASK, wish.taskId),
                isStillAsked: () => !wish.canCompleteTask);
    }

    private void help()
    {
        if (!canHelp)
            return;
        // Fetched before the windows close, so that what closing does to this card no longer
        // matters.
        var goal = quest!.goal(0)!;
        GameContext.windowsManager.closeAll();
        guide.process(goal);
    }

    /// <summary>For developers: there is what was missing.</summary>
    private void cheat()
    {
        if (!GameContext.gameManager.userManager.player.isDeveloper || quest is not { } asked)
            return;
        // A barn goal gets all that is missing at once: with 10 required and 4 there, 6 are
        // bought. Other goals go up by 1 a click.
        if (asked.isBarnGoal(0) && asked.goal(0)?.itemMeta is { } good)
            GameContext.gameShopUtils.buyPseudoItem(good, asked.goalRequired(0) - asked.goalCurrent(0));
        else
            asked.sendGoalIncCounter(0, 1);
    }
}
