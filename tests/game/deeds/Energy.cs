using larkmoor.businesslogic.energy.controllers;
using larkmoor.businesslogic.warm.controllers;

namespace larkmoor.tests.deeds;

/// <summary>Energy and warmth.</summary>
public sealed class Energy : TriedFeature
{
    private const int Step = 2;

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        var energy = EnergyManager.instance;
        state.Add("energy", energy.energy, energy.energy < energy.maxEnergy ? energy.tickEntity : null);
        state.Add("warmth", WarmManager.instance.warm, WarmManager.instance.tickEntity);
    }

    /// <summary>It was due before a meal on the one side, and after it on the other.</summary>
    public override bool Excuses(FarmChange change, Absence absence) => absence.IsLineBad && change.Name == "energy"
        && int.TryParse(change.Before.what, out int before) && int.TryParse(change.After.what, out int after) && Math.Abs(after - before) == Step;
}
