namespace engine.core.managers.credits;

/// <summary>What somebody did for the game.</summary>
public sealed class DeveloperRoleData(string alias, Json source)
{
    public string alias { get; } = alias;
    public string description { get; } = GameContext.text[source.getText("role_name_key")];
}
