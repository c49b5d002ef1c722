using engine.core.xml;

namespace larkmoor.tests;

/// <summary>What the server tells, without anybody having asked.</summary>
public sealed class Told : GameAction
{
    /// <param name="elements">Of the answer.</param>
    public Told(string elements)
    {
        xml = XmlDocument.fromText($"<game_data>{elements}</game_data>");
        gameDataXml = xml.getFirstElementWithTagName("game_data");
    }

    public override string name => "told";

    public override void processLocal()
    {
    }
}
