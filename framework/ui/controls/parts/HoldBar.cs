namespace engine.core.ui.controls.parts;

/// <summary>A bar that fills while its button is held, and acts when it is full. Whoever lets go earlier has done nothing.</summary>
public class HoldBar : ElementControl
{
    [Element] private readonly IZephObject Filler = null!;

    private readonly float _fullWidth;

    public HoldBar(IZephObject view) : base(view)
    {
        _fullWidth = Filler.width;
        Filler.width = 0;
    }

    /// <param name="button">What is held; the bar itself when none is given.</param>
    /// <param name="seconds">How long.</param>
    public void setup(IZephObject? button, float seconds, Action onFull)
    {
        ButtonHelper.setupButtonExt(button ?? view, null, onDown: press, onUp: release);

        void press()
        {
            release();
            ZephTween.to(Filler, tween => Filler.width = _fullWidth * Math.Min(tween.percentage, 1), seconds, finish);
        }

        void finish()
        {
            release();
            onFull();
        }
    }

    private void release()
    {
        ZephTween.killAllOf(Filler);
        Filler.width = 0;
    }
}
