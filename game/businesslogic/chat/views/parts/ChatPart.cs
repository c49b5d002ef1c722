/*
 * Supplies the shared room logic with the general room and adds a button by which the player
 * offers his clan to the others. The offer is sent as creator, clan and name with commas between
 * them, and ChatMessageIcon takes it apart again.
 */
using engine.core.managers.chat;

namespace larkmoor.businesslogic.chat.views.parts;

/// <summary>The room for all.</summary>
public sealed class ChatPart : ChatRoomPart
{
    [Element("UnionButton")] private readonly IZephObject _unionButtonView = null!;

    public ChatPart(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        setup(_unionButtonView, onUnionButtonHandler);
        _chatIdButtonView.active = !StaticConfig.disableIDsFriendsAdding;
    }

    protected override RoomData room => chat.generalRoom;
    protected override bool isRoom(string roomId) => roomId == chat.generalRoomId;

    /// <summary>Tells the others of the player's clan.</summary>
    private static void onUnionButtonHandler()
    {
        // The name must stay last, as only the first two commas are taken for separators.
        if (GameContext.gameManager.userManager.player.union is { } union)
            confirm("send_union_confirmation_text", $"{union.unionCreatorId},{union.unionId},{union.unionName}", ChatMessageTypes.UNION);
        else
            GameContext.uiContext.showMessage(GameContext.text["youHaveNotUnionMsg"]);
    }
}
