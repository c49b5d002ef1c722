using engine.core.ui.controls.dropicons;

namespace engine.core.managers.drop;

/// <summary>
/// Shows what a command gives, and where asked what it takes: it hops out of the object that it came from, or flies over the
/// screen. The player has it already.
/// </summary>
public abstract class DropManager : IReloadable
{
    private const int DROP_LIMIT = 16;
    private const float SPREAD = 0.03f;

    private readonly List<DropItem> _drops = [];

    /// <summary>They hold nobody up: windows open over them. Who leaves without them hears of it.</summary>
    private readonly List<(DropItem drop, Action? onLost)> _waiting = [];

    /// <summary>What lies in something that is still opening: the player has it, and hasn't seen it yet.</summary>
    private readonly Dictionary<GameAction, RewardItem[]> _heldBack = [];

    /// <summary>Chance for the eye alone: client and server needn't agree on it.</summary>
    public Random dropRnd { get; } = new();

    /// <summary>Goods or resources are on their way: windows that can wait do.</summary>
    public bool dropInProgress => _drops.Exists(drop => drop.icon.disableShowWindow && isReward(drop.item.itemType));

    /// <summary>For developers: nothing starts.</summary>
    public bool dropDisable { get; private set; }

    public static bool isReward(string? itemType) => itemType is "inventory" or "reward";

    protected abstract DropItem createDropItem(IDropIcon icon, DropParams dropParams, ItemMeta item, int quantity, bool isQuantityPositive);

    public void disableEnableDrop() => dropDisable = !dropDisable;

    // ---- after a command ----

    public void loadState(GameAction action)
    {
        _heldBack.Remove(action);
        if (action.rewards.Count == 0)
            return;
        if (bool.TryParse(action.urlVars["no_drop"], out bool isHeldBack) && isHeldBack)
        {
            _heldBack[action] = [.. action.rewards.Where(reward => isShown(reward) && reward.requiredQuantity > 0)];
            return;
        }
        mergeWhereAsked(action);
        foreach (var reward in action.rewards.ToArray())
        {
            if (isShown(reward))
                drop(reward, action);
        }
        GameContext.windowsManager?.tryOpenWindowsFromWaitList(true);
    }

    /// <summary>Where costs are shown, so is what comes without a quantity, such as a thing that is only announced.</summary>
    private static bool isShown(RewardItem reward) =>
        reward.meta is { noDrop: false } && (reward.requiredQuantity >= 1 || reward.dropParams.visualizeNegative);

    /// <summary>A chest that gives the same thing many times shows it once.</summary>
    private static void mergeWhereAsked(GameAction action)
    {
        if (ObjectManager.getMetaByName(action.rewards[0].trackLabelStatsItem) is not { dontSplitDropAtComboPick: true })
            return;
        var merged = new List<RewardItem>();
        foreach (var reward in action.rewards.Where(isShown))
        {
            if (merged.Find(known => known.meta!.itemName == reward.meta!.itemName) is { } known)
                known.requiredQuantity += reward.requiredQuantity;
            else
                merged.Add(reward);
        }
        action.rewards = merged;
    }

    private void drop(RewardItem reward, GameAction action)
    {
        var parameters = reward.dropParams;
        parameters.targetObject ??= action.target as ObjectBase;
        parameters.gameAction = action;
        float spread = dropRnd.NextSingle();
        foreach (int piece in splitDrop(reward.meta!, (int)Math.Abs(reward.requiredQuantity), reward))
        {
            addDropItem(createDropItem(iconFor(reward, spread), DropParams.copy(parameters), reward.meta!, piece, reward.requiredQuantity > 0));
            spread += SPREAD;
        }
    }

    private static IDropIcon iconFor(RewardItem reward, float spread)
    {
        var parameters = reward.dropParams;
        if (parameters.targetObject is not { meta.screenDrop: false } source || parameters.screenDrop)
            return Drop2DIcon.make(parameters.iconType);
        if (parameters.icon3dType == DropParams.DropIconType.icon3dTypeUndefined)
        {
            string? asked = string.IsNullOrEmpty(reward.meta!.dropIcon3dType) ? source.meta.dropIcon3dType : reward.meta.dropIcon3dType;
            parameters.icon3dType = DropHelper.getDrop3dIconTypeFromString(asked);
        }
        return parameters.icon3dType == DropParams.DropIconType.icon3dType2 ? new Drop3DIconType2(spread) : new Drop3DIcon(spread);
    }

    /// <summary>A large amount comes in several pieces of unlike size.</summary>
    public static List<int> splitDrop(ItemMeta meta, int quantity, RewardItem reward)
    {
        if (meta.dropSplitParts == 0 || quantity == 0 || !reward.dropParams.needSplitDrop)
            return [quantity];
        var pieces = new List<int>();
        int given = 0, free = (int)(quantity * 0.5);
        for (int i = 1; i < meta.dropSplitParts && free >= 1; i++)
        {
            int cut = (int)(GameRoot.current.random.NextSingle() * free + given + 1);
            free = (int)((quantity - cut) * 0.8);
            pieces.Add(cut - given);
            given = cut;
        }
        if (quantity - given >= 1)
            pieces.Add(quantity - given);
        return pieces;
    }

    // ---- those on their way ----

    public void addDropItem(DropItem dropItem)
    {
        if (dropItem.hasArrived || dropItem.item.isDialog || dropItem.item.itemType == "unlock")
            return;
        _drops.Add(dropItem);
        collectAllBut(DROP_LIMIT);
    }

    /// <summary>The player is about to look elsewhere: nothing goes on lying there.</summary>
    public void collectAllDrop() => collectAllBut(0);

    private void collectAllBut(int latest)
    {
        foreach (var old in _drops.Take(_drops.Count - latest).ToArray())
            old.collect();
    }

    /// <summary>It has arrived.</summary>
    public void removeDrop(DropItem drop)
    {
        drop.hasArrived = true;
        if (!_drops.Remove(drop))
            return;
        GameContext.windowsManager?.tryOpenWindowsFromWaitList(false);
        GameContext.uiContext?.updateGuiPanelsOnAction();
        GameEventManager.instance.dispatchOnDropRemovedFromScene();
    }

    public void removeAllDrop()
    {
        _heldBack.Clear();
        var all = _drops.ToArray();
        _drops.Clear();
        foreach (var drop in all.Reverse())
            drop.remove();
        var left = _waiting.FindAll(one => !one.drop.hasArrived);
        _waiting.Clear();
        foreach (var (drop, onLost) in left)
        {
            drop.remove();
            onLost?.Invoke();
        }
    }

    void IReloadable.onReload() => removeAllDrop();

    /// <summary>Gains that a counter of the HUD doesn't show yet.</summary>
    public long getCurrentDropCount(string itemName) =>
        _drops.Where(drop => drop.isQuantityPositive && drop.item.itemName == itemName).Sum(drop => (long)drop.quantity)
        + heldBack.Where(reward => reward.meta!.itemName == itemName).Sum(reward => (long)reward.requiredQuantity);

    /// <summary>What has gone without opening keeps nothing.</summary>
    private IEnumerable<RewardItem> heldBack => _heldBack.Where(command => command.Key.target is ObjectBase { destroyed: false }).SelectMany(command => command.Value);

    public void updateIconsPosition()
    {
        foreach (var drop in _drops)
            drop.updatePosition();
    }

    /// <summary>One item that only shows where to look for it.</summary>
    public void flyOverScreen(ItemMeta item, DropParams way) => addDropItem(createDropItem(Drop2DIcon.make(way.iconType), way, item, 1, true));

    /// <summary>One item that appears on the map. What it brings comes when it is picked up.</summary>
    /// <param name="onLost">The player has left, and it still lay there.</param>
    public void dropObjectWaitingToClick(string itemMetaName, Vec3 dropWorldPos, Action? onCollectHandler, Action? onLost = null)
    {
        if (ObjectManager.getMetaByName(itemMetaName) is not { } item)
            return;
        var (x, y, z) = dropWorldPos;
        _waiting.RemoveAll(one => one.drop.hasArrived);
        var way = new DropParams(new Vec3(x, z, y)) { onCollectHandler = onCollectHandler, needClickToDropForCollect = true };
        _waiting.Add((createDropItem(new Drop3DIcon(0.3f), way, item, 1, true), onLost));
    }
}
