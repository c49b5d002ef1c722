namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>A place on the map of a campaign: one quest, which is still to come, to be done now, or done.</summary>
public abstract class EventMapStep : EventMapPiece, IDisposable
{
    private const float HOVER_SCALE = 1.05f;
    private const float TOOLTIP_DELAY = 0.2f;

    [Element] private readonly PictureSlot StepRewardAnchor = null!;

    private PopupText? _tooltip;
    private string _tooltipText = "";

    protected EventMapStep(IZephObject view) : base(view)
    {
        view.onMouseClick += onMouseClick;
        view.onMouseOver += onMouseOver;
        view.onMouseOut += onMouseOut;
    }

    /// <summary>Tells how far the step is, and its number.</summary>
    public event Action<TaskState, int>? onClick;

    public int stepNumber { get; private set; }

    public void Dispose()
    {
        view.onMouseClick -= onMouseClick;
        view.onMouseOver -= onMouseOver;
        view.onMouseOut -= onMouseOut;
    }

    private void onMouseClick(IZephObject element, float x, float y) => click();
    private static void onMouseOver(IZephObject element) => element.setScale(HOVER_SCALE, HOVER_SCALE, 1);
    private static void onMouseOut(IZephObject element) => element.setScale(1, 1, 1);

    public void click() => onClick?.Invoke(currentState, stepNumber);

    public override void hideAllViews()
    {
        base.hideAllViews();
        StepRewardAnchor.active = false;
    }

    public virtual void setStepNumber(int stepNumber) => this.stepNumber = stepNumber;

    public virtual void setTooltip(string tooltipText)
    {
        _tooltipText = tooltipText;
        if (_tooltip != null || GameContext.popupsController is not { } popups)
            return;
        _tooltip = popups.creatPopupText(view, () => _tooltipText, Align.UpperRight, true, TOOLTIP_DELAY);
        _tooltip.attachPopup(UIContext.popups);
    }

    /// <summary>What the step's quest will place there, if it is something.</summary>
    public void loadStepRewardIcon(string? itemName)
    {
        var item = ObjectManager.getMetaByName(itemName);
        StepRewardAnchor.active = item != null;
        StepRewardAnchor.show(item);
    }
}
