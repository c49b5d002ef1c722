namespace engine.core.rewardmanager;

/// <summary>All that stands in the way of a command, in the order in which it was found.</summary>
public class ResourceMultipleError(List<ResourceError> errors) : Exception(string.Join("; ", errors))
{
    public List<ResourceError> errors { get; } = errors;
}
