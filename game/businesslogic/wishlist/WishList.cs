/*
 * Adds the wish commands of LarkmoorGiftManager to the feature book, and keeps no state of its
 * own.
 */
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.wishlist;

/// <summary>What friends may send.</summary>
public sealed class WishList : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.commands(LarkmoorGiftManager.wishCommands);
    }
}
