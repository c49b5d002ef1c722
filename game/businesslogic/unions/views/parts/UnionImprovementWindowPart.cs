/*
 * Shows the improvements of the clan, the player's remaining points for the day and the time until
 * they are renewed. onRefresh starts the countdown of the union manager's day timer, and each tick
 * comes back through updateDayTimer. When the time is up, that method clears the player's spent
 * points and redraws the points and the list without a full refresh. Leaving the scene stops the
 * countdown, so the ticking is tied to the part being visible.
 */
using larkmoor.businesslogic.unions.models.tabs;
using larkmoor.businesslogic.unions.views.icons;

namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>What the clan can do for all its farms, and the points that the player can put into it today.</summary>
public sealed class UnionImprovementWindowPart : WindowPart, IAlignedPart
{
    /// <summary>
    /// A float, so the halves passed to the button are 32.5 and not 32.
    /// </summary>
    private const float SPEED_UP_IMPROVEMENT_POINTS_BUTTON_ICON_SIZE = 65;

    private static readonly Vec2 IMPROVEMENTS_LIST_ICON_SIZE = new(335, 490);
    private static readonly Table IMPROVEMENTS_LIST = new(1, 3);

    [Element] private readonly IZephObject TopContainer = null!;
    [Element("TopContainer/TabAnchor")] private readonly IZephObject TabAnchor = null!;
    [Element("TopContainer/TopContentContainer")] private readonly IZephObject TopContentContainer = null!;
    [Element("TopContentContainer/UpdateImprovementPointTimerText")] private readonly ITextFieldZephObject UpdateImprovementPointTimerText = null!;
    [Element("TopContentContainer/AvailableImprovementPointsCountText")] private readonly ITextFieldZephObject AvailableImprovementPointsCountText = null!;
    [Element("TopContentContainer/AvailableImprovementPointsHelpText")] private readonly ITextFieldZephObject AvailableImprovementPointsHelpText = null!;
    [Element("TopContentContainer/SpeedUpImprovementPointsButton")] private readonly IZephObject SpeedUpImprovementPointsButton = null!;
    [Element] private readonly IZephObject ImprovementsListAnchor = null!;
    [Element] private readonly IZephObject ImprovementsListLeftArrow = null!;
    [Element] private readonly IZephObject ImprovementsListRightArrow = null!;
    [Element] private readonly IZephObject NotFoundContainer = null!;
    [Element("NotFoundContainer/NotFoundText")] private readonly ITextFieldZephObject NotFoundText = null!;

    private readonly UnionList _improvementsList;
    /// <summary>
    /// Still null while its own constructor runs, which is why onRefresh reaches it with a null
    /// check.
    /// </summary>
    private readonly UnionSubTabs _subTabControl;
    private SubTab _subTab;

    public enum SubTab
    {
        GENERAL = 0,
    }

    private static UnionManager manager => GameContext.gameManager.unionManager!;
    private static engine.core.social.GameUser player => GameContext.gameManager.userManager.player;

    public UnionImprovementWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        NotFoundText.text = GameContext.text["featureWillBeLater"];
        _improvementsList = new(
            parent, typeof(UnionBuffsListItemIcon), Orientation.Horizontal, IMPROVEMENTS_LIST, IMPROVEMENTS_LIST_ICON_SIZE, ImprovementsListAnchor, ImprovementsListLeftArrow,
            ImprovementsListRightArrow, centred: false);
        _subTabControl = new UnionSubTabs(TabAnchor, onSubTabSelected, new UnionWindowSubTabData(GameContext.text["unionGeneralImprovementsSabTab"], SubTab.GENERAL));
    }

    private void onSubTabSelected(GameItemIconBase icon)
    {
        if (icon.IconDataEntity is null)
            return;
        _subTab = UnionSubTabs.dataOf<SubTab>(icon) ?? _subTab;
        onRefresh();
    }

    public void alignPosition() => UiLayoutHelper.alignElementPosition(TopContainer, ElementHorizontalPosition.Center, ElementVerticalPosition.TopCorner);

    public override void onRefresh()
    {
        _improvementsList.hide();
        // Both start hidden. The top content comes back if the day timer is running or if there
        // are improvements to list, and the not-found text only if there are none.
        TopContentContainer.active = NotFoundContainer.active = false;
        // The countdown starts only on the scene, since onRemoveFromScene is what stops it. The
        // pattern also passes over a missing timer and one that has run out.
        if (onScene && manager.updateDayTimeTick is { isEllapsed: false } day)
        {
            TopContentContainer.active = true;
            // Written at once, so the label is right before the first tick arrives.
            UpdateImprovementPointTimerText.text = timeText(day.evalSecondsToFinish);
            day.startCountDown(updateDayTimer);
        }
        if (manager.unionBuffsData.Count > 0)
        {
            updateTopContent();
            updateScrollPanel();
        }
        else
        {
            NotFoundContainer.active = true;
        }
        _subTabControl?.refresh();
    }

    internal static string timeText(long seconds) => Date.getFormattedTimeTickString(seconds, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN);

    public void updateTopContent()
    {
        // With 10 points in all, 4 spent and 3 coin points, 6 are available. Spent points are
        // counted against the coin points first, so the help text gets 0 of 3 for those, as 3 - 4
        // is held at 0, and 6 of 10 for the whole.
        int total = manager.pointsConfig.Count, spent = player.unionSpendImprovePoint, available = total - spent, coinPoints = manager.coinPointsCount;
        // The button is offered only when the manager reports no points left. It is set up again
        // at each call, so it takes the current gold cost.
        SpeedUpImprovementPointsButton.active = !manager.hasUnionBuffPoints;
        if (!manager.hasUnionBuffPoints)
            ButtonHelper.setupPremiumButton(
                SpeedUpImprovementPointsButton, (_, _, _) => manager.unionBuffPointsRefresh(), manager.updateImprovementPointsGoldCost, SPEED_UP_IMPROVEMENT_POINTS_BUTTON_ICON_SIZE / 2,
                SPEED_UP_IMPROVEMENT_POINTS_BUTTON_ICON_SIZE / 2);
        AvailableImprovementPointsCountText.text = StringHelper.TryFormat(GameContext.text["availableImprovementPointsCountText"], $"{available}", $"{total}");
        AvailableImprovementPointsHelpText.text =
            StringHelper.Format(GameContext.text["availableImprovementPointsHelpText"], $"{Math.Max(coinPoints - spent, 0)}", $"{coinPoints}", $"{available}", $"{total}");
    }

    /// <summary>
    /// Called from onRefresh and at the end of the day. It turns the top content on itself, because
    /// onRefresh leaves it hidden when no countdown is running. The values are copied into a new
    /// collection for the list.
    /// </summary>
    public void updateScrollPanel()
    {
        TopContentContainer.active = true;
        _improvementsList.show([.. manager.unionBuffsData.Values]);
    }

    /// <summary>
    /// Called by the countdown with the seconds left. At 2 the label is still written, and at 1 or
    /// less the day counts as over.
    /// </summary>
    public void updateDayTimer(long seconds)
    {
        if (seconds > 1)
        {
            UpdateImprovementPointTimerText.text = timeText(seconds);
            return;
        }
        // Stopped before the rest, so this branch is not run again by further ticks.
        manager.updateDayTimeTick.stopCountDown();
        UpdateImprovementPointTimerText.text = "--:--";
        // Cleared on the player object here, and before the redraw: updateTopContent reads the
        // spent points, and with 0 it shows the full total as available.
        player.unionSpendImprovePoint = player.improvementPointsUpdatePerDayCounter = 0;
        updateTopContent();
        updateScrollPanel();
    }

    /// <summary>
    /// The countdown holds updateDayTimer as its callback, and without this stop it would go on
    /// writing to a view that has left the scene.
    /// </summary>
    protected override void onRemoveFromScene()
    {
        manager.updateDayTimeTick.stopCountDown();
        base.onRemoveFromScene();
    }
}
