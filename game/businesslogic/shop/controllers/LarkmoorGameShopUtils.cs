using engine.core;
using engine.core.managers.shop;

namespace larkmoor.businesslogic.shop.controllers;

/// <summary>Prices, limits and gates of this game.</summary>
public sealed class LarkmoorGameShopUtils : GameShopUtils
{
    public static LarkmoorGameShopUtils instance => GameRoot.single<LarkmoorGameShopUtils>();
}
