namespace engine.core.ui.controls.parts;

/// <summary>Which elements show in which state. All that belong to other states are hidden.</summary>
/// <param name="states">An element may belong to several.</param>
public class StateView<TState>(params (TState state, IZephObject?[] shown)[] states)
{
    private readonly EqualityComparer<TState> _same = EqualityComparer<TState>.Default;

    public TState? current { get; private set; }

    public void show(TState state)
    {
        current = state;
        IZephObject?[] shown = [.. states.Where(row => _same.Equals(row.state, state)).SelectMany(row => row.shown)];
        foreach (var element in states.SelectMany(row => row.shown))
            element?.active = shown.Contains(element);
    }
}
