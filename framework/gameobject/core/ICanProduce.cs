/*
 * Lets callers ask an object by product id whether it can make that product.
 */
namespace engine.core.gameobject.core;

/// <summary>Makes things.</summary>
public interface ICanProduce
{
    bool canProduce(int productId);
}
