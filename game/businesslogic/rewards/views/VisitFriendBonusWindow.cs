/*
 * Shows a character with a title, a text and a row of rewards, and reports the player's answer to
 * whoever opened it. initWindowResources builds the reward panel; initBeforeShow then reads the
 * parameters, keeps the handlers in fields and fills buttons, texts and panel. Either button calls
 * its own handlers and closes the window. The close handler runs when the window leaves the scene,
 * whichever button was pressed, and onNeverShown stands in for it when the window never appeared.
 */
using engine.core.ui.windows;
using larkmoor.businesslogic.orders.models;
using larkmoor.businesslogic.rewards.views.icons;
using larkmoor.utils;
using static engine.core.ui.windows.VisitFriendBonusWindowType;

namespace larkmoor.businesslogic.rewards.views;

/// <summary>
/// Somebody thanks the player, congratulates him or makes him a present. The window only shows it: whoever opens it gives the
/// reward when its handlers are called.
/// </summary>
public class VisitFriendBonusWindow : UIWindow
{
    /// <summary>
    /// Also used by VideoBonusWindow to centre its accept button. The other position, 128.5, makes
    /// room for the cancel button.
    /// </summary>
    protected const float CONTINUE_BTN_CENTER_POS_X = 29.5f;
    private const float CONTINUE_BTN_LEFT_POS_X = 128.5f;
    private const int PICTURE_WIDTH = 310;
    private const int PICTURE_HEIGHT = 356;
    /// <summary>
    /// Sizes the table and is passed again right after it, so the two change together.
    /// </summary>
    private const int IN_VIEW = 2;

    private static readonly Vec2 CELL = new(130, 50);

    /// <summary>Title and description of the kinds that always say the same.</summary>
    private static readonly Dictionary<VisitFriendBonusWindowType, (string title, string text)> WORDS = new()
    {
        [NO_BONUS_TYPE] = ("uiThanksForVisit", "uiNoBonusVisit"),
        [PAYMENT_REWARD_TYPE] = ("uiThankForBuying", "uiYourFarmWillUpFaster"),
        [GROUP_GIFT_REWARD_TYPE] = ("uiGroupPresentGiftTitle", "uiYourFarmWillUpFaster"),
        [FB_PROMO_REWARD_TYPE] = ("fbPromoRewardWindowTitle", "uiYourFarmWillUpFaster"),
        [CONTEST_REWARD_TYPE] = ("contestRewardTitle", "contestRewardDescription"),
        [SHIPMENT_PIRATE_CHEST_TYPE] = ("shipmentPirateChestRewardTitle", "shipmentPirateChestRewardDesc"),
        [SUBSCRIPTION_REWARD_TYPE] = ("uiThankForBuying", "receiveDailyRewards"),
        [REWARDED_VIDEO_TYPE_SUCCESS] = ("RewardedVideoRewardTitle", "RewardedVideoRewardDesc"),
        [REWARDED_VIDEO_TYPE_FAIL] = ("RewardedVideoRewardFailTitle", "RewardedVideoRewardFailedDesc"),
        [REWARDED_VIDEO_PREVIEW] = ("RewardedVideoRewardPreviewTitle", "RewardedVideoRewardPreviewDesc"),
        [TRAVELLER_TYPE] = ("expedition_reward_title", "preparatory_reward_description_key"),
    };

    [Element("green_button")] protected readonly IZephObject continueButton = null!;
    [Element("cancel_button")] protected readonly IZephObject cancelButton = null!;
    [Element] private readonly IZephObject big_avatar = null!;
    [Element] private readonly IZephObject panel_bg = null!;
    [Element("panel_bg/arrow_left")] private readonly IZephObject arrowLeft = null!;
    [Element("panel_bg/arrow_right")] private readonly IZephObject arrowRight = null!;
    [Element] private readonly ITextFieldZephObject title_text = null!;
    [Element] private readonly ITextFieldZephObject description_text = null!;

    /// <summary>
    /// Created in initWindowResources, which has to run before initBeforeShow fills the panel
    /// through showRewards.
    /// </summary>
    private InfiniteScrollablePanelBase _rewardPanel = null!;
    private ImageItem? _picture;
    private Action<Dictionary<string, object>>? _closeHandler;
    private Action<Dictionary<string, object>>? _acceptHandler2;
    private Action? _acceptHandler;
    private Action? _discardHandler;
    /// <summary>
    /// Handed to acceptHandler2. It holds "rewardKey" when the opener gave one and is empty
    /// otherwise.
    /// </summary>
    private Dictionary<string, object> _clientParams = [];

    public override string windowName => LarkmoorWindowProvider.VisitFriendBonusWindow;
    public override bool needForcedDisplay => true;
    public override bool cacheable => false;
    public override bool showLoadingProgress => false;

    /// <summary>None when the window was opened without, or with a number that stands for nothing.</summary>
    protected VisitFriendBonusWindowType? type { get; private set; }

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _rewardPanel = new(
            this, typeof(VisitFriendRewardIcon), Orientation.Horizontal, new Table(1, IN_VIEW), IN_VIEW, new Vec2(0, 0), CELL, centerByOrientation: true);
        _rewardPanel.attachPanel(panel_bg);
        _rewardPanel.attachArrows(arrowLeft, arrowRight);
    }

    // ---- at each showing ----

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        var given = parameters ?? [];
        // Openers may pass the enum or its number. A number is cast without a check, so an unknown
        // one is not null but matches no case in speak. Anything else, a missing entry or a string
        // for instance, gives null.
        type = given.GetValueOrDefault("type") switch
        {
            VisitFriendBonusWindowType named => named,
            int number => (VisitFriendBonusWindowType)number,
            _ => null,
        };
        ignoreCloseAnimation = type == REWARDED_VIDEO_PREVIEW;
        _clientParams = [];
        if (given.Get<string?>("rewardKey", null) is { } key)
            _clientParams["rewardKey"] = key;
        _closeHandler = given.Get<Action<Dictionary<string, object>>?>("closeHandler", null);
        _acceptHandler = given.Get<Action?>("acceptHandler", null);
        _acceptHandler2 = given.Get<Action<Dictionary<string, object>>?>("acceptHandler2", null);
        _discardHandler = given.Get<Action?>("discardHandler", null);

        // Only the preview and the wall window leave the player a choice: they show the cancel
        // button and put the continue button at 128.5 instead of 29.5. Just the preview has its
        // own button labels.
        bool isPreview = type == REWARDED_VIDEO_PREVIEW, isChoice = isPreview || type == WALL_WINDOW_TYPE;
        ButtonHelper.setupButton(continueButton, accept, GameContext.text[isPreview ? "btnLookAt" : "btnContinue"]);
        ButtonHelper.setupButton(cancelButton, discard, GameContext.text[isPreview ? "btnClose" : "btnCancel"]);
        cancelButton.active = isChoice;
        continueButton.x = isChoice ? CONTINUE_BTN_LEFT_POS_X : CONTINUE_BTN_CENTER_POS_X;

        string? picture = GameContext.charactersHelper.getCharacterIconURL(given.Get("characterId", LarkmoorCharactersHelper.TASK_SUPPLIER_ID), IconType.Big);
        ImageItem.show(ref _picture, picture, PICTURE_WIDTH, PICTURE_HEIGHT, big_avatar);

        // The texts are laid in three layers, each over the one before: these defaults, what speak
        // says for the type, then the opener's own title and description, which are text keys.
        // With no type and only a title given, that title shows above an empty description.
        title_text.text = GameContext.text["uiThanksForVisit"];
        description_text.text = "";
        speak(given);
        if (given.Get<string?>("title", null) is { } title)
            title_text.text = GameContext.text[title];
        if (given.Get<string?>("description", null) is { } description)
            description_text.text = GameContext.text[description];
        showRewards(given.Get<Dictionary<string, int>?>("rewards", null) ?? []);
    }

    /// <summary>
    /// A type that no case takes leaves the default texts standing. That includes null and kinds
    /// missing from WORDS, such as the two film types, whose texts VideoBonusWindow writes itself.
    /// </summary>
    private void speak(ParametersCollection given)
    {
        bool withGold = given.Get("imaginary", 0) > 0;
        switch (type)
        {
            case FIRST_VISIT_BONUS_TYPE:
                say("uiThanksForVisit", GameContext.text[withGold ? "uiFirstVisitBonusImaginary" : "uiFirstVisitBonus"]);
                break;
            case SECOND_VISIT_BONUS_TYPE:
                say("uiThanksForVisit", GameContext.text[withGold ? "uiNextVisitBonusImaginary" : "uiNextVisitBonus"]);
                break;
            // Without a user the guard fails, and as WORDS has no entry for this type either, the
            // defaults stay.
            case INVITE_WINDOW_TYPE when given.Get<GameUser?>("user", null) is { } user:
                string thanks = StringHelper.TryFormat(GameContext.text["uiInvitationAcceptingMessage"], user.fullName);
                // The selector counts from 0 while the profile's number is one higher: 1 becomes 0
                // and 2 becomes 1. A 0 would give -1 and is held at 0.
                say("uiJustThanks", LanguageHelper.replaceSelector(thanks, "sex", Math.Max(user.profile.sex - 1, 0)));
                break;
            case WALL_WINDOW_TYPE:
                // The friend's message is shown as it is, not looked up as a key.
                say("send_wall", given.Get("friendMessage", ""));
                break;
            case UNION_CONTEST_REWARD_TYPE:
                // An empty custom text counts as none and falls back to the standard one.
                say("contestRewardTitle", given.Get("customDescriptionText", "") is { Length: > 0 } own ? own : GameContext.text["contestRewardDescription"]);
                break;
            case { } known when WORDS.TryGetValue(known, out var words):
                say(words.title, GameContext.text[words.text]);
                break;
        }
    }

    /// <param name="title">The key of a text.</param>
    private void say(string title, string text) => write(GameContext.text[title], text);

    /// <summary>
    /// Takes two finished texts, whereas say looks its title up first.
    /// </summary>
    protected void write(string title, string text) => (title_text.text, description_text.text) = (title, text);

    private void showRewards(Dictionary<string, int> rewards)
    {
        // Names that have no item meta and items marked notShowInRewards drop out here. This
        // affects only what is shown; the opener's dictionary is not changed.
        var shown = from reward in rewards
                    let item = ObjectManager.getMetaByName(reward.Key)
                    where item is { notShowInRewards: false }
                    select new OrderRewardsInfo(item.id, reward.Value, false);
        _rewardPanel.reloadPanelData([.. shown]);
        // Back to the first page before the content is drawn, so a page left from an earlier list
        // doesn't carry over.
        _rewardPanel.resetPage();
        _rewardPanel.refreshPageContent();
    }

    // ---- what the player says to it ----

    private void accept()
    {
        // An opener may give either handler or both; they run in this order, before the window
        // begins to close.
        _acceptHandler?.Invoke();
        _acceptHandler2?.Invoke(_clientParams);
        closeWindow();
    }

    private void discard()
    {
        // Cancelling doesn't skip the close handler, which still runs on removal.
        _discardHandler?.Invoke();
        closeWindow();
    }

    /// <summary>Who has a handler for it may show his reward again.</summary>
    protected override void onNeverShown()
    {
        // Read from the parameters and not from the fields, because only initBeforeShow fills
        // those. The close handler gets an empty dictionary here, as there are no icons for a
        // reward to fly out of.
        if (parameters?.Get<Action?>("unseenHandler", null) is { } again)
            again();
        else
            parameters?.Get<Action<Dictionary<string, object>>?>("closeHandler", null)?.Invoke([]);
    }

    protected override void onWindowRemoveFromScene()
    {
        // The reward flies out of the icons, so it is given while they are still known.
        _closeHandler?.Invoke(_rewardPanel.completeVisualParams());
        (_closeHandler, _acceptHandler, _discardHandler) = (null, null, null);
        // The handlers are cleared above once the close handler has run, so another removal can't
        // call it twice.
        ButtonHelper.cleanUpButton(continueButton);
        ButtonHelper.cleanUpButton(cancelButton);
        base.onWindowRemoveFromScene();
    }
}
