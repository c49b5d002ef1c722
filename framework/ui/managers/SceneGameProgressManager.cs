using engine.core.ui.controls;

namespace engine.core.ui.managers;

/// <summary>The waiting spinner over everything, there while at least one owner asks for it.</summary>
public class SceneGameProgressManager : UIEntity
{
    private const float SLOW_INTERNET_MESSAGE_TIME = 4;
    private const float _spinnerSpeed = 225;

    /// <summary>Most waits are over before anybody notices them; only longer ones get a spinner, which then fades in.</summary>
    private const float UNNOTICED_TIME = 0.2f;
    private const float FADE_IN_TIME = 0.2f;
    private const string FONT = "/font/Tahoma-Bold-Ex.otf";
    private const int FONT_SIZE = 24;

    private readonly List<Waiting> _handledObject = [];
    private ImageItem? _spinnerLoader1;
    private ImageItem? _spinnerLoader2;
    private ITextFieldZephObject? _textComment;
    private float _currentDegress;
    private float _totalTime;
    private string? _messageForAll;

    public SceneGameProgressManager() : base("Spinner")
    {
    }

    public static SceneGameProgressManager instance => GameRoot.single<SceneGameProgressManager>();

    public bool isShown => _handledObject.Count > 0;

    /// <summary>What the latest of those says who still wait; none for the usual text.</summary>
    private string? messageString => _handledObject.FindLast(waiting => waiting.message != null).message ?? _messageForAll;

    /// <summary>The loading screen has a bar of its own. Only who has something to say is seen in front of it.</summary>
    private bool isLoaderEnough => GameContext.apiManager is { platform.isSplashActive: true } && !_handledObject.Exists(waiting => waiting.withText);

    /// <param name="forObject">Who waits, once however often it asks.</param>
    /// <param name="withText">Says after a while that the connection is slow, or at once the given text.</param>
    /// <param name="msgString">The text.</param>
    public void showProgress(object? forObject, bool withText = false, string? msgString = null)
    {
        if (forObject is null)
        {
            _messageForAll = msgString;
            return;
        }
        makeOnce();
        if (view.parent is null)
            GameRoot.single<UILayers>().progress?.addChild(view); // somebody may wait before there are layers
        int known = _handledObject.FindIndex(waiting => waiting.owner == forObject);
        if (known >= 0)
        {
            _handledObject[known] = _handledObject[known] with { message = msgString };
            return;
        }
        if (!isShown)
        {
            view.active = true;
            view.alpha = 0;
            GameContext.framesListener.onUpdate += FramesListener_onUpdate;
        }
        _handledObject.Add(new(forObject, withText, msgString));
    }

    public void hideProgress(object? forObject)
    {
        if (forObject is null || _handledObject.RemoveAll(waiting => waiting.owner == forObject) == 0 || isShown)
            return;
        _messageForAll = null;
        view.active = false;
        _textComment?.active = false;
        _totalTime = 0;
        GameContext.framesListener.onUpdate -= FramesListener_onUpdate;
    }

    private void FramesListener_onUpdate(float deltaTime)
    {
        _totalTime = isLoaderEnough ? 0 : _totalTime + deltaTime;
        _currentDegress = (_currentDegress - _spinnerSpeed * deltaTime) % 360 + 360;
        setupTextField();
        view.alpha = Math.Clamp((_totalTime - UNNOTICED_TIME) / FADE_IN_TIME, 0, 1);
        _spinnerLoader2?.view.setEulerWorldRotation(0, 0, _currentDegress);
    }

    // ---- what it is made of ----

    private void makeOnce()
    {
        // Without a platform nobody knows yet where the files lie.
        if (_spinnerLoader1 != null || GameContext.apiManager is not { platform: not null })
            return;
        _spinnerLoader1 = picture("logo_progress", 88, 99);
        _spinnerLoader2 = picture("logo_progress_active", 140, 140);
        _spinnerLoader2?.view.alpha = 0.85f;
        GameContext.resourceManager.loadFont(ResourcePaths.getRootUrl(FONT), null, (_, _) => onFontLoaded());

        ImageItem? picture(string name, float width, float height) => ImageItem.CreateIfNeedAndOldDestroy(
            null, ResourcePaths.getGuiUrl($"gui_loader_embedpack1/{name}.png"), width, height, view);
    }

    private void onFontLoaded()
    {
        if (_textComment != null)
            return;
        _textComment = GameContext.gameObjectProvider.createUITextField(
            "generatedField", new TextFormat(FONT_SIZE, FONT, (int)Align.MiddleCenter, "#ffffff") { outline = new EffectStyle(2, -2, "#5c3826") });
        (_textComment.width, _textComment.height) = (700, 120);
        _textComment.y = -(_spinnerLoader2?.view.height ?? 0) * 0.5f - 60;
        view.addChild(_textComment);
        setupTextField();
    }

    private void setupTextField()
    {
        if (_textComment is null)
            return;
        _textComment.active =
            _handledObject.Exists(waiting => waiting.withText) && (_totalTime > SLOW_INTERNET_MESSAGE_TIME || messageString != null);
        if (_textComment.active)
            _textComment.text = messageString ?? GameContext.text.getSlowInternetString();
    }

    private readonly record struct Waiting(object owner, bool withText, string? message);
}
