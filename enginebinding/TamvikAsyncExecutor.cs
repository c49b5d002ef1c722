/*
 * Runs an action and then asks a predicate whether the work is done, telling a success or an error
 * handler at the end. A PolledTask looks for the first time within start, and only while the
 * predicate says no does it stay subscribed to the frame updates, each of which makes it look
 * again.
 */
using engine.core.timers;

namespace tamvikwrapper;

/// <summary>Waits for what ends later, by looking once a frame.</summary>
public sealed class TamvikAsyncExecutor : IAsyncExecutor
{
    public void executeAfterDelay(float delaySec, Action? executeAction) => TimerHelper.setTimeout(executeAction, delaySec, 1);

    public void executeAsync(
        Action? action, Action? successHandler, Action? errorHandler, Func<bool> isCompletePredicate, Func<bool>? isErrorPredicate = null)
    {
        var task = new PolledTask(successHandler, errorHandler, isCompletePredicate, isErrorPredicate);
        CallbackGuard.call(() => task.start(action));
    }

    private sealed class PolledTask(Action? success, Action? error, Func<bool> isComplete, Func<bool>? isError)
    {
        private readonly Outcome<bool> _outcome = new(_ => success?.Invoke(), _ => error?.Invoke());
        private bool _isListening;

        public void start(Action? action)
        {
            _outcome.run(() => action?.Invoke());
            if (!_outcome.isOver)
                look(0);
        }

        /// <summary>Whatever breaks ends this task and no other.</summary>
        private void look(float deltaTime) => _outcome.run(() =>
        {
            // Stays false when the predicate throws, so that the finally block unsubscribes and a
            // broken task isn't asked again on the next frame.
            bool goesOn = false;
            try
            {
                goesOn = !isComplete();
            }
            finally
            {
                listen(goesOn);
            }
            if (goesOn)
                return;
            // Asked only once the predicate holds; without an error predicate the end counts as
            // success.
            if (isError?.Invoke() == true)
                _outcome.fail("");
            else
                _outcome.succeed(true);
        });

        private void listen(bool on)
        {
            // Ten looks that must go on subscribe once, not ten times.
            if (on == _isListening)
                return;
            _isListening = on;
            if (on)
                GameContext.framesListener.onUpdate += onFrame;
            else
                GameContext.framesListener.onUpdate -= onFrame;
        }

        private void onFrame(float deltaTime) => CallbackGuard.call(look, deltaTime);
    }
}
