namespace engine.core.gameobject.objects;

/// <summary>A piece of cloud over ground that isn't open yet. Taps go through it.</summary>
public class FogObjectBase(int typeId) : ObjectBase(typeId)
{
    protected override int layer => World3DLayers.FOGS;
    public override int merge => 3;
    public override bool needHitTest => false;
    public override bool obstacle => false;

    /// <summary>The layer draws all of them as one.</summary>
    public override bool loaded { get => true; protected set { } }
}
