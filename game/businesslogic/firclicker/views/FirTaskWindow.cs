/*
 * Shows the board's orders as a list and the details of the selected one beside it. A refresh
 * wraps each order in new icon data, reloads the list and selects an icon; the panel's selection
 * callback then stores icon and order and redraws the details. Those depend on the state of the
 * slot and its task, and decide which buttons are there. The buttons act on the stored order, so
 * the selection is the state that all these methods share.
 */
using engine.core.rules.park;
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.icons;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>The park's order board: who wants what on the left, and on the right what he says and gives for it.</summary>
public sealed class FirTaskWindow : ParkWindow
{
    private const float CELL_HEIGHT = 107;

    [Element] private readonly ITextFieldZephObject windowNameText = null!;
    [Element] private readonly IZephObject closeButton = null!;
    [Element("helpBtn")] private readonly IZephObject helpButton = null!;
    [Element("helpBtn/questionMark")] private readonly ITextFieldZephObject questionMark = null!;
    [Element("descText")] private readonly ITextFieldZephObject taskDescText = null!;
    [Element] private readonly IZephObject rewardContainer = null!;
    [Element("rewardContainer/rewardNameText")] private readonly ITextFieldZephObject rewardNameText = null!;
    [Element("rewardContainer/imageAnchor")] private readonly PictureSlot rewardAnchor = null!;
    [Element("rewardContainer/rewardCount")] private readonly ITextFieldZephObject rewardCountText = null!;
    [Element("finishOrderButton")] private readonly IZephObject finishTaskButton = null!;
    [Element("skipButton")] private readonly IZephObject skipTaskButton = null!;
    [Element("showHelpButton")] private readonly IZephObject helpShowButton = null!;
    [Element] private readonly IZephObject panelAnchor = null!;

    private ScrollablePanelBase _taskPanel = null!;
    private ItemMeta? _reward;
    private float _besideSkip;
    private FirTaskIconData? _selectedOrder;
    private GameItemIconBase? _selectedIcon;

    private static FirClickerOrderManager board => FirClickerOrderManager.instance;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        setupFrame(closeButton, helpButton, "helpFCTaskWindow");
        windowNameText.text = GameContext.text["firClickerTasks"];
        questionMark.text = "?";
        UIAlignHelper.changeTextAlignForPersianLanguage(rewardCountText, Align.MiddleRight);
        // The order is looked up at the click, not here, so this one handler serves whichever
        // order is selected by then, and does nothing when there is none.
        ButtonHelper.setupButton(finishTaskButton, () => _selectedOrder?.completeOrder(), GameContext.text["btnComplete"]);
        ButtonHelper.setupButton(skipTaskButton, askToSkip, GameContext.text["btnReject"]);
        ButtonHelper.setupButton(helpShowButton, help, GameContext.text["btnHelp"]);
        // Remembers where the layout put the help button, because setOrderActiveState moves it and
        // needs the way back.
        _besideSkip = helpShowButton.x;
        // Read when the text is asked for, so the hint follows _reward as the selection changes.
        hint(rewardAnchor.view, () => $"{_reward?.description}\n{_reward?.descriptionText}");
        // The number of rows is taken from the board at this moment; later refreshes change the
        // data, not the table.
        _taskPanel = new ScrollablePanelBase(this, new Table(board.orders.Count, 1));
        _taskPanel.selectedIconHandlerCallback += selectedIconHandler;
        _taskPanel.place<FirTaskIcon>(panelAnchor, new Vec2(0, CELL_HEIGHT));
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Must come before the choice below, which reads taskData from the icons. The first filled
        // slot is looked for only while no icon has been selected; after that the player's own
        // choice is selected again.
        _taskPanel.reloadPanelData(board.orders.ConvertAll(order => new FirTaskIconData(order)));
        _taskPanel.refreshPageContent();
        (_selectedIcon ??= _taskPanel.objectsIcons!.First(icon => icon is FirTaskIcon { taskData.isEmptySlot: false })).setSelected(true);
    }

    private void selectedIconHandler(GameItemIconBase icon)
    {
        (_selectedIcon, _selectedOrder) = (icon, (icon as FirTaskIcon)?.taskData);
        updateSelectedTaskPanel();
    }

    // ---- the selected order ----

    private void updateSelectedTaskPanel()
    {
        // Everything is hidden first, so a branch that merely sets a text needs no clean-up, and
        // nothing of the former order remains visible beside it.
        finishTaskButton.active = skipTaskButton.active = helpShowButton.active = rewardContainer.active = false;
        if (_selectedOrder is not { } shown)
            return;
        // The order of the checks matters. An empty slot comes first, then a running timer or a
        // task that is missing, completed or without counters. An active slot whose task is
        // already completed thus shows the new-task text, not its details. Past that second check
        // quest is known to be set, which the active branch relies on.
        if (shown.isEmptySlot)
            taskDescText.text = GameContext.text["no_orders"];
        else if (shown.needTimer || shown.task is not { isTaskCompleted: false, taskCounters.Count: > 0 } quest)
            taskDescText.text = GameContext.text["fir_clicker_new_task_tooltip"];
        else if (shown.slotState == ParkBoard.ACTIVE_STATE)
            setOrderActiveState(shown, quest);
        else if (shown.slotState is ParkBoard.WAIT_FOR_INFO_STATE or ParkBoard.FINISHED_STATE)
            taskDescText.text = GameContext.text["UIOrderBoardRefreshingOrder"];
    }

    private void setOrderActiveState(FirTaskIconData shown, TaskBase quest)
    {
        // Three outcomes: an order that can be completed shows the finish button alone; one that
        // can't shows help and skip; one that can't and needs manual data shows help alone, moved
        // to where the finish button stands.
        finishTaskButton.active = quest.canCompleteTask;
        helpShowButton.active = !finishTaskButton.active;
        skipTaskButton.active = helpShowButton.active && !shown.needManualTaskData;
        helpShowButton.x = skipTaskButton.active ? _besideSkip : finishTaskButton.x;
        taskDescText.text = quest.descriptionTaskText;
        // The first reward is the one on display. Without it the container is hidden, and name and
        // count become empty texts.
        var reward = quest.rewardTaskItems.rewards.FirstOrDefault();
        _reward = reward?.meta;
        rewardContainer.active = _reward != null;
        rewardNameText.text = _reward?.description ?? "";
        rewardCountText.text = $"{reward?.requiredQuantity}";
        rewardAnchor.show(_reward);
    }

    private void askToSkip()
    {
        // Holds on to the order the question is about, so that another selection made while the
        // box is open doesn't get the wrong one declined.
        var order = _selectedOrder;
        string price = StringHelper.TryFormat(GameContext.text["areYouShureSkipOrderForGold"], $"{board.declineCost}");
        string wait = StringHelper.TryFormat(GameContext.text["nextOrderTakes"], Date.getFormattedTimeTickString(board.refreshTime / 1000, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN).Trim());
        MessageBoxUtil.showAsk($"{price}\n{wait}", GameContext.text["btnYes"], () => order?.declineOrder(), GameContext.text["btnNo"]);
    }

    private void help()
    {
        // Help concerns the task's first goal; without an order, a task or that goal the click has
        // no effect.
        if (_selectedOrder?.task?.goal(0) is { } goal)
            LarkmoorTaskHelpController.instance.process(goal);
    }
}
