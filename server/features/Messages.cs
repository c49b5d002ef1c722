using engine.core.rules;

namespace larkmoor.server.features;

/// <summary>What a player has to be told in words, by the codes for which his program has them. He hears each with the next answer, once.</summary>
public static class Messages
{
    const string Element = "messages";

    public sealed class Teller : Feature
    {
        public override void Fill(FeatureBook book) => book.Element(Element, (turn, answer) =>
        {
            var waiting = turn.Farm.Part(Element).arrayAt("waiting");
            if (waiting.count == 0) return;
            answer.Begin(Element);
            foreach (var message in waiting)
            {
                answer.Begin("message");
                foreach (var (name, value) in message.members) answer.Attribute(name, value.asText());
                answer.End();
            }
            answer.End();
            turn.Farm.Part(Element).remove("waiting");
        });
    }

    /// <param name="more">Attributes that the text or the window of the code needs.</param>
    public static void Message(this Turn turn, string code, params ReadOnlySpan<(string name, Json value)> more)
    {
        var message = Json.obj(("code", code));
        foreach (var (name, value) in more) message[name] = value;
        turn.Farm.Part(Element).arrayAt("waiting").add(message);
        turn.Tell(Element);
    }
}
