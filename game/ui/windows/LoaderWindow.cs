/*
 * Shows the splash picture, a progress bar, changing fun lines, the build version and a support id
 * to copy while the game loads. initWindowResources builds the pictures and measures the bar and
 * the corner paddings, on which updateProgress and alignWindowPosition then rely. initBeforeShow
 * subscribes to the loading state and starts the timer for the fun lines; closeWindow undoes both.
 * If the world is loaded by then, closing leaves a copy of the picture outside the window, which
 * covers the farm until it is complete or a time limit ends.
 */
using engine.core.events.args;
using engine.core.ui.controls.popupnotifications;
using engine.core.ui.managers.queue;

namespace larkmoor.ui.windows;

/// <summary>What the player looks at while the game loads: a picture, how far it is, and something to smile about.</summary>
public class LoaderWindow : UIWindow
{
    private const float MOTIVATION_TIME = 2;
    private const uint COPIED_COLOR = 0xFF0000;
    private const int ENDLESS = 0;

    /// <summary>After so many seconds the player sees what there is.</summary>
    private const float LONGEST_PICTURE = 3;

    private const float LOGO_WIDTH = 616;
    private const float LOGO_HEIGHT = 309;
    private const float LOGO_X = -3.18f;
    private const float LOGO_Y = 211.7f;
    private const float SUPPORT_SIZE = 128;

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
    private ImageItem? _logoSupportImageItem;
    /// <summary>
    /// Width of the full bar as the layout has it; updateProgress hands it to fillTo together with
    /// the share to fill.
    /// </summary>
    private float _startProgressWidth;
    /// <summary>
    /// Distances to the screen edges in the loaded layout. The side is the left one for the version
    /// and the right one for the id.
    /// </summary>
    private (float side, float bottom) _versionPadding, _idPadding;
    private string? _motivationMessageTimeout;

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
        // Has to be read before updateProgress runs below: after a fill to 0 the bar may no longer
        // have its full width.
        _startProgressWidth = Progress.width;
        string version = StaticConfig.MobBundleVersionCode.ToString(CultureInfo.InvariantCulture);
        // Persian gets the number before the word: version 120 gives "<120> Version:" there and
        // "Version: <120>" elsewhere.
        BuildVersionText.text = GameContext.text.isPersianLanguage ? $"<{version}> Version:" : $"Version: <{version}>";
        // Kept in a field, unlike the logo, because alignWindowPosition resizes it and
        // leavePicture copies its size and height on the screen.
        _illustrationImageItem = addPicture(StaticConfig.loaderIllustrationPath, Splash.WIDTH, Splash.HEIGHT);
        if (StaticConfig.activeBaseLogo)
            addPicture(GameContext.dynamicConfig.logoImagePath, LOGO_WIDTH, LOGO_HEIGHT).view.setPosition(LOGO_X, LOGO_Y, 0);
        // Not paired with closeWindow: the handler takes itself off when the event comes.
        GameContext.eventManager.onSocialApiIninited += onSocialApiIninited;
        YourIdMessage.onMouseClick += onYourIdClick;
        ClickToCopyMessage.onMouseClick += onYourIdClick;
        updateProgress("", 0);
        // Measured against the view as it was loaded, so it must happen before alignWindowPosition
        // uses the paddings; until then they are zero and the texts would stick to the screen
        // edges.
        _versionPadding = (UiLayoutHelper.calculateElementLeftPadding(BuildVersionText, loadedView), UiLayoutHelper.calculateElementBottomPadding(BuildVersionText, loadedView));
        _idPadding = (UiLayoutHelper.calculateElementRightPadding(IdMessageContainer, loadedView), UiLayoutHelper.calculateElementBottomPadding(IdMessageContainer, loadedView));
    }

    /// <summary>
    /// Starts loading and returns the item without a callback, so callers size and place the view
    /// right away. Without a layer the picture belongs to illustrationRoot and thus to this window.
    /// </summary>
    private ImageItem addPicture(string path, float width, float height, IZephObject? layer = null)
    {
        var picture = ImageItem.Create(ResourcePaths.getGuiUrl(path), width, height, layer ?? illustrationRoot)!;
        picture.load(null, null);
        return picture;
    }

    /// <summary>Some stores want a way to their support from the first picture on.</summary>
    private void onSocialApiIninited()
    {
        // Comes before the platform is asked, so that a repeated event can neither add a second
        // support picture nor ask again.
        GameContext.eventManager.onSocialApiIninited -= onSocialApiIninited;
        if (!GameContext.apiManager.platform.createCommunityButtonOnLoaderScreen)
            return;
        _logoSupportImageItem = addPicture("gui_loader_embedpack1/mobage_support.png", SUPPORT_SIZE, SUPPORT_SIZE);
        _logoSupportImageItem.onClickClean += (_, _, _) => GameContext.apiManager.social?.openCommunityPage();
        // The new picture gets its corner only from the alignment, which skipped it as long as the
        // field was null.
        alignWindowPosition();
    }

    protected override void initPlatformDependecies()
    {
    }

    /// <summary>The picture comes out of the sky, not out of the dark.</summary>
    protected override void addShadowBack()
    {
        // The base call comes first because it provides the shadow that is made transparent here.
        base.addShadowBack();
        shadow!.view.alpha = 0;
    }

    protected override void initBeforeShow()
    {
        GameContext.eventManager.onGameLoadingState += onLoadingState;
        // The handle is kept because only closeWindow ends the changing of the lines.
        _motivationMessageTimeout = TimerHelper.setTimeout(
            () => MotivationMessage.text = GameContext.text.getLoaderRandomFunString(), MOTIVATION_TIME, ENDLESS);
        // The id is the first eight hex digits of the device id's MD5 hash, in capitals with a
        // dash in the middle: 1a2b3c4d becomes 1A2B-3C4D. Without a device id it is empty, and the
        // whole block is hidden.
        IdMessageContainer.active = supportId != "";
        ClickToCopyMessage.notTranslate = YourIdMessage.notTranslate = true; // the support needs the digits as they are
        ClickToCopyMessage.text = $"({GameContext.text.getClickToCopy()})";
        YourIdMessage.text = $"{GameContext.text.getYourIDText()} {supportId}";
        base.initBeforeShow();
    }

    public override void closeWindow(IZephObject? caller = null)
    {
        // A repeated call does no harm up to here: taking off a handler that is gone does nothing,
        // and the timer handle is null after the first time.
        GameContext.eventManager.onGameLoadingState -= onLoadingState;
        if (_motivationMessageTimeout != null)
            TimerHelper.clearTimeout(_motivationMessageTimeout);
        _motivationMessageTimeout = null;
        // Asked before the base call, while isOpened and isClosing still tell a first closing from
        // a repeated one. Without a loaded world there is no farm to cover, and no picture is
        // left.
        if (isOpened && !isClosing && GameContext.world is { isLoaded: true } world)
            leavePicture(world);
        base.closeWindow(caller);
    }

    /// <summary>Whoever waits for the window goes on; the player sees no lawn on which his farm comes up piece by piece.</summary>
    private void leavePicture(World world)
    {
        // The copy hangs on the shadow layer and not on illustrationRoot, so it doesn't go with
        // the window. It takes the current size and y, which alignWindowPosition has fitted to the
        // screen.
        var last = _illustrationImageItem!.view;
        var picture = addPicture(StaticConfig.loaderIllustrationPath, last.width, last.height, UIContext.windowShadow);
        picture.view.y = last.y;
        picture.onClickClean += static (_, _, _) => { }; // nobody taps what he doesn't see
        // Remembered because alignWindowPosition knows only the window's own picture: after a
        // change of screen size the copy would no longer fit, so it goes.
        var size = screenSize();
        ZephTween.to(picture.view, _ =>
        {
            // Any one of these ends the picture before its time: the farm is complete, the screen
            // changed, another world took over, or another window opened that it might cover. This
            // window is left out of the search, as it may still be listed while it closes. If none
            // comes true, the tween's end removes the picture.
            if (isFarmThere() || screenSize() != size || GameContext.world != world || GameContext.windowsManager.openedWindows.Exists(window => window != this))
                picture.destroy(false);
        }, LONGEST_PICTURE, () => picture.destroy(false));

        static (float, float) screenSize() => (GameContext.resolutionProvider.screenScaleWidth, GameContext.resolutionProvider.screenScaleHeight);
        // Needs the background and every object of the world. A world without objects counts as
        // complete once its background is there, since All is true for an empty collection.
        bool isFarmThere() => GameContext.gameManager.locationManager.currentLocation.backgroundModel != null && world.objects.objects.Values.All(static it => it.loaded);
    }

    /// <summary>The picture fills the screen; the small print keeps to its corners.</summary>
    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        var screen = GameContext.resolutionProvider;
        float width = screen.screenScaleWidth, height = screen.screenScaleHeight;
        if (_illustrationImageItem is { } picture)
        {
            // The larger ratio makes the picture cover the screen without distortion, and what is
            // too much hangs over. At 1600 by 720 the ratios are 1.25 and 1, so it becomes 1600 by
            // 900.
            float scale = Math.Max(width / Splash.WIDTH, height / Splash.HEIGHT);
            (picture.view.width, picture.view.height) = (Splash.WIDTH * scale, Splash.HEIGHT * scale);
            // In that example y is -90, half of the 180 that don't fit, which keeps the top in
            // view. Where the height decides the scale, y is 0.
            picture.view.y = (height - picture.view.height) / 2; // the game's name stands at the top
        }
        if (_logoSupportImageItem is { } support)
            UiLayoutHelper.alignElementPosition(support.view, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.TopCorner);
        UiLayoutHelper.alignElementPosition(
            BuildVersionText, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.BottomCorner, _versionPadding.side, _versionPadding.bottom, true);
        UiLayoutHelper.alignElementPosition(
            IdMessageContainer, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.BottomCorner, _idPadding.side, _idPadding.bottom, true);
    }

    public void updateProgress(string? message, float percent)
    {
        // Takes percent from 0 to 100, and null as no message. The text is rounded but the bar is
        // not: 12.5 reads "12%", as Math.Round goes to the even neighbour, while the bar is filled
        // to 0.125.
        ProgressMessage.text = message ?? "";
        ProgressText.text = Math.Round(percent).ToString(CultureInfo.InvariantCulture) + "%";
        Progress.fillTo(_startProgressWidth, percent / 100);
    }

    private void onLoadingState(GameLoadingState state) => updateProgress(state.message, state.percent);

    private void onYourIdClick(IZephObject clicked, float x, float y)
    {
        // Without an id the clipboard keeps what the player had in it.
        if (supportId == "")
            return;
        PopupNotifications.CreateAndShow(GameContext.text.getCopiedMessage(), x, y, clicked, COPIED_COLOR, 2);
        GameContext.clipboard.value = supportId;
    }

    private static class Splash
    {
        /// <summary>
        /// The proportions of 16 to 9 that alignWindowPosition keeps by scaling both sides with one
        /// factor.
        /// </summary>
        public const float WIDTH = 1280;
        public const float HEIGHT = 720;
    }
}
