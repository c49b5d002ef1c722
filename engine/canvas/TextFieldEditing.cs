using System.Text;

namespace tamvik;

// What keys, letters and the pointer do to the text.
public partial class TextField
{
    ITextHost? host;
    int caret, anchor;
    string composed = "";
    int composedCaret;
    string original = "";
    bool isKept;

    bool HasSelection => Caret != Anchor;

    /// <summary>Nothing stands in it, nor did before.</summary>
    internal bool IsBlank => Text.Length + original.Length + composed.Length == 0;

    internal void GainFocus(ITextHost host)
    {
        (this.host, original, isKept, IsEntered) = (host, Text, false, false);
        MoveCaret(Text.Length, Text.Length);
        TellPlace();
        FocusGained?.Invoke();
    }

    internal void LoseFocus()
    {
        var former = host;
        host = null;
        if (composed.Length > 0)
        {
            former?.Write(null); // or the system would go on with it in the next field
            Write(composed);
        }
        anchor = caret;
        Repaint();
        FocusLost?.Invoke();
        Submitted?.Invoke(Text);
    }

    /// <summary>Letters that were typed, pasted or decided upon take the place of the selected ones.</summary>
    internal bool Write(string letters)
    {
        composed = "";
        if (!ReadOnly) Replace(Math.Min(Caret, Anchor), Math.Max(Caret, Anchor), letters);
        return true;
    }

    /// <summary>Letters that are not decided yet are shown at the caret, but are no part of the text.</summary>
    internal bool Compose(string letters, int place)
    {
        if (ReadOnly) return true;
        if (letters.Length > 0 && HasSelection) Replace(Math.Min(Caret, Anchor), Math.Max(Caret, Anchor), "");
        (composed, composedCaret) = (letters, Math.Clamp(place, 0, letters.Length));
        ShowCaret();
        return true;
    }

    /// <summary>False when the key ends the writing. Escape brings the former text back.</summary>
    internal bool TakeKey(Key key, bool shift, bool control)
    {
        if (composed.Length > 0) return true; // the keys belong to the one who composes
        switch (key)
        {
            case Key.Escape:
                if (!isKept) Become(original, original.Length); // which may be longer than what can be written here
                return false;
            case Key.Enter when !MultiLine || control:
                IsEntered = true;
                return false;
            case Key.Enter: return Write("\n");
            case Key.Backspace: Delete(control ? WordBefore(Caret) : StepBefore(Caret)); break;
            case Key.Delete: Delete(control ? WordAfter(Caret) : StepAfter(Caret)); break;
            case Key.Left or Key.Right: GoSideways(key == Key.Left, shift, control); break;
            case Key.Up or Key.Down: Go(PlaceInNextLine(key == Key.Up ? -1 : 1), shift); break;
            case Key.Home: Go(control ? 0 : LineEnds().Start, shift); break;
            case Key.End: Go(control ? Text.Length : LineEnds().End, shift); break;
            case Key.A when control: MoveCaret(Text.Length, 0); break;
            case Key.C when control: TakeCopy(); break;
            case Key.X when control && TakeCopy(): Write(""); break;
            case Key.V when control: Write(host!.Clipboard); break;
        }
        return true;
    }

    void Replace(int start, int end, string letters)
    {
        var text = new StringBuilder(Text, 0, start, Text.Length + letters.Length); // up to the caret
        string rest = Text[end..];
        for (int i = 0; i < letters.Length; i++)
        {
            int length = char.IsHighSurrogate(letters[i]) && i + 1 < letters.Length ? 2 : 1;
            if (CharacterLimit > 0 && text.Length + rest.Length + length > CharacterLimit) break;
            string letter = letters.Substring(i, length);
            i += length - 1;
            if (length == 1)
            {
                char sign = letter[0] == '\t' || (letter[0] == '\n' && !MultiLine) ? ' ' : letter[0];
                if (char.IsControl(sign) && sign != '\n') continue;
                if (Validate != null) sign = Validate(text + rest, text.Length, sign);
                if (sign == 0) continue;
                letter = sign.ToString();
            }
            if (Accepts?.Invoke(text + letter + rest) == false) continue;
            text.Append(letter);
        }
        Become(text + rest, text.Length);
    }

    void Become(string text, int place)
    {
        bool same = text == Text;
        Text = text;
        MoveCaret(place, place);
        if (!same) Changed?.Invoke(text);
    }

    /// <summary>Deletes what is selected, or the letters between the caret and another place.</summary>
    void Delete(int other)
    {
        if (ReadOnly) return;
        if (!HasSelection) anchor = other;
        Replace(Math.Min(Caret, Anchor), Math.Max(Caret, Anchor), "");
    }

    bool TakeCopy()
    {
        if (HasSelection && !Password) host!.Clipboard = Text[Math.Min(Caret, Anchor)..Math.Max(Caret, Anchor)];
        return HasSelection && !Password;
    }

    void GoSideways(bool left, bool shift, bool control)
    {
        if (HasSelection && !shift) Go(left ? Math.Min(Caret, Anchor) : Math.Max(Caret, Anchor), false);
        else if (left != RunsLeftwards()) Go(control ? WordBefore(Caret) : StepBefore(Caret), shift);
        else Go(control ? WordAfter(Caret) : StepAfter(Caret), shift);
    }

    void Go(int place, bool selecting) => MoveCaret(place, selecting ? Anchor : place);

    void MoveCaret(int place, int other)
    {
        (caret, anchor) = (Math.Clamp(place, 0, Text.Length), Math.Clamp(other, 0, Text.Length));
        ShowCaret();
    }

    int StepBefore(int place)
    {
        if (place > 0) place--;
        while (place > 0 && (char.IsLowSurrogate(Text[place]) || ReadingOrder.IsMark(Text[place]))) place--;
        return place;
    }

    int StepAfter(int place)
    {
        if (place < Text.Length) place++;
        while (place < Text.Length && (char.IsLowSurrogate(Text[place]) || ReadingOrder.IsMark(Text[place]))) place++;
        return place;
    }

    int WordBefore(int place)
    {
        while (place > 0 && !char.IsLetterOrDigit(Text[place - 1])) place--;
        while (place > 0 && char.IsLetterOrDigit(Text[place - 1])) place--;
        return place;
    }

    int WordAfter(int place)
    {
        while (place < Text.Length && char.IsLetterOrDigit(Text[place])) place++;
        while (place < Text.Length && !char.IsLetterOrDigit(Text[place])) place++;
        return place;
    }
}
