namespace larkmoor.server;

/// <summary>Texts of the content that the server says itself. They stand there in each language of the game.</summary>
static class Spoken
{
    /// <param name="language">As a program names it: "de_DE".</param>
    public static Json In(Json texts, string language) => texts[Languages.column(language)] is { exists: true } text ? text : texts[0];
}
