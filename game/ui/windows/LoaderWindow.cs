using System.Globalization;
using engine.core;
using engine.core.events.args;
using engine.core.gameobject.generates;
using engine.core.interfaces;
using engine.core.resources;
using engine.core.sound;
using engine.core.timers;
using engine.core.ui;
using engine.core.ui.controls;
using engine.core.ui.controls.popupnotifications;
using engine.core.ui.layout;
using engine.core.ui.managers.queue;
using engine.core.ui.utils;
using engine.core.ui.windows;
using engine.core.ui.windows.bases;

namespace larkmoor.ui.windows;

/// <summary>What the player looks at while the game loads: a picture, how far it is, and something to smile about.</summary>
public class LoaderWindow : UIWindow
{
    private const float MOTIVATION_TIME = 2;
    private const uint COPIED_COLOR = 0xFF0000;
    private const int ENDLESS = 0;

    [Element] private readonly IZephObject illustrationRoot = null!;
    [Element("progress")] private readonly IZephObject Progress = null!;
    [Element("progressText")] private readonly ITextFieldZephObject ProgressText = null!;
    [Element("progressMessage")] private readonly ITextFieldZephObject ProgressMessage = null!;
    [Element] private readonly ITextFieldZephObject MotivationMessage = null!;
    [Element] private readonly IZephObject IdMessageContainer = null!;
    [Element] private readonly ITextFieldZephObject YourIdMessage = null!;
    [Element] private readonly ITextFieldZephObject ClickToCopyMessage = null!;
    [Element] private readonly ITextFieldZephObject BuildVersionText = null!;

    private ImageItem? _illustrationImageItem;
    private float _startProgressWidth;
    private (float side, float bottom) _versionPadding, _idPadding;
    private string? _motivationMessageTimeout;

    public override string windowName => LarkmoorWindowProvider.LoaderWindow;
    public override bool needForcedDisplay => true;
    public override int windowDisplayPriority => (int)WindowsPriorities.Loader;
    public override bool withAnimation => false;
    public override bool canHideOnEsp => false;
    public override SoundEntity? soundOpen => null;
    public override SoundEntity? soundClose => null;

    /// <summary>What a player tells the support: short, and no key to anything.</summary>
    private static string supportId => GameContext.apiManager.platform.deviceID is { Length: > 0 } device
        ? GameContext.criptoProvider.getMD5Hash(device)[..8].ToUpperInvariant().Insert(4, "-")
        : "";

    protected override void initWindowResources()
    {
        _startProgressWidth = Progress.width;
        string version = StaticConfig.MobBundleVersionCode.ToString(CultureInfo.InvariantCulture);
        BuildVersionText.text = GameContext.text.isPersianLanguage ? $"<{version}> Version:" : $"Version: <{version}>";
        _illustrationImageItem = ImageItem.Create(ResourcePaths.getGuiUrl(StaticConfig.loaderIllustrationPath), 0, 0, illustrationRoot);
        _illustrationImageItem?.load(null, null);
        YourIdMessage.onMouseClick += onYourIdClick;
        ClickToCopyMessage.onMouseClick += onYourIdClick;
        updateProgress("", 0);
        _versionPadding = (UiLayoutHelper.calculateElementLeftPadding(BuildVersionText, loadedView), UiLayoutHelper.calculateElementBottomPadding(BuildVersionText, loadedView));
        _idPadding = (UiLayoutHelper.calculateElementRightPadding(IdMessageContainer, loadedView), UiLayoutHelper.calculateElementBottomPadding(IdMessageContainer, loadedView));
    }

    protected override void initPlatformDependecies()
    {
    }

    protected override void initBeforeShow()
    {
        GameContext.eventManager.onGameLoadingState += onLoadingState;
        _motivationMessageTimeout = TimerHelper.setTimeout(
            () => MotivationMessage.text = GameContext.text.getLoaderRandomFunString(), MOTIVATION_TIME, ENDLESS);
        IdMessageContainer.active = supportId != "";
        ClickToCopyMessage.text = $"({GameContext.text.getClickToCopy()})";
        YourIdMessage.text = $"{GameContext.text.getYourIDText()} {supportId}";
        base.initBeforeShow();
    }

    public override void closeWindow(IZephObject? caller = null)
    {
        GameContext.eventManager.onGameLoadingState -= onLoadingState;
        if (_motivationMessageTimeout != null)
            TimerHelper.clearTimeout(_motivationMessageTimeout);
        _motivationMessageTimeout = null;
        base.closeWindow(caller);
    }

    /// <summary>The picture fills the screen; the small print keeps to its corners.</summary>
    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        var screen = GameContext.resolutionProvider;
        float width = screen.screenScaleWidth, height = screen.screenScaleHeight;
        if (_illustrationImageItem is { } picture)
        {
            float scale = Math.Max(width / Splash.WIDTH, height / Splash.HEIGHT);
            (picture.view.width, picture.view.height) = (Splash.WIDTH * scale, Splash.HEIGHT * scale);
        }
        UiLayoutHelper.alignElementPosition(
            BuildVersionText, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.BottomCorner, _versionPadding.side, _versionPadding.bottom);
        UiLayoutHelper.alignElementPosition(
            IdMessageContainer, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.BottomCorner, _idPadding.side, _idPadding.bottom);
    }

    public void updateProgress(string? message, float percent)
    {
        ProgressMessage.text = message ?? "";
        ProgressText.text = Math.Round(percent).ToString(CultureInfo.InvariantCulture) + "%";
        Progress.width = _startProgressWidth * Math.Min(1, percent / 100);
    }

    private void onLoadingState(GameLoadingState state) => updateProgress(state.message, state.percent);

    private void onYourIdClick(IZephObject clicked, float x, float y)
    {
        if (supportId == "")
            return;
        PopupNotifications.CreateAndShow(GameContext.text.getCopiedMessage(), x, y, clicked, COPIED_COLOR, 2);
        GameContext.clipboard.value = supportId;
    }

    private static class Splash
    {
        public const float WIDTH = 1280;
        public const float HEIGHT = 720;
    }
}
