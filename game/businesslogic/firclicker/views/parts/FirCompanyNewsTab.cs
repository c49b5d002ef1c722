namespace larkmoor.businesslogic.firclicker.views.parts;

/// <summary>Room for what the makers want to say. Its layout is all there is to it.</summary>
public sealed class FirCompanyNewsTab(UIWindow parent, IZephObject view) : WindowPart(parent, view);
