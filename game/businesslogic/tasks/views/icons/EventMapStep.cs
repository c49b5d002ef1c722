using engine.core.ui.controls.popuptext;

namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>A place on the map of a campaign: one quest, which is still to come, to be done now, or done.</summary>
public abstract class EventMapStep : ElementControl
{
    private const float HOVER_SCALE = 1.05f;
    private const float TOOLTIP_DELAY = 0.2f;

    [Element] private readonly PictureSlot StepRewardAnchor = null!;

    private PopupText? _tooltip;
    private string _tooltipText = "";

    protected EventMapStep(IZephObject view) : base(view)
    {
        view.onMouseClick += (_, _, _) => click();
        view.onMouseOver += static over => over.setScale(HOVER_SCALE, HOVER_SCALE, 1);
        view.onMouseOut += static over => over.setScale(1, 1, 1);
    }

    /// <summary>Tells how far the step is, and its number.</summary>
    public event Action<TaskState, int>? onClick;

    public TaskState currentState { get; private set; }
    public int stepNumber { get; private set; }

    /// <summary>What is seen of it in a state.</summary>
    protected abstract IEnumerable<IZephObject> looksOf(TaskState state);

    public void click() => onClick?.Invoke(currentState, stepNumber);

    public void setState(TaskState state)
    {
        foreach (var other in Enum.GetValues<TaskState>())
        {
            foreach (var look in looksOf(other))
                look.active = false;
        }
        foreach (var look in looksOf(state))
            look.active = true;
        StepRewardAnchor.active = false;
        currentState = state;
    }

    public virtual void setStepNumber(int number) => stepNumber = number;

    public virtual void setTooltip(string text)
    {
        _tooltipText = text;
        if (_tooltip != null || GameContext.popupsController is not { } popups)
            return;
        _tooltip = popups.creatPopupText(view, () => _tooltipText, Align.UpperRight, true, TOOLTIP_DELAY);
        _tooltip.attachPopup(UIContext.popups);
    }

    /// <summary>What the step's quest will place there.</summary>
    public void loadStepRewardIcon(ItemMeta? item)
    {
        StepRewardAnchor.active = item != null;
        StepRewardAnchor.show(item);
    }
}
