/*
 * Hands the promotions manager's whole list to the column, whose icons use the smaller settings
 * picture in cells of 720 by 300.
 */
using larkmoor.ui.windows.settings.icons;

namespace larkmoor.ui.windows.settings.parts;

/// <summary>Other games of the same makers.</summary>
public sealed class MoreGamesTab(UIWindow parent, IZephObject view) : ColumnTab(parent, view, typeof(SettingsOtherGameItemIcon), new Vec2(720, 300))
{
    protected override IReadOnlyList<GameItemIconBaseDataEntity> getRows() => GameContext.gameManager.gamePromoManager.allPromoDataList;
}
