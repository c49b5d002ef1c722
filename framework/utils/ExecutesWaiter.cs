namespace engine.utils;

/// <summary>Counts calls down to one last call, and passes on every call after it.</summary>
public class ExecutesWaiter(int countExecutes, Action? onAllExecute)
{
    private int _countExecutes = Math.Max(countExecutes, 1);

    public void Execute()
    {
        if (--_countExecutes <= 0)
            onAllExecute?.Invoke();
    }
}
