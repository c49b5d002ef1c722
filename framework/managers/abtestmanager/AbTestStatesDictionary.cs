namespace engine.core.managers.abtestmanager;

/// <summary>Which variant the player has in each test. Whoever is in none has the first.</summary>
public class AbTestStatesDictionary
{
    private readonly Dictionary<string, int> _states = [];

    public void load(Json states)
    {
        _states.Clear();
        foreach (var (test, state) in states.members)
            _states[test] = state.asInt();
    }

    public int stateValue(string test) => _states.GetValueOrDefault(test);
}
