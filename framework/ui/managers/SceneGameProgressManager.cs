using engine.core.resources;
using engine.core.ui.controls;
using engine.core.ui.utils;

namespace engine.core.ui.managers;

/// <summary>The waiting spinner over everything, there while at least one owner asks for it.</summary>
public class SceneGameProgressManager : UIEntity
{
    private const float SLOW_INTERNET_MESSAGE_TIME = 4;
    private const float _spinnerSpeed = 225;
    private const string FONT = "/font/Tahoma-Bold-Ex.otf";

    private readonly List<object> _handledObject = [];
    private readonly List<object> _handledMessageObjects = [];
    private ImageItem? _spinnerLoader1;
    private ImageItem? _spinnerLoader2;
    private ITextFieldZephObject? _textComment;
    private float _currentDegress;
    private float _totalTime;
    private string? messageString = "";

    public SceneGameProgressManager() : base("Spinner")
    {
    }

    public static SceneGameProgressManager instance => GameRoot.single<SceneGameProgressManager>();

    public bool isShown => _handledObject.Count > 0;

    /// <param name="forObject">Who waits, once however often it asks.</param>
    /// <param name="withText">Says after a while that the connection is slow, or at once the given text.</param>
    /// <param name="msgString">The text.</param>
    public void showProgress(object? forObject, bool withText = false, string? msgString = null)
    {
        messageString = msgString;
        if (forObject is null)
            return;
        makeOnce();
        if (view.parent is null)
            GameRoot.single<UILayers>().progress?.addChild(view); // somebody may wait before there are layers
        if (_handledObject.Contains(forObject))
            return;
        if (!isShown)
        {
            view.active = true;
            GameContext.framesListener.onUpdate += FramesListener_onUpdate;
        }
        _handledObject.Add(forObject);
        if (withText)
            _handledMessageObjects.Add(forObject);
    }

    public void hideProgress(object? forObject)
    {
        if (forObject is null || !_handledObject.Remove(forObject))
            return;
        _handledMessageObjects.Remove(forObject);
        if (isShown)
            return;
        view.active = false;
        _textComment?.active = false;
        _totalTime = 0;
        GameContext.framesListener.onUpdate -= FramesListener_onUpdate;
    }

    private void FramesListener_onUpdate(float deltaTime)
    {
        _totalTime += deltaTime;
        _currentDegress = (_currentDegress - _spinnerSpeed * deltaTime) % 360 + 360;
        if (_totalTime > SLOW_INTERNET_MESSAGE_TIME || messageString != null)
            setupTextField();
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
        float scale = GameContext.resolutionProvider.scaleFactor;
        _textComment = GameContext.gameObjectProvider.createUITextField(
            "generatedField", new TextFormat(fontSize, FONT, (int)Align.MiddleCenter, "#ffffff"));
        (_textComment.width, _textComment.height) = (700 * scale, 120 * scale);
        _textComment.outlineColor = "#5c3826";
        _textComment.y = -(_spinnerLoader2?.view.height ?? 0) * 0.5f - 60 * scale;
        view.addChild(_textComment);
        setupTextField();
    }

    private void setupTextField()
    {
        if (_textComment is null)
            return;
        _textComment.active = _handledMessageObjects.Count > 0;
        if (_textComment.active)
            _textComment.text = messageString ?? GameContext.text.getSlowInternetString();
    }

    private static int fontSize
    {
        get
        {
            var screen = GameContext.resolutionProvider;
            return screen.screenWidth > 1366 || screen.screenHeight > 768
                ? (int)MathF.Round(Math.Min(screen.screenWidth / 1366f, screen.screenHeight / 768f) * 18)
                : 24;
        }
    }
}
