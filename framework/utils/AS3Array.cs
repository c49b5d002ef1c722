namespace engine.core.utils;

/// <summary>A sparse table with two whole numbers as its address. A cell that was never written reads as the type's default.</summary>
public class AS3Array<T>
{
    private OrderedDictionary<long, OrderedDictionary<long, T>> _arr = [];

    /// <summary>How many rows exist; a row does once any of its cells was written.</summary>
    public long length => _arr.Count;

    public T this[long x, long y]
    {
        get => _arr.TryGetValue(x, out var row) && row.TryGetValue(y, out var value) ? value : default!;
        set
        {
            if (!_arr.TryGetValue(x, out var row))
                _arr[x] = row = [];
            row[y] = value;
        }
    }

    public void forEach(Action<long, long, T> action)
    {
        foreach (var (x, row) in _arr)
        {
            foreach (var (y, value) in row)
                action(x, y, value);
        }
    }

    public AS3Array<T> clone()
    {
        var copy = new AS3Array<T>();
        forEach((x, y, value) => copy[x, y] = value);
        return copy;
    }

    /// <summary>Puts the rows into another order; each keeps its key and its cells. Equal rows stay as they were.</summary>
    public void sort(Func<IReadOnlyDictionary<long, T>, IReadOnlyDictionary<long, T>, int>? comparer)
    {
        var sorted = _arr.OrderBy(row => row.Value, new As3ArrayComparer(comparer));
        _arr = new OrderedDictionary<long, OrderedDictionary<long, T>>(sorted);
    }

    private sealed class As3ArrayComparer(Func<IReadOnlyDictionary<long, T>, IReadOnlyDictionary<long, T>, int>? customComparer)
        : IComparer<OrderedDictionary<long, T>>
    {
        public int Compare(OrderedDictionary<long, T>? rowA, OrderedDictionary<long, T>? rowB) => customComparer?.Invoke(rowA!, rowB!) ?? 0;
    }
}
