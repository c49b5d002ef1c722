namespace engine.core.interfaces;

public interface IReflectionService
{
    /// <summary>The name of the method that a callback calls.</summary>
    string? getDelegateFunctionName(Delegate? function);
}
