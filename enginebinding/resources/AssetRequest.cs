namespace tamvikwrapper.resources;

/// <summary>A file of a package on its way: another thread decodes it, and the result is there at a later frame.</summary>
public sealed class AssetRequest
{
    public AssetRequest(PackageReader reader, string file) => GameRoot.runAside(() =>
    {
        IReadOnlyList<object> read = [];
        try
        {
            read = reader.read(file);
        }
        catch (Exception error)
        {
            Log.e($"\"{file}\" cannot be read: {error.Message}", LogTag.RESOURCES);
        }
        MainThreadTask.run(() => finish(read));
        return Task.CompletedTask;
    });

    /// <summary>Raised once. Who comes later reads <see cref="isDone"/>.</summary>
    public event Action<AssetRequest>? completed;

    public bool isDone { get; private set; }

    /// <summary>The whole file, then the sprites of an atlas. Nothing when the file is damaged or missing.</summary>
    public IReadOnlyList<object> all { get; private set; } = [];

    public object? asset => all.Count > 0 ? all[0] : null;

    private void finish(IReadOnlyList<object> read)
    {
        all = read;
        isDone = true;
        completed?.Invoke(this);
        completed = null;
    }
}
