/*
 * Counts a text field from startQuantity to endQuantity by easeOutQuad, and writes the end
 * quantity at once when cancelled.
 */
namespace engine.core.utils.animations;

/// <summary>Runs a number from one quantity to another.</summary>
public class RecountQuantityAnimation(long startQuantity, long endQuantity, float time) : TweenAnimation(time)
{
    /// <summary>
    /// The number last written, or null before the first write, so that a quantity of 0 is written
    /// too. prepare resets it, since a restart may find another text in the field.
    /// </summary>
    private long? _shown;

    protected override bool targetLives => _target is ITextFieldZephObject { destroyed: false };

    protected override void prepare(IZephObject target) => _shown = null;

    protected override void show(IZephObject target, ZephTween tween) =>
        write(target, (long)tween.getTweenValue(startQuantity, endQuantity, ZephTween.EaseType.easeOutQuad));

    protected override void settle(IZephObject target) => write(target, endQuantity);

    private void write(IZephObject target, long quantity)
    {
        if (quantity == _shown)
            return;
        _shown = quantity;
        ((ITextFieldZephObject)target).text = quantity.ToString(CultureInfo.InvariantCulture);
    }
}
