/*
 * Turns a numeric code and a collection of named parameters into a new animation object. The
 * switch in getAnimation picks the class, and small helpers read the arguments: view for window
 * parts, required for values without a default, optional for those with one, and written where the
 * default also goes into the collection. The factory holds no state, and getAnimation is virtual,
 * so a subclass can answer for further codes.
 */
namespace engine.core.utils.animations;

/// <summary>Makes animations by their codes, with parameters by name.</summary>
public class AnimationFactory
{
    /// <summary>
    /// The switch in getAnimation works on these numbers, so two codes that it handles can't share
    /// one. A code without a case there ends in its exception.
    /// </summary>
    public const int TYPE_SHOW = 10;
    public const int TYPE_WINDOW_SHOW = 20;
    public const int TYPE_WINDOW_HIDE = 21;
    public const int TYPE_CHAT_WINDOW_SHOW = 22;
    public const int TYPE_CHAT_WINDOW_HIDE = 23;
    public const int SCROLLER_BRING_ANIM = 40;
    public const int BTN_BLINK_ANIM = 50;
    public const int SHOW_SLIDE_ANIM = 60;
    public const int TYPE_TEXT_SHOW = 70;
    public const int TYPE_TIP_SHOW = 90;
    public const int TYPE_FADE_APPEAR_ANIMATION = 100;
    public const int TYPE_FADE_DISAPPEAR_ANIMATION = 110;
    public const int TYPE_UNFOLD_APPEAR_ANIMATION = 140;
    public const int TYPE_UNFOLD_DISAPPEAR_ANIMATION = 150;
    public const int TYPE_RISE_ANIMATION = 160;
    public const int TYPE_FALL_ANIMATION = 170;
    public const int TYPE_MOVE_ANIMATION = 180;
    public const int TYPE_JUMP_SCALE_JUMP_ANIMATION = 200;
    public const int TYPE_OPEN_CHEST_ANIMATION = 210;
    public const int TYPE_RECOUNT_QUANTITY_ANIMATION = 220;
    public const int COUNTER_TEXT_ANIMATION = 230;
    public const int SUN_ROTATE_ANIMATION = 240;

    public virtual IAnimation getAnimation(int type, int subType = 0, ParametersCollection? prms = null)
    {
        switch (type)
        {
            case TYPE_WINDOW_SHOW:
                return new WindowShowAnimation(view("loadedView"), view("shadow"));
            case TYPE_WINDOW_HIDE:
                return new WindowHideAnimation(view("loadedView"), view("shadow"));
            case TYPE_CHAT_WINDOW_SHOW:
                return new ChatWindowShowAnimation(view("loadedView"));
            case TYPE_CHAT_WINDOW_HIDE:
                return new ChatWindowHideAnimation(view("loadedView"));
            case TYPE_TIP_SHOW:
                return new TipAnimation();
            // Two codes share one class here, and the flag tells them apart: true for appearing,
            // false for disappearing. The next two cases work in the same way.
            case TYPE_FADE_APPEAR_ANIMATION or TYPE_FADE_DISAPPEAR_ANIMATION:
                return new FadeAnimation(type == TYPE_FADE_APPEAR_ANIMATION, optional(prms, "time", 0.5f));
            case TYPE_UNFOLD_APPEAR_ANIMATION or TYPE_UNFOLD_DISAPPEAR_ANIMATION:
                return new UnfoldAnimation(type == TYPE_UNFOLD_APPEAR_ANIMATION, optional(prms, "time", 0.45f));
            case TYPE_RISE_ANIMATION or TYPE_FALL_ANIMATION:
                return new RiseAnimation(type == TYPE_RISE_ANIMATION, optional(prms, "time", 0.45f));
            case TYPE_MOVE_ANIMATION:
                // The time is settled before the shifts are read. A caller who passed a collection
                // without one finds 1.5 in it afterwards.
                float moveTime = written(ref prms, "time", 1.5f);
                return new MoveAnimation(required<float>(prms, "shiftX"), required<float>(prms, "shiftY"), moveTime);
            case TYPE_JUMP_SCALE_JUMP_ANIMATION:
                // The animation gets a quarter of this time as its first argument, 0.3 for the
                // default of 1.2, while the collection keeps the whole 1.2.
                float jumpTime = written(ref prms, "time", 1.2f);
                return new JumpScaleJumpAnimation(
                    jumpTime * 0.25f, optional(prms, "delay", 4f),
                    optional(prms, "maxCountJumpAnimation", 2), optional(prms, "maxCountFullAnimation", -1));
            // Each of these may be left out, but one that is given must be a float: 1.3 stored as
            // a double throws.
            case TYPE_OPEN_CHEST_ANIMATION:
                return new OpenChestAnimation(
                    optional(prms, "jumpAnimationTime", 1f), optional(prms, "yoyoAnimationTime", 1.3f), optional(prms, "yoyoAnimationForce", 0.05f));
            // Both quantities must be stored as long. Unboxing doesn't convert, so an int 5 throws
            // an InvalidCastException where 5L works.
            case TYPE_RECOUNT_QUANTITY_ANIMATION:
                return new RecountQuantityAnimation(
                    required<long>(prms, "startQuantity"), required<long>(prms, "endQuantity"), optional(prms, "time", 0.5f));
            case COUNTER_TEXT_ANIMATION:
                return new CounterTextAnimation(required<string>(prms, "msg"), required<long>(prms, "countStart"), required<long>(prms, "countEnd"));
            case SUN_ROTATE_ANIMATION:
                return new SunRotateAnimation(required<RotateDirection>(prms, "direction"), required<float>(prms, "speed"));
            default:
                throw new NotImplementedException($"Effect not found:{type}");
        }

        // The codes that use this need a collection, as a null one throws here. A value that is no
        // IZephObject becomes null and is passed on to the animation.
        IZephObject? view(string name) => prms![name] as IZephObject;
    }

    /// <summary>A parameter that has to be there, in exactly its type.</summary>
    protected static T required<T>(ParametersCollection? prms, string name) => (T)prms![name]!;

    /// <summary>A parameter that may be missing, but not be of another type.</summary>
    protected static T optional<T>(ParametersCollection? prms, string name, T defaultValue) =>
        prms is not null && prms.ContainsKey(name) ? required<T>(prms, name) : defaultValue;

    /// <summary>As <see cref="optional"/>, and the default is left in the collection for whoever made it.</summary>
    private static T written<T>(ref ParametersCollection? prms, string name, T defaultValue)
    {
        // The ref lets later reads in getAnimation see a collection made here; a caller who passed
        // null never gets it. TryAdd leaves a value that is already there untouched, so the
        // default only fills a gap.
        prms ??= [];
        prms.TryAdd(name, defaultValue);
        return required<T>(prms, name);
    }
}
