using engine.core.actionProcessor;

namespace larkmoor.tests.deeds;

/// <summary>Houses that have a present ready now and then.</summary>
public sealed class PresentFactories : TriedFeature
{
    public override double Share => 2;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        if (player.Pick(farm.Standing<PresentFactory>()) is { } house) player.Do("take a present", () => RandomPlayer.Order(Command.PICK, house));
    }
}
