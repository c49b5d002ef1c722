namespace larkmoor.businesslogic.gifts.views.icons;

/// <summary>A friend who can get a free gift today.</summary>
public sealed class GiftFreeSendFriendIcon : GiftFriendIconBase
{
    protected override bool send() => parentWindow is GiftFreeSendWindow window && window.onSendGift(this);

    protected override void invite()
    {
        if (GameContext.apiManager.socialPlatform is not (SocialPlatform.LOCAL or SocialPlatform.NONE))
        {
            if (StaticConfig.disableIDsFriendsAdding)
                MessageBoxUtil.showMessage(GameContext.text["add_social_friend_and_play"], GameContext.text["btnOk"]);
            else
                GameContext.gameManager.neighborsManager.showInviteWindow(null, "send_mail_window");
        }
        // Where there is no network, one finds neighbours by their numbers.
        else if (UIContext.currentBottomHUD is { isNeighboursPanelActive: true } || GameContext.apiManager.platform.isOnlyNoneSocialPlatform)
        {
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.NeighboursWindow);
        }
        else
        {
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(
                GameContext.text["connect_social_network"], static () => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.SettingsWindow));
        }
    }
}
