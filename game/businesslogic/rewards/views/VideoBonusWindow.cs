/*
 * Offers a film next to another choice: a plain accept for REWARD_FOR_VIDEO, a purchase for
 * BUY_FOR_VIDEO. The base window reads the type and fills in its own texts and rewards first; then
 * initBeforeShow reads the film parameters and one of the two type methods replaces the texts and
 * chooses the buttons. Film clicks go through watch, which hands the work to the opener's video
 * handler. Each refresh adapts the buttons to whether a film is available at that moment.
 */
using engine.core.managers.ads;
using static engine.core.ui.windows.VisitFriendBonusWindowType;

namespace larkmoor.businesslogic.rewards.views;

/// <summary>A present that is larger for who watches a film, or something that can be had for gold or for a film.</summary>
public sealed class VideoBonusWindow : VisitFriendBonusWindow
{
    private const int VIDEO_ICON_IMAGE_WIDTH = 112;
    private const int VIDEO_ICON_IMAGE_HEIGHT = 98;
    private const int PREMIUM_ICON_SIZE = 140;
    private const float NOTIFICATION_TIME = 2;

    [Element] private readonly IZephObject AcceptButton2 = null!;
    [Element] private readonly IZephObject VideoButton = null!;
    [Element("VideoButton/ImageAnchor")] private readonly IZephObject videoIconAnchor = null!;
    [Element] private readonly IZephObject PremiumBuyButton = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly IZephObject HelpButton = null!;

    private ImageItem? _videoIcon;
    private string _helpText = "";
    private bool _forRewardedVideo = true;
    private Func<string>? _videoButtonText;
    private Func<bool>? _canTakeByVideo;
    private Action<Action, Action>? _videoHandler;
    private Action<Dictionary<string, object?>>? _accept2Handler;

    public override string windowName => LarkmoorWindowProvider.VideoBonusWindow;

    private static RewardedVideoManager? films => GameContext.gameManager.rewardedVideoManager;
    /// <summary>
    /// A missing manager gives null, which counts as no film. The flag is passed on inverted.
    /// </summary>
    private bool isVideoAvailable => films?.getAdIsAvailable(!_forRewardedVideo) == true;
    /// <summary>
    /// Asked anew at each use, so the opener's function can change the label between two films.
    /// </summary>
    private string videoLabel => _videoButtonText?.Invoke() ?? GameContext.text["admob_bonus_text"];

    protected override void initBeforeShow()
    {
        // The base has to run first, because it sets type, which the branches below depend on, and
        // writes texts that dress then replaces.
        base.initBeforeShow();
        var given = parameters ?? [];
        _helpText = given.Get("helpText", "");
        // Without the parameter the field keeps its value, which is true from construction.
        _forRewardedVideo = given.Get("forRewardedVideo", _forRewardedVideo);
        _videoButtonText = given.Get<Func<string>?>("videoButtonText", null);
        _canTakeByVideo = given.Get<Func<bool>?>("canTakeByVideo", null);
        _videoHandler = given.Get<Action<Action, Action>?>("videoHandler", null);
        _accept2Handler = given.Get<Action<Dictionary<string, object?>>?>("accept2Handler", null);

        ButtonHelper.setupButton(VideoButton, watch, GameContext.text["admob_bonus_text"]);
        ButtonHelper.setupButton(AcceptButton2, acceptPlain, given.Get("acceptButton2Desc", ""));
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(HelpButton, () => (GameContext.windowsManager.windowProvider as LarkmoorWindowProvider)?.showDidozoDialogWindow(_helpText), "?");
        // This counts only for other types: both branches below end in offer, which hides the
        // button again.
        continueButton.active = true;
        if (type == BUY_FOR_VIDEO)
            buyForVideoType(given);
        else if (type == REWARD_FOR_VIDEO)
            rewardForVideoType(given);
    }

    private void rewardForVideoType(ParametersCollection given)
    {
        bool closeAfterVideo = given.Get("closeAfterVideo", false);
        dress(given);
        // Replaces the plain handler set in initBeforeShow, so that the window can also close
        // after the click when closeAfterVideo asks for it.
        ButtonHelper.setupButton(VideoButton, () =>
        {
            watch();
            if (closeAfterVideo)
                leave();
        }, GameContext.text["admob_bonus_text"]);
        offer(AcceptButton2, VideoButton);
    }

    private void buyForVideoType(ParametersCollection given)
    {
        dress(given);
        var buy = given.Get<Action?>("premiumButtonClickHandler", null);
        ButtonHelper.setupButton(PremiumBuyButton, () =>
        {
            buy?.Invoke();
            closeWindow();
        });
        ButtonHelper.setupButtonLabelWithImage(
            PremiumBuyButton, given.Get("premiumButtonPrice", ""), ResourcePaths.getItemBundleSpecificUrl(ObjectManager.getMetaByName(LarkmoorResourceNames.PREMIUM_CURRENCY)?.iconName),
            PREMIUM_ICON_SIZE, PREMIUM_ICON_SIZE);
        ButtonHelper.setupButton(VideoButton, () =>
        {
            // This film may be the last of several. The film itself changes the answer, so it is asked before.
            bool isLast = _canTakeByVideo?.Invoke() == true;
            watch();
            // The refresh comes before leave because it makes the film and purchase buttons active
            // again for this type; the other way round they would reappear on a closing window.
            refreshWindow();
            if (isLast)
                leave();
        }, videoLabel);
        offer(PremiumBuyButton, VideoButton);
    }

    private void dress(ParametersCollection given)
    {
        write(given.Get("rewardVideoTitle", ""), given.Get("rewardVideoDesc", ""));
        ImageItem.show(
            ref _videoIcon, GameContext.gameManager.seasonsManager.giveCorrectVideoIconPath(), VIDEO_ICON_IMAGE_WIDTH, VIDEO_ICON_IMAGE_HEIGHT, videoIconAnchor);
    }

    /// <summary>
    /// Exactly the buttons passed in stay visible, and the rest of the six are hidden. For example,
    /// a reward for a film leaves AcceptButton2 and VideoButton. CloseButton is not in the list;
    /// onRefreshWindow hides it.
    /// </summary>
    private void offer(params ReadOnlySpan<IZephObject> buttons)
    {
        foreach (var button in new[] { continueButton, AcceptButton2, cancelButton, VideoButton, PremiumBuyButton, HelpButton })
            button.active = buttons.Contains(button);
    }

    private void hideChoices() => VideoButton.active = PremiumBuyButton.active = false;

    private void leave()
    {
        hideChoices();
        closeWindow();
    }

    // ---- what the player does ----

    private void watch()
    {
        // Availability is checked again at the click, since it may have changed after the last
        // refresh. Then the player gets a notice for two seconds and the handler is not called.
        if (!isVideoAvailable)
        {
            GameContext.uiContext.showSingleNotification(GameContext.text["uiVideoLoading"], time: NOTIFICATION_TIME);
            return;
        }
        // The handler can hide the choices through its first callback; the second does nothing.
        _videoHandler?.Invoke(hideChoices, static () => { });
    }

    private void acceptPlain()
    {
        // The handler gets a new dictionary, so entries it adds or removes don't reach the
        // window's parameters. Without the parameter it gets an empty one.
        _accept2Handler?.Invoke(new(parameters?.Get<ParametersCollection?>("prmsForAcceptSimple", null) ?? []));
        closeWindow();
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        ButtonHelper.setupButtonLabel(VideoButton, videoLabel);
        if (type == BUY_FOR_VIDEO)
            VideoButton.active = PremiumBuyButton.active = true;
        HelpButton.active = _helpText != "" && isVideoAvailable; // it explains the film
        // Has to follow the lines above, as it overrules the VideoButton they switched on. With
        // the film gone, the plain accept button moves to the centre.
        if (!isVideoAvailable)
            (VideoButton.active, AcceptButton2.x) = (false, CONTINUE_BTN_CENTER_POS_X);
        CloseButton.active = false;
    }

    protected override void onWindowRemoveFromScene()
    {
        (_accept2Handler, _videoHandler) = (null, null);
        ButtonHelper.cleanUpButton(AcceptButton2);
        ButtonHelper.cleanUpButton(VideoButton);
        base.onWindowRemoveFromScene();
    }
}
