using larkmoor.ui.windows.settings.parts;

namespace larkmoor.businesslogic.firclicker.views.parts;

/// <summary>The same form, as the park dresses it.</summary>
public sealed class FirProfileTab(UIWindow parent, IZephObject view) : ProfileTab(parent, view);
