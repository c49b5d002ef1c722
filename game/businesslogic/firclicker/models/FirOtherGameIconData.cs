namespace larkmoor.businesslogic.firclicker.models;

/// <summary>Another game: its banner, and where it is to be had.</summary>
public sealed class FirOtherGameIconData(string? imageIconPath, string url) : GameItemIconBaseDataEntity
{
    public const string IMAGE_ICON_PATH_KEY = "image_path";
    public const string URL_KEY = "url";

    public string? ImageIconPath { get; } = imageIconPath;
    public string Url { get; } = url;
}
