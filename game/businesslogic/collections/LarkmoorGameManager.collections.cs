/*
 * Offers the single CollectionManager as a property of the game manager.
 */
using larkmoor.businesslogic.collections.controllers;

namespace larkmoor.managers;

public partial class LarkmoorGameManager
{
    public CollectionManager collectionManager => CollectionManager.instance;
}
