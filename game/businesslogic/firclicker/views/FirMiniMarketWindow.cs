/*
 * Sets the inherited mini market to show the park's shop cards, giving their type, their size and
 * the offset at which they stand.
 */
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.businesslogic.shop.views;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>What the player lacks in the park.</summary>
public sealed class FirMiniMarketWindow : MiniMarketWindow
{
    protected override Type cardType => typeof(FirUniversalShopWindowIcon);
    protected override Vec2 cardSize { get; } = new(257, 300);
    protected override Vec2 cardsAt { get; } = new(0, -50);
}
