namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>A name and its value in one line, in the order in which the player's language reads.</summary>
internal static class LabelledValue
{
    private static bool isMirrored => GameContext.text.isPersianLanguage;

    /// <summary>Which piece of the line the value is.</summary>
    public static int valuePart => isMirrored ? 1 : 2;

    public static void write(MultipartTextField field, string label, string value)
    {
        string name = GameContext.text[label];
        field.setText(isMirrored ? [value, name] : [name, value]);
    }
}
