namespace engine.core.ui.utils;

/// <summary>
/// How a text is set, as layouts write it. A text field keeps the format it is given: change it, and hand it back to the
/// field. The codes of alignment, wrapping and style are those of the field's renderer.
/// </summary>
public class TextFormat
{
    public TextFormat()
    {
    }

    public TextFormat(int size, string? font, int align, string? color)
    {
        this.size = size;
        this.font = font;
        this.align = align;
        this.color = color;
    }

    public TextFormat(int size, string? font, int align, string? color, int horWrapMode, int verWrapMode) : this(size, font, align, color)
    {
        horizontalWrapMode = horWrapMode;
        verticalWrapMode = verWrapMode;
    }

    public TextFormat(Json json)
    {
        size = json.getInt("size");
        font = json.getTextOrNull("font");
        fontMaterialName = json.getTextOrNull("fontMaterialName");
        align = json.getInt("align");
        horizontalWrapMode = json.getInt("horizontalWrapMode");
        verticalWrapMode = json.getInt("verticalWrapMode");
        style = json.getInt("style");
        color = json.getTextOrNull("color");
        gradient = new TextGradientStyle(json["gradient"]);
        outline = new EffectStyle(json["outline"]);
        shadow = new EffectStyle(json["shadow"]);
        resizeTextForBestFit = json.getBool("resizeTextForBestFit");
        resizeTextMinSize = json.getInt("resizeTextMinSize");
        resizeTextMaxSize = json.getInt("resizeTextMaxSize");
        characterSpacing = json.getFloat("characterSpacing", 1);
        wordSpacing = json.getFloat("wordSpacing", 1);
        lineSpacing = json.getFloat("lineSpacing", 1);
        paragraphSpacing = json.getFloat("paragraphSpacing", 1);
    }

    /// <summary>One that can be changed without changing this one.</summary>
    public TextFormat copy() => (TextFormat)MemberwiseClone();

    public int size { get; set; }
    public string? font { get; set; }
    public string? fontMaterialName { get; set; }
    public int align { get; set; }
    public int horizontalWrapMode { get; set; }
    public int verticalWrapMode { get; set; }
    public int style { get; set; }
    public string? color { get; set; }
    public TextGradientStyle gradient { get; set; }
    public EffectStyle outline { get; set; }
    public EffectStyle shadow { get; set; }
    public bool resizeTextForBestFit { get; set; }
    public int resizeTextMinSize { get; set; }
    public int resizeTextMaxSize { get; set; }
    public float characterSpacing { get; set; } = 1;
    public float wordSpacing { get; set; } = 1;
    public float lineSpacing { get; set; } = 1;
    public float paragraphSpacing { get; set; } = 1;
}
