using engine.core.utils.animations;

namespace tamvikwrapper.filters;

/// <summary>
/// Sways a part. A gust starts quickly and eases back to the speed at rest; the phase of the swaying never jumps.
/// </summary>
public sealed class WindGustShader : AlphaShader
{
    private const float DEFAULT_AMPLITUDE = .07f;
    private const float DEFAULT_SPEED = 1;
    private const float DEFAULT_WIND_DIRECTION_ANGLE = 45;

    /// <summary>After it both waves of the swaying are where they began. A number that only grows would become too coarse for a frame within days.</summary>
    private const float PERIOD = 20 * MathF.PI / 3;

    private IFramesListener? _frames;
    private float _animationTimeShift;

    public WindGustShader(Part renderer, string shaderName, bool needCopyMaterials) : base(renderer, shaderName, needCopyMaterials)
    {
        (srcMode, dstMode, zTest) = (5, 10, 2);
        colorActive = false;
        alpha = 1;
        (amplitude, speed, windDirectionAngle) = (DEFAULT_AMPLITUDE, DEFAULT_SPEED, DEFAULT_WIND_DIRECTION_ANGLE);
        _frames = GameContext.framesListener;
        if (_frames != null)
            _frames.onUpdate += frameUpdateHandler;
    }

    public float amplitude { get => number("_Amplitude"); set => write("_Amplitude", value); }
    public float speed { get => number("_Speed"); set => write("_Speed", value); }
    public float windDirectionAngle { get => number("_DirectionAngle"); set => write("_DirectionAngle", value); }
    public float customTime { get => number("_CustomTime"); set => write("_CustomTime", value); }

    /// <summary>Sets neighbours out of step.</summary>
    public float animationTimeShift
    {
        get => _animationTimeShift;
        set
        {
            _animationTimeShift = value;
            customTime += value;
        }
    }

    /// <summary>A gust that still blows ends without a word.</summary>
    public override void startAnimation(float strength, float duration, Action? onComplete)
    {
        ZephTween.killAllOf(this);
        ZephTween.to(this, tween =>
        {
            float before = speed;
            speed = tween.getTweenValue(strength, DEFAULT_SPEED, ZephTween.EaseType.easeOutQuad);
            if (speed != 0)
                customTime = before * customTime / speed;
        }, duration, onComplete);
    }

    /// <summary>A destroyed look must not be called in every frame for ever.</summary>
    public override void destroy()
    {
        ZephTween.killAllOf(this);
        if (_frames != null)
            _frames.onUpdate -= frameUpdateHandler;
        _frames = null;
        base.destroy();
    }

    public override void readMeta(Json meta)
    {
        base.readMeta(meta);
        read(meta, "amplitude", node => amplitude = node.asFloat());
    }

    private void frameUpdateHandler(float deltaTime) =>
        customTime = speed == DEFAULT_SPEED ? (customTime + deltaTime) % PERIOD : customTime + deltaTime;
}
