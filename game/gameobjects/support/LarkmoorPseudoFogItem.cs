using engine.core.gameobject.support;

namespace larkmoor.gameobjects.support;

public class LarkmoorPseudoFogItem : PseudoFogItem
{
    public override void openFog()
    {
        var found = ObjectManager.createNewObjectBase(meta.id);
        realObject = found;
        found.init(objectID);
        found.fogItem = this;
        found.loadObjectInfo(xmlDataObject);
        GameContext.world.registerObject(found);
        found.onFinishLoadObjectInfo();
        if (found is BuildingBase)
            BuildingProgressManager.instance.openBuilding(meta.id);
        (GameContext.world as World3D)?.fogLayer.find(found);
    }
}
