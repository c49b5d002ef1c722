/*
 * Puts a proxy in place of GameContext.downloadersProvider that loses downloads until IsMended is
 * set. Begin keeps the former provider, and Invoke passes calls on to it once the line is mended.
 */
using System.Reflection;

namespace larkmoor.tests;

/// <summary>A line on which every file is lost, until it is mended.</summary>
public class LostFiles : DispatchProxy
{
    private IDownloadersProvider files = null!;

    public bool IsMended { get; set; }

    public static LostFiles Begin()
    {
        // DispatchProxy derives a class from LostFiles at run time, so LostFiles must stay
        // unsealed and keep a constructor without parameters.
        var line = Create<IDownloadersProvider, LostFiles>();
        var lost = (LostFiles)(object)line;
        lost.files = GameContext.downloadersProvider;
        GameContext.downloadersProvider = line;
        return lost;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? args) => IsMended ? method!.Invoke(files, args) : new Nothing();

    private sealed class Nothing : IResourceProvider
    {
        public float progress => 0;
        public long bytesDownloaded => 0;

        /// <summary>
        /// The error comes before load returns, and neither the retries nor onComplete are used.
        /// </summary>
        public void load(
            string url, URLVariables? urlVars, ResourceType type, string? rev, Action<IResourceProvider>? onComplete, Action<string>? onError,
            Action<IResourceProvider>? onProgress, int retries = -1, bool ownErrorTracker = false) => onError?.Invoke("lost");

        public void abort()
        {
        }

        public object? getData(string id) => null;
        public bool hasData(string id) => false;
    }
}
