using engine.core.gameobject.support;
using engine.core.world;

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
        (GameContext.world as World3D)?.fogLayer.find(found);
    }
}
