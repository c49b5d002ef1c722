namespace engine.core.interfaces;

/// <summary>Numbers as the player's culture writes them.</summary>
public interface ICultureConverter
{
    string toCurrentUiCultureString(double value);
}
