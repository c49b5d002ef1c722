namespace engine.core.interfaces;

public interface IReflectionService
{
    string getDelegateFunctionName(Delegate function);
}
