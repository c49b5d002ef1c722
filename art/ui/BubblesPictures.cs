using static larkmoor.art.ui.Palette;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>What balls are popped on.</summary>
static class BubblesPictures
{
    const string Pack = "gui_bubbles_pack1";

    public static IEnumerable<Asset> Assets() => new Picture[]
    {
        new("bp_gameframe_cell", 58, 58, 0, brush => brush.Fill(Disc(29, 29, 21), Hollow.Face.Fade(.35f), Hollow.Foot.Fade(.2f))),
        new("bp_field_back", 120, 120, 40, brush => brush.Raised(Area(0, 0, 120, 120), 24, Parchment, 5, 2)),
    }.Select(picture => new Asset($"kelvarn/gui/{Pack}/{picture.Name}.png", picture.Encode) { Atlas = Pack, Borders = picture.Borders });
}
