/*
 * Lists the community pages of the dynamic config, one row each and in the same order. The base
 * class calls getRows for hasRows as well as for filling the column, and each call builds a new
 * list.
 */
using larkmoor.ui.windows.settings.entities;
using larkmoor.ui.windows.settings.icons;

namespace larkmoor.ui.windows.settings.parts;

/// <summary>Where players of the game meet on this platform.</summary>
public class CommunityTab : ColumnTab
{
    public CommunityTab(UIWindow parent, IZephObject view) : this(parent, view, typeof(CommunityItemIcon))
    {
    }

    /// <summary>
    /// Lets a subclass bring its own row icon.
    /// </summary>
    protected CommunityTab(UIWindow parent, IZephObject view, Type iconType) : base(parent, view, iconType, new Vec2(752, 100))
    {
    }

    protected override IReadOnlyList<GameItemIconBaseDataEntity> getRows() => getCommunitiesData();

    public List<SocialNetworkIconData> getCommunitiesData() =>
        [.. GameContext.dynamicConfig.communityPages.Select(link => new SocialNetworkIconData(link.buttonImagePath, link.localizedText, link.url))];
}
