/*
 * Gathers the makers of windows from all features under their names, and tells the engine which
 * windows belong to which group and which bars to put up. The constructor fills the table that
 * windows are made from; the names themselves and the list of windows to preload stand in another
 * part of the class. Each create method makes a new bar.
 */
using engine.core.ui.windows;
using larkmoor.ui.panel;

namespace larkmoor.ui.windows;

/// <summary>The windows that the features brought, by their names, and the bars that stay on screen.</summary>
public sealed partial class LarkmoorWindowProvider : WindowProvider
{
    /// <summary>
    /// The features must have registered their windows by now: the table is filled from them here,
    /// and a window added to the book later does not reach it.
    /// </summary>
    public LarkmoorWindowProvider()
    {
        foreach (var (name, make) in GameFeatures.instance.windows)
            windowCreators.Add(name, make);
    }

    public static LarkmoorWindowProvider instance => GameRoot.single<LarkmoorWindowProvider>();

    /// <summary>
    /// A new list at each call, so a caller that changes it leaves the shared array alone.
    /// </summary>
    public override List<string> preloadingWindowNamesList => [.. _preloaded];

    /// <summary>Puzzles are among them, since each opens itself where its game stands.</summary>
    public override List<string> passingWindows { get; } =
    [
        LoaderWindow, FarmFriendLoaderWindow, SelectFarmWindow,
        MessageWindow, AvatarMessageWindow, TutorialWindow, LetterWindow,
        LevelUpWindow, VipLevelUpWindow, LocationCompleteWindow, LocationCloseWindow,
        VisitFriendBonusWindow, VisitFriendBonusSpecialWindow, VideoBonusWindow, AdditionalRewardWindow, TimeRewardWindowReceiveRewardWindow,
        PromoTaskEventWindow, PromoTaskWindow, SeasonPassPromoWindow, TravellerPromoWindow, AppPromoOfferWindow, GamePromoWindow,
        AdmobCinemaWindow, MidrollWindow,
        DoublesWindow, DoublesStartGameWindow, DoublesCompleteLevelWindow, DoublesTutorialWindow,
        BubblesWindow, BubblesStartWindow, BubblesStartAndBoostBuyWindow, BubblesFinishWindow, BubblesHelpAndCombWindow, BubblesCraftWindow,
    ];

    /// <summary>
    /// A narrower choice: each name here is also in passingWindows. Both lists are made once per
    /// provider and handed out as they are, so a caller's change would stay.
    /// </summary>
    public override List<string> windowsForTheWay { get; } =
    [
        LoaderWindow, FarmFriendLoaderWindow, SelectFarmWindow,
        MessageWindow, AvatarMessageWindow, TutorialWindow, VisitFriendBonusWindow, VisitFriendBonusSpecialWindow,
    ];

    // ---- the bars ----

    public override HUDPanel createTopHUDPanel() => new GuiTopPanel();
    /// <summary>
    /// The bottom bar has three forms, for home, a friend's farm and a location.
    /// </summary>
    public override HUDPanel createBottomHomeHUDPanel() => new GuiBottomPanelHome();
    public override HUDPanel createBottomFriendHUDPanel() => new GuiBottomPanelFriend();
    public override HUDPanel createBottomLocationHUDPanel() => new GuiBottomPanelLocation();
    public override HUDPanel createLeftHUDPanel() => new GuiLeftPanel();
    public override HUDPanel createRightHUDPanel() => new GuiRightPanel();
    public override HUDPanel createTaskHelpHudPanel() => new TaskHelpHudPanel();

    /// <summary>In the park, where there are no offers at the right.</summary>
    public HUDPanel createBottomFirClickerHUDPanel() => new GuiBottomFirClicker();
    /// <summary>
    /// The park's bars override nothing, so they can only be asked for through this class.
    /// </summary>
    public HUDPanel createTopFirClickerHUDPanel() => new GuiTopPanelFirClicker();
    /// <summary>
    /// An empty panel stands in for the right bar, so that callers get a panel here too.
    /// </summary>
    public HUDPanel createRightFirClickerHUDPanel() => new EmptyHud();
}
