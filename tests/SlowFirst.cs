using System.Reflection;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer(typeof(larkmoor.tests.SlowFirst))]

namespace larkmoor.tests;

/// <summary>Long tests begin first, so that none is left to run alone at the end.</summary>
public sealed class SlowFirst : ITestCollectionOrderer
{
    private static readonly HashSet<string> slow = [.. typeof(SlowFirst).Assembly.GetTypes()
        .Where(type => type.GetCustomAttributes<TraitAttribute>().Any(trait => trait is { Name: "speed", Value: "slow" })).Select(type => type.FullName!)];

    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> testCollections) where T : ITestCollection =>
        [.. testCollections.OrderBy(collection => slow.Any(name => collection.TestCollectionDisplayName.Contains(name + " ") || collection.TestCollectionDisplayName.EndsWith(name)) ? 0 : 1)];
}
