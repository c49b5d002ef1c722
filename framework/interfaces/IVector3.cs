namespace engine.core.interfaces;

/// <summary>A vector that the engine binding can read as it is.</summary>
public interface IVector3
{
    float x { get; set; }
    float y { get; set; }
    float z { get; set; }
}
