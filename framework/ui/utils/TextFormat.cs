namespace engine.core.ui.utils;

/// <summary>How a text is set, as layouts write it.</summary>
public class TextFormat
{
    public int size { get; set; }
    public string? font { get; set; }
    public string? fontMaterialName { get; set; }

    /// <summary>Codes of the text renderer, handed on unchanged.</summary>
    public int align { get; set; }
    public int horizontalWrapMode { get; set; }
    public int verticalWrapMode { get; set; }
    public int style { get; set; }
    public string? color { get; set; }
    public bool resizeTextForBestFit { get; set; }
    public int resizeTextMinSize { get; set; }
    public int resizeTextMaxSize { get; set; }
    public float characterSpacing { get; set; }
    public float wordSpacing { get; set; }
    public float lineSpacing { get; set; }
    public float paragraphSpacing { get; set; }
}
