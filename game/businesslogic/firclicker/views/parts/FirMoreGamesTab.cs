using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.ui.windows.settings.parts;

namespace larkmoor.businesslogic.firclicker.views.parts;

/// <summary>The games that the configuration names, as far as they are to be had on this platform. Looking at them earns nothing here.</summary>
public sealed class FirMoreGamesTab(UIWindow parent, IZephObject view) : ColumnTab(parent, view, typeof(FirOtherGameItemIcon), new Vec2(720, 290))
{
    protected override IReadOnlyList<GameItemIconBaseDataEntity> getRows() => getGamesData();

    public List<FirOtherGameIconData> getGamesData() =>
    [
        .. from game in GameContext.dynamicConfig.gameUrls.Values
            where game.gameName != StaticConfig.GAME_NAME && game.gameUrls.ContainsKey(GameContext.apiManager.gamePlatform)
            select new FirOtherGameIconData(game.bannerPath, game.gameUrls[GameContext.apiManager.gamePlatform]),
    ];
}
