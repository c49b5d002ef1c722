namespace larkmoor.gameobjects.objects;

/// <summary>The other sign: decorations for gems.</summary>
public class FirOpenSignShopBlueRoof(int typeId) : FirOpenSignDecorShop(typeId)
{
    protected override string currency => ResourceNames.PREMIUM_CURRENCY;
}
