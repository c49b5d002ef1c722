/*
 * Warns of a film with a small panel in the top left corner and a countdown, without stopping
 * play. initBeforeShow reads the parameters and starts one ticker that does two jobs: onTimerTick
 * writes the time left, and onWarningTick, at the end, closes the window and calls the callback.
 * The ticker is kept in a field and started again at each showing.
 */
namespace larkmoor.businesslogic.ads.views;

/// <summary>Says that a film is about to begin. Everything goes on meanwhile, and closing it early doesn't call the film off.</summary>
public sealed class MidrollWindow : UIWindow
{
    private const long DEFAULT_TIME = 5000;
    private const float PICTURE_SIZE = 120;
    private const int JAPANESE_FONT_SIZE = 32;
    private const float SEE_THROUGH = 0.5f;

    [Element("MainPanel")] private readonly IZephObject _mainPanel = null!;
    [Element("MainPanel/ContainerAvatar/ImageHolder")] private readonly IZephObject _imageHolder = null!;
    [Element("MainPanel/TextMessage")] private readonly ITextFieldZephObject _textMessage = null!;

    private ItemMeta? _character;
    private ImageItem? _image;
    private Action? _closeCallback;
    private EntityTick? _tickerWarning;

    /// <summary>Milliseconds.</summary>
    public long timeToClose { get; set; } = DEFAULT_TIME;

    public override bool needPlaySoundClose => false;
    public override SoundEntity? soundOpen => null;
    public override SoundEntity? soundClose => null;
    public override bool needDisableFieldOnShow => false;
    public override bool needDisableGuiOnShow => false;
    public override bool needHideGuiOnShow => false;
    /// <summary>
    /// Together with the overrides above, this leaves the field, the interface and other windows as
    /// they are while the warning is up.
    /// </summary>
    public override bool needDeactivateWindows => false;
    protected override ParametersCollection showAnimationParameters => new() { ["loadedView"] = view, ["shadow"] = null };

    /// <summary>
    /// Left empty on purpose of the look: no shadow is laid behind the panel, in keeping with the
    /// null shadow of the animation parameters.
    /// </summary>
    protected override void addShadowBack()
    {
    }

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _mainPanel.alpha = SEE_THROUGH;
        UIAlignHelper.changeFontSizeForJapaneseLanguage(_textMessage, JAPANESE_FONT_SIZE);
        ignoreCloseAnimation = true;
    }

    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        UiLayoutHelper.alignElementPosition(_mainPanel, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.TopCorner, 0, 0);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // A missing or empty time leaves timeToClose as it stands: 5000, or what was last set.
        if (parameters?.Get<string?>("timeToClose", null) is { Length: > 0 } time)
            timeToClose = NumberHelper.stageLengthToTime(time);
        // A showing without a callback keeps the one before.
        _closeCallback = parameters?.GetValueOrDefault("closeCallback") as Action ?? _closeCallback;
        _character = parameters?.Get<ItemMeta?>("character", null);
        _tickerWarning ??= new EntityTick(onWarningTick, "MidrollWarningTick", -1);
        _tickerWarning.createTickFromNow(timeToClose);
        _tickerWarning.startCountDown(onTimerTick);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        ImageItem.show(ref _image, GameContext.charactersHelper.getCharacterIconURL(_character, IconType.TutorWindow), PICTURE_SIZE, PICTURE_SIZE, _imageHolder);
    }

    /// <summary>
    /// A last second is written as 0: 3 and 2 appear as they are, 1 already as 0.
    /// </summary>
    private void onTimerTick(long seconds) => _textMessage.text = StringHelper.TryFormat(
        parameters?.Get("text", "") ?? "", Date.getFormattedTimeTickString(seconds <= 1 ? 0 : seconds, DateFormattedTimeType.DEFAULT));

    private void onWarningTick()
    {
        // The window is told to close before the callback runs, so the film isn't asked for from
        // under an open warning.
        closeWindow();
        _closeCallback?.Invoke();
        _tickerWarning?.reset();
    }

    protected override void onWindowRemoveFromScene()
    {
        // Ends the countdown begun in initBeforeShow, so that no more text is written after the
        // window has gone. The ticker itself is reset only in onWarningTick.
        _tickerWarning?.stopCountDown();
        base.onWindowRemoveFromScene();
    }
}
