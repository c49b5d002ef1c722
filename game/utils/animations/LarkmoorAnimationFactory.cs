/*
 * Turns animation type numbers into animation objects. The types handled here get a new object on
 * each call, since an animation keeps the state of its one target; other numbers go to the base
 * factory.
 */
using larkmoor.businesslogic.dialogs.views;

namespace larkmoor.utils.animations;

/// <summary>The animations of the whole game; what it doesn't know itself comes from the factory below.</summary>
public class LarkmoorAnimationFactory : AnimationFactory
{
    /// <summary>
    /// A number listed in getAnimation hides the base factory's animation of the same number, so
    /// new ones must not collide with those.
    /// </summary>
    public const int TYPE_BUBBLE_ICON_SHOW = 80;
    public const int TYPE_BUBBLE_APPEAR_ANIMATION = 120;
    public const int TYPE_BUBBLE_DISAPPEAR_ANIMATION = 130;
    public const int TYPE_MINI_GAME_BUBBLES = 190;

    private const float BUBBLE_TIME = 0.7f;

    public static LarkmoorAnimationFactory instance => GameRoot.single<LarkmoorAnimationFactory>();

    /// <summary>
    /// The icon type reads its orientation through required, while the two bubble types accept a
    /// time and fall back to 0.7.
    /// </summary>
    public override IAnimation getAnimation(int type, int subType = 0, ParametersCollection? prms = null) => type switch
    {
        TYPE_BUBBLE_ICON_SHOW => new BubbleIconShowAnimation(required<DialogMessageIconOrientation>(prms, "orientation"), BUBBLE_TIME),
        TYPE_BUBBLE_APPEAR_ANIMATION => new BubbleAnimation(true, optional(prms, "time", BUBBLE_TIME)),
        TYPE_BUBBLE_DISAPPEAR_ANIMATION => new BubbleAnimation(false, optional(prms, "time", BUBBLE_TIME)),
        TYPE_MINI_GAME_BUBBLES => new MiniGameBubblesAnimation(),
        _ => base.getAnimation(type, subType, prms),
    };
}
