using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.ui.windows.settings.parts;

namespace larkmoor.businesslogic.firclicker.views.parts;

/// <summary>The same communities, on the park's cards.</summary>
public sealed class FirCommunityTab(UIWindow parent, IZephObject view) : CommunityTab(parent, view, typeof(FirCommunityItemIcon));
