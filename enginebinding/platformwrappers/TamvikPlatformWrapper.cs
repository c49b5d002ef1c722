using System.ComponentModel;
using System.Runtime.InteropServices;
using engine.core.localization;
using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers;

/// <summary>What all platforms have from the program that the game runs in.</summary>
public abstract class TamvikPlatformWrapper : PlatformApiWrapper
{
    private const string ENGLISH = "en_US";

    private static readonly Dictionary<string, string> LOCALES = new()
    {
        ["en"] = ENGLISH, ["fr"] = "fr_FR", ["de"] = "de_DE", ["it"] = "it_IT", ["ja"] = "ja_JP", ["lv"] = "lv_LV", ["ru"] = "ru_RU", ["es"] = "es_ES",
    };

    private const float LARGEST_SCALE = 1.2f;

    private string? _systemLanguage;

    protected static DesktopProgram program => DesktopProgram.current;

    public override bool fullScreen { get => program.isFullScreen(); set => program.setFullScreen(value); }
    public override void closeApplication() => program.close();

    /// <summary>A larger window shows a little more, and then everything grows.</summary>
    protected static Vec2 stretchedScale(int screenWidth, int screenHeight)
    {
        var (width, height) = (TamvikContext.defaultUiWidth, TamvikContext.defaultUiHeight);
        return new(Math.Clamp(screenWidth, width, width * LARGEST_SCALE), Math.Clamp(screenHeight, height, height * LARGEST_SCALE));
    }

    /// <summary>The system's language that reads the game's right-to-left texts.</summary>
    protected virtual string rightToLeftLanguage => "ar";

    /// <summary>The first of the player's languages that the game speaks. Every text asks for it until he has one of his own.</summary>
    public override string systemLanguage => _systemLanguage ??= findLanguage();

    private string findLanguage()
    {
        var known = program.languages.Select(code => code == rightToLeftLanguage ? "ar_DZ" : LOCALES.GetValueOrDefault(code)).OfType<string>().ToList();
        return known.Find(LocalizationManager.isLocaleAvailable) ?? known.FirstOrDefault(ENGLISH);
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
