namespace engine.core.interfaces;

public interface IJsonSerializer
{
    /// <summary>Throws on malformed text.</summary>
    Json fromJson(string jsonContent);
    string toJSONStringFromObject(object jsonContent);
}
