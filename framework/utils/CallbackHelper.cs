namespace engine.core.utils;

public static class CallbackHelper
{
    /// <summary>For a button that only closes its message.</summary>
    public static readonly Action DO_NOTHING_CALLBACK = () => { };
}
