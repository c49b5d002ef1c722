/*
 * Names a delegate's method, the last if several are combined.
 */
namespace engine.core.utils;

public class CsharpReflectionService : IReflectionService
{
    public string? getDelegateFunctionName(Delegate? function) => function?.Method.Name;
}
