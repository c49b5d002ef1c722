namespace larkmoor.businesslogic.boat.models;

/// <summary>A tab of the hold. Its picture lies among those of the places.</summary>
public sealed class LoadedProductsTabData(string text, string picture, object part, bool locked = false, Func<string>? getLockedMessage = null)
    : WindowTabData(text, picture, part, locked: locked, getLockedMessage: getLockedMessage)
{
    public override string? tabIconUrl => ResourcePaths.getItemBundleSpecificUrl(tabIcon);
}
