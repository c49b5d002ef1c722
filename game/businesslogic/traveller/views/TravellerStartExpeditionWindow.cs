using larkmoor.businesslogic.traveller.models;
using larkmoor.businesslogic.traveller.views.parts;

namespace larkmoor.businesslogic.traveller.views;

/// <summary>Where the next journey could go, and what it would take. The great one has a page of its own.</summary>
public sealed class TravellerStartExpeditionWindow : UIWindow
{
    [Element("CasualWindowPart")] private readonly CasualWindowPart _casualWindowPart = null!;
    [Element("GrandioseWindowPart")] private readonly GrandioseWindowPart _grandioseWindowPart = null!;

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        var data = (TravellerExpeditionWindowData)parameters![TravellerExpeditionWindowData.EXPEDITION_PARAM_NAME]!;
        _casualWindowPart.active = _grandioseWindowPart.active = false;
        StartExpeditionPart shown = data.expeditionItem.isGrand ? _grandioseWindowPart : _casualWindowPart;
        shown.active = true;
        shown.setup(data);
    }
}
