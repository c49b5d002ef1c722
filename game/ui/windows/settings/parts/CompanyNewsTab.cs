namespace larkmoor.ui.windows.settings.parts;

/// <summary>Room for what the makers want to say. Its layout is all there is to it.</summary>
public class CompanyNewsTab(UIWindow parent, IZephObject view) : WindowPart(parent, view);
