namespace larkmoor.businesslogic.chat.views;

/// <summary>A page of the chat on which nothing is said yet.</summary>
public sealed class ChannelsPart(UIWindow parent, IZephObject? movie) : WindowPart(parent, movie)
{
    public override bool isActive => true;
}
