/*
 * Posts a message to a player's wall on the social network and counts it for analytics. The
 * picture goes out as the id that the network's cache has for its path, otherwise as a static
 * address, and as null when there is no path.
 */
using engine.core;

namespace Engine.Core.Utils;

/// <summary>Writes on a wall, with a picture that the network may know already.</summary>
public static class SentWallPictureHelper
{
    public static void postToWallImage(
        string? picturePath, GameUser user, string? wallType, string title, string message, Action? onPost, Action<string>? onCancel, Json? parameters)
    {
        // Without a wall type nothing is posted or counted, and neither callback is run.
        if (wallType is null or "" or "none")
        {
            Analytics.trackWarningError($"wall type null during sending request in SentWallPictureHelper, image path: {picturePath}");
            return;
        }
        var social = GameContext.apiManager.social!;
        string? known = picturePath is null ? null : social.imageCacheIds(picturePath);
        // A post without a picture counts as not cached too, since known is null then as well.
        Analytics.trackWallAds(wallType, known is null ? "wall_events_ncached" : "wall_events_cached", 1);
        string? picture = known ?? (picturePath is null ? null : ResourcePaths.getFileStaticUrl(picturePath)); // the network fetches it from there
        social.wallPost(user.profile.socialUID, title, $"{message} {GameContext.text["commonWallTollbrookText"]}", picture, onPost, onCancel, wallType, parameters);
    }
}
