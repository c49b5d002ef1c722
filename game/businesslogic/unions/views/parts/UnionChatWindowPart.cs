namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>Only keeps the place of the chat, which has a window of its own.</summary>
public sealed class UnionChatWindowPart : WindowPart
{
    [Element("NotFoundContainer/NotFoundText")] private readonly ITextFieldZephObject NotFoundText = null!;

    public UnionChatWindowPart(UIWindow parent, IZephObject view) : base(parent, view) => NotFoundText.text = GameContext.text["featureWillBeLater"];
}
