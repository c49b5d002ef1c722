/*
 * Keeps a ButtonInfo for each display object in a weak table and attaches the pointer handlers
 * when the object is first set up. The setup methods end in setupButtonExt, which on later calls
 * replaces the stored callbacks and labels without attaching again. The handlers are static: they
 * find the info by the object they are given, play the sound, run the callback and change the look
 * through setButtonState. The table and the time of the last click are shared by all buttons
 * through the Buttons object that GameRoot hands out, and cleanUpButton takes an object out again.
 */
using System.Runtime.CompilerServices;
using engine.core.ui.utils.buttonanimations;

namespace engine.core.ui.utils;

/// <summary>
/// Makes a button of any display object: its sounds, its looks while hovered and pressed, its label. An object may be set
/// up again at any time, which replaces what a click does. What is known of a button goes when the object goes.
/// </summary>
public static partial class ButtonHelper
{
    public const string DEFAULT_LABEL_NAME_FIELD = "TextButton";
    public const string DEFAULT_LABEL2_NAME_FIELD = "TextButton2";
    public const string DEFAULT_LABEL_IMAGE_FIELD = "ImageAnchor";

    /// <summary>
    /// In seconds; onMouseOver compares it with the time since the last click on any button.
    /// </summary>
    private const double QUIET_AFTER_CLICK = 0.5;

    /// <summary>
    /// One instance serves every button that is first set up without an animation of its own, so
    /// anything stored in it would be shared between them.
    /// </summary>
    public static readonly ButtonAnimationStrategy defaultStrategy = new();

    private static ConditionalWeakTable<IZephObject, ButtonInfo> _buttons => GameRoot.single<Buttons>().known;

    public enum ButtonState
    {
        DOWN,
        OVER,
        NORMAL,
    }

    /// <summary>
    /// Null both for no object and for one that isn't set up, which is how the other methods tell a
    /// button from a plain object.
    /// </summary>
    public static ButtonInfo? getButton(IZephObject? button) => button != null && _buttons.TryGetValue(button, out var info) ? info : null;

    /// <summary>
    /// The overload with a plain Action has a lower priority, so a call that fits both, such as one
    /// that passes null for onClick, binds to this one.
    /// </summary>
    public static void setupButton(
        IZephObject? button, Action<IZephObject, float, float>? onClick, string? label = null, SoundEntity? sound = null, bool externalAction = false,
        ButtonAnimationStrategy? animation = null, bool useJumpScaleJumpAnimation = false, ParametersCollection? animationParameters = null) =>
        setupButtonExt(
            button, onClick, label, sound: sound, externalAction: externalAction, animation: animation,
            useJumpScaleJumpAnimation: useJumpScaleJumpAnimation, animationParameters: animationParameters);

    /// <summary>For whoever needs neither the button nor the place.</summary>
    [OverloadResolutionPriority(-1)]
    public static void setupButton(
        IZephObject? button, Action onClick, string? label = null, SoundEntity? sound = null, bool externalAction = false,
        ButtonAnimationStrategy? animation = null, bool useJumpScaleJumpAnimation = false, ParametersCollection? animationParameters = null) =>
        setupButton(button, (_, _, _) => onClick(), label, sound, externalAction, animation, useJumpScaleJumpAnimation, animationParameters);

    /// <summary>A button whose click makes no sound.</summary>
    public static void setupSilentButton(
        IZephObject? button, Action<IZephObject, float, float>? onClick, string? label = null, bool externalAction = false,
        ButtonAnimationStrategy? animation = null) =>
        setupButtonExt(button, onClick, label, sound: Sounds.none, externalAction: externalAction, animation: animation);

    /// <inheritdoc cref="setupButton(IZephObject, Action, string, SoundEntity, bool, ButtonAnimationStrategy, bool, ParametersCollection)"/>
    [OverloadResolutionPriority(-1)]
    public static void setupSilentButton(
        IZephObject? button, Action onClick, string? label = null, bool externalAction = false, ButtonAnimationStrategy? animation = null) =>
        setupSilentButton(button, (_, _, _) => onClick(), label, externalAction, animation);

    /// <param name="button">Any display object.</param>
    /// <param name="onClick">Gets the button and the pointer's place in it.</param>
    /// <param name="externalAction">The click opens another program, which some platforms allow only while the finger goes down.</param>
    public static void setupButtonExt(
        IZephObject? button, Action<IZephObject, float, float>? onClick, string? text = null, string labelName = DEFAULT_LABEL_NAME_FIELD,
        string? text2 = null, string labelName2 = DEFAULT_LABEL2_NAME_FIELD, SoundEntity? sound = null, bool externalAction = false,
        Action? onDown = null, Action? onUp = null, ButtonAnimationStrategy? animation = null, bool useJumpScaleJumpAnimation = false,
        ParametersCollection? animationParameters = null)
    {
        if (button is null)
            return;
        // Animation, resting scale and actOnMouseDown are taken only at the first setup. The
        // object should have its resting scale at that moment, and cleanUpButton has to come
        // before a setup that is to take these anew.
        if (!_buttons.TryGetValue(button, out var info))
        {
            info = new ButtonInfo
            {
                animation = animation ?? defaultStrategy,
                defaultScale = button.getScale(),
                actOnMouseDown = externalAction && GameContext.apiManager is { platform.requireButtonHack: true },
            };
            // The info must be in the table before the labels are set below, because
            // setupButtonLabel looks it up. Attaching the handlers in the same branch keeps a
            // second setup from making one click run twice.
            _buttons.Add(button, info);
            button.onMouseClick += onMouseClick;
            button.onMouseDown += onMouseDown;
            button.onMouseUp += onMouseUp;
            button.onMouseOver += onMouseOver;
            button.onMouseOut += onMouseOut;
        }
        (info.onClick, info.onDown, info.onUp) = (onClick, onDown, onUp);
        // Only a changed text is written. A first setup without a text leaves what the layout has
        // in the field, while passing null after "Buy" empties it.
        if (text != info.text)
        {
            info.text = text;
            setupButtonLabel(button, text, labelName);
        }
        if (text2 != info.text2)
        {
            info.text2 = text2;
            setupButtonLabel(button, text2, labelName2);
        }
        // Unlike the callbacks, a sound that is left out doesn't clear the earlier one: a silent
        // button stays silent when it is set up again without a sound.
        info.sound = sound ?? info.sound;
        info.animationParameters = animationParameters;
        info.useJumpScaleJumpAnimation = useJumpScaleJumpAnimation;
        if (!useJumpScaleJumpAnimation)
            return;
        info.jumpScaleJumpAnimation =
            GameContext.animationFactory.getAnimation(AnimationFactory.TYPE_JUMP_SCALE_JUMP_ANIMATION, 0, animationParameters);
        // Comes after the new animation is stored, so that the strategy finds it in the info when
        // it runs.
        setButtonState(button, ButtonState.NORMAL);
    }

    /// <summary>
    /// Does nothing for an object that isn't a button. The state is stored before the strategy
    /// runs, so the strategy sees the new one in the info too.
    /// </summary>
    public static void setButtonState(IZephObject button, ButtonState state)
    {
        if (getButton(button) is not { } info)
            return;
        info.currentState = state;
        info.animation.execute(button, info, state);
    }

    /// <summary>The object is a plain one again.</summary>
    public static void cleanUpButton(IZephObject? button)
    {
        // A second call, or one for a plain object, ends here. Afterwards the next setup counts as
        // a first one and attaches the handlers again.
        if (getButton(button) is not { } info)
            return;
        info.onClick = null;
        info.imageItem?.destroy(false);
        button!.onMouseClick -= onMouseClick;
        button.onMouseDown -= onMouseDown;
        button.onMouseUp -= onMouseUp;
        button.onMouseOver -= onMouseOver;
        button.onMouseOut -= onMouseOut;
        _buttons.Remove(button);
    }

    // ---- the pointer ----

    private static void onMouseClick(IZephObject button, float x, float y)
    {
        if (getButton(button) is not { } info)
            return;
        GameContext.sound?.playSound(info.sound ?? Sounds.buttonClick);
        // Noted before the callback runs, so that a button which the callback brings under the
        // pointer is already quiet.
        GameRoot.single<Buttons>().clickedAt = GameRoot.current.clock.GetUtcNow();
        if (!info.actOnMouseDown)
            info.onClick?.Invoke(button, x, y);
        // Looks the button up again, so nothing happens here if the callback has cleaned it up.
        setButtonState(button, ButtonState.NORMAL);
    }

    private static void onMouseDown(IZephObject button, float x, float y)
    {
        if (getButton(button) is not { } info)
            return;
        // The press already does the work for such a button; onMouseClick then adds only the sound
        // and the state.
        if (info.actOnMouseDown)
            info.onClick?.Invoke(button, x, y);
        setButtonState(button, ButtonState.DOWN);
        info.onDown?.Invoke();
    }

    private static void onMouseUp(IZephObject button, float x, float y)
    {
        if (getButton(button) is not { } info)
            return;
        // If the pointer left the button while it was pressed, the state is already NORMAL and
        // must not turn into OVER.
        if (info.currentState == ButtonState.DOWN)
            setButtonState(button, ButtonState.OVER);
        info.onUp?.Invoke();
    }

    /// <summary>
    /// After a click at 10.0 seconds, entering a button at 10.3 makes no sound and entering at 10.6
    /// does. The look changes in both cases.
    /// </summary>
    private static void onMouseOver(IZephObject button)
    {
        // A click often brings another button under the pointer, which has not moved.
        if ((GameRoot.current.clock.GetUtcNow() - GameRoot.single<Buttons>().clickedAt).TotalSeconds > QUIET_AFTER_CLICK)
            GameContext.sound?.playSound(Sounds.buttonOver);
        setButtonState(button, ButtonState.OVER);
    }

    private static void onMouseOut(IZephObject button) => setButtonState(button, ButtonState.NORMAL);

    private sealed class Buttons
    {
        /// <summary>
        /// Keys are compared by reference and held weakly, so an entry doesn't keep its button
        /// alive.
        /// </summary>
        public readonly ConditionalWeakTable<IZephObject, ButtonInfo> known = new();
        /// <summary>
        /// Before the first click this is the earliest date there is, so the first hover is heard.
        /// </summary>
        public DateTimeOffset clickedAt;
    }
}
