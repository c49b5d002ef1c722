using engine.core;
using engine.core.interfaces;
using engine.core.timers;
using engine.core.utils;

namespace tamvikwrapper;

/// <summary>Waits for what ends later, by looking once a frame.</summary>
public sealed class TamvikAsyncExecutor : IAsyncExecutor
{
    public void executeAfterDelay(float delaySec, Action? executeAction) => TimerHelper.setTimeout(executeAction, delaySec, 1);

    public void executeAsync(
        Action? action, Action? successHandler, Action? errorHandler, Func<bool> isCompletePredicate, Func<bool>? isErrorPredicate = null)
    {
        var task = new PolledTask(successHandler, errorHandler, isCompletePredicate, isErrorPredicate);
        CallbackGuard.call(() =>
        {
            action?.Invoke();
            task.look(0);
        });
    }

    private sealed class PolledTask(Action? success, Action? error, Func<bool> isComplete, Func<bool>? isError)
    {
        private bool _isListening;

        /// <summary>Whatever breaks ends this task and no other.</summary>
        public void look(float deltaTime)
        {
            bool goesOn = false;
            try
            {
                goesOn = !isComplete();
            }
            finally
            {
                listen(goesOn);
            }
            if (!goesOn)
                (isError?.Invoke() == true ? error : success)?.Invoke();
        }

        private void listen(bool on)
        {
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
