/*
 * Parses JSON text into Json; the way back casts, so it accepts nothing but a Json object.
 */
namespace tamvikwrapper.providers;

public sealed class TamvikJsonSerializer : IJsonSerializer
{
    public Json fromJson(string jsonContent) => Json.parse(jsonContent);

    public string toJSONStringFromObject(object jsonContent) => ((Json)jsonContent).toText();
}
