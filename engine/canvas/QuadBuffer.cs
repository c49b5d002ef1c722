using System.Runtime.InteropServices;

namespace tamvik;

/// <summary>Quads that follow each other and share their picture.</summary>
internal record struct Batch(Texture? Picture, Mask? Mask, int First, int Count);

/// <summary>All quads of a canvas in the order in which they are drawn. A part of them can be written again, as long as it keeps its length and pictures.</summary>
internal sealed class QuadBuffer
{
    readonly List<Batch> batches = [];
    Corner[] corners = new Corner[4096];
    int changedFirst, changedEnd;

    // Where writing goes on, and where it must stop.
    int next, last, batch;
    bool again;

    public int Count { get; private set; }

    /// <summary>The last quad that hides all before it, and whatever lies below the canvas; -1 for none.</summary>
    public int Cover { get; private set; } = -1;
    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(batches);
    public ReadOnlySpan<Corner> Corners => corners.AsSpan(0, Count * 4);

    public void Clear()
    {
        (Count, Cover, next, again) = (0, -1, 0, false);
        batches.Clear();
    }

    /// <summary>Goes back to write some of the quads again.</summary>
    public void GoTo(int first, int count)
    {
        (next, last, again, batch) = (first, first + count, true, 0);
        if (count == 0) return;
        for (int low = 0, high = batches.Count - 1; low <= high;)
        {
            batch = (low + high) / 2;
            if (batches[batch].First > first) high = batch - 1;
            else if (batches[batch].First + batches[batch].Count <= first) low = batch + 1;
            else break;
        }
        (changedFirst, changedEnd) = (Math.Min(changedFirst, first), Math.Max(changedEnd, last));
    }

    /// <summary>Whether what was written again fits exactly into its old place.</summary>
    public bool IsFilled => next == last;

    public void Add(Texture? picture, Mask? mask, in Corner a, in Corner b, in Corner c, in Corner d, bool covers = false)
    {
        if (again && !FitsAgain(picture, mask)) return;
        if (!again) Extend(picture, mask);
        if (covers) Cover = Math.Max(Cover, next);
        else if (Cover == next) Cover = -1; // it fades
        var quad = corners.AsSpan(next++ * 4, 4);
        (quad[0], quad[1], quad[2], quad[3]) = (a, b, c, d);
    }

    /// <summary>What was written again since the last time; nothing when the first is not before the end.</summary>
    public (int First, int End) TakeChanges()
    {
        var changes = (changedFirst, changedEnd);
        (changedFirst, changedEnd) = (int.MaxValue, 0);
        return changes;
    }

    void Extend(Texture? picture, Mask? mask)
    {
        if (next * 4 == corners.Length) Array.Resize(ref corners, corners.Length * 2);
        Count = next + 1;
        if (batches.Count > 0 && batches[^1] is var open && open.Picture == picture && open.Mask == mask) batches[^1] = open with { Count = open.Count + 1 };
        else batches.Add(new(picture, mask, next, 1));
    }

    bool FitsAgain(Texture? picture, Mask? mask)
    {
        if (next >= last) last = -1; // too many: never filled
        if (last < 0) return false;
        while (next >= batches[batch].First + batches[batch].Count) batch++;
        if (batches[batch].Picture == picture && batches[batch].Mask == mask) return true;
        last = -1;
        return false;
    }
}
