using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.firclicker.views.tabs;

/// <summary>A tab with a text, in the colours of the park.</summary>
public sealed class FirWindowSimpleTabIcon : LarkmoorWindowSimpleTabIcon
{
    public override string resourceClass => "FirWinSimpleTabIcon";
}
