namespace engine.core.utils;

public static class IconHelper
{
    /// <summary>The picture that the configuration names for the platform of this build.</summary>
    public static string? iconPathByNetwork(Json? paths)
    {
        var path = paths?[GameContext.apiManager.gamePlatform.ToString()];
        return path is { exists: true } ? path.asText() : null;
    }
}
