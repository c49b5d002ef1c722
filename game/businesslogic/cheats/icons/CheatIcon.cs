/*
 * Draws one cheat button from a pair of label and delegate, which setup stores and onRefresh binds
 * to the view.
 */
using larkmoor.businesslogic.cheats.views;

namespace larkmoor.businesslogic.cheats.icons;

/// <summary>A button in the list of the developers' window.</summary>
public sealed class CheatIcon : GameItemIconBase
{
    [Element("CheatButton")] private readonly IZephObject _cheatButton = null!;
    private string _btnText = "";
    private CheatWindow.BtnClick? _onBtnClick;

    public override void setup(object? data)
    {
        // A pair with a null delegate is turned away too, and the icon then keeps its earlier
        // label and action.
        if (data is not KeyValuePair<string, CheatWindow.BtnClick?> { Value: { } onClick } entry)
            return;
        (_btnText, _onBtnClick) = (entry.Key, onClick);
        base.setup(data);
    }

    public override void onRefresh() => ButtonHelper.setupButton(_cheatButton, () => _onBtnClick?.Invoke(), _btnText);
}
