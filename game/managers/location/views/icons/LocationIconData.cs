namespace larkmoor.managers.location.views.icons;

/// <summary>A place on the map of the world.</summary>
/// <param name="location">Which.</param>
/// <param name="isTop">It lies in the upper row of the route.</param>
public sealed record LocationIconData(LarkmoorLocation location, bool isTop = false);
