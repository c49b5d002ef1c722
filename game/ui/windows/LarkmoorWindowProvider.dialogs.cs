/*
 * Turns plain arguments into the parameters of two kinds of windows: talking characters, and the
 * offer of a film. takeOrWatch first asks whether a film can be shown; if not, the player gets his
 * reward at once, otherwise the call goes through showRewardVideoDialogWindow to
 * showVideoDialogWindow, which opens VideoBonusWindow. The offer to buy ends in the same method
 * with another type. The window finds its parameters by their string keys, so a key renamed here
 * has to be renamed there as well.
 */
using engine.core.ui.windows;
using larkmoor.utils;

namespace larkmoor.ui.windows;

// Characters that talk, and rewards for a film.
public sealed partial class LarkmoorWindowProvider
{
    /// <summary>
    /// Only fixes who speaks; the text and the handler go on unchanged.
    /// </summary>
    public void showDidozoDialogWindow(string text, Action? onClose = null) =>
        showCharacterDialogWindow(LarkmoorCharactersHelper.TASK_SUPPLIER_ID, text, onClose);

    /// <summary>
    /// For a talk of several messages. onClose belongs to the whole talk and is passed on once.
    /// </summary>
    public void showDidozoDialogWindow(List<string> messages, Action? onClose = null) =>
        showCharacterDialogWindow(LarkmoorCharactersHelper.TASK_SUPPLIER_ID, messages, onClose);

    public void showVovurazurDialogWindow(string text, Action? onClose = null) =>
        showCharacterDialogWindow(LarkmoorCharactersHelper.VOVURAZUR_CHARACTER_ID, text, onClose);

    public void showVovurazurDialogWindow(List<string> messages, Action? onClose = null) =>
        showCharacterDialogWindow(LarkmoorCharactersHelper.VOVURAZUR_CHARACTER_ID, messages, onClose);

    /// <summary>
    /// The speaker is the caller's choice. Mind the order: the id comes second here but first in
    /// the method it calls.
    /// </summary>
    public void showPirateDialogWindow(string text, int pirateID, Action? onClose = null) => showCharacterDialogWindow(pirateID, text, onClose);

    // ---- films ----

    /// <summary>Offers something plainly, and more of it, or for nothing, to who watches a film.</summary>
    /// <param name="prms">More parameters of the window. They win over those that stand here.</param>
    public void showVideoDialogWindow(
        Action<Dictionary<string, object?>>? acceptSimpleRewardHandler, Action<Action, Action>? videoClickHandler, Action? premiumButtonClickHandler,
        Action<Dictionary<string, object?>>? closeWindowHandler, Dictionary<string, int>? rewards, string? acceptSimpleRewardButtonText,
        string? windowTitle, string? windowDesc, bool forRewardedVideo, VisitFriendBonusWindowType type, ParametersCollection? prms = null)
    {
        // Handlers and texts that are null are entered too, so these keys are present in any case.
        var all = new ParametersCollection
        {
            ["type"] = type,
            ["accept2Handler"] = acceptSimpleRewardHandler,
            ["closeHandler"] = closeWindowHandler,
            ["acceptButton2Desc"] = acceptSimpleRewardButtonText,
            ["rewardVideoTitle"] = windowTitle,
            ["rewardVideoDesc"] = windowDesc,
            ["videoHandler"] = videoClickHandler,
            ["premiumButtonClickHandler"] = premiumButtonClickHandler,
            ["rewards"] = rewards,
            ["forRewardedVideo"] = forRewardedVideo,
        };
        // Runs after the defaults and assigns by key, so a name in both is replaced and does not
        // clash: a "type" in prms would win over the argument. Null prms add nothing.
        foreach (var (name, value) in prms ?? [])
            all[name] = value;
        showWindow(VideoBonusWindow, all);
    }

    /// <summary>
    /// What the player has earned is his. Where there is a film, he is asked whether he wants to see it for more first; whichever
    /// way that window closes, he takes what is his.
    /// </summary>
    /// <param name="rewards">What he takes.</param>
    /// <param name="trigger">What the film is watched for.</param>
    /// <param name="isFilmAllowed">By the configuration.</param>
    /// <param name="take">May come twice.</param>
    /// <param name="prmsForAcceptSimple">Goes along to it.</param>
    public void takeOrWatch(
        IEnumerable<RewardData> rewards, string trigger, bool isFilmAllowed, Action<Dictionary<string, object?>> take, ParametersCollection? prmsForAcceptSimple = null)
    {
        var films = GameContext.gameManager.rewardedVideoManager;
        // Comparing with true covers two cases at once: no film manager, and no film that is
        // available and allowed.
        if (films?.isAnyAdvAvailableAndConfigAllows(isFilmAllowed) != true)
        {
            // No window opens and rewards is not even read, so take must know by itself what to
            // give. It receives a new dictionary, empty without parameters, and changes to it do
            // not reach the caller's collection.
            take(new(prmsForAcceptSimple ?? []));
            return;
        }
        // take is passed twice, for the button and for closing, so either way leads to the reward.
        // The film's own success and failure go to the two callbacks that the window supplies when
        // it starts the film.
        showRewardVideoDialogWindow(
            take, (onSuccess, onFail) => films.viewAd(trigger, onSuccess, onFail), take, RewardData.countsOf(rewards), GameContext.text["btnTakeReward"],
            GameContext.text["RewardedVideoRewardTitle"], GameContext.text["bonusWindowVideoText"], forRewardedVideo: true, closeAfterVideo: false,
            prmsForAcceptSimple: prmsForAcceptSimple);
    }

    /// <summary>
    /// Converts the items and hands on to the method above. The conversion is lazy: it happens only
    /// if a film can be offered and the counts are needed.
    /// </summary>
    public void takeOrWatch(
        IEnumerable<RewardItem> rewards, string trigger, bool isFilmAllowed, Action<Dictionary<string, object?>> take, ParametersCollection? prmsForAcceptSimple = null) =>
        takeOrWatch(rewards.Select(reward => new RewardData(reward.meta, (long)reward.requiredQuantity)), trigger, isFilmAllowed, take, prmsForAcceptSimple);

    /// <summary>
    /// The form for rewards: it has no premium button, hence the null in its place below.
    /// </summary>
    public void showRewardVideoDialogWindow(
        Action<Dictionary<string, object?>>? acceptSimpleRewardHandler, Action<Action, Action>? videoClickHandler,
        Action<Dictionary<string, object?>>? closeWindowHandler, Dictionary<string, int>? rewards, string? acceptSimpleRewardButtonText,
        string? windowTitle, string? windowDesc, bool forRewardedVideo, bool closeAfterVideo, string? helpText = null,
        ParametersCollection? prmsForAcceptSimple = null)
    {
        // What only this form knows travels in prms. helpText is left out when it is empty, so the
        // window must allow for a missing key.
        var prms = new ParametersCollection { ["closeAfterVideo"] = closeAfterVideo };
        if (!string.IsNullOrEmpty(helpText))
            prms["helpText"] = helpText;
        // Unlike helpText, entered even when it is null.
        prms["prmsForAcceptSimple"] = prmsForAcceptSimple;
        showVideoDialogWindow(
            acceptSimpleRewardHandler, videoClickHandler, null, closeWindowHandler, rewards, acceptSimpleRewardButtonText, windowTitle, windowDesc,
            forRewardedVideo, VisitFriendBonusWindowType.REWARD_FOR_VIDEO, prms);
    }

    /// <summary>
    /// The form for purchases: no simple reward, but a premium button with its price.
    /// videoButtonText and canTakeByVideo are passed as functions and not called here, so the
    /// window can ask for their values when it needs them.
    /// </summary>
    public void showBuyVideoDialogWindow(
        Action? premiumButtonClickHandler, Action<Action, Action>? videoClickHandler, Action<Dictionary<string, object?>>? closeWindowHandler,
        Dictionary<string, int>? rewards, string? acceptSimpleRewardButtonText, string? windowTitle, string? windowDesc, string? premiumButtonPrice,
        bool forRewardedVideo, Func<string>? videoButtonText, Func<bool>? canTakeByVideo) =>
        showVideoDialogWindow(
            null, videoClickHandler, premiumButtonClickHandler, closeWindowHandler, rewards, acceptSimpleRewardButtonText, windowTitle, windowDesc,
            forRewardedVideo, VisitFriendBonusWindowType.BUY_FOR_VIDEO, new ParametersCollection
            {
                ["premiumButtonPrice"] = premiumButtonPrice,
                ["videoButtonText"] = videoButtonText,
                ["canTakeByVideo"] = canTakeByVideo,
            });
}
