using System.Numerics;

namespace tamvik;

/// <summary>Where a caret stands between the letters of a text without tags, and which letter is at a place.</summary>
internal sealed class Carets
{
    /// <summary>The edge of a letter where reading it begins, and the one where it ends.</summary>
    readonly record struct Step(float Begin, float End);

    readonly record struct Row(int Start, int End, float Top, float Height, bool HoldsEnd);

    readonly Step[] steps;
    readonly List<Row> rows = [];

    public Carets(int letters) => steps = new Step[letters];

    /// <summary>The letters from start to end make a line; those behind the shown ones are spaces that stand beyond its end.</summary>
    public void AddRow(Letter[] letters, int start, int shown, int end, float x, float top, float height, bool holdsEnd)
    {
        rows.Add(new(start, end, top, height, holdsEnd));
        foreach (var (first, last) in ReadingOrder.Pieces(letters, start, shown))
        {
            bool back = letters[first].Level == 1;
            for (int k = first; k < last; k++)
            {
                int i = back ? last - 1 - (k - first) : k;
                float next = x + WidthOf(letters, i, first, last);
                steps[i] = back ? new(next, x) : new(x, next);
                x = next;
            }
        }
        float edge = shown > start ? steps[shown - 1].End : x;
        bool leftwards = shown > start && letters[shown - 1].Level == 1;
        for (int i = shown; i < end; i++)
        {
            float next = edge + (leftwards ? -letters[i].Advance : letters[i].Advance);
            steps[i] = new(edge, next);
            edge = next;
        }
        if (holdsEnd) steps[end] = new(edge, edge);
    }

    /// <summary>Letters that are drawn as one share its width.</summary>
    static float WidthOf(Letter[] letters, int i, int first, int last)
    {
        int start = i, end = i + 1;
        while (start > first && letters[start].Advance == 0 && !ReadingOrder.IsMark(letters[start].Sign)) start--;
        while (end < last && letters[end].Advance == 0 && !ReadingOrder.IsMark(letters[end].Sign)) end++;
        return letters[start].Advance / (end - start);
    }

    public int RowCount => rows.Count;

    public int RowOf(int index)
    {
        for (int i = 0; i < rows.Count; i++)
            if (index < rows[i].End || (rows[i].HoldsEnd && index == rows[i].End)) return i;
        return rows.Count - 1;
    }

    public (int Start, int End) RangeOf(int row) => (rows[row].Start, rows[row].HoldsEnd ? rows[row].End : rows[row].End - 1);

    /// <summary>The upper end of a caret before the letter, and its height.</summary>
    public (Vector2 Place, float Height) At(int index)
    {
        var row = rows[RowOf(index)];
        return (new(steps[index].Begin, row.Top), row.Height);
    }

    /// <summary>The place between letters that is nearest to a point.</summary>
    public int Nearest(Vector2 point)
    {
        int at = 0;
        while (at < rows.Count - 1 && point.Y >= rows[at].Top + rows[at].Height) at++;
        return Nearest(at, point.X);
    }

    public int Nearest(int row, float x)
    {
        var (start, end) = RangeOf(row);
        int best = start;
        float distance = float.PositiveInfinity;
        for (int i = start; i <= end; i++)
        {
            float away = MathF.Abs(At(i).Place.X - x);
            if (away < distance) (best, distance) = (i, away);
        }
        return best;
    }

    /// <summary>The rectangles behind selected letters: neighbours of one direction share one.</summary>
    public void Mark(int from, int to, List<(float Left, float Right, float Top, float Height)> marks)
    {
        foreach (var row in rows)
            for (int i = Math.Max(from, row.Start); i < Math.Min(to, row.End); i++)
            {
                var (left, right) = steps[i].Begin < steps[i].End ? (steps[i].Begin, steps[i].End) : (steps[i].End, steps[i].Begin);
                if (marks.Count > 0 && marks[^1].Top == row.Top && (marks[^1].Right == left || marks[^1].Left == right))
                    marks[^1] = (Math.Min(marks[^1].Left, left), Math.Max(marks[^1].Right, right), row.Top, row.Height);
                else marks.Add((left, right, row.Top, row.Height));
            }
    }
}
