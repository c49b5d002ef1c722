namespace engine.utils;

/// <summary>A value that may come later, and those who wait for it.</summary>
public class Late<T>
{
    private readonly List<HandlerItem> _changeValueHandlersItems = [];
    private T? _value;

    /// <summary>Each write tells every handler, also when the value stays the same.</summary>
    public T? value
    {
        get => _value;
        set
        {
            _value = value;
            foreach (var item in _changeValueHandlersItems)
                item.handler(value!);
            _changeValueHandlersItems.RemoveAll(item => item.isSingleTime);
        }
    }

    public void addOnChangeHandler(Action<T> changeValueHandler, bool isSingleTime) =>
        _changeValueHandlersItems.Add(new HandlerItem(changeValueHandler, isSingleTime));

    public void removeOnChangeHandler(Action<T> changeValueHandler) =>
        _changeValueHandlersItems.RemoveAll(item => item.handler == changeValueHandler);

    /// <summary>Runs at once when the value is there (a plain number or flag always is), else at the next write.</summary>
    public void executeAboveValue(Action<T> executor)
    {
        if (_value is { } present)
            executor(present);
        else
            addOnChangeHandler(executor, isSingleTime: true);
    }

    private readonly record struct HandlerItem(Action<T> handler, bool isSingleTime);
}
