using engine.core.ui.windows;

namespace engine.core.managers.ads;

// Showing films, and what comes of it.
public partial class RewardedVideoManager
{
    internal const string CINEMA_WINDOW = "AdmobCinemaWindow";

    private const string REWARDED_EVENT = "ad_view";
    private const string INTERSTITIAL_EVENT = "ad_insview";
    private const string SURVEY_EVENT = "ad_survey";
    private const float NOTIFICATION_SECONDS = 2;

    internal static readonly CommandRow[] commands =
    [
        // Chests and presents of a day can be taken on a friend's farm, too, and more of them for a film.
        new(Command.REGISTER_AD_VIEW, action => GameContext.gameManager.rewardedVideoManager.processLocalRegisterAdView(action))
        {
            onFriendFarm = true, staysOnStop = true, // the film was seen, wherever the player is going
        },
        new(Command.REWARDED_VIDEO_RECEIVE_REWARD, action => GameContext.gameManager.rewardedVideoManager.rewardsController.processLocalReceiveReward(action)) { onFriendFarm = true },
    ];

    /// <summary>Whoever offered the film waits until the view counts.</summary>
    private Action? _onRegisterViewCallback;
    private int _targetObjectDBID = -1;

    public bool isRewardVideoOpened { get; private set; }
    public bool isInterstitialVideoOpened { get; private set; }
    public bool isSurveyOpened { get; private set; }

    /// <summary>
    /// Shows a film that pays. The trigger's own reward comes on top of what the caller does in onSuccess. Of the three callbacks one
    /// comes.
    /// </summary>
    /// <param name="trigger">What it is watched for.</param>
    /// <param name="onSuccess">It was watched and counts.</param>
    /// <param name="onFail">It was broken off.</param>
    /// <param name="targetObjectDBID">The map object that it is watched for, whose prepared rewards are paid, too.</param>
    /// <param name="onNothing">There is no film, or the player doesn't want to see it after all.</param>
    public virtual void viewAd(string trigger, Action? onSuccess, Action? onFail, int targetObjectDBID = -1, Action? onNothing = null)
    {
        if (isHaveAdvertisingSubscriptionFor(trigger))
        {
            onSuccess?.Invoke();
            return;
        }
        if (GameContext.apiManager?.isMobileVkWebGL == true && !_video.isReady)
        {
            viewInterstitialAd(trigger, true, onSuccess, onFail, onNothing: onNothing);
            return;
        }
        logger.info("RewardedVideoManager->viewAd " + trigger);
        if (_video.isQuerying)
        {
            tellLoading();
            onNothing?.Invoke();
            return;
        }
        advForcedUpdate(() =>
        {
            if (!_video.isReady || pausesFor(trigger))
            {
                Analytics.rewardedStart(-1);
                showNoFilm(onNothing);
                return;
            }
            (_video.trigger, _video.onSuccess, _video.onFail, _targetObjectDBID) = (trigger, onSuccess, onFail, targetObjectDBID);
            Analytics.rewardedStart(_timeStartAdsQuery < 1 ? -1 : (int)(_timeStartAdsQuery / 1000));
            rewardsController.showPreviewRewardWindow(trigger, onViewAd, onDiscardViewAd + onNothing, targetObjectDBID);
        });
    }

    private void onViewAd()
    {
        if (_video.isShowing || _video.trigger is not { } trigger)
            return;
        createNewMidrollTick();
        _video.show(
            () =>
            {
                isRewardVideoOpened = true;
                Analytics.trackRewarded(trigger + "_trigger", REWARDED_EVENT, true);
            },
            isWatched =>
            {
                var onFail = _video.onFail;
                _onRegisterViewCallback = isWatched ? _video.onSuccess : null;
                tellEnd(REWARDED_EVENT, isWatched);
                logger.info(isWatched ? "Ad view success" : "Ad view failed");
                registerView(trigger, isWatched, _targetObjectDBID);
                if (!isWatched)
                    onFail?.Invoke();
                isRewardVideoOpened = false;
                onDiscardViewAd();
                advForcedUpdate(null);
            });
    }

    private void onDiscardViewAd()
    {
        _video.forget();
        _targetObjectDBID = -1;
    }

    /// <summary>Shows a film that comes in between.</summary>
    /// <param name="trigger">What it is shown for.</param>
    /// <param name="withReward">It pays like a film that was asked for; the player is asked first, and onSuccess waits until the view counts.</param>
    public virtual void viewInterstitialAd(
        string trigger, bool withReward, Action? onSuccess = null, Action? onFail = null, Action? onStart = null, int targetObjectDBID = -1, Action? onNothing = null)
    {
        if (isHaveAdvertisingSubscriptionFor(trigger) || (!withReward && isHaveAdvertisingSubscriptionFor(FilmInBetween.unasked(trigger))))
        {
            onSuccess?.Invoke();
            return;
        }
        logger.info("RewardedVideoManager->viewInterstitialAd " + trigger);
        if (_interstitial.isQuerying)
        {
            tellLoading();
            onNothing?.Invoke();
            return;
        }
        advInterstitialForcedUpdate(() =>
        {
            if (!_interstitial.isReady || (withReward && pausesFor(trigger)))
            {
                if (trigger == MIDROLL_ADS_TRIGGER)
                    onFail?.Invoke(); // the player hasn't asked for one
                else
                    showNoFilm(onNothing);
                return;
            }
            (_interstitial.trigger, _targetObjectDBID) = (trigger, targetObjectDBID);
            Analytics.trackRewarded(trigger + "_trigger", INTERSTITIAL_EVENT, true);
            createNewMidrollTick();
            ask(_interstitial, trigger, withReward, targetObjectDBID, () => show(
                _interstitial, INTERSTITIAL_EVENT, withReward, trigger, onSuccess, onFail,
                isOpened =>
                {
                    isInterstitialVideoOpened = isOpened;
                    if (isOpened)
                        onStart?.Invoke();
                },
                advInterstitialForcedUpdate, targetObjectDBID), onNothing);
        });
    }

    public void viewSurvey(string trigger, bool withReward, Action? onSuccess, Action? onFail)
    {
        logger.info("RewardedVideoManager->viewSurvey " + trigger);
        if (_survey.isQuerying)
        {
            tellLoading();
            return;
        }
        surveyForcedUpdate(() =>
        {
            if (!_survey.isReady || (withReward && pausesFor(trigger)))
            {
                showNoFilm();
                return;
            }
            _survey.trigger = trigger;
            Analytics.trackRewarded(trigger + "_trigger", SURVEY_EVENT, true);
            ask(_survey, trigger, withReward, -1, () => show(
                _survey, SURVEY_EVENT, withReward, trigger, onSuccess, onFail, isOpened => isSurveyOpened = isOpened, surveyForcedUpdate, null));
        });
    }

    private void ask(AdKind kind, string trigger, bool withReward, int target, Action onAccept, Action? onNothing = null)
    {
        if (withReward)
            rewardsController.showPreviewRewardWindow(trigger, onAccept, kind.forget + onNothing, target);
        else
            onAccept();
    }

    private void show(
        AdKind kind, string type, bool withReward, string trigger, Action? onSuccess, Action? onFail, Action<bool> setOpened, Action<Action?> update, int? target) => kind.show(
        () => setOpened(true),
        isWatched =>
        {
            setOpened(false);
            tellEnd(type, isWatched);
            if (withReward || !isWatched)
                _onRegisterViewCallback = isWatched ? onSuccess : null;
            if (withReward)
                registerView(trigger, isWatched, target);
            kind.forget();
            _targetObjectDBID = -1;
            if (!isWatched)
                onFail?.Invoke();
            else if (!withReward)
                onSuccess?.Invoke(); // with a reward it waits until the view counts
            update(null);
        });

    /// <summary>The last film is too short ago for another one to pay, so nobody shall watch it for nothing.</summary>
    private bool pausesFor(string trigger) => !isAlwaysEnabled(trigger) && !nowGtNextViewTime;

    private static void tellLoading() => GameContext.uiContext.showSingleNotification(GameContext.text["uiVideoLoading"], time: NOTIFICATION_SECONDS);

    private static void showNoFilm(Action? onClosed = null) => GameContext.windowsManager.windowProvider.showWindow(
        CINEMA_WINDOW, new ParametersCollection { ["type"] = VisitFriendBonusWindowType.NONE_REWARDED_VIDEO_TYPE, ["closeHandler"] = onClosed });

    private static void tellEnd(string type, bool isWatched) => Analytics.trackRewarded(isWatched ? "success" : "fail", type, false);

    // ---- the server hears of it ----

    private static void registerView(string trigger, bool isWatched, int? target)
    {
        var parameters = new URLVariables("trigger", trigger);
        if (target is { } id)
            parameters["targetObjectDBID"] = id.ToString(CultureInfo.InvariantCulture);
        parameters["success"] = isWatched ? "1" : "0";
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.REGISTER_AD_VIEW, parameters);
    }

    public void processLocalRegisterAdView(GameAction action)
    {
        if (action.urlVars["trigger"] is not { } trigger || action.urlVars["success"] is not { } success)
        {
            action.skip();
            return;
        }
        int target = action.urlVars["targetObjectDBID"] is { } id ? NumberHelper.IntParse(id) : -1;
        bool isWatched = success == "1";
        GameEventManager.instance.dispatchOnAdsStateChanged();
        setupCheckTimer();
        var onRegistered = _onRegisterViewCallback;
        _onRegisterViewCallback = null;
        if (pausesFor(trigger))
        {
            action.skip(); // the server never hears of it, so nothing comes of it here either
            return;
        }
        if (!isWatched)
        {
            rewardsController.showFailRewardWindow(trigger, target);
            return;
        }
        if (!isAlwaysEnabled(trigger))
            _lastViewTimeMs = now;
        onRegistered?.Invoke();
        successCounter++;
        rewardsController.makeNewReward(trigger, target);
    }
}
