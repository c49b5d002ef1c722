/*
 * Ties the collections to the game with two command rows and a HUD button. The rows lead each
 * command to the manager method that applies it locally. The manager is looked up inside the
 * lambdas, so filling the book does not yet ask for it.
 */
using larkmoor.businesslogic.collections.controllers;

namespace larkmoor.businesslogic.collections;

/// <summary>Small things that turn up at work. Whoever has all of a kind can hand them in.</summary>
public sealed class Collections : GameFeature
{
    private static CollectionManager collections => CollectionManager.instance;

    public override void fill(GameFeatures book)
    {
        book.commands(
            new CommandRow(LarkmoorCommand.EXCHANGE_COLLECTION, action => collections.processLocalExchangeCollection(action)),
            new CommandRow(LarkmoorCommand.COMPLETE_FIR_COLLECTION, action => collections.processLocalExchangeFirCollection(action)));
        // isUseful follows the required level, which showCollectionWindow tests again at the
        // click.
        book.button(new HudButton("dp_fp_collection_icon", () => collections.showCollectionWindow())
        {
            icon = "icon_collections", place = 4, label = "hudCollections", hint = "collectionsTitle", deeds = ["exchange_collection"],
            isUseful = () => collections.isEnoughLevel,
        });
    }
}
