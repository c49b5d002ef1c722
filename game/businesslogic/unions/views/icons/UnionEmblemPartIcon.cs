/*
 * Loads one emblem picture chosen by its number: each sealed icon gives the base a function from
 * number to file name and a size, and onRefresh hands both to loadImage.
 */
namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>One of the pictures that an emblem can be made of.</summary>
public abstract class UnionEmblemPartIcon(Func<int, string> nameOf, Vec2 size) : GameItemIconBase
{
    [Element] private readonly IZephObject ImageAnchor = null!;

    private UnionEmblemPartData? _data;

    public override IZephObject? imageHolder => ImageAnchor;

    public override void setup(object? data)
    {
        _data = data as UnionEmblemPartData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // With part number 3 the border icon asks for "emblem_border_3.png" at 41 by 48. Without
        // data nothing is loaded.
        if (_data != null)
            loadImage(UnionPictures.of(nameOf(_data.numberEmblemPart)), size.x, size.y, notRemoveFromParentOnCache: true);
    }
}

public sealed class UnionEmblemBorderIcon() : UnionEmblemPartIcon(number => $"emblem_border_{number}.png", ICON_SIZE)
{
    public static readonly Vec2 ICON_SIZE = new(41, 48);
}

public sealed class UnionEmblemBackgroundIcon() : UnionEmblemPartIcon(number => $"emblem_background_{number}.png", ICON_SIZE)
{
    public static readonly Vec2 ICON_SIZE = new(46, 46);
}

/// <summary>
/// The name here also needs the "_part_2" ending: 3 becomes "emblem_image_3_part_2.png".
/// </summary>
public sealed class UnionEmblemImageIcon() : UnionEmblemPartIcon(number => $"emblem_image_{number}_part_2.png", ICON_SIZE)
{
    public static readonly Vec2 ICON_SIZE = new(60, 65);
}
