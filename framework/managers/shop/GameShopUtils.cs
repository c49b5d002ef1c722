namespace engine.core.managers.shop;

/// <summary>Prices, limits and gates that most features ask for.</summary>
public abstract class GameShopUtils
{
}
