using System.Reflection;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer(typeof(larkmoor.tests.SlowFirst))]

namespace larkmoor.tests;

/// <summary>Long tests begin first, and the longest of all before them, so that none is left to run alone at the end.</summary>
public sealed class SlowFirst : ITestCollectionOrderer
{
    private static readonly string[] speeds = ["slowest", "slow"];

    private static readonly Dictionary<string, int> places = typeof(SlowFirst).Assembly.GetTypes()
        .SelectMany(type => type.GetCustomAttributes<TraitAttribute>().Where(trait => trait.Name == "speed").Select(trait => (type.FullName, Place: Array.IndexOf(speeds, trait.Value))))
        .ToDictionary(slow => slow.FullName!, slow => slow.Place);

    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> testCollections) where T : ITestCollection =>
        [.. testCollections.OrderBy(collection => collection.TestCollectionDisplayName.Split(' ').Min(word => places.GetValueOrDefault(word, speeds.Length)))];
}
