namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>A journey like others.</summary>
public sealed class CasualWindowPart(UIWindow parent, IZephObject view) : StartExpeditionPart(parent, view);
