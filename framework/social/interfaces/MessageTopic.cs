namespace engine.core.social.interfaces;

/// <summary>What the player wants to be reminded of.</summary>
[Flags]
public enum MessageTopic
{
    NEWS = 1,
}
