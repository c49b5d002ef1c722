namespace engine.core.utils;

/// <summary>Mail by way of the system's own mail program.</summary>
public static class IosUtils
{
    /// <summary>Writes the attachment into a file and opens a new mail that names it.</summary>
    public static void sendEmail(
        string intentTitle, string packageAppName, string receiver, string subject, string body, string attachmentName, string attachmentContent)
    {
        string attachment = attachmentName == "" ? "" : "&attachment=" + saveAttachment(attachmentName, attachmentContent);
        GameContext.apiManager.platform.redirectToUrl($"mailto:{receiver}?subject={escape(subject)}&body={escape(body)}{attachment}");

        // Mail programs take a plus for itself.
        static string? escape(string text) => UrlHelper.UrlEncode(text)?.Replace("+", "%20");
    }

    /// <returns>Where it lies.</returns>
    public static string saveAttachment(string name, string content)
    {
        string path = Path.Combine(Path.GetTempPath(), "logs", name);
        Log.i($"saving log file to {path}", LogTag.TAMVIK);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, content);
        return path;
    }
}
