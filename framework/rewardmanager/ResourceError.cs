namespace engine.core.rewardmanager;

/// <summary>The player has too little of something.</summary>
public class ResourceError(string message) : Exception(message)
{
}
