namespace larkmoor.ui.controls.doubles;

/// <summary>The time that is left for a level of the game of pairs.</summary>
public class DoublesLevelTimerProgressBar : ProgressBar
{
    private const int DEFAULT_PROGRESS_BAR_BORDER = 10;

    private readonly ITextFieldZephObject _timerTextLabel;

    public DoublesLevelTimerProgressBar(IZephObject parentView) : base(parentView.getChild("LevelTimer"))
    {
        _timerTextLabel = view.getChild<ITextFieldZephObject>("TimerCounter")!;
        setBorders(DEFAULT_PROGRESS_BAR_BORDER);
    }

    public string labelText { get => _timerTextLabel.text; set => _timerTextLabel.text = value; }
}
