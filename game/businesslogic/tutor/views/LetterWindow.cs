/*
 * Types a letter into three fields, one after the other: header, body and signature.
 * initBeforeShow empties them and starts type, which writes some characters and calls itself again
 * through a timer until the last part is done. _part, _written and _typedUntil hold how far it has
 * come. Skip stops the timer and fills in the whole text, and continue calls the handler from the
 * parameters and closes the window.
 */
using System.Text;
using larkmoor.utils;

namespace larkmoor.businesslogic.tutor.views;

/// <summary>A letter that is being written while one looks. Whoever has seen enough has it at once.</summary>
public sealed class LetterWindow : UIWindow
{
    /// <summary>
    /// Seconds for one character, and also the pause between two calls of type.
    /// </summary>
    private const float TYPING_SPEED = 0.035f;

    private static long now => GameRoot.current.clock.milliseconds;

    [Element("TextHeader")] private readonly ITextFieldZephObject _headerTextField = null!;
    [Element("TextLetter")] private readonly ITextFieldZephObject _letterTextField = null!;
    [Element("TextSignature")] private readonly ITextFieldZephObject _signatureTextField = null!;
    [Element("ButtonContinue")] private readonly IZephObject _buttonContinue = null!;
    [Element("ButtonSkip")] private readonly IZephObject _buttonSkip = null!;
    [Element("buttonBack")] private readonly IZephObject _buttonContinueBack = null!;

    private readonly PointArrow _pointArrow = new();
    private readonly StringBuilder _written = new(1800);
    private (ITextFieldZephObject field, string text)[] _parts = [];
    private Action? _completeHandler;
    private string? _timeoutID;
    private int _part;
    /// <summary>
    /// The clock time in milliseconds up to which characters have been written; what lies between
    /// it and now is still owed.
    /// </summary>
    private long _typedUntil;

    protected override void initWindowResources()
    {
        var text = GameContext.text;
        _parts =
        [
            (_headerTextField, text["tutorArchieHeaderText"]), (_letterTextField, LarkmoorLanguageHelper.replaceSelectorForCurrentGender(text["tutorArchieLetterText"], "sex")), (_signatureTextField, text["tutorArchieSignatureText"]),
        ];
        ButtonHelper.setupButton(_buttonContinue, onComplete, text["btnContinue"]);
        ButtonHelper.setupButton(_buttonSkip, onSkip, text["btnSkip"]);
    }

    protected override void initPlatformDependecies()
    {
    }

    protected override void onRefreshWindow()
    {
    }

    protected override void initBeforeShow()
    {
        // Null if the parameter is missing or isn't an Action, and then the continue button only
        // closes the window.
        _completeHandler = parameters?.GetValueOrDefault("onComplete") as Action;
        // Comes before the fields are emptied, so that a timer from an earlier showing can't go on
        // writing beside the new one.
        stopTyping();
        foreach (var (field, _) in _parts)
            field.text = "";
        _written.Clear();
        _part = 0;
        _typedUntil = now;
        showButtons(false);
        type();
    }

    private void showButtons(bool isWritten)
    {
        _buttonContinue.active = _buttonContinueBack.active = isWritten;
        _buttonSkip.active = !isWritten;
    }

    private void type()
    {
        _timeoutID = null;
        var (field, text) = _parts[_part];
        // In this branch at least one character is left, so the upper limit of the clamp is never
        // below its lower limit of 1. An empty text goes straight to the other branch.
        if (_written.Length < text.Length)
        {
            // The hand is as quick on a machine that shows it more rarely.
            int count = Math.Clamp((int)((now - _typedUntil) / (TYPING_SPEED * 1000)), 1, text.Length - _written.Length);
            _written.Append(text, _written.Length, count);
            // Moves on by the time of the written characters and not to now, so the remainder
            // isn't lost. When 100 ms are owed, 2 characters are written, 70 ms are added and 30
            // ms stay over for the next call.
            _typedUntil += (long)(count * TYPING_SPEED * 1000);
            field.text = _written.ToString();
        }
        else
        {
            if (_part == 0)
                _pointArrow.showOnToDisplayElement(_buttonSkip, AlignPointArrow.Left);
            // The length of _written is also the place in the text where writing goes on, so it
            // must be zero for the next part.
            _written.Clear();
            // After the signature _part goes from 2 to 3, the number of parts, and the return ends
            // the chain without a new timer.
            if (++_part == _parts.Length)
            {
                showButtons(true);
                return;
            }
        }
        TimerHelper.runAfter(TYPING_SPEED, type, ref _timeoutID);
    }

    private void stopTyping()
    {
        TimerHelper.clearTimeout(_timeoutID);
        _timeoutID = null;
    }

    private void onSkip()
    {
        // With the timer still running, the next call of type would replace the full text with the
        // half-written one.
        stopTyping();
        foreach (var (field, text) in _parts)
            field.text = text;
        showButtons(true);
    }

    private void onComplete()
    {
        // The handler is taken out before it is called, so a second press, or a press during the
        // call, doesn't run it again.
        var handler = _completeHandler;
        _completeHandler = null;
        handler?.Invoke();
        closeWindow();
    }

    protected override void onWindowRemoveFromScene()
    {
        // The window can go in the middle of a sentence, and the timer would otherwise outlast it.
        stopTyping();
        _pointArrow.hide();
        base.onWindowRemoveFromScene();
    }
}
