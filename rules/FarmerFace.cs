namespace engine.core.rules;

/// <summary>The picture of a farmer in lists, as long as he shows no photo: his head with the hair and the hat that he wears.</summary>
public static class FarmerFace
{
    /// <summary>The client knows where the pictures lie, whatever address it has for its server.</summary>
    public const string FOLDER = "http://portraits.larkmoor/";

    /// <param name="hat">The name of its item, like that of the hair.</param>
    public static string fileOf(string hat, string hair) => $"{hat}_on_{hair}.png";

    public static string addressOf(string hat, string hair) => FOLDER + fileOf(hat, hair);
}
