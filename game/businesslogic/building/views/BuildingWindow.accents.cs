using engine.core.ui.controls.pointarrow;

namespace larkmoor.businesslogic.building.views;

// Pointing at what is to be tapped in the window.
public partial class BuildingWindow
{
    private PointArrow? _pointArrow;

    public void accentOnCompleteButton()
    {
        resetAccentOnCompleteButton();
        _pointArrow = new PointArrow(name: "BuildingWindowPointArrow");
        _pointArrow.showOnToDisplayElement(ButtonComplete, AlignPointArrow.Top);
    }

    public void resetAccentOnCompleteButton()
    {
        _pointArrow?.destroy();
        _pointArrow = null;
    }
}
