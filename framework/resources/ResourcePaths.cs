namespace engine.core.resources;

/// <summary>The address of every file that the game loads.</summary>
public static class ResourcePaths
{
    private const string ROOT_ROOT = "mobilestamvik/kelvarn";

    /// <summary>Below the place where all resources lie; the path starts with a slash.</summary>
    public static string getRootUrl(string relativePath) => GameContext.apiManager.platform.getFileStaticUrl(ROOT_ROOT + relativePath);

    /// <summary>An item's picture. One that lies deeper than a folder is kept in that folder, under the joined names.</summary>
    public static string? getItemBundleSpecificUrl(string? relativePath)
    {
        if (relativePath is null)
            return null;
        string[] pieces = relativePath.Split('/');
        string path = pieces.Length > 2 ? $"{pieces[0]}/{string.Join('-', pieces[1..])}" : relativePath;
        return getRootUrl("/items/" + path);
    }
}
