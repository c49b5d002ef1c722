/*
 * Wraps one news for lists of icons and answers with the news's own icon, whatever meta is passed.
 */
namespace larkmoor.businesslogic.news.models;

/// <summary>A news in a list.</summary>
public sealed class NewsData(NewsBaseItem newsItem) : GameItemIconBaseDataEntity
{
    public NewsBaseItem newsItem { get; } = newsItem;
    public override string? iconBundleUrl(ItemMeta? meta = null) => ResourcePaths.getItemBundleSpecificUrl(newsItem.iconName);
}
