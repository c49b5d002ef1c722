namespace engine.core.ui.controls.parts;

/// <summary>What somebody says. The bubble grows out of the speaker to the place that it has in the layout.</summary>
public class SpeechBubble(IZephObject view) : ElementControl(view)
{
    private const float TIME = 1.25f;
    private const float SCALE = 0.3f;

    /// <summary>How far below its place it begins, of its own height.</summary>
    private const float RISE = 0.4f;

    private readonly Vec3 _place = view.getPosition();

    public void hide()
    {
        ZephTween.killAllOf(view);
        active = false;
        view.setPosition(_place);
    }

    /// <summary>One that is up already stays as it is, or goes on growing: whoever says something else hides it first.</summary>
    /// <param name="speaker">Whose voice is heard.</param>
    public void show(ItemMeta? speaker)
    {
        if (active)
            return;
        active = true;
        ZephTween.to(view, grow, TIME);
        Speech.murmur(speaker);
    }

    private void grow(ZephTween tween)
    {
        const ZephTween.EaseType curve = ZephTween.EaseType.easeOutBack;
        float scale = tween.getTweenValue(SCALE, 1, curve);
        view.setScale(scale, scale, 1);
        view.setPosition(new Vec3(
            tween.getTweenValue(_place.x - SCALE * view.width, _place.x, curve), tween.getTweenValue(_place.y - RISE * view.height, _place.y, curve), _place.z));
    }
}
