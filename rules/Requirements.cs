namespace engine.core.rules;

/// <summary>All gains and costs of a command, and what stands in its way.</summary>
/// <param name="unlocker">The first cost that is short and that an item can waive.</param>
public sealed record Requirements<T>(List<T> rewards, List<Shortage> errors, Shortage? unlocker) where T : Reward
{
    /// <summary>
    /// Collects what a command costs and yields, and checks it against what the player has. With stopAtUnlocker the check
    /// ends at the first shortage that can be waived, and that one alone is the answer.
    /// </summary>
    public static Requirements<T> of(
        IFarmFacts farm, DropRules<T> drops, DropRequest request, List<T>? earlier = null, Action<T>? dress = null, bool stopAtUnlocker = false)
    {
        var rewards = drops.collect(request, earlier, dress);
        var errors = new List<Shortage>();
        bool asksForMoneyOnly = farm.isMakingMaps && request.key == "create";
        Shortage? unlocker = null;
        if (request.key == "create" && request.producer != null)
            errors.AddRange(Limits.onCreate(farm, request.producer));
        if (asksForMoneyOnly)
            rewards.RemoveAll(reward => reward.requiredQuantity <= 0 && !reward.item.currencyForShop);
        foreach (var reward in rewards)
        {
            if (reward.requiredQuantity > 0)
                continue;
            long owned = Quantities.owned(farm, reward.item);
            if (Quantities.isEnough(owned, reward.requiredQuantity))
                continue;
            var error = new Shortage(
                Shortage.INSUFFICIENT_RESOURCE, reward.item, Math.Abs((long)reward.requiredQuantity), owned, reward.unlockerName);
            if (reward.unlockerName != null)
            {
                unlocker ??= error;
                if (stopAtUnlocker)
                    return new Requirements<T>(rewards, [error], error);
            }
            errors.Add(error);
        }
        return new Requirements<T>(rewards, errors, unlocker);
    }
}
