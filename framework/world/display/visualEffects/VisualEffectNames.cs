/*
 * Holds the keys for moments in a model's description, in the form that
 * VisualEffectMetaHelper.getEffectsByName looks up unchanged, so a value altered here no longer
 * finds entries written under the old one.
 */
namespace engine.core.world.display.visualEffects;

/// <summary>When a model plays its effects, as its description names the moments.</summary>
public static class VisualEffectNames
{
    public const string OVER = "over";
    public const string REMOVE = "remove";
    public const string WORK = "work";
    public const string INIT = "init";
    public const string CREATED = "created";
    public const string ALWAYS = "always";
    public const string IDLE = "idle";
    public const string MOVE = "move";
    public const string CLICK = "click";
    public const string OPEN = "open";
    public const string PICK = "pick";
    public const string BLOW = "blow";
    public const string TUTORIAL = "tutorial";
}
