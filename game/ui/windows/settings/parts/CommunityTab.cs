using larkmoor.ui.windows.settings.entities;
using larkmoor.ui.windows.settings.icons;

namespace larkmoor.ui.windows.settings.parts;

/// <summary>Where players of the game meet on this platform.</summary>
public sealed class CommunityTab(UIWindow parent, IZephObject view)
    : ColumnTab(parent, view, typeof(CommunityItemIcon), new Vec2(752, 100))
{
    protected override IReadOnlyList<GameItemIconBaseDataEntity> getRows() => getCommunitiesData();

    public List<SocialNetworkIconData> getCommunitiesData()
    {
        var links = GameContext.dynamicConfig.gameUrls.GetValueOrDefault(StaticConfig.GAME_NAME)?.communityUrls.GetValueOrDefault(GameContext.apiManager.gamePlatform);
        return [.. (links ?? []).Select(link => new SocialNetworkIconData(link.buttonImagePath, link.localizedText, link.url))];
    }
}
