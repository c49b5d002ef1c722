namespace larkmoor.ui.windows.settings.entities;

/// <summary>A community: its picture, what it is, and its address.</summary>
public sealed class SocialNetworkIconData(string? communityIconPath, string communityDescText, string? communityLink) : GameItemIconBaseDataEntity
{
    public string? CommunityIconPath { get; } = communityIconPath;
    public string CommunityDescText { get; } = communityDescText;
    public string? CommunityLink { get; } = communityLink;
}
