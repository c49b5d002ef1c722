namespace engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

/// <summary>A bar under a clicked object: the time that is left, or how far a count has come.</summary>
public class ObjectBaseClickTooltipIndicatorDescriptor(
    long currentValue, long totalValue, ObjectBaseClickTooltipIndicatorType type, string? titleText, string? iconUrl, string? fullText, string? itemCountText)
{
    public ObjectBaseClickTooltipIndicatorType type { get; } = type;
    public long currentValue { get; } = currentValue;
    public long totalValue { get; } = totalValue;
    public string? titleText { get; } = titleText;
    public string? iconUrl { get; } = iconUrl;

    /// <summary>Stands in place of the time that is left.</summary>
    public string? fullText { get; } = fullText;
    public string? itemCountText { get; } = itemCountText;

    public static ObjectBaseClickTooltipIndicatorDescriptor forTimer(
        long remainingSeconds, long totalSeconds, string? titleText, string? iconUrl, string? fullText = null, string? itemCountText = null) =>
        new(remainingSeconds, totalSeconds, ObjectBaseClickTooltipIndicatorType.Time, titleText, iconUrl, fullText, itemCountText);

    public static ObjectBaseClickTooltipIndicatorDescriptor forCounter(long currentCount, long totalCount, string? titleText, string? iconUrl) =>
        new(currentCount, totalCount, ObjectBaseClickTooltipIndicatorType.Count, titleText, iconUrl, null, null);
}
