/*
 * Hosts two chat rooms as parts behind two tabs and keeps the part of the selected tab active.
 * Selecting a tab runs two callbacks in order: the chat manager first learns which room is
 * current, then the window switches its parts and calls onSelect on the chosen one, which brings
 * its messages up to date. initBeforeShow decides which tab an opening starts with. It works on
 * the tab panel that initWindowResources builds, so the resources have to be there first.
 */
using engine.core.managers.chat;
using engine.core.managers.collections;
using engine.core.ui.utils.buttonanimations;
using larkmoor.businesslogic.chat.views.icons;
using larkmoor.businesslogic.chat.views.parts;

namespace larkmoor.businesslogic.chat.views;

/// <summary>The chat at the left edge of the screen: a room for all, and that of the clan.</summary>
public sealed class ChatWindow : UIWindow
{
    /// <summary>The chat itself is out of sight by then.</summary>
    private const float SHADOW_FADES = 0.2f;

    [Element("CloseChatButton")] private readonly IZephObject _closeChatButtonView = null!;
    [Element("ChatTabAnchor")] private readonly IZephObject _chatTabAnchorView = null!;
    [Element("GeneralChatTab")] private readonly ChatPart _chatPart = null!;
    [Element("UnionChatTab")] private readonly UnionChatPart _unionChatPart = null!;

    private ScrollablePanelBase _tabs = null!;

    private static ChatManager chat => GameContext.gameManager.chatManager!;

    public override bool needHideGuiOnShow => false;
    public override bool needDisableFieldOnShow => false;
    public override bool needDisableGuiOnShow => false;
    protected override ParametersCollection showAnimationParameters => new() { ["loadedView"] = loadedView };

    protected override void initWindowResources()
    {
        _tabs = new ScrollablePanelBase(this, new Table(1, 2), 1) { defaultData = new WindowTabData() };
        _tabs.selectedIconHandlerCallback += chat.onChangeChatTab; // first, as the part shows the room that is the current one
        _tabs.selectedIconHandlerCallback += tabsSelectedIconHandlerCallback;
        _tabs.place<WinChatTabIcon>(_chatTabAnchorView, new Vec2(240, 58), new Vec2(1, 0));
        _tabs.reloadPanelData(
        [
            new WindowTabData(GameContext.text["global_chat_tab"], null, _chatPart, static () => news(chat.generalRoom)),
            new WindowTabData(GameContext.text["unionChatTabName"], null, _unionChatPart, static () => news(chat.unionRoom)),
        ]);
        _tabs.refreshPageContent();
        ButtonHelper.setupSilentButton(_closeChatButtonView, (button, _, _) => closeWindow(button), animation: new ButtonRightScaleAnimation());
    }

    /// <summary>
    /// The empty string matters: WinChatTabIcon hides its badge for it. So 0 new messages show no
    /// badge, and 3 show "3".
    /// </summary>
    private static string news(RoomData room) => room.newMessages == 0 ? "" : room.newMessages.ToString(CultureInfo.InvariantCulture);

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        chat.keepWhatIsRead();
        // A "tab" parameter wins. Without one, the manager's current tab counts only while no tab
        // is selected, so a window that is shown again keeps the player's choice. Any other value
        // than the two constants, null included, leaves the selection alone.
        string? wanted = parameters?.GetValueOrDefault("tab") as string ?? (_tabs.selectedIcon is null ? chat.currentTab : null);
        if (wanted is ChatManager.GENERAL_CHAT or ChatManager.UNION_CHAT)
            _tabs.objectsIcons![wanted == ChatManager.UNION_CHAT ? ChatManager.UNION_ROOM_ICON : ChatManager.GENERAL_ROOM_ICON].setSelected(true);
    }

    private void tabsSelectedIconHandlerCallback(GameItemIconBase tab)
    {
        // A tab carries its part as data, as set in initWindowResources. Whether the part was
        // inactive has to be asked before the flags below are set, or a change of rooms could no
        // longer be told from a refresh.
        var current = (tab.IconDataEntity as WindowTabData)?.data as WindowPart;
        if (current is { active: false }) // each refresh selects the tab anew
            closePopups();
        _chatPart.active = current == _chatPart;
        _unionChatPart.active = current == _unionChatPart;
        // A room's part sets its count of new messages to 0 here, so the tab is refreshed only
        // afterwards; the other way round it would still show the old number.
        current?.onSelect();
        tab.refresh();
    }

    protected override void onRefreshWindow()
    {
        _tabs.refreshPageContent();
        base.onRefreshWindow();
    }

    /// <summary>The player has read what there was. Whatever belongs to the chat goes with it.</summary>
    protected override void onWindowClosing()
    {
        base.onWindowClosing();
        closePopups();
        _chatPart.closeStickersPanel();
        // Goes before the two updates, so that they work with the state that it leaves.
        chat.haveRead();
        GameContext.uiContext.updateGuiPanelsOnAction();
        chat.updateNewMessageNotifications();
    }

    /// <summary>They speak of what stands in the room.</summary>
    private static void closePopups()
    {
        foreach (string popup in (string[])[LarkmoorWindowProvider.BuyStickersWindow, LarkmoorWindowProvider.ChatUserActionsWindow])
            GameContext.windowsManager.getOpenedWindowInstance(popup)?.closeWindow();
    }

    // ---- at the edge of the screen ----

    protected override void executeShowAnimation()
    {
        // The hide animation fades the shadow out, so it has to be opaque again for the next
        // showing.
        shadow!.view.alpha = 1;
        GameContext.animationFactory.getAnimation(AnimationFactory.TYPE_CHAT_WINDOW_SHOW, 0, showAnimationParameters).start(view, finishShowing);
    }

    protected override void executeHideAnimation()
    {
        if (ignoreCloseAnimation)
        {
            // No animation runs that could report its end, so the closing is completed by hand.
            onWindowHideComplete();
            return;
        }
        GameContext.animationFactory.getAnimation(AnimationFactory.TYPE_FADE_DISAPPEAR_ANIMATION, 0, new() { ["time"] = SHADOW_FADES }).start(shadow!.view);
        GameContext.animationFactory.getAnimation(AnimationFactory.TYPE_CHAT_WINDOW_HIDE, 0, showAnimationParameters).start(view, onWindowHideComplete);
    }

    public override void alignWindowPosition()
    {
        UiLayoutHelper.alignElementPosition(loadedView, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.BottomCorner);
        // Added to the x that the alignment has just set, so these two steps can't change places.
        loadedView.x += UiLayoutHelper.leftSafeScreenShift;
        base.alignWindowPosition();
    }
}
