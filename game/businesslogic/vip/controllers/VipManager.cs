using larkmoor.businesslogic.users.models;
using larkmoor.businesslogic.vip.models;

namespace larkmoor.businesslogic.vip.controllers;

/// <summary>Levels that the player rises through by buying. As long as nothing is sold for money he stays at the first.</summary>
public class VipManager
{
    /// <summary>From the last level on each further one takes this much.</summary>
    private const long BEYOND_STEP = 300_000;

    private List<VipLevelItem>? _levelEntities;

    private static LarkmoorGameUser player => (LarkmoorGameUser)GameContext.gameManager.userManager.player;

    /// <summary>A new level is being shown.</summary>
    public virtual bool isInProcess => false;

    public List<VipLevelItem> levelEntities =>
        _levelEntities ??= [.. GameContext.dynamicConfig.VipSettings["vip_levels"].Select((data, level) => new VipLevelItem(level, data))];

    /// <summary>The last one for a level that isn't known.</summary>
    public VipLevelItem? getLevelEntity(long level) =>
        level >= 0 && level < levelEntities.Count ? levelEntities[(int)level] : levelEntities.LastOrDefault();

    public VipLevelItem? currentLevelEntity => getLevelEntity(player.vipLevel);
    public bool isCustomLevelReached(long level) => level >= levelEntities.Count - 1;
    public bool isLevelReached => isCustomLevelReached(player.vipLevel);
    public float currentLevelVipExp => getVipExpRequiredForLevel(player.vipLevel);
    public float vipExpToNextLevel => getVipExpRequiredForLevel(player.vipLevel + 1);

    public float getVipExpRequiredForLevel(long level)
    {
        long last = levelEntities.Count - 1;
        long sum = levelEntities.Take((int)Math.Min(level, last) + 1).Sum(entry => (long)entry.needExp);
        return sum + Math.Max(level - last, 0) * BEYOND_STEP;
    }

    // ---- what a level is good for ----

    /// <summary>How often a day a ship stays longer for nothing.</summary>
    public int shipmentProlongates => bonus("shipment_prolongates");

    /// <summary>Percents on what ships pay.</summary>
    public int additionalShipmentCoins => bonus("shipment_coins");
    public int additionalShipmentExp => bonus("shipment_exp");

    /// <summary>How often a day more an exchange post gives something.</summary>
    public int additionalExchanges() => bonus("exchanges");

    private static int bonus(string mastery) => VipRules.bonus(GameContext.dynamicConfig.VipSettings, player.vipLevel, mastery);

    /// <summary>There is something to tell about VIP levels, and so a use for their badge.</summary>
    public bool hasHelp => LarkmoorWindowProvider.instance.has(LarkmoorWindowProvider.VipHelpWnd);

    public void openHelpWindow()
    {
        if (hasHelp)
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.VipHelpWnd, null);
        else
            MessageBoxUtil.showMessage(GameContext.text["shop_no_packs"], GameContext.text["btnOk"]);
    }
}
