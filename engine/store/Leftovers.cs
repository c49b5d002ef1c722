namespace tamvik;

/// <summary>Files that nobody needs any more.</summary>
public static class Leftovers
{
    /// <summary>Another program may have the file open, as one that looks for viruses does. Then it stays until somebody finds it again.</summary>
    public static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Write(LogType.Warning, $"{Path.GetFileName(path)} can't be deleted yet: {error.Message}");
        }
    }
}
