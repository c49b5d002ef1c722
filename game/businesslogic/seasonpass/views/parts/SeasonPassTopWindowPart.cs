namespace larkmoor.businesslogic.seasonpass.views.parts;

/// <summary>A page that shows only what its layout has.</summary>
public sealed class SeasonPassTopWindowPart(UIWindow parent, IZephObject movie) : WindowPart(parent, movie);
