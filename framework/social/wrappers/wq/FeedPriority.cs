/*
 * Names the priorities that a feed post can carry.
 */
namespace engine.core.social.wrappers.wq;

public static class FeedPriority
{
    public const string LOW = "WizQAPI.Feed.Priority.LOW";
    public const string HIGH = "WizQAPI.Feed.Priority.HIGH";
}
