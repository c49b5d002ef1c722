/*
 * Pairs the clip of a command with an optional tool in an object that can't change once built. The
 * constants supply the usual values for both, but the constructor takes any strings and checks
 * neither, so a misspelt name goes unnoticed here. Several clip values, such as "run" and "jump",
 * also stand in AnimationNames and have to be kept in step with it.
 */
namespace engine.core.gameobject.core;

/// <summary>The clip that an avatar plays for a command, and the tool that it holds.</summary>
public sealed class CharacterAnimations(string animation, string? tool = null)
{
    // Clips.
    public const string IDLE = "idle";
    public const string WORK = "work";
    public const string RUN = "run";
    public const string SEED = "seed";
    public const string WATER = "water";
    public const string HACK = "hack";
    public const string DIG = "dig";
    public const string BREAK = "break";
    public const string PICK = "pick";
    public const string SEARCH = "search";
    public const string SIT_DOWN = "sit_down";
    /// <summary>
    /// The value is "sit_work", which is neither "sit" nor the "sit_work1" of
    /// AnimationNames.SIT_WORK1.
    /// </summary>
    public const string SIT = "sit_work";
    public const string SIT_RELAX = "sit_relax";
    public const string LAY = "lay";
    public const string LAY_DOWN = "lay_down";
    public const string LIKE = "like";
    public const string JUMP = "jump";
    public const string PAINT = "paint";
    public const string SWING = "swing";
    public const string GROOM = "groom";
    public const string EATING = "eat";
    public const string FISHING_STANDING = "fishing_stand";
    public const string HAMMERING = "hammering";
    public const string JUMP_ON_RAFT = "jump_on_raft";
    public const string JUMP_FROM_RAFT = "jump_from_raft";
    public const string RAWING = "rawing";

    // Tools.
    public const string GRAIN_BAG_TOOL = "grain_bag";
    /// <summary>
    /// A clip doesn't bring its tool along: new CharacterAnimations(WATER) leaves tool null, and
    /// only new CharacterAnimations(WATER, WATERING_CAN) adds the can.
    /// </summary>
    public const string WATERING_CAN = "watering_can";
    public const string AX = "ax";
    public const string SHOVEL = "shovel";
    public const string RAFT = "raft";
    public const string BROOM_TOOL = "   broom";

    public string animation { get; } = animation;

    /// <summary>None for bare hands.</summary>
    public string? tool { get; } = tool;
}
