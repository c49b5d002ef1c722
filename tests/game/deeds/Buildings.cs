namespace larkmoor.tests.deeds;

/// <summary>Ruins and what becomes of them.</summary>
public sealed class Buildings : TriedFeature
{
    public override double Share => 1.5;

    /// <summary>Only what has a window in which it can be built.</summary>
    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        if (player.Pick(farm.Standing<BuildingBase>().Where(building => building is not (FactoryDraftsman or ShootingRangeBase or ClickerObject or TimeLimitedVideoObject))) is { } building)
            player.Do("build", () => build(player, building));
    }

    private static void build(RandomPlayer player, BuildingBase building)
    {
        switch (player.Next(7))
        {
            case var _ when building is CreatableCaveBuildingPlace: building.executeSmartAction(); break; // a tap finds out whether it is open
            case 0 when building.canSell: building.removeBuild(); break;
            case 6 when player.Pick(building.customizeSkins ?? []) is { } skin: building.buyCustomizeSkin(new(skin)); break;
            case 1: building.changeCustomizeSkin(player.Next(4)); break;
            case < 4 when building is PickDecorBase: building.executeSmartAction(); break;
            case var _ when building.canBuild: building.completeBuild(); break;
        }
    }
}
