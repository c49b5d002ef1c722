namespace larkmoor.gameobjects.objects;

/// <summary>A sign at the park's way: decorations for fir candies.</summary>
public class FirOpenSignDecorShop(int typeId) : BuildingBase(typeId)
{
    /// <summary>What is paid with here.</summary>
    protected virtual string currency => "fir_candy";

    public override void executeSmartActionInner(ParametersCollection? parameters) => LarkmoorWindowProvider.instance.showWindow(
        LarkmoorWindowProvider.FirUniversalShopWindow, new ParametersCollection { ["department"] = GameShopDepartments.DECOR, ["costToFilter"] = currency });
}
