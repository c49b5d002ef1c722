using engine.core.rules.cycle;

namespace larkmoor.gameobjects.objects;

// What helpers do with a wild object.
public partial class WildObjectBase
{
    private const float LOOK_TIME = 0.7f;

    /// <summary>What a helper's chop brings into his barn.</summary>
    public ItemMeta? removeByFactoryReward => ObjectManager.getMetaByName(HelperRules.productOf(meta));

    /// <summary>The helper that is at it, if any.</summary>
    public FactoryHelperBase? isBeingRemovedByFactory => FactoryHelperBase.OBJECTS_IDS
        .Select(id => world.objects.getById(id)).OfType<FactoryHelperBase>().FirstOrDefault(helper => helper.extraIntData == objectDBID);

    public bool canBeRemovedByFactory(ItemMeta helper) => HelperRules.canClear(helper, meta);

    public void makeChop() => extraIntData++;

    public void openRelatedFactoryWindow() => isBeingRemovedByFactory?.openWindow();

    /// <summary>Two at one tree get into each other's way.</summary>
    private void leaveItTo(FactoryHelperBase helper) => LarkmoorWindowProvider.instance.showDidozoDialogWindow(
        StringHelper.TryFormat(GameContext.text["isBeingRemovedByFactory"], helper.description ?? ""), () =>
        {
            world.controller.camera.centerCameraOnObject(this, 0);
            TimerHelper.setTimeout(openRelatedFactoryWindow, LOOK_TIME, 1);
        });
}
