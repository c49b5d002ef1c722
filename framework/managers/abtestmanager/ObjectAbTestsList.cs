namespace engine.core.managers.abtestmanager;

/// <summary>The variants of one test, in their order.</summary>
public sealed class ObjectAbTestConfigList : List<ObjectAbTestConfig?>
{
    public static ObjectAbTestConfigList? load(Json variants) => variants.isArray ? [.. variants.Select(ObjectAbTestConfig.load)] : null;
}

/// <summary>By the names of tests: what their variants change about one thing.</summary>
public sealed class ObjectAbTestsList : Dictionary<string, ObjectAbTestConfigList?>
{
    public bool isEmpty => Count == 0;
    public List<string> orderedKeys => [.. Keys.Order(StringComparer.InvariantCulture)];
    public string defaultKey => orderedKeys[0];

    public static ObjectAbTestsList load(Json tests)
    {
        var list = new ObjectAbTestsList();
        foreach (var (test, variants) in tests.members)
            list[test] = ObjectAbTestConfigList.load(variants);
        return list;
    }
}
