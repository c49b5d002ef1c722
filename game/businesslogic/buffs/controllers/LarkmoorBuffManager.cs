/*
 * Holds the farm's buffs, one item for each kind, and loads their state from server actions. Buffs
 * work only at locations that BuffRules allows and while the configuration enables them. After a
 * change the energy and the HUD are brought up to date.
 */
using engine.core.managers.buffs;
using larkmoor.businesslogic.buffs.models;
using larkmoor.businesslogic.energy.controllers;
using larkmoor.configs;

namespace larkmoor.businesslogic.buffs.controllers;

public sealed class LarkmoorBuffManager : BuffManager
{
    private const string ELEMENT = "premium_buff_data";

    public LarkmoorBuffManager() => GameRoot.onlyOne<LarkmoorBuffManager>();

    public static LarkmoorBuffManager instance => GameRoot.single<LarkmoorBuffManager>();

    private static bool workHere => BuffRules.workAt(((IFarmFacts)FarmFacts.instance).locationId);

    public override bool buffsEnabled => workHere && LarkmoorDynamicConfig.instance.BuffsSettings.getBool("enabled");

    /// <summary>Below it nobody has anything to put to use.</summary>
    public bool isEnoughLevel => buffItems.Values.Any(buff => isLevelEnough(buff.typeMeta));

    protected override Dictionary<string, BuffItemBase> getBuffItems()
    {
        var all = new Dictionary<string, BuffItemBase>();
        foreach (int id in GameContext.dynamicConfig.allBuffTypes)
        {
            // Ids without a buff type are passed over. Several ids of one kind share a single
            // entry, so three strengths of the same buff give one item.
            if (ObjectManager.getMetaById(id) is { buffType: { } kind })
                all[kind] = new LarkmoorBuffItemBase(kind);
        }
        return all;
    }

    public override void loadState(GameAction action)
    {
        // An action without buff data leaves the present state as it is.
        if (StateManager.findValue(action, ELEMENT) is not { isObject: true } state || !state.has(INFO_BUFF_DATA_ATTR))
            return;
        // All are reset first, so a kind missing from the new data doesn't keep its old state.
        foreach (var buff in buffItems.Values)
            buff.resetData();
        foreach (var (kind, record) in state[INFO_BUFF_DATA_ATTR].members)
        {
            // Where buffs don't work no record is loaded, and all of them stay reset.
            if (workHere && buffItems.TryGetValue(kind, out var buff))
                buff.loadData(record);
        }
        UIContext.currentTopHUD?.updateBuffs();
    }

    /// <summary>A higher limit of energy has to be filled, and nobody else would begin with it.</summary>
    protected override void whenChanged()
    {
        EnergyManager.instance.addEnergy(0);
        UIContext.currentTopHUD?.updateBuffs();
    }
}
