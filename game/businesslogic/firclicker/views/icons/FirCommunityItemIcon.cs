using larkmoor.ui.windows.settings.icons;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A community on a card of the park.</summary>
public sealed class FirCommunityItemIcon : CommunityItemIcon;
