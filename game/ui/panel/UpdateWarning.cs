namespace larkmoor.ui.panel;

/// <summary>A new version is coming: how long one can still play. The bar that is on screen says it.</summary>
public sealed class UpdateWarning(IZephObject view) : ElementControl(view)
{
    [Element("UpdateTimeText")] private readonly ITextFieldZephObject _updateInText = null!;

    private readonly float _y = view.y;

    private HUDPanel? _bar;

    public void show(HUDPanel bar)
    {
        _bar = bar;
        active = true;
        updateTimerText(null);
        GlobalCountDownTimer.instance.addMeOnTick(this, updateTimerText);
    }

    public void hide()
    {
        GlobalCountDownTimer.instance.removeMeFromTick(this, updateTimerText);
        active = false;
    }

    /// <summary>What folds out above it pushes it down.</summary>
    public void hangBelow(IZephObject panel) => view.y = _y + panel.y;

    private void updateTimerText(GameFrameTimer? timer)
    {
        int seconds = GameUpdateController.instance.updateSecTime;
        if (seconds < 1 || UIContext.currentTopHUD != _bar)
            hide();
        else
            _updateInText.text = $"{GameContext.text["leftForUpdate"]}\n{Date.getFormattedTimeTickString(seconds, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY)}";
    }
}
