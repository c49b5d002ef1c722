namespace engine.core.ui.panel.bases;

// What features ask of a panel. Each panel answers the calls that it serves.
public abstract partial class HUDPanel
{
    /// <summary>Puts away what the player has unfolded on it, or what is pointed out there. False when there was nothing.</summary>
    public virtual bool fold() => false;

    /// <summary>What that is, while it lies over the map.</summary>
    public virtual IZephObject? unfolded => null;

    /// <summary>Where flying buffs land.</summary>
    public virtual Vec3 endPointDropBuff => Vec3.zero;
    public virtual IZephObject? expandFriendsPanelButtonView { get; set; }
    public virtual bool isNeighboursPanelActive => false;
    public virtual bool isFriendsPanelActive => false;
    public virtual IZephObject? comboButtonx5View => null;

    // ---- the screen, the place or the state has changed ----

    public virtual void rearrangeGuiPanel()
    {
    }

    public virtual void updateGuiOnChangeLocation()
    {
    }

    public virtual void updateGuiPanelsOnAction()
    {
    }

    public virtual void refreshOffersPanel()
    {
    }

    public virtual void setNonWindowIconsVisibility(bool value)
    {
    }

    public virtual void animateGuiOnWindowsChanges(bool windowOpened)
    {
    }

    // ---- counters and badges ----

    public virtual void updateBadges()
    {
    }

    public virtual void updateGiftNewsCounter(int count, bool isNews)
    {
    }

    public virtual void refreshTasksIcon()
    {
    }

    public virtual void refreshDailyIcon()
    {
    }

    public virtual void refreshTimeRewardIcon()
    {
    }

    public virtual void refreshCameraAngleSetupPanel()
    {
    }

    public virtual void updateBuffs()
    {
    }

    public virtual void showBuffsNotificationIcon()
    {
    }

    public virtual void hideBuffsNotificationIcon()
    {
    }

    public virtual void showExpeditionBadge()
    {
    }

    public virtual void hideExpeditionBadge()
    {
    }

    public virtual void updateRewardedVideoState()
    {
    }

    /// <summary>The element to which gains of an item fly: its counter, or the button behind which it is kept.</summary>
    public virtual IZephObject? dropTarget(string itemName) => null;

    public virtual void setupUpdatingTimer()
    {
    }

    public virtual void disableUpdatingTimer()
    {
    }

    // ---- saving ----

    public virtual void connectButtonActive()
    {
    }

    public virtual void connectButtonSaved()
    {
    }

    public virtual void connectButtonSaving()
    {
    }

    // ---- pointing at a button ----

    /// <summary>An arrow stands at one of its buttons.</summary>
    public virtual bool isPointing => false;

    /// <summary>For the button of any feature, by its name.</summary>
    public virtual void accentOn(string element)
    {
    }

    public virtual void accentOnCollectionsButton()
    {
    }

    public virtual void accentOnGiftButton()
    {
    }

    public virtual void accentOnNewsButton()
    {
    }

    public virtual void accentOnMiniGamesButton()
    {
    }

    public virtual void accentOnFriendsButton()
    {
    }

    public virtual void accentOnRelicsButton()
    {
    }

    public virtual void accentOnShopButton()
    {
    }

    public virtual void accentOnStorageButton()
    {
    }

    public virtual void accentOnRatesButton()
    {
    }

    public virtual void accentOnQuestBookButton(bool waitForOpen)
    {
    }

    public virtual void accentOnDailyButton()
    {
    }

    public virtual void accentOnVideoButton()
    {
    }

    public virtual void accentOnUnionButton()
    {
    }

    public virtual void accentOnAvatarCustomizationButton()
    {
    }

    public virtual void accentOnRelicButtonAndLock()
    {
    }

    public virtual void resetAccentOnRelicButton()
    {
    }
}
