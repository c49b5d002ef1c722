using engine.core.ui.panel.bases;
using engine.core.ui.windows;
using larkmoor.businesslogic.building.views;
using larkmoor.businesslogic.dialogs.views;
using larkmoor.businesslogic.inventory.views;
using larkmoor.businesslogic.levelup.views;
using larkmoor.businesslogic.shop.views;
using larkmoor.ui.panel;
using larkmoor.ui.windows.settings;

namespace larkmoor.ui.windows;

/// <summary>Every window of the farm by its name, and the bars that stay on screen. A feature adds its windows below its name.</summary>
public sealed partial class LarkmoorWindowProvider : WindowProvider
{
    public LarkmoorWindowProvider()
    {
        // ---- the player ----

        // ---- the farm ----

        // ---- workshops ----

        add<BuildingWindow>(BuildingWindow);

        // ---- rewards, barn and orders ----

        add<LevelUpWindow>(LevelUpWindow);
        add<StorageWindow>(StorageWindow);

        // ---- quests ----

        // ---- travel ----

        // ---- everywhere ----

        add<AvatarMessageWindow>(AvatarMessageWindow);
        add<CreditsWindow>(CreditsWindow);
        add<LoaderWindow>(LoaderWindow);
        add<MessageWindow>(MessageWindow);
        add<NameAndGenderWindow>(NameAndGenderWindow);
        add<NotifySettingsWindow>(NotifySettingsWindow);
        add<SettingsWindow>(SettingsWindow);

        // ---- tutorial ----

        // ---- shop ----

        add<GameShopWindow>(GameShopWnd);
        add<MiniMarketWindow>(MiniMarketWnd);

        // ---- payments ----

        // ---- neighbours and mail ----

        // ---- clans ----

        // ---- chat ----

        // ---- collections and rates ----

        // ---- daily things ----

        // ---- season pass ----

        // ---- films ----

        // ---- the park ----

        // ---- windows of the park ----

        // ---- puzzles ----

        // ---- sea trade ----

        // ---- expeditions ----

        // ---- small events ----

        // ---- for developers ----
    }

    private void add<T>(string name) where T : UIWindow, new() => windowCreators.Add(name, static () => new T());

    public static LarkmoorWindowProvider instance => GameRoot.single<LarkmoorWindowProvider>();

    public override List<string> preloadingWindowNamesList => [.. _preloaded];

    // ---- the bars ----

    public override HUDPanel createTopHUDPanel() => new GuiTopPanel();
    public override HUDPanel createBottomHomeHUDPanel() => new GuiBottomPanelHome();
    public override HUDPanel createBottomFriendHUDPanel() => new EmptyHud();
    public override HUDPanel createBottomLocationHUDPanel() => new EmptyHud();
    public override HUDPanel createLeftHUDPanel() => new GuiLeftPanel();
    public override HUDPanel createRightHUDPanel() => new GuiRightPanel();
    public override HUDPanel createTaskHelpHudPanel() => new EmptyHud();

    /// <summary>In the park, where there are no offers at the right.</summary>
    public HUDPanel createBottomFirClickerHUDPanel() => new EmptyHud();
    public HUDPanel createTopFirClickerHUDPanel() => new EmptyHud();
    public HUDPanel createRightFirClickerHUDPanel() => new EmptyHud();
}
