namespace engine.core.social;

/// <summary>The player's friends on the social network.</summary>
public abstract class SocialUsersManager
{
    public virtual void beginSocialFriendsLoad()
    {
    }
}
