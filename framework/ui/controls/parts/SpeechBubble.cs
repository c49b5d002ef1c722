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
        grow(0); // a tween's first step comes a frame later
        ZephTween.to(view, tween => grow(tween.getTweenValue(0, 1, ZephTween.EaseType.easeOutBack)), TIME);
        Speech.murmur(speaker);
    }

    /// <param name="way">0 at the speaker, 1 in its place.</param>
    private void grow(float way)
    {
        float scale = SCALE + (1 - SCALE) * way;
        view.setScale(scale, scale, 1);
        view.setPosition(_place - new Vec3(SCALE * view.width, RISE * view.height, 0) * (1 - way));
    }
}
