namespace engine.core.rules.cycle;

/// <summary>
/// The turns of things that grow and give. Everything is worked out from the object's record and state, the same on
/// both sides; nothing is changed here. No outcome means that the command is skipped.
/// </summary>
public abstract class FarmCycle
{
    private static readonly Dictionary<string, FarmCycle> BY_CLASS = new()
    {
        ["garden_bed_base"] = new BedCycle(),
        ["animal_base"] = new AnimalCycle(),
        ["fruit_tree_base"] = new TreeCycle(),
        ["pick_decor_base"] = new DecorCycle(),
        [PresentCycle.CLASS] = new PresentCycle(),
        ["wild_object_base"] = new WildCycle(),
        ["wild_object_beech_tree"] = new WildCycle(),
        ["wild_animal_base"] = new WildAnimalCycle(),
        [PetCycle.CLASS] = new PetCycle(),
    };

    /// <summary>None for objects that have no turns.</summary>
    public static FarmCycle? of(ItemRecord item) => BY_CLASS.GetValueOrDefault(item.superClass ?? "");

    /// <summary>The player's hand: planting, feeding, watering, harvesting, chopping.</summary>
    public abstract Outcome? pick(IFarmFacts farm, FarmObject it, FarmCommand command);

    /// <summary>The running stage has come to its end.</summary>
    public virtual Outcome? tick(IFarmFacts farm, FarmObject it) => null;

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

    protected static Collecting drawn(FarmObject it, string key) => new(it.item.dropRoot(it.state), key, it.item, it.state);
}
