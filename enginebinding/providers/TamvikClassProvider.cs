using engine.core.world.camera3d;

namespace tamvikwrapper.providers;

/// <summary>Vectors as plain numbers, and a camera manager of each kind for every world that asks.</summary>
public sealed class TamvikClassProvider(Func<ICameraManager> make2DCamera, Func<ICameraManager> make3DCamera) : IClassProvider
{
    public IVector2 getVector2(float x, float y) => new TamvikVector { x = x, y = y };

    public IVector3 getVector3(float x, float y, float z) => new TamvikVector { x = x, y = y, z = z };

    public ICameraManager get2DCameraManager() => make2DCamera();

    public ICameraManager get3DCameraManager() => make3DCamera();

    private sealed class TamvikVector : IVector2, IVector3
    {
        public float x { get; set; }
        public float y { get; set; }
        public float z { get; set; }
    }
}
