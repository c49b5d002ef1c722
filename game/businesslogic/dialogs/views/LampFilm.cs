using static engine.core.utils.animations.ZephTween;

namespace larkmoor.businesslogic.dialogs.views;

/// <summary>
/// The evening on which the great lamp burns again, told without words: the village waits, the lamp catches, the fog rises, and far out
/// another light answers. The people find their words again in front of it.
/// </summary>
public sealed class LampFilm(UIWindow parent, IZephObject movie) : WindowPart(parent, movie)
{
    /// <summary>Seconds until somebody speaks. The evening itself goes on as long as anybody looks.</summary>
    private const float FIRST_WORD = 13.5f;
    private const float EVENING = 3600;

    private const float ANSWER_AT = 9.4f;
    private const float ANSWER_AGAIN = 6;
    private const float HOW_NEAR = 0.16f;
    private const float FOG_RISES = 130;
    private const float BEAM_UP = -9, BEAM_AT_THE_OTHER = 12;

    /// <summary>Three short, one long.</summary>
    private static readonly (float from, float until)[] SIGNAL = [(0, 0.35f), (0.65f, 1), (1.3f, 1.65f), (2.1f, 3.7f)];

    [Element("Sea")] private readonly IZephObject _sea = null!;
    [Element("Fog")] private readonly IZephObject _fog = null!;
    [Element("Answer")] private readonly IZephObject _answer = null!;
    [Element("Shore")] private readonly IZephObject _shore = null!;
    [Element("Light")] private readonly IZephObject _light = null!;
    [Element("Beam")] private readonly IZephObject _beam = null!;

    private readonly List<ImageItem> _pictures = [];
    private Action? _onFirstWord;
    private float _fogY;
    private float _now;
    private float _skipped;

    public bool isPlaying => _onFirstWord != null;

    /// <param name="pictures">The address of its pictures, up to the name of each.</param>
    /// <param name="onFirstWord">Somebody speaks.</param>
    public void play(string pictures, Action onFirstWord)
    {
        _onFirstWord = onFirstWord;
        _fogY = _fog.y;
        foreach (var (place, picture) in ((IZephObject, string)[])[(_sea, "sea"), (_fog, "fog"), (_answer, "answer"), (_shore, "shore"), (_light, "light"), (_beam, "beam")])
        {
            var item = ImageItem.Create(ResourcePaths.getItemBundleSpecificUrl($"{pictures}_{picture}.png"), place.width, place.height, place)!;
            item.load(null, null);
            _pictures.Add(item);
        }
        _pictures[^1].view.x = -_beam.width / 2; // it turns about the lamp
        active = true;
        show(0);
        to(movie, tween => show(_skipped + tween.percentage * EVENING), EVENING);
    }

    /// <summary>Whoever taps has seen enough, and still sees how it ends.</summary>
    public void skip() => _skipped += Math.Max(FIRST_WORD - _now, 0);

    protected override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        _onFirstWord = null;
        killAllOf(movie);
        movie!.active = false;
        (_fog.y, _skipped) = (_fogY, 0); // a scene may have cut it off, and then it begins again
        _pictures.ForEach(static picture => picture.destroy(false));
        _pictures.Clear();
    }

    private void show(float time)
    {
        _now = time;
        var screen = GameContext.resolutionProvider;
        float size = Math.Max(screen.screenWidth / screen.scaleFactor / _sea.width, screen.screenHeight / screen.scaleFactor / _sea.height) * (1 + HOW_NEAR * (1 - passed(0, 12)));
        movie!.setScale(size, size, 1);
        _sea.alpha = _shore.alpha = passed(0, 1.2f);
        _fog.alpha = 0.86f * passed(0, 1.2f) * (1 - passed(6.2f, 10));
        _fog.y = _fogY + FOG_RISES * passed(5.4f, 10);
        // It catches, nearly goes out, and then it burns.
        _light.alpha = 0.35f * passed(3.2f, 3.4f) - 0.27f * passed(3.5f, 3.9f) + 0.92f * passed(4.3f, 5.4f);
        _beam.alpha = passed(5, 6.2f) - 0.6f * passed(8.8f, 9.4f); // so that one sees what answers
        _beam.setRotation(0, 0, BEAM_UP + (BEAM_AT_THE_OTHER - BEAM_UP) * passed(5.4f, 9.2f));
        float told = time < ANSWER_AT ? -1 : (time - ANSWER_AT) % ANSWER_AGAIN;
        _answer.alpha = SIGNAL.Max(sign => Math.Clamp(Math.Min(told - sign.from, sign.until - told) * 12, 0, 1));
        if (time < FIRST_WORD || _onFirstWord is not { } speak)
            return;
        _onFirstWord = null;
        speak();

        float passed(float from, float until) => easeInOutSine(0, 1, Math.Clamp((time - from) / (until - from), 0, 1));
    }
}
