namespace larkmoor.businesslogic.gifts.models.tabs;

/// <summary>A tab of the mail window. Its picture lies among those of the interface.</summary>
public sealed class MailWindowTabData(string? tabText = null, string? tabIcon = null, object? tabData = null, Func<string?>? getNotificationMessage = null)
    : WindowTabData(tabText, tabIcon, tabData, getNotificationMessage)
{
    private readonly string? _url = tabIcon is null ? null : ResourcePaths.getGuiUrl($"gui_items_pack2/{tabIcon}.png");

    public override string? tabIconUrl { get => _url; set { } }
}
