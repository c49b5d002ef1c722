using System.Text.Json;
using engine.core.managers.chat;

namespace engine.core.managers.collections;

// The line to the chat's server. It speaks in events, each with one document.
public abstract partial class ChatManager
{
    /// <summary>The rooms that were joined on this connection; what was talked of before counts nothing.</summary>
    private readonly HashSet<string> _joined = [];

    public ISocketIO? socket { get; private set; }
    public bool isUserConnected { get; set; }

    /// <summary>The connection was begun, and is kept up from then on.</summary>
    public bool wasInited { get; set; }

    private void initSocketConfig()
    {
        if (wasInited)
            return;
        wasInited = true;
        if (StaticConfig.LOADER_PARAMS.chatServers.serverList is not [var server, ..])
            return;
        Log.i($"ChatManager->select chat server {server}", LogTag._);
        socket = GameContext.gameObjectProvider.createTamvikSocketIO("SocketIO");
        socket.init(server);
        on("joinedTheServer", static _ => Log.i("ChatManager->onJoinedServer", LogTag._));
        on("youJoinRoom", data => onUserInRoom("ChatManager->onJoinRoom", data, static (users, id) => users.Add(id)));
        on("youLeftRoom", data => onUserInRoom("ChatManager->onLeftRoom", data, static (users, id) => users.Remove(id)));
        on("messageSendFromServer", onMessage);
        on("serviceMessageFromServer", onReceiveServiceMessage);
        on("meJoinRoom", onMeJoinRoom);
        on("close", _ => onConnectionLoss());
        on("open", _ => onOpenConnection());
        on("sendTranslationToUsers", onTranslation);
        _ = generalRoom;
        if (hasUnion)
            _ = unionRoom;
        silence();
        socket.Connect();
    }

    /// <summary>Events may come from any thread, and from anybody: what makes no sense is passed over.</summary>
    private void on(string name, Action<Json> handle) => socket!.On(name, (_, data) => MainThreadTask.run(() =>
    {
        try
        {
            handle(data == "" ? Json.obj() : Json.parse(data));
        }
        catch (Exception error) when (error is JsonException or FormatException or ArgumentException)
        {
            Log.w($"ChatManager: {name} makes no sense: {error.Message}", LogTag._);
        }
    }));

    private void emit(string name, params ReadOnlySpan<(string key, Json value)> data) => socket?.Emit(name, Json.obj(data).toText());

    public static string decodeFromBase64(string text) => Encoding.UTF8.GetString(Convert.FromBase64String(text));
    private static string encode(string? text, string otherwise = "") => Convert.ToBase64String(Encoding.UTF8.GetBytes(string.IsNullOrEmpty(text) ? otherwise : text));

    // ---- coming and going ----

    private void onOpenConnection()
    {
        if (isUserConnected)
            return; // some lines say it twice
        isUserConnected = true;
        Log.i("ChatManager->onOpenConnection", LogTag._);
        var profile = player.profile;
        var data = Json.obj(
            ("userId", player.farmID), ("userFirstName", encode(profile.firstName, "Unknow")), ("userLastName", encode(profile.lastName, "Player")),
            ("userPhotoUrl", encode(profile.photoUrl)), ("userLevel", player.level));
        if (hasUnion)
            data.set("userUnionCreatorId", player.unionCreatorServerId ?? "").set("userUnionId", player.unionId ?? "").set("userUnionName", encode(player.unionName));
        _joined.Clear();
        _joined.UnionWith(ownRooms);
        data.set("rooms", Json.array(ownRooms, id => id).toText()).set("historyTimestamp", "0").set("gamePlatform", GameContext.apiManager.gamePlatform.ToString());
        socket?.Emit("joinServer", data.toText());
        GameContext.windowsManager?.refreshOpened();
    }

    private void onConnectionLoss()
    {
        if (!isUserConnected)
            return;
        isUserConnected = false;
        Log.i("ChatManager->onConnectionLoss", LogTag._);
        foreach (var room in roomsData.Values)
            room.usersOnline = 0;
        silence();
        foreach (string id in roomsData.Keys.ToArray())
            onDisconnect?.Invoke(id);
        GameContext.windowsManager?.refreshOpened();
    }

    /// <summary>All that can be read is that there is no connection.</summary>
    private void silence()
    {
        foreach (var room in roomsData.Values)
        {
            room.historyMessageList.Clear();
            room.historyMessageDictionary.Clear();
            room.historyMessageList.Add(generateDidozoNoConnectMessage(room.historyMessageList, room.id));
        }
    }

    /// <summary>Where the player may talk. Beginners may not yet; their line is there for what the server has to tell them.</summary>
    private string[] ownRooms => !isChatSupported ? [] : hasUnion ? [generalRoomId, uniqUnionID] : [generalRoomId];

    /// <summary>The player is heard in the clan that he is in now, and in no other.</summary>
    private void followRooms()
    {
        if (!isUserConnected || _joined.SetEquals(ownRooms))
            return;
        foreach (string left in _joined.Except(ownRooms).ToArray())
            leaveRoom(left);
        foreach (string entered in ownRooms.Except(_joined).ToArray())
            joinToRoom(entered);
    }

    public void joinToRoom(string roomId)
    {
        _joined.Add(roomId);
        emit("joinRoom", (ROOM_JSON_KEY, roomId));
    }

    public void leaveRoom(string roomId)
    {
        _joined.Remove(roomId);
        emit("leaveRoom", (ROOM_JSON_KEY, roomId));
        roomsData.Remove(roomId);
    }

    // ---- what is heard ----

    /// <summary>None for a room that is no longer the player's.</summary>
    private RoomData? roomOf(Json data) => data.getText(ROOM_JSON_KEY) is var id && id == generalRoomId ? generalRoom : hasUnion && id == uniqUnionID ? unionRoom : null;

    private void onUserInRoom(string what, Json data, Action<List<string>, string> change)
    {
        Log.i(what, LogTag._);
        if (roomOf(data) is not { } room)
            return;
        change(room.usersInRoom, data.getText("userId"));
        room.usersOnline = room.usersInRoom.Count;
        room.refreshRelatedWindow();
    }

    private void onMeJoinRoom(Json data)
    {
        Log.i("ChatManager->onMeJoinRoom", LogTag._);
        if (roomOf(data) is not { } room)
            return;
        string history = decodeFromBase64(data.getText("data"));
        room.usersOnline = data.getInt("usersOnline");
        var users = data["usersInRoom"];
        room.usersInRoom = [.. (users.isArray ? users : Json.parse(users.asText("[]"))).Select(id => id.asText())];
        room.onJoinMeRoom(history);
        onConnect?.Invoke(room.id);
        room.refreshRelatedWindow();
        foreach (var window in chatConfig["preinit_windows"])
            GameContext.windowsManager?.preinitWindow(window.asText()); // it opens in the middle of the game, and shouldn't hold it up
    }

    private void onMessage(Json data)
    {
        string json = decodeFromBase64(data.getText("data"));
        if (roomOf(data) is { isChatBlocked: false } room && MessageItemData.createFromJson(json, room) is { } message)
            processNewMessage(message, room);
    }

    private void onTranslation(Json data)
    {
        if (roomsData.GetValueOrDefault(data.getText(ROOM_JSON_KEY))?.historyMessageDictionary.GetValueOrDefault(data.getText("messageId")) is { } message)
            message.translations.TryAdd(data.getText("lang"), data.getText("translation"));
    }

    /// <summary>Others of the same language needn't ask again.</summary>
    internal void sendTranslation(MessageItemData message, string locale, string translation) => emit(
        "translationSendToServer", ("messageId", message.messageId), (ROOM_JSON_KEY, message.roomId), ("lang", locale), ("translation", translation));

    /// <summary>The server has something to say to the game itself.</summary>
    protected abstract void onReceiveServiceMessage(Json data);

    /// <summary>Programs don't tell each other: the server sees for itself whom a change concerns, and tells him.</summary>
    public void sendServiceMessage(ServiceMessageTypes type, Json body, string recipients)
    {
    }
}
