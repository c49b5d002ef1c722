namespace engine.core.resources;

/// <summary>The front door for every file that the game does not hold in code.</summary>
public class ResourceManager
{
    public virtual void loadText(
        string url, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null, bool force = false)
    {
    }

    /// <summary>What failed is loaded anew at the next need.</summary>
    public virtual void cleanAllErrorsLoaders()
    {
    }
}
