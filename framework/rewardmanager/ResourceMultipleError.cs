namespace engine.core.rewardmanager;

/// <summary>The player has too little of several things.</summary>
public class ResourceMultipleError(List<ResourceError> errors) : Exception("Not enough resources.")
{
    public List<ResourceError> errors { get; } = errors;
}
