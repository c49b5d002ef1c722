namespace engine.core.utils;

/// <summary>Joins operations that report through callbacks with background tasks, in both directions.</summary>
public static class AsyncHelper
{
    /// <summary>Runs an operation at once and makes a task of what it reports first.</summary>
    public static Task createTask(Action<Action, Action<string>> operation) =>
        createTask<bool>((onSuccess, onError) => operation(() => onSuccess(true), onError));

    public static Task createTask(Action<Action> operation) => createTask((onSuccess, _) => operation(onSuccess));

    public static Task<T> createTask<T>(Action<Action<T>, Action<string>> operation)
    {
        var source = new TaskCompletionSource<T>();
        operation(result => source.TrySetResult(result), error => source.TrySetException(new ApplicationException(error)));
        return source.Task;
    }

    public static Task<T> createTask<T>(Action<Action<T>> operation) => createTask<T>((onSuccess, _) => operation(onSuccess));

    /// <summary>Calls back on the main thread when the task has ended.</summary>
    /// <param name="task">What is waited for.</param>
    /// <param name="onComplete">For success.</param>
    /// <param name="onError">For everything else, with a text.</param>
    /// <param name="errorMesssageTemplate">What that text is made from; {0} stands for the errors, each on its line.</param>
    public static void awaitTask(Task task, Action? onComplete, Action<string>? onError = null, string errorMesssageTemplate = "{0}") =>
        onEnd(task, () => _processComplete(onComplete), onError, errorMesssageTemplate);

    public static void awaitTask<T>(Task<T> task, Action<T>? onComplete, Action<string>? onError = null, string errorMesssageTemplate = "{0}") =>
        onEnd(task, () => _processComplete(onComplete is null ? null : () => onComplete(task.Result)), onError, errorMesssageTemplate);

    private static void onEnd(Task task, Action complete, Action<string>? onError, string errorMesssage) =>
        task.ContinueWith(
            ended => MainThreadTask.run(() =>
            {
                if (ended.IsCompletedSuccessfully)
                    complete();
                else
                    _processError(ended, onError, errorMesssage);
            }),
            CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);

    private static void _processComplete(Action? onComplete)
    {
        if (onComplete is null)
            Log.i("tasks with no onComplete handlers was completed", LogTag._);
        else
            onComplete();
    }

    private static void _processError(Task task, Action<string>? onError, string errorMesssage)
    {
        string text = task switch
        {
            { IsCanceled: true } => "task was cancelled",
            { IsFaulted: true } => string.Format(CultureInfo.InvariantCulture, errorMesssage, errorsOf(task)),
            _ => "task failed",
        };
        if (onError is null)
            Log.e($"Async task with no error handlers failed with error '{text}'", LogTag._);
        else
            onError(text);
    }

    private static string errorsOf(Task task)
    {
        var lines = new StringBuilder();
        foreach (var error in task.Exception!.InnerExceptions)
            lines.Append(error.Message).Append('\n');
        return lines.ToString();
    }
}
