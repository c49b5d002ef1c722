/*
 * Adds up arrivals by name and shows them as text until a quiet spell has passed. collect changes
 * the sums, sets the clock back and hooks onEnterFrame to the frames, which fades the view and at
 * last calls reset. The text field comes only with the font, so sums can exist before there is
 * anything to show them.
 */
namespace engine.core.ui.controls;

/// <summary>
/// Sums up what has arrived in the barn, a line for each kind of goods. Some seconds after the last arrival it fades, and the
/// next one starts a new sum.
/// </summary>
public sealed class StorageDropCollector : UIEntity
{
    private const float FLUSH_TIME = 3;
    private const string FONT = "/font/Tahoma-Bold-Ex.otf";

    private readonly Dictionary<string, long> _items = [];
    private readonly IZephObject _parent;
    private readonly int _fontSize;
    private ITextFieldZephObject? _textComment;
    private float _timerToFlush;
    /// <summary>
    /// True exactly while onEnterFrame is hooked to the frames; a second hook would run the clock
    /// at double speed.
    /// </summary>
    private bool _isShowing;

    public StorageDropCollector(IZephObject parent, int fontSize = 18) : base("StorageDropCollector")
    {
        (_parent, _fontSize) = (parent, fontSize);
        parent.addChild(view);
        GameContext.resourceManager.loadFont(ResourcePaths.getRootUrl(FONT), null, (_, _) => onFontLoaded());
    }

    private void onFontLoaded()
    {
        if (_textComment != null || view == null)
            return;
        var format = new TextFormat(
            _fontSize, LanguageHelper.getCorrectFont(FONT), (int)Align.LowerRight, "#ffffff", (int)HorWrapMode.Wrap, (int)VerWrapMode.Truncate)
        {
            outline = new EffectStyle(1, 1, "#000000"),
        };
        _textComment = GameContext.gameObjectProvider.createUITextField("generatedField", format);
        _textComment.width = _parent.width;
        view.setPosition(-0.5f * _parent.width, 0.5f * _parent.height - 10, 0);
        view.addChild(_textComment);
        _textComment.active = true;
        // Shows what was collected while the font was still loading.
        remakeText();
    }

    public void collect(string itemName, long quantity)
    {
        _items[itemName] = _items.GetValueOrDefault(itemName) + quantity;
        _timerToFlush = 0;
        remakeText();
        view.active = true;
        view.alpha = 1;
        if (!_isShowing)
            GameContext.framesListener.onUpdate += onEnterFrame;
        _isShowing = true;
    }

    private void remakeText() => _textComment?.text = string.Concat(_items.Select(item => $"+{item.Value} {item.Key}\n"));

    private void onEnterFrame(float seconds)
    {
        _timerToFlush += seconds;
        if (_timerToFlush < FLUSH_TIME)
            return;
        // Falls from 1 at 3 seconds through 0.5 at 4.5 to 0 at 6, when reset ends it.
        view.alpha = 2 - _timerToFlush / FLUSH_TIME;
        if (_timerToFlush >= FLUSH_TIME * 2)
            reset();
    }

    /// <summary>
    /// Leaves the old text in the field, which is hidden now; collect writes it anew before showing
    /// it.
    /// </summary>
    public void reset()
    {
        if (_isShowing)
            GameContext.framesListener.onUpdate -= onEnterFrame;
        _isShowing = false;
        _items.Clear();
        view.active = false;
    }

    public override void destroy()
    {
        // Goes first because it still needs the view.
        reset();
        base.destroy();
    }
}
