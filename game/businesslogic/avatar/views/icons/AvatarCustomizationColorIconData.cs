namespace larkmoor.businesslogic.avatar.views.icons;

/// <summary>A colour, for lists that ask each thing in them for its item.</summary>
public sealed class AvatarCustomizationColorIconData(uint color) : GameItemIconBaseDataEntity
{
    public uint color { get; } = color;
}
