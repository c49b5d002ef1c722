namespace engine.core.social;

/// <summary>Who logged the player in. Stored and sent by name.</summary>
public enum SocialPlatform
{
    LOCAL = 0,
    NONE = 1,
    FB = 2,
    MB = 3,
    MX = 4,
    VK = 5,
    OD = 6,
    GP = 7,
    DR = 8,
    GD = 9,
    PLINGA = 10,
    ADMIN = 11,
    YG = 12,
}
