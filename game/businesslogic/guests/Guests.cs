using larkmoor.businesslogic.guests.controllers;

namespace larkmoor.businesslogic.guests;

/// <summary>Friends from the story, who visit the farm.</summary>
public sealed class Guests : GameFeature
{
    public override void fill(GameFeatures book) => book.start(_ => GuestManager.instance.start());
}
