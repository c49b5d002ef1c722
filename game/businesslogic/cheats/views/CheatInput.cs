namespace larkmoor.businesslogic.cheats.views;

/// <summary>One box of the developers' command line.</summary>
public sealed class CheatInput : ElementControl
{
    [Element] private readonly ITextFieldZephObject TextInput = null!;
    [Element] private readonly ITextFieldZephObject TextPlaceholder = null!;
    [Element] private readonly IZephObject ButtonClear = null!;

    private readonly TextInput _input;

    public CheatInput(IZephObject view) : base(view) => _input = new(TextInput, TextPlaceholder, ButtonClear);

    public string hint { set => TextPlaceholder.text = value; }
    public string text => _input.text.Trim();

    /// <summary>The player has pressed the enter key in it.</summary>
    public event Action<string>? onEnter { add => _input.onEnter += value; remove => _input.onEnter -= value; }
}
