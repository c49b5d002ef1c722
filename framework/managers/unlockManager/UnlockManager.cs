namespace engine.core.managers.unlockManager;

/// <summary>What the player may have for good, once he has got it: recipes, plans, places to build on.</summary>
public class UnlockManager : StateManager
{
    private List<int> _items = [];

    public UnlockManager() => GameRoot.onlyOne<UnlockManager>("Attempt to reinitialise singleton.");

    public static UnlockManager instance => GameRoot.single<UnlockManager>();

    protected override string elementName => "unlocks_data";

    protected override void read(Json json)
    {
        if (json.has("items"))
            _items = [.. json["items"].Select(id => id.asInt())];
    }

    /// <summary>One that lies in the storage counts, too, as soon as the player has any other.</summary>
    public bool hasUnlock(int unlockID) =>
        _items.Count > 0 && (_items.Contains(unlockID) || GameContext.gameManager.storageManager?.hasItemInStorage(unlockID) == true);

    public void addNewUnlock(int unlockID)
    {
        if (!hasUnlock(unlockID))
            _items.Add(unlockID);
    }

    /// <summary>How many of a kind he has.</summary>
    public int getUnlocksWithTaskTag(string taskTag) => _items.Count(id => ObjectManager.getMetaById(id)?.taskTagsAsHash.Contains(taskTag) == true);
}
