/*
 * Reports a second set-up of a singleton, naming its class and the static field to use instead.
 */
namespace engine.core.utils;

public class SingletonReinitialiseException(string className, string fieldName)
    : Exception($"You are attempting to reinitialse singleton class '{className}'. Use static field '{fieldName}' instead.")
{
}
