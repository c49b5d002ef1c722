using engine.core.ui.controls.popuptext;

namespace engine.core.ui.controls.parts;

/// <summary>An item with its picture, how many of it, signs for what can be done about it, and its name when the pointer rests on it.</summary>
public class ItemCell(IZephObject view) : ElementControl(view)
{
    /// <summary>Less than is needed.</summary>
    private const string MISSING_COLOR = "#D8392B";
    private const float TOOLTIP_DELAY = 0.3f;

    /// <summary>From here on what the player has is written short, too.</summary>
    private const long MANY = 10_000;

    [Element] private readonly PictureSlot ImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject? Text = null;

    [Element] private readonly IZephObject? MarkWish = null;
    [Element] private readonly IZephObject? MarkHelp = null;
    [Element] private readonly IZephObject? MarkGift = null;
    [Element] private readonly IZephObject? MarkPost = null;

    private string? _plainColor;
    private PopupText? _popup;

    [Flags]
    public enum Mark
    {
        None = 0,

        /// <summary>Friends can be asked for it.</summary>
        Wish = 1,

        /// <summary>The game tells where it comes from.</summary>
        Help = 2,
        Gift = 4,

        /// <summary>The player's friends can read that he wants it.</summary>
        Post = 8,
    }

    public PictureSlot picture => ImageAnchor;
    public IZephObject? giftMark => MarkGift;
    public ItemMeta? item { get; private set; }

    /// <summary>What the pointer reads instead of the item's name. An icon has tooltips of its own, and says null.</summary>
    public Func<string>? tooltip { get; set; } = static () => "";

    public Mark mark
    {
        get;
        set
        {
            field = value;
            MarkWish?.active = value.HasFlag(Mark.Wish);
            MarkHelp?.active = value.HasFlag(Mark.Help);
            MarkGift?.active = value.HasFlag(Mark.Gift);
            MarkPost?.active = value.HasFlag(Mark.Post);
        }
    }

    /// <summary>What the player can do about an item, here and now.</summary>
    public static Mark possible(ItemMeta? item) =>
        (WishHelpPostGiftControl.getStatusWishButtonVisibility(item) ? Mark.Wish : 0)
        | (WishHelpPostGiftControl.getStatusHelpButtonVisibility(item) ? Mark.Help : 0)
        | (WishHelpPostGiftControl.getStatusGiftButtonVisibility(item) ? Mark.Gift : 0)
        | (WishHelpPostGiftControl.getStatusSocialButtonVisibility(item) ? Mark.Post : 0);

    /// <summary>An item alone, or nothing.</summary>
    public void show(ItemMeta? item) => show(item, "");

    /// <summary>So many of it; "x3" and "+3" are formats as good as "3".</summary>
    public void show(ItemMeta? item, long count, string format = "{0}") =>
        show(item, string.Format(CultureInfo.InvariantCulture, format, NumberHelper.formatToShortForm(count)));

    /// <summary>So many the player has, and he counts them.</summary>
    public void showOwned(ItemMeta? item, long count, string format = "{0}") =>
        show(item, string.Format(CultureInfo.InvariantCulture, format, count < MANY ? $"{count}" : NumberHelper.formatToShortForm(count)));

    /// <summary>What there is of it and what is needed, in another colour while that isn't enough.</summary>
    /// <param name="format">"{0}" leaves the need out, where a price beside it tells it.</param>
    public void showNeeded(ItemMeta? item, long owned, long needed, string format = "{0}/{1}")
    {
        show(item, string.Format(CultureInfo.InvariantCulture, format, NumberHelper.formatToShortForm(owned), NumberHelper.formatToShortForm(needed)));
        if (owned < needed)
            Text?.color = MISSING_COLOR;
    }

    /// <summary>Puts the picture and its number into the middle, side by side.</summary>
    public void centre(float gap)
    {
        if (Text != null)
            UiLayoutHelper.centreRow(gap, ImageAnchor.view, Text);
    }

    private void show(ItemMeta? item, string count)
    {
        this.item = item;
        ImageAnchor.show(item);
        Text?.text = count;
        if ((_plainColor ??= Text?.textFormat?.color) is { } color)
            Text?.color = color;
        if (_popup != null || tooltip is null || GameContext.popupsController is not { } popups)
            return;
        _popup = popups.creatPopupText(ImageAnchor.view, text, Align.Top, false, TOOLTIP_DELAY);
        _popup.attachPopup(UIContext.popups);

        string text() => tooltip?.Invoke() is { Length: > 0 } told ? told : this.item?.description ?? "";
    }
}
