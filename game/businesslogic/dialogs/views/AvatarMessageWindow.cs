/*
 * Shows a list of spoken messages, either singly in the big bubble or stacked in an
 * AvatarMessagesPanel, with a film before the first one if the dialog's meta names it.
 * initBeforeShow reads the parameters, prepares the view for the mode and starts the film or the
 * first message. Buttons, bubble, film and shadow all lead to goOn, which skips a running film or
 * moves on through showNextMessage until the list is used up and the window closes.
 * _currentMessageIndex counts the messages already shown, and on removal it decides whether the
 * finish or the break-off callback runs.
 */
using engine.core.managers.dialogs;
using larkmoor.businesslogic.dialogs.controllers;

namespace larkmoor.businesslogic.dialogs.views;

/// <summary>Characters that speak: one large bubble after another, or a talk whose bubbles pile up. A tap anywhere goes on.</summary>
public sealed class AvatarMessageWindow : UIWindow
{
    private const float BUBBLE_BACK_MIN_HEIGHT = 190;
    private const float BUBBLE_BORDERS_HEIGHT = 60;
    private const float IMAGE_Y_CORRECTION = 50;
    private const float CHARACTER_BIG_IMAGE_WIDTH = 310;
    private const float CHARACTER_BIG_IMAGE_HEIGHT = 356;
    private const float BRUSH_X_CORRECTION = 14;
    private const float BRUSH_Y_CORRECTION = -16;
    private const float BUTTON_Y_CORRECTION = 20;

    /// <summary>Hardly to be seen, but it still takes the taps.</summary>
    private const float FAINT = 0.1f;

    [Element("film")] private readonly LampFilm _film = null!;
    [Element("panel_anchor")] private readonly IZephObject panelAnchor = null!;
    [Element("dialogue_button_blue")] private readonly IZephObject continueButton = null!;
    [Element("dialogue_brush_bg")] private readonly IZephObject _brush = null!;
    [Element("MessageBig")] private readonly IZephObject Big_MessageWnd = null!;
    [Element("MessageBig/dialogue_bubble_white")] private readonly IZephObject Big_BubbleBack = null!;
    [Element("MessageBig/big_dialogue_button_blue")] private readonly IZephObject Big_ButtonContinue = null!;
    [Element("MessageBig/dialogue_pers_circle_white_bg")] private readonly IZephObject Big_ImageCircle = null!;
    [Element("MessageBig/image_anchor")] private readonly IZephObject Big_ImageAnchor = null!;
    [Element("MessageBig/big_message")] private readonly ITextFieldZephObject Big_bubbleMessageText = null!;

    private IReadOnlyList<AvatarMessageBase> _messages = [];
    private AvatarMessagesPanel? _panel;
    private ImageItem? _bigAvatarImage;
    private Action<int>? _onFinishedCallback;
    private Action<int>? _breakOffCallback;
    private Action? _continueCallback;
    private Action? _closeCallback;
    private int _currentMessageIndex;
    private int _mode = DialogMode.MODE_DIALOG;
    private int _dialogID = -1;
    private bool _isRemark;

    public override bool cacheable => false;
    public override bool needHideOtherWindowsOnShow => true;
    /// <summary>
    /// Reads the stored _dialogID, so the list stays empty until initBeforeShow has run. The meta
    /// holds the names in one string, parted by commas.
    /// </summary>
    public override List<string> hideWindowsExclusionNames =>
        _dialogID > 0 && ObjectManager.getMetaById(_dialogID)?.hideWinExclusionNames is { Length: > 0 } names ? [.. names.Split(',')] : [];

    /// <summary>
    /// Without a panel, as in the big mode, the second half holds; with one, the window isn't still
    /// until the panel can take another bubble.
    /// </summary>
    public override bool isStill => base.isStill && _panel is not { canPush: false };

    /// <summary>A word in passing about what stands on the farm: that stays as bright as it is, and so do the bars.</summary>
    protected override ParametersCollection showAnimationParameters => _isRemark ? new() { ["loadedView"] = view, ["shadow"] = null } : base.showAnimationParameters;

    /// <summary>
    /// Read from the parameters each time, 0 if none is given. _dialogID is the copy that lasts
    /// until removal and is -1 outside that span.
    /// </summary>
    private int dialogID => given<int?>("dialogID") ?? 0;
    private bool isBig => _mode == DialogMode.MODE_IMPORTANT_MES;
    private IZephObject button => isBig ? Big_ButtonContinue : continueButton;

    protected override void initWindowResources()
    {
        ButtonHelper.setupButton(continueButton, (_, _, _) => goOn(), GameContext.text["btnContinue"]);
        ButtonHelper.setupButton(Big_ButtonContinue, (_, _, _) => goOn(), GameContext.text["btnContinue"]);
        Big_BubbleBack.onMouseClick += (_, _, _) => goOn();
        ButtonHelper.setupSilentButton(_film.movie, goOn);
        // A window without messages closes only here, once it is in the scene, and not while it is
        // still being prepared.
        onAddedToSceneHandler += _ =>
        {
            if (_messages.Count == 0)
                closeWindow();
        };
    }

    protected override void initPlatformDependecies()
    {
    }

    protected override void onShadowClickHandler() => goOn();

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _dialogID = dialogID;
        _messages = given<IReadOnlyList<AvatarMessageBase>>("messages") ?? [];
        _mode = given<int?>("mode") ?? _mode;
        _onFinishedCallback = given<Action<int>>("completeCallback");
        // A caller that gives only a completeCallback gets it for a talk broken off as well.
        _breakOffCallback = given<Action<int>>("breakOffCallback") ?? _onFinishedCallback;
        _continueCallback = given<Action>("continueCallback");
        _closeCallback = given<Action>("closeCallback");
        _currentMessageIndex = 0;
        _panel?.destroyPanel();
        _panel = null;
        panelAnchor.active = !isBig;
        Big_MessageWnd.active = _brush.active = isBig;
        continueButton.active = false;
        if (!isBig)
        {
            _panel = new AvatarMessagesPanel(this, goOn, continueButton.height);
            // Button and brush stay hidden until the panel reports that its bubbles are in place.
            _panel.onAligned += () => continueButton.active = _brush.active = true;
            panelAnchor.addChild(_panel.view);
        }
        // With a film, showNextMessage is handed over and runs at the first word; without one, the
        // first message comes at once.
        if (ObjectManager.getMetaById(_dialogID)?.illustrationPath is { Length: > 0 } film)
            _film.play(film, showNextMessage);
        else
            showNextMessage();
        // A remark needs the big mode, no positive dialog id, no active window and nothing
        // unfolded in the bottom HUD; having no bottom HUD at all counts as nothing unfolded.
        _isRemark = isBig && dialogID <= 0 && GameContext.windowsManager.activeWindow == null && UIContext.currentBottomHUD?.unfolded == null;
        shadow!.view.alpha = _isRemark ? FAINT : 1;
        if (!_isRemark)
            UIContext.fadeHud(false);
    }

    /// <summary>
    /// A missing name, a null or a value of another type gives the default. Ask for int? and not
    /// int, or the fallbacks after ?? would never be reached.
    /// </summary>
    private T? given<T>(string name) => parameters?.GetValueOrDefault(name) is T value ? value : default;

    private void goOn()
    {
        // A tap during the film only shortens it: the first message follows from the film itself,
        // and the continue callback isn't run.
        if (_film.isPlaying)
        {
            _film.skip();
            return;
        }
        _continueCallback?.Invoke();
        showNextMessage();
    }

    private void showNextMessage()
    {
        // With two messages the first two calls show indexes 0 and 1 and leave the counter at 2;
        // the third call closes the window.
        if (_currentMessageIndex >= _messages.Count)
        {
            closeWindow();
            return;
        }
        // Checked before the counter moves, otherwise a hasty tap would count a message that was
        // never pushed.
        if (_panel is { canPush: false })
            return; // the last one is still coming up
        // Raised before the layout, because layOutBigMessage takes the message at the counter
        // minus one, also when a refresh calls it later.
        _currentMessageIndex++;
        Speech.murmur(_messages[_currentMessageIndex - 1].avatar);
        if (isBig)
            layOutBigMessage();
        else
            _panel!.push(_messages[_currentMessageIndex - 1]);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (isBig)
            layOutBigMessage();
    }

    private void layOutBigMessage()
    {
        // While the counter is 0 this asks for index -1, which gives null and doesn't throw.
        if (_messages.ElementAtOrDefault(_currentMessageIndex - 1) is not { } message)
            return; // a film comes before the first one
        ImageItem.show(ref _bigAvatarImage, message.imageUrl(IconType.Big), CHARACTER_BIG_IMAGE_WIDTH, CHARACTER_BIG_IMAGE_HEIGHT, Big_ImageAnchor);
        Big_bubbleMessageText.setWrapAndFitText(message.text);
        // A text 100 high gives 160 and is raised to 190; one 200 high gives 260. The circle below
        // is then centred on this height, so the order matters: for 260 its y is (260 - 356) / 2 +
        // 50 = 2.
        Big_BubbleBack.height = Math.Max(Big_bubbleMessageText.boundsMaxSize.y + BUBBLE_BORDERS_HEIGHT, BUBBLE_BACK_MIN_HEIGHT);
        Big_ImageCircle.y = (Big_BubbleBack.height - CHARACTER_BIG_IMAGE_HEIGHT) / 2 + IMAGE_Y_CORRECTION;
        setTooltip(Big_ImageCircle, message.avatar?.description ?? "", Align.UpperLeft);
        alignWindowPosition();
    }

    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        var screen = GameContext.resolutionProvider;
        // Half the scaled screen height is taken off: a button 80 high on a scaled screen of 1000
        // gets 80 - 500 - 20 = -440.
        continueButton.y = continueButton.height - screen.screenHeight / screen.scaleFactor / 2 - BUTTON_Y_CORRECTION;
        _brush.setPosition(button.x + BRUSH_X_CORRECTION, button.y + BRUSH_Y_CORRECTION, 0);
        _panel?.alignIcons();
    }

    /// <summary>
    /// Takes callbacks and id from the parameters, since the fields are filled only in
    /// initBeforeShow.
    /// </summary>
    protected override void onNeverShown()
    {
        (given<Action<int>>("breakOffCallback") ?? given<Action<int>>("completeCallback"))?.Invoke(dialogID);
        callBack(given<Action>("closeCallback"));
    }

    /// <summary>A game that loads anew closes all windows. What would come next would sweep away what it says and shows meanwhile.</summary>
    private static void callBack(Action? closed)
    {
        if (GameContext.game is not { isRestartInited: true })
            closed?.Invoke();
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        UIContext.fadeHud(true);
        resetTooltip(Big_ImageCircle);
        _panel?.destroyPanel();
        _panel = null;
        // Reaching the last message is enough to count as heard, even if the window goes without
        // the closing tap. Must be read before _messages is emptied below.
        bool isHeard = _currentMessageIndex >= _messages.Count;
        // Copies are taken and the fields cleared before anything is called, so a callback that
        // leads back here finds nothing left to run twice. The finish or break-off callback comes
        // before the close callback.
        var (finished, closed, id) = (isHeard ? _onFinishedCallback : _breakOffCallback, _closeCallback, _dialogID);
        (_onFinishedCallback, _breakOffCallback, _continueCallback, _closeCallback, _dialogID, _messages) = (null, null, null, null, -1, []);
        finished?.Invoke(id);
        callBack(closed);
    }
}
