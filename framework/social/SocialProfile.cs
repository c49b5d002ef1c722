namespace engine.core.social;

/// <summary>A person as the social network knows them.</summary>
public class SocialProfile
{
    public string? socialUID { get; set; }
}
