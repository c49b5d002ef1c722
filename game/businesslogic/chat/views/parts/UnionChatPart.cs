/*
 * Shows the clan's chat room by answering the base part's questions from the chat object: which
 * room data to use, which room ids belong here, and whether the player may write.
 */
using engine.core.managers.chat;

namespace larkmoor.businesslogic.chat.views.parts;

/// <summary>The room of the player's clan. Who is in none reads why it is empty.</summary>
public sealed class UnionChatPart : ChatRoomPart
{
    [Element("ChatHelpButton")] private readonly IZephObject _chatHelpButtonView = null!;

    public UnionChatPart(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        _chatHelpButtonView.active = false;
        createStickersPanel();
    }

    protected override RoomData room => chat.unionRoom;
    /// <summary>
    /// Without a clan any id passes here, but none passes in isMessageRoom.
    /// </summary>
    protected override bool isRoom(string roomId) => !chat.hasUnion || roomId == chat.uniqUnionID;
    protected override bool isMessageRoom(string roomId) => chat.hasUnion && roomId == chat.uniqUnionID;

    protected override bool mayTalk()
    {
        if (chat.hasUnion)
            return base.mayTalk();
        warn(GameContext.text["youHaveNotUnionMsg"]);
        return false;
    }

    protected override void initIfNeedAndProcessChatMessages()
    {
        // Set before the base call so that the base sees it. The |= keeps a request that is
        // already standing.
        _needFullHistoryReconnect |= !chat.hasUnion;
        base.initIfNeedAndProcessChatMessages();
    }
}
