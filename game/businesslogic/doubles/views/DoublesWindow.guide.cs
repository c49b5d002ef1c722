/*
 * Lets the guide in the corner show a short message when a deletion fails and little time is left.
 * setPlayGameState subscribes onDeleteCellsFail; it asks canShowBubble, and showBubble fades the
 * message in and later out.
 */
using engine.core.managers.random;

namespace larkmoor.businesslogic.doubles.views;

// Barnaby looks on, and says something when it gets tight.
public sealed partial class DoublesWindow
{
    private const float DIDOZO_BUBBLE_ANIMATION_TIME = 0.5f, DIDOZO_BUBBLE_DISPLAY_TIME = 9;
    private const int DIDOZO_MESSAGE_START_INDEX = 1, DIDOZO_MESSAGE_END_INDEX = 10;

    /// <summary>Seconds that are left, and milliseconds since he spoke last.</summary>
    private const int REMAINING_GAME_TIME_TO_SHOW_DIDOZO_BUBBLE = 60;
    private const long TIME_BETWEN_DIDOZO_BUBBLE_MESSAGES = 60_000;

    [Element("GameWindow/DidozoPanel")] private readonly IZephObject _didozoPanel = null!;
    [Element("GameWindow/DidozoPanel/HelpButton")] private readonly IZephObject _helpButton = null!;
    [Element("GameWindow/DidozoPanel/MessageBubble")] private readonly IZephObject _didozoMessageBubble = null!;
    [Element("GameWindow/DidozoPanel/MessageBubble/MessageLabel")] private readonly ITextFieldZephObject _didozoMessageLabel = null!;

    /// <summary>
    /// True from the start of a message until its fade-out completes, even if a refresh hides the
    /// bubble earlier, so two messages never overlap.
    /// </summary>
    private bool _isDidozoBubbleActive;
    private long _lastDidozoBubbleShowTime = -1;

    private static long now => GameRoot.current.clock.milliseconds;

    /// <summary>
    /// The pause between messages counts from the end of the last one; the initial -1 means there
    /// was none, so the first needn't wait.
    /// </summary>
    private bool canShowBubble => !_isDidozoBubbleActive && game.playTick.evalSecondsToFinish <= REMAINING_GAME_TIME_TO_SHOW_DIDOZO_BUBBLE
        && (_lastDidozoBubbleShowTime < 1 || now - _lastDidozoBubbleShowTime >= TIME_BETWEN_DIDOZO_BUBBLE_MESSAGES);

    private void onDeleteCellsFail()
    {
        // A failure reported outside play removes the handler; setPlayGameState adds it again.
        if (!game.isPlayState)
            game.onDeleteCellsFail -= onDeleteCellsFail;
        else if (canShowBubble)
            showBubble();
    }

    private void showBubble()
    {
        _isDidozoBubbleActive = true;
        _didozoMessageLabel.text = text[$"DidozosMotivation{RandomManager.instance.getUnsafeRandom(DIDOZO_MESSAGE_START_INDEX, DIDOZO_MESSAGE_END_INDEX)}_text"];
        _didozoMessageBubble.active = true;
        fade(0, 1, 0, null);
        // Queued together with the fade-in: it waits 9 seconds and takes 0.5, so the bubble is
        // gone after about 9.5.
        fade(1, 0, DIDOZO_BUBBLE_DISPLAY_TIME, () =>
        {
            _didozoMessageBubble.active = _isDidozoBubbleActive = false;
            _lastDidozoBubbleShowTime = now;
        });
    }

    private void fade(float from, float to, float delay, Action? onComplete) => ZephTween.to(_didozoMessageBubble, tween =>
    {
        // A tween can outlive the element, so it is checked at each step.
        if (!_didozoMessageBubble.destroyed)
            _didozoMessageBubble.alpha = tween.getTweenValue(from, to, ZephTween.EaseType.linear);
    }, DIDOZO_BUBBLE_ANIMATION_TIME, onComplete, delay);
}
