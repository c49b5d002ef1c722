using System.Collections.Frozen;

namespace engine.core.rules.cycle;

/// <summary>
/// The turns of things that grow and give. Everything is worked out from the object's record and state, the same on
/// both sides; nothing is changed here. No outcome means that the command is skipped.
/// </summary>
public abstract class FarmCycle
{
    private static readonly FrozenDictionary<string, FarmCycle> BY_CLASS = (
        from type in typeof(FarmCycle).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(FarmCycle))
        let cycle = (FarmCycle)Activator.CreateInstance(type)!
        from name in cycle.classes
        select KeyValuePair.Create(name, cycle)).ToFrozenDictionary();

    /// <summary>Whose turns these are: what records have as "superClass".</summary>
    public abstract IReadOnlyList<string> classes { get; }

    /// <summary>The endings of its models' names; each stage may have one of its own.</summary>
    public virtual IReadOnlyList<string> models => [""];

    /// <summary>What a clan can learn so that its members may have more of them.</summary>
    public virtual string? clanSkill => null;

    /// <summary>None for objects that have no turns.</summary>
    public static FarmCycle? of(ItemRecord item) => BY_CLASS.GetValueOrDefault(item.superClass ?? "");

    /// <summary>The player's hand: planting, feeding, watering, harvesting, chopping.</summary>
    public abstract Outcome? pick(IFarmFacts farm, FarmObject it, FarmCommand command);

    /// <summary>The running stage has come to its end.</summary>
    public virtual Outcome? tick(IFarmFacts farm, FarmObject it) => null;

    /// <summary>What the player can count on from it; none when that is nothing, or a surprise.</summary>
    public virtual Yield? brings(IFarmFacts farm, FarmObject it) => null;

    /// <summary>Its product, when it is ripe in one state and gets there by waiting in another.</summary>
    protected static Yield? product(FarmObject it, int ripe, int waiting, bool hasToBegin)
    {
        long round = it.item.stageTime(waiting);
        return Yield.of(it.item.dropRoot(ripe), it.item.shopProduct ?? it.item.pickTooltip ?? "", it.millisecondsLeft + (hasToBegin ? round : 0), round);
    }

    /// <summary>A growing crop isn't sold with its bed, and a withered tree stays where it is.</summary>
    public static bool mayBeSold(FarmObject it) => it.item.sell && (of(it.item)?.canSell(it) ?? true);

    public static bool mayBeMoved(FarmObject it) => of(it.item)?.canMove(it) ?? it.item.move;

    protected virtual bool canSell(FarmObject it) => true;

    protected virtual bool canMove(FarmObject it) => it.item.move;

    /// <summary>The running stage ends at once, for premium currency or for a speed item.</summary>
    public Outcome? speedUp(IFarmFacts farm, FarmObject it, FarmCommand command)
    {
        if (!canSpeedUp(it) || tick(farm, it) is not { } ended)
            return null;
        var list = speedUpList(farm, it, command.name);
        if (command.name != FarmCommand.SPEED_UP_BY_GOLD)
            return DropKeys.hasList(farm, list.root, list.key, list.producer) ? ended with { collect = [list] } : null;
        int price = Prices.speedUp(it.secondsLeft ?? 0);
        return ended with { price = price * priceFactor(farm, it), collect = [list with { multiplier = Math.Max(price, 1) }] };
    }

    protected virtual bool canSpeedUp(FarmObject it) => false;

    protected virtual Collecting speedUpList(IFarmFacts farm, FarmObject it, string key) => new(it.item.dropRoot(it.state), key, it.item);

    protected virtual int priceFactor(IFarmFacts farm, FarmObject it) => 1;

    /// <summary>How much of the premium currency stands in the list for each unit of the price.</summary>
    protected static int unitOfPrice(IFarmFacts farm, FarmObject it)
    {
        var request = new DropRequest(it.item.dropRoot(it.state), FarmCommand.SPEED_UP_BY_GOLD) { producer = it.item, includeRandom = false };
        var first = new DropRules<Reward>(farm, static item => new Reward(item)).collect(request).FirstOrDefault();
        return first == null ? 1 : (int)Math.Abs(first.requiredQuantity);
    }

    protected static Collecting drawn(FarmObject it, string key) => new(it.item.dropRoot(it.state), key, it.item, it.state);
}
