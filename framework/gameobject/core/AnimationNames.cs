/*
 * Keeps the clip names in one place for calls such as AnimationPlayer.play, which take plain
 * strings. The values have to match the names in the models; a constant may be renamed freely, but
 * a changed value asks for another clip. Being const, the values are compiled into the assemblies
 * that use them, which need a rebuild after a change.
 */
namespace engine.core.gameobject.core;

/// <summary>Clips that the models of objects and characters may have.</summary>
public static class AnimationNames
{
    public const string IDLE = "idle";
    public const string IDLE_SPECIAL = "specialIdle";
    public const string OVER = "over";
    public const string GROW = "grow";
    public const string CLEAN = "clean";
    public const string WORK = "work";
    public const string READY = "ready";
    public const string REMOVE = "remove";
    public const string CANCEL = "cancel";
    public const string CLICK = "click";
    public const string SWING = "swing";
    /// <summary>
    /// Values mix camel case and underscores, and nothing converts them, so copy them as the models
    /// have them.
    /// </summary>
    public const string AVATAR_ACTION = "avatarAction";
    public const string RUN = "run";
    public const string WALK = "walk";
    public const string LIKE = "like";
    public const string LOOK_AROUND = "look_around";
    public const string JUMP = "jump";
    public const string SIT_WORK1 = "sit_work1";
    public const string OPEN = "open";
    public const string YOYO_OPEN = "yoyo_open";
    public const string DRAG_IDLE = "drag_idle";
    public const string DRAG_START = "drag_start";
    public const string DRAG_FINISH = "drag_finish";
    /// <summary>
    /// Start, idle and finish are three separate clips; listing them together doesn't chain them.
    /// </summary>
    public const string SLEEP_START = "sleep_start";
    public const string SLEEP_IDLE = "sleep_idle";
    public const string SLEEP_FINISH = "sleep_finish";
    public const string REPLACE_UP = "replace_up";
    public const string REPLACE_DOWN = "replace_down";
    public const string REPLACE = "replace";
    public const string EAT = "eat";
    public const string LAY_DOWN = "lay_down";
    public const string LAY_START = "lay_start";
    /// <summary>
    /// The same value as CharacterAnimations.SEARCH, so both constants ask for a clip of one name.
    /// </summary>
    public const string ANIMAL_SEARCH = "search";
    public const string SIT_DOWN = "sit_down";
    public const string SIT_RELAX = "sit_relax";
}
