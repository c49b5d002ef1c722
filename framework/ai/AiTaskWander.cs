using engine.core.managers.random;

namespace engine.core.ai;

/// <summary>A few steps to anywhere: within an area, or from the "pivotPoint" of the run or from where the character is.</summary>
/// <param name="radius">In tiles; only towards larger x and y.</param>
public sealed class AiTaskWander(int radius, Rectangle? area = null) : WalkTask(false)
{
    public const string PIVOT_POINT = "pivotPoint";

    private readonly int _radius = radius;
    private readonly Rectangle? _area = area;

    public override bool execute(AiContext context) => (_area is null && _radius == 0 && !character.isMoving) || base.execute(context);

    protected override void walk(AiContext context)
    {
        if (_area is { } area)
        {
            walkTo(place(area.x, area.width, area.y, area.height));
            return;
        }
        var pivot = _schedule?.context.local.GetValueOrDefault(PIVOT_POINT) as Point ?? new Point(character.x, character.y);
        walkTo(place(pivot.x, _radius, pivot.y, _radius));
    }

    private static Point place(float x, float width, float y, float height) =>
        new((int)(x + RandomManager.instance.getUnsafeRandom() * width), (int)(y + RandomManager.instance.getUnsafeRandom() * height));
}
