namespace engine.core.managers.neighbors;

/// <summary>The tabs of the friends' strip.</summary>
public enum FriendsTypes
{
    Friends,
    Neighbours,
}
