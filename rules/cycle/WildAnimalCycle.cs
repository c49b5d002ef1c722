namespace engine.core.rules.cycle;

/// <summary>An animal that is caught with one touch.</summary>
public sealed class WildAnimalCycle : FarmCycle
{
    public override IReadOnlyList<string> classes => ["wild_animal_base"];

    public override Outcome pick(IFarmFacts farm, FarmObject it, FarmCommand command) =>
        new(it.state, it.extra) { isGone = true, isLast = true, collect = [drawn(it, command.name)] };
}
