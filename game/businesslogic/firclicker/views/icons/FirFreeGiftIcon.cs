/*
 * Shows a gift given by its item id: setup looks up the meta, and onRefresh draws its name and
 * picture.
 */
namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>What friends get from the park today.</summary>
public sealed class FirFreeGiftIcon : GameItemIconBase
{
    [Element("giftAnchor")] private readonly PictureSlot imageAnchor = null!;
    [Element("giftName")] private readonly ITextFieldZephObject giftName = null!;

    public ItemMeta? freeGiftMeta { get; private set; }

    protected override PictureSlot picture => imageAnchor;

    /// <summary>
    /// The text is asked for through a function, so a single call serves whatever gift setup brings
    /// later.
    /// </summary>
    protected override void initResourcesIcon() => setTooltip(imageAnchor.view, () => freeGiftMeta?.about ?? "", align: Align.LowerLeft);

    public override void setup(object? data)
    {
        // Only an int counts as an id; anything else, null included, leaves no gift and a blank
        // name.
        freeGiftMeta = data is int id ? ObjectManager.getMetaById(id) : null;
        base.setup(data);
    }

    public override void onRefresh()
    {
        giftName.text = freeGiftMeta?.description ?? "";
        imageAnchor.show(freeGiftMeta);
        base.onRefresh();
    }
}
