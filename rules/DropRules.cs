/*
 * Turns a drop list into rewards, where a negative quantity is a cost and a positive one a gain.
 * The collecting method picks the list, leaves out drops whose conditions fail, and has each
 * remaining drop rolled into fresh rewards. It then adjusts their gold and sign, shows them to the
 * caller's callback and merges costs. Chance comes from the farm's rolls, so adding, dropping or
 * moving a roll shifts the results of those after it.
 */
namespace engine.core.rules;

/// <summary>
/// Drop tables: what a command costs and yields. The order in which drops and their entries are walked is the order of
/// the shared rolls, so it is the same for everybody or nothing is. The caller says of what class the rewards are.
/// </summary>
public sealed class DropRules<T>(IFarmFacts farm, Func<ItemRecord, T> make) where T : Reward
{
    private const string PLACE = "Default";

    /// <summary>
    /// The rewards of all drops in a list. With a list of earlier ones they join it, and costs of one item are added up.
    /// </summary>
    /// <param name="dress">Called for each reward, old and new.</param>
    public List<T> collect(DropRequest request, List<T>? earlier = null, Action<T>? dress = null)
    {
        int instanceCount = Limits.instanceCount(farm, request.producer);
        string key = request.resolveKey
            ? DropKeys.resolve(request.root, request.key, instanceCount, farm.season, farm.platform)
            : request.key;

        // The caller's own list is extended and returned, not a copy. With revert on, its old
        // rewards change sign here too, so passing the same list through twice turns them back.
        var result = earlier ?? [];
        var costs = new Dictionary<string, T>();
        foreach (var reward in result)
        {
            prepare(reward);
            if (reward.requiredQuantity < 0)
                costs[reward.item.itemName] = reward;
        }
        var drops = request.root[key];
        if (!drops.isArray)
            return result;
        foreach (var drop in drops)
        {
            if (!Conditions.dropCounts(farm, drop) || (!request.includeRandom && drop.getInt("roll") != 0))
                continue;
            foreach (var reward in roll(drop, request.producer, request.multiplier, instanceCount, request.state, request.includeRandom))
            {
                // Comes before the sign is turned, so it touches what the table lists as a cost.
                // The cast cuts towards zero: -15 gold at 0.5 gives -7.5 and so -7.
                if (request.goldFactor != 1 && reward is { item.itemName: "gold", requiredQuantity: < 0 })
                    reward.requiredQuantity = (int)(reward.requiredQuantity * request.goldFactor);
                prepare(reward);
                if (request.mergeCosts && reward.requiredQuantity < 0)
                {
                    // Only the quantity survives a merge; state, producer and drop name stay those
                    // of the first cost. The callback has already seen the merged reward with its
                    // own quantity, not the sum.
                    if (costs.TryGetValue(reward.item.itemName, out var cost))
                    {
                        cost.requiredQuantity += reward.requiredQuantity;
                        continue;
                    }
                    costs[reward.item.itemName] = reward;
                }
                result.Add(reward);
            }
        }
        return result;

        void prepare(T reward)
        {
            if (request.revert)
                (reward.requiredQuantity, reward.withCreateEventAfterApply) = (-reward.requiredQuantity, false);
            dress?.Invoke(reward);
        }
    }

    /// <summary>One drop: first its own roll, then entry by entry the quantities that are left to chance.</summary>
    /// <param name="withDice">Off: nothing is rolled, and of a range the least is told.</param>
    public List<T> roll(Json drop, ItemRecord? producer, long multiplier, int instanceCount, int state, bool withDice = true)
    {
        var result = new List<T>();
        int sides = drop.getInt("roll");
        // One throw serves all entries of the drop. With 100 sides, a throw of 45 passes an entry
        // for 1 to 50 and skips one for 51 to 100; without sides it is 0 and the range check is
        // passed over.
        int rolled = sides > 0 ? farm.roll(1, sides, PLACE) : sides;
        foreach (var (name, entry) in drop["items"].SelectMany(items => items.members))
        {
            string? unlocker = entry.getTextOrNull("unlocker");
            if (unlocker != null && farm.item(unlocker) is { } lockItem && farm.isUnlocked(lockItem.id))
                continue;
            if (rolled != 0 && (rolled < entry.getInt("min_value", 1) || rolled > entry.getInt("max_value", sides)))
                continue;
            var item = farm.item(name);
            if (item == null)
            {
                if (farm.isDeveloper)
                    throw new NotImplementedException("Dont know anything about object: " + name);
                continue;
            }
            // Levels are not multiplied. The quantity is rolled before the check of place below,
            // so an entry refused there has still used its roll.
            float quantity = rollQuantity(entry, instanceCount, withDice) * (name == "level" ? 1 : multiplier);
            if (quantity > 0 && !canBeGotHere(item))
                continue;
            if (name == "random_present")
            {
                // Without dice a random present leaves no trace in the result.
                if (withDice)
                    addRandomProducts(result, entry, quantity);
                continue;
            }
            var reward = make(item);
            reward.requiredQuantity = quantity;
            reward.transactionType = Reward.ITEM_ACTION;
            reward.unlockerName = unlocker;
            reward.isHidden = entry.getBool("is_hidden");
            reward.dropName = drop.getTextOrNull("name");
            reward.isDropRandom = sides != 0;
            reward.producer = producer;
            reward.state = state;
            result.Add(reward);
        }
        return result;
    }

    private float rollQuantity(Json entry, int instanceCount, bool withDice)
    {
        float low = entry.getFloat("min_quantity", 1);
        float high = entry.getFloat("max_quantity", low);
        if (entry.has("inc_percent_by_count"))
        {
            // With 10 pieces, 50 percent and 3 copies, 10 / 100 * 50 * 2 adds 10, making 20. One
            // copy adds nothing, and fractions of the growth are cut off.
            float percent = entry.getFloat("inc_percent_by_count");
            low += grown(low);
            high += grown(high);

            int grown(float quantity) => (int)(quantity / 100 * percent * (instanceCount - 1));
        }
        // A fixed quantity uses no roll and keeps its fraction; the bounds of a range are cut to
        // whole numbers.
        return low == high || !withDice ? low : farm.roll((int)low, (int)high, PLACE);
    }

    private bool canBeGotHere(ItemRecord item) =>
        item.canBeGotAtLocations is null or "" or "all"
        || item.canBeGotAtLocations.Split(',').Contains(farm.locationId.ToString());

    private void addRandomProducts(List<T> result, Json entry, float quantity)
    {
        if (quantity <= 0)
            return;
        string[] kinds = entry.getText("products_filter_flags").Split(',', StringSplitOptions.RemoveEmptyEntries);
        // Sorted because the roll is an index into this list: another order would give another
        // product for the same roll. Without filter flags no product matches.
        var products = farm.allProductItems
            .Order()
            .Select(farm.item)
            .OfType<ItemRecord>()
            .Where(product => Conditions.isOfKind(product, kinds)
                && product.isAvailableForCurrentLocation(farm.locationId.ToString())
                && farm.level >= product.requiredLevel
                && Conditions.isShown(farm, product)
                && product.isRandomGift)
            .ToList();
        // Each piece is a roll and a reward of its own, and the same product may come again. An
        // empty list uses no roll.
        for (int left = Quantities.round(quantity); left > 0 && products.Count > 0; left--)
        {
            var reward = make(products[farm.roll(0, products.Count - 1, "giveRandomPresent")]);
            reward.requiredQuantity = 1;
            reward.transactionType = -1;
            result.Add(reward);
        }
    }
}
