/*
 * Flies an order's goods to the customer, stamps the page, and shows his thanks in the waiting
 * panel. wrapGifts notes each good with its flight, and give sends them off later from that list
 * alone. showThanks depends on _served, which holds one place and its customer, so thanks show
 * only on that place's page.
 */
using larkmoor.businesslogic.orders.models;

namespace larkmoor.businesslogic.orders.views;

// Handing over is giving: the goods fly to whoever asked for them, and he is happy with them until the next order is written.
public sealed partial class OrderWindow
{
    private const float GIFT_TIME = 0.6f;
    private const float STAMP_TIME = 0.15f;
    private const float STAMP_FADES = 0.3f;
    private const float STAMP_HEIGHT = 1.8f;

    private static readonly Vec3 GIFT_START = new(80, 80, 0);
    private static readonly Vec3 GIFT_END = new(36, 36, 0);

    [Element("central_panel_wait/face")] private readonly IZephObject _clockFace = null!;
    [Element("central_panel_wait/Thanks")] private readonly SpeechBubble _thanks = null!;
    [Element("central_panel_wait/Thanks/Customer/CustomerAnchor")] private readonly PictureSlot _servedCustomer = null!;
    [Element("central_panel_wait/Thanks/ThanksText")] private readonly ITextFieldZephObject _thanksText = null!;

    [Element] private readonly IZephObject Stamp = null!;

    /// <summary>
    /// The place is compared with an order's id, and null means nobody has been served. A new value
    /// replaces the last customer's thanks.
    /// </summary>
    private (int place, ItemMeta customer)? _served;

    private static string thanksOf(ItemMeta customer) => GameContext.text.getItemFromText($"{customer.itemName}:thanks", true);

    /// <summary>They start from where they stand now; the order is gone when they arrive.</summary>
    private List<(ItemMeta good, DropParams way)> wrapGifts() =>
    [
        .. from icon in _goods.objectsIcons!
           let good = (icon.IconDataEntity as OrderItemBase)?.itemMeta
           where icon.visible && good != null
           select (good, new DropParams(icon.imageGlobalPos, _servedCustomer.view.getWorldPosition(), GIFT_START, GIFT_END)
           {
               duration = GIFT_TIME, screenDrop = true, simulataneousDrop = true, needDropNotification = false,
           }),
    ];

    private static void give(List<(ItemMeta good, DropParams way)> gifts)
    {
        foreach (var (good, way) in gifts)
            GameContext.gameManager.dropManager?.flyOverScreen(good, way);
    }

    /// <summary>Done: it comes down on the page, which changes below it.</summary>
    private void stamp()
    {
        ZephTween.killAllOf(Stamp);
        Stamp.active = true;
        come(0);
        ZephTween.to(Stamp, tween => come(tween.getTweenValue(0, 1, ZephTween.EaseType.easeInQuad)), STAMP_TIME, fade);

        void come(float way)
        {
            Stamp.alpha = way;
            // The size shrinks from 1.8 to 1 as way goes from 0 to 1; halfway it is 1.8 - 0.8 *
            // 0.5 = 1.4, at half alpha.
            float size = STAMP_HEIGHT + (1 - STAMP_HEIGHT) * way;
            Stamp.setScale(size, size, 1);
        }

        void fade() => ZephTween.to(
            Stamp, tween => Stamp.alpha = tween.getTweenValue(1, 0, ZephTween.EaseType.easeInQuad), STAMP_FADES, () => Stamp.active = false);
    }

    /// <param name="isNew">He hasn't said it yet.</param>
    private void showThanks(OrderDetailBase order, bool isNew)
    {
        // A customer whose thanks text is empty counts as nobody, so the clock face shows instead
        // of an empty bubble.
        var served = _served is { } last && last.place == order.id && thanksOf(last.customer) != "" ? last.customer : null;
        _clockFace.active = served == null;
        if (served == null)
        {
            _thanks.hide();
            return;
        }
        _whoOrdered.text = served.description ?? "";
        _thanksText.text = thanksOf(served);
        _servedCustomer.show(GameContext.charactersHelper.getCharacterIconURL(served, IconType.TaskWindow));
        if (isNew)
            _thanks.hide();
        _thanks.show(served);
    }
}
