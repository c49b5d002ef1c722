using engine.core.ui.controls;

namespace engine.core.ui.panel.bases;

/// <summary>
/// A bar that stays on screen over the map. It is loaded once and then shown and hidden. What features tell it before its
/// layout is there it has to keep and apply in <see cref="initPanel"/>.
/// </summary>
public abstract partial class HUDPanel : UIEntity
{
    private const string ADS_SECTION = "hud_ads_settings";

    private readonly List<IWindowLinkedObject> _dataSources = [];

    protected HUDPanel(string name) : base(name)
    {
        view.active = true;
        GameEventManager.instance.onAdsStateChanged += onRewardedVideoStateChanged;
    }

    /// <summary>Where on the HUD an offer is shown.</summary>
    public enum OfferPanelType
    {
        RightPanel,
        TopPanel,
        BottomPanel,
    }

    /// <summary>The layout file, by convention "windows/" + name + ".json". None for a panel without a layout.</summary>
    public abstract string? guiPath { get; }

    /// <summary>The built layout.</summary>
    public IZephObject? resView { get; set; }

    /// <summary>Set by the panel in <see cref="initPanel"/>, before it calls what waits for it.</summary>
    public bool isInitialized { get; set; }

    public virtual void load()
    {
        if (guiPath is { } path)
            GameContext.windowsManager.guiBuildManager.loadGuiView("loadedView", ResourcePaths.getGuiUrl(path), onLoadGUIView);
    }

    protected virtual void onLoadGUIView(IZephObject guiView)
    {
        resView = guiView;
        view.addChild(guiView);
        ElementField.fill(this, guiView);
        initPanel();
        rearrangeGuiPanel(); // who told all bars to find their places didn't reach one that was still loading
    }

    protected abstract void initPanel();

    // ---- what arrives in the barn ----

    /// <summary>A bar with a button that such things fly to makes one beside it.</summary>
    protected StorageDropCollector? dropCollector { get; set; }

    public void collectStorageDrop(string itemName, long quantity)
    {
        if (quantity > 0)
            dropCollector?.collect(itemName, quantity);
    }

    public override void destroy()
    {
        dropCollector?.destroy();
        base.destroy();
    }

    // ---- films ----

    /// <summary>A film can be offered from the HUD.</summary>
    public virtual bool videoRewardReady { get; set; }

    protected virtual bool isVideoEnable =>
        GameContext.gameManager.rewardedVideoManager.adIsAvailableAndConfigAllows(GameContext.dynamicConfig.adsSettings[ADS_SECTION], "video_enable");

    private void onRewardedVideoStateChanged()
    {
        videoRewardReady = GameContext.gameManager?.rewardedVideoManager is { canViewAd: true } && isVideoEnable;
        updateRewardedVideoState();
    }

    // ---- offers ----

    public virtual void addDataSource(IWindowLinkedObject source)
    {
        if (!_dataSources.Exists(known => known.name == source.name))
            _dataSources.Add(source);
    }

    /// <summary>The offers that belong on this part of the HUD, source by source.</summary>
    public virtual List<SpecialOfferItem> itemsData(OfferPanelType offerPanelType) =>
        [.. _dataSources.SelectMany(source => source.itemsData).Where(item => item.offerPanelType == (int)offerPanelType)];
}
