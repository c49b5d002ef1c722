using System.ComponentModel;
using System.Globalization;
using System.Runtime.InteropServices;
using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers;

/// <summary>What all platforms have from the program that the game runs in.</summary>
public abstract class TamvikPlatformWrapper : PlatformApiWrapper
{
    private static readonly Dictionary<string, string> LOCALES = new()
    {
        ["fr"] = "fr_FR", ["de"] = "de_DE", ["it"] = "it_IT", ["ja"] = "ja_JP", ["lv"] = "lv_LV", ["ru"] = "ru_RU", ["es"] = "es_ES",
    };

    protected static DesktopProgram program => DesktopProgram.current;

    public override bool fullScreen { get => program.isFullScreen(); set => program.setFullScreen(value); }
    public override void closeApplication() => program.close();

    /// <summary>The system's language that reads the game's right-to-left texts.</summary>
    protected virtual string rightToLeftLanguage => "ar";

    public override string systemLanguage
    {
        get
        {
            string language = program.language ?? (Environment.GetEnvironmentVariable("LANG") is { Length: >= 2 } set ? set : CultureInfo.InstalledUICulture.Name);
            string code = language.Length < 2 ? "" : language[..2];
            return code == rightToLeftLanguage ? "ar_DZ" : LOCALES.GetValueOrDefault(code, "en_US");
        }
    }

    /// <summary>Addresses come from configuration and server; a system would start programs for other kinds.</summary>
    protected virtual IReadOnlyList<string> opens => ["http", "https", "mailto"];

    public override void redirectToUrl(string path)
    {
        if (!Uri.TryCreate(path, UriKind.Absolute, out var address) || !opens.Contains(address.Scheme))
        {
            logger.warn("Not opened: " + path);
            return;
        }
        try
        {
            program.open(address);
        }
        catch (Win32Exception error) // the system has no program for it
        {
            logger.warn($"Not opened: {path}: {error.Message}");
        }
    }

    public override string readableUserData =>
        base.readableUserData + $"{GameContext.text["user_data_platform"]}: {RuntimeInformation.RuntimeIdentifier}\n{GameContext.text["user_data_os"]}: {RuntimeInformation.OSDescription}\n";

    public override bool revisionIsSupported(Json revisions) => revisions.getInt("MobBundleVersionCode") <= StaticConfig.MobBundleVersionCode;
}
