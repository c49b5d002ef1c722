using engine.core.managers.ads;

namespace engine.core.gameobject.core;

// What a film can do for an object.
public partial class ObjectBase
{
    private const string FILM_ALLOWED = "video_enable";

    private static RewardedVideoManager? films => GameContext.gameManager?.rewardedVideoManager;

    /// <summary>What it will give was rolled in advance, so that it can be shown before the film: item names and counts.</summary>
    public Dictionary<string, int>? preparedRewards { get; set; }

    public bool isVideoEnable => films?.adIsAvailableAndConfigAllows(meta.videoSettings, FILM_ALLOWED) == true;
    public bool isInterstitialVideoEnable => films?.adInterstitialIsAvailableAndConfigAllows(meta.videoSettings, FILM_ALLOWED) == true;
}
