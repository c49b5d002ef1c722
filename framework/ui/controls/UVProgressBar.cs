namespace engine.core.ui.controls;

/// <summary>A picture that is drawn as far as something has come, with its number, and another picture at the end.</summary>
/// <param name="filler">What is drawn in part.</param>
/// <param name="textField">Shows the quantity.</param>
/// <param name="finalFiller">Takes the filler's place when that is full.</param>
public class UVProgressBar(IImageZephObject filler, ITextFieldZephObject? textField = null, IZephObject? finalFiller = null)
{
    private long _quantity;

    public void init(float fillAmount, long quantity)
    {
        ZephTween.killAllOf(filler);
        show(fillAmount, quantity);
    }

    /// <summary>Goes there in the given time. What is shown already changes nothing, and ends nothing.</summary>
    public void updateProgress(float fillAmount, long quantity, float animationTime, Action? onComplete = null)
    {
        var (fromFill, fromQuantity) = (filler.fillAmount, _quantity);
        if (fromFill == fillAmount && fromQuantity == quantity)
            return;
        ZephTween.killAllOf(filler);
        ZephTween.to(filler, step, animationTime, onComplete);

        void step(ZephTween tween)
        {
            if (tween.percentage >= 1)
                show(fillAmount, quantity);
            else
                show(fromFill + (fillAmount - fromFill) * tween.percentage, fromQuantity + (long)((quantity - fromQuantity) * (double)tween.percentage));
        }
    }

    private void show(float fillAmount, long quantity)
    {
        _quantity = quantity;
        filler.fillAmount = fillAmount;
        textField?.text = quantity.ToString(CultureInfo.InvariantCulture);
        if (finalFiller is null)
            return;
        filler.active = fillAmount != 1;
        finalFiller.active = fillAmount == 1;
    }
}
