namespace larkmoor.gameobjects.objects;

/// <summary>A tile of the game of pairs.</summary>
public class MiniGameDoublesObjectBase(int typeId) : MiniObjectBase(typeId)
{
    public override void executeSmartAction() => fieldManager.miniGameScene.onObjectSelected(this);
}
