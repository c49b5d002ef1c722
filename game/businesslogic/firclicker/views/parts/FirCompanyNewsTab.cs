using larkmoor.ui.windows.settings.parts;

namespace larkmoor.businesslogic.firclicker.views.parts;

/// <summary>The same, with a twig of the park.</summary>
public sealed class FirCompanyNewsTab(UIWindow parent, IZephObject view) : CompanyNewsTab(parent, view);
