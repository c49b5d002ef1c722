using System.Globalization;
using engine.core.gameobject.generates;
using engine.core.ui.controls.popuptext;
using engine.core.ui.layout;

namespace engine.core.ui.controls.parts;

/// <summary>An item with its picture, how many of it, and its name when the pointer rests on it.</summary>
public class ItemCell(IZephObject view) : ElementControl(view)
{
    /// <summary>Less than is needed.</summary>
    private const string MISSING_COLOR = "#D8392B";
    private const float TOOLTIP_DELAY = 0.3f;

    [Element] private readonly PictureSlot ImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject? Text = null;

    // The player's friends are asked for it, help is given for it, or it is a gift.
    [Element] private readonly IZephObject? MarkWish = null;
    [Element] private readonly IZephObject? MarkHelp = null;
    [Element] private readonly IZephObject? MarkGift = null;

    private string? _plainColor;
    private PopupText? _popup;

    public enum Mark
    {
        None,
        Wish,
        Help,
        Gift,
    }

    public PictureSlot picture => ImageAnchor;
    public ItemMeta? item { get; private set; }

    public Mark mark
    {
        set
        {
            MarkWish?.active = value == Mark.Wish;
            MarkHelp?.active = value == Mark.Help;
            MarkGift?.active = value == Mark.Gift;
        }
    }

    /// <summary>An item alone, or nothing.</summary>
    public void show(ItemMeta? item) => show(item, "");

    /// <summary>So many of it; "x3" and "+3" are formats as good as "3".</summary>
    public void show(ItemMeta? item, long count, string format = "{0}") =>
        show(item, string.Format(CultureInfo.InvariantCulture, format, NumberHelper.formatToShortForm(count)));

    /// <summary>What there is of it and what is needed, in another colour while that isn't enough.</summary>
    public void showNeeded(ItemMeta? item, long owned, long needed)
    {
        show(item, $"{NumberHelper.formatToShortForm(owned)}/{NumberHelper.formatToShortForm(needed)}");
        if (owned < needed)
            Text?.color = MISSING_COLOR;
    }

    private void show(ItemMeta? item, string count)
    {
        this.item = item;
        ImageAnchor.show(item);
        Text?.text = count;
        if ((_plainColor ??= Text?.textFormat?.color) is { } color)
            Text?.color = color;
        if (_popup != null || GameContext.popupsController is not { } popups)
            return;
        _popup = popups.creatPopupText(ImageAnchor.view, () => this.item?.description ?? "", Align.Top, false, TOOLTIP_DELAY);
        _popup.attachPopup(UIContext.popups);
    }
}
