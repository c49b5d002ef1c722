using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;

namespace larkmoor.server;

/// <summary>
/// The talk between players: a room for all, one for each clan, and what the server itself has to say to programs that ask for nothing.
/// Who speaks is who is logged in; his name, his clan and his right to speak come from his farm.
/// </summary>
public sealed class ChatServer
{
    const string Text = "TEXT", Sticker = "SMILE", Number = "ID", ClanOffer = "UNION", Folder = "chat/";
    const int LongestText = ChatRules.LONGEST_TEXT;

    /// <summary>Milliseconds after which a player may write into a room again. His program counts in seconds, and a little longer.</summary>
    const int Pace = 3500;

    /// <summary>And after which he may send something that needs no typing.</summary>
    const int QuickPace = 1000;

    /// <summary>For which an idle program may go without news of its farm.</summary>
    const int Quiet = 2000;

    readonly FarmStore store;
    readonly Farms farms;
    readonly ConcurrentDictionary<string, ChatRoom> rooms = new();
    readonly HeardLines heard = new();
    readonly ConcurrentDictionary<string, Guest[]> guests = new();
    readonly CancellationTokenSource ended = new();

    /// <summary>When a player said something last, by the room and whether he had to type it.</summary>
    readonly Dictionary<(string Farm, string Room, bool IsTyped), long> lastWords = [];
    long lastMessage;

    internal ChatServer(FarmStore store, Farms farms)
    {
        (this.store, this.farms) = (store, farms);
        lastMessage = farms.Now;
        farms.Attend = Attend;
        farms.IsHeard = (turn, player) =>
        {
            string ours = Speaker.Of(turn).ClanRoom; // who has left the clan still stands there
            return rooms.Values.Any(room => (IsGeneral(room.Id) || room.Id == ours) && room.Knows(player));
        };
    }

    /// <summary>Villagers say something, too.</summary>
    public bool HasSmallTalk { get; set; } = true;

    /// <summary>A program has said something, in an event of that name, for that room.</summary>
    public event Action<string, string>? Received;

    /// <summary>The farms of those who are connected.</summary>
    public ICollection<string> Here => guests.Keys;

    /// <summary>There is something that he has to hear now.</summary>
    internal void Call(string farm)
    {
        foreach (var guest in guests.GetValueOrDefault(farm, [])) Announce(guest, ServiceMessage.Ask, Json.obj());
    }

    /// <summary>How many are connected.</summary>
    public int Count => guests.Values.Sum(all => all.Length);

    /// <summary>Speaks with one program until it goes.</summary>
    public async Task Answer(HttpContext context)
    {
        if (!context.WebSockets.IsWebSocketRequest)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            await context.Response.WriteAsync("{\"code\":0,\"message\":\"Transport unknown\"}");
            return;
        }
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        var line = new SocketLine(socket);
        Guest? guest = null;
        try
        {
            await line.Run(async proof =>
            {
                string farm = proof.getText("server_user_id");
                if (!store.Fits(proof.getText("auth_key"), farm)) return "This is not your farm.";
                guest ??= await farms.WorkAsync(farm, turn => new Guest(line, farm, turn.Farm.Player.getText("language"), Speaker.Of(turn))
                {
                    AwaySince = guests.ContainsKey(farm) ? null : features.Chat.LeftAt(turn),
                });
                return null;
            }, (name, data) => guest == null ? Task.CompletedTask : Hear(guest, name, data), ended.Token);
        }
        finally
        {
            if (guest != null) await Leave(guest);
        }
    }

    /// <summary>Once a second: who has gone, who has to be called, what has to be kept, and whether a villager feels like talking.</summary>
    public async Task LookAfter()
    {
        foreach (var guest in guests.Values.SelectMany(all => all))
        {
            guest.Line.LookAfter();
            if (guest.WaitsSince == 0 || guest.WasCalled || farms.Now - guest.WaitsSince < Quiet) continue;
            guest.WasCalled = true;
            Announce(guest, ServiceMessage.Ask, Json.obj());
        }
        lock (lastWords)
        {
            foreach (var kind in lastWords.Keys.Where(kind => HasPaused(kind, farms.Now)).ToArray()) lastWords.Remove(kind);
        }
        foreach (var room in rooms.Values)
        {
            if (HasSmallTalk && room.Count > 0 && room.Talk.Next(farms.Now, Math.Min(room.LastMoment, farms.Now)) is { } said) Say(room, said);
            if (room.TakeChanges() is not { } text) continue;
            var changes = new Changes(Folder + room.Id);
            changes.Parts.Add(("said", text));
            await store.Save(changes);
        }
    }

    public async Task End()
    {
        farms.Attend = null;
        string[] here = [.. guests.Keys];
        await ended.CancelAsync();
        foreach (var guest in guests.Values.SelectMany(all => all)) guest.Line.End();
        await Task.WhenAll(here.Select(farm => farms.WorkAsync(farm, features.Chat.Leave)));
        await LookAfter();
    }

    // ---- who is here ----

    async Task Hear(Guest guest, string name, Json data)
    {
        string room = data.getText("room");
        Received?.Invoke(name, room);
        switch (name)
        {
            case "joinServer":
                guests.AddOrUpdate(guest.Farm, [guest], (_, others) => others.Contains(guest) ? others : [.. others, guest]);
                guest.Line.Send("joinedTheServer", Json.obj());
                await farms.WorkAsync(guest.Farm, static _ => true); // what came while the line was down still waits
                foreach (var one in data["rooms"].isArray ? data["rooms"] : Json.parse(data.getText("rooms", "[]"))) Enter(guest, one.asText(), guest.AwaySince);
                guest.AwaySince = null;
                break;
            case "joinRoom":
                Enter(guest, room);
                break;
            case "leaveRoom":
                Leave(guest, room);
                break;
            case "messageSendToServer":
                await Speak(guest, room, data);
                break;
            case "translationSendToServer":
                Translate(guest, room, data);
                break;
        }
    }

    /// <summary>The language of the room for those whose own has none.</summary>
    const string Everybody = "International";

    bool IsGeneral(string room) => room == "generalChat" || RoomsOf(farms.Content).Any(one => one.language + one.type == room);

    /// <summary>There is a room for all who speak a language and like that kind of talk.</summary>
    internal static bool HasRoom(Content content, string language, string type) => RoomsOf(content).Contains((language, type));

    static IEnumerable<(string language, string type)> RoomsOf(Content content) =>
        from language in content.Settings["chat_config"]["languages"].members.Select(one => one.Value.asText()).Append(Everybody)
        from type in content.Settings["chat_config"]["room_types"] select (language, type.asText());

    /// <summary>Everybody's room is open, a clan's to its members.</summary>
    void Enter(Guest guest, string id, long? awaySince = null)
    {
        bool isGeneral = IsGeneral(id);
        lock (guest.Door)
        {
            if ((!isGeneral && (id == "" || id != guest.Speaker.ClanRoom)) || !guest.Entries.Take(farms.Now)) return;
            var room = rooms.GetOrAdd(id, id => Open(id, new SmallTalk(farms, isGeneral ? "" : guest.Speaker.Person.Clan.Id, heard)));
            if (!guest.Rooms.Contains(room)) guest.Rooms.Add(room);
            room.Enter(guest, tellsOthers: !isGeneral, awaySince, farms.Now);
            room.Talk.Greet(guest.Speaker, farms.Now);
        }
    }

    ChatRoom Open(string id, SmallTalk talk)
    {
        var said = store.Read(Folder + id, "said") is { isArray: true } kept ? kept : Json.array();
        foreach (var message in said)
            if (message.has("line")) heard.Add(message.getText("line"), message.getLong("date"));
        return new ChatRoom(id, said, talk);
    }

    void Leave(Guest guest, string id)
    {
        lock (guest.Door)
        {
            if (guest.Find(id) is not { } room) return;
            guest.Rooms.Remove(room);
            room.Leave(guest, tellsOthers: !IsGeneral(id));
        }
    }

    async Task Leave(Guest guest)
    {
        lock (guest.Door)
            foreach (var room in guest.Rooms.ToArray()) Leave(guest, room.Id);
        guests.AddOrUpdate(guest.Farm, [], (_, all) => [.. all.Where(one => one != guest)]);
        if (guests.TryRemove(KeyValuePair.Create(guest.Farm, Array.Empty<Guest>())) && !ended.IsCancellationRequested) await farms.WorkAsync(guest.Farm, features.Chat.Leave);
    }

    // ---- what is said ----

    /// <summary>Only the player's own programs hear of it: nobody puts words into the mouth of another.</summary>
    void Translate(Guest guest, string room, Json data)
    {
        string language = data.getText("lang"), text = data.getText("translation");
        if (language.Length is 0 or > 10 || text.Length > LongestText * 4 || guest.Find(room) == null || !guest.Translations.Take(farms.Now)) return;
        byte[] packet = SocketLine.Pack("sendTranslationToUsers", Json.obj(
            ("room", room), ("messageId", data.getText("messageId")), ("lang", language), ("translation", PlainText.Of(text, LongestText * 4))));
        foreach (var one in guests.GetValueOrDefault(guest.Farm, [])) one.Line.Send(packet);
    }

    async Task Speak(Guest guest, string id, Json data)
    {
        long now = farms.Now;
        var speaker = guest.Speaker;
        bool isGeneral = IsGeneral(id);
        string type = data.getText("messageType");
        var kind = (guest.Farm, id, type == Text);
        if (guest.Find(id) is not { } room || speaker.IsBeginner || !HasPaused(kind, now)) return;
        if (isGeneral && (speaker.IsBanned || speaker.SilentUntil > now)) return;
        string? text = type switch
        {
            Text => PlainText.Of(data.getText("message"), LongestText),
            Sticker => await Owned(guest.Farm, data.getText("message")),
            Number => guest.Farm,
            ClanOffer when speaker.Person.Clan is { Id: not "" } clan => $"{clan.Creator},{clan.Id},{clan.Name}",
            _ => null,
        };
        if (string.IsNullOrEmpty(text)) return;
        lock (lastWords)
        {
            if (!HasPaused(kind, now)) return; // he speaks on many lines at once
            lastWords[kind] = now;
        }
        if (type == Text && speaker.IsDeveloper && Notice.Read(text) is var (notice, body))
        {
            foreach (var one in guests.Values.SelectMany(all => all)) Announce(one, notice, body);
            return;
        }
        if (data.getText("lang") is { Length: > 0 and <= 10 } language) guest.Language = language;
        var message = Json.obj(("message", text), ("messageType", type), ("lang", guest.Language));
        speaker.Write(message);
        Say(room, message);
        if (type == Text) room.Talk.Hear(speaker, text, guest.Language, room.Count, now);
    }

    bool HasPaused((string Farm, string Room, bool IsTyped) kind, long now)
    {
        lock (lastWords) return Math.Abs(now - lastWords.GetValueOrDefault(kind)) >= (kind.IsTyped ? Pace : QuickPace);
    }

    void Say(ChatRoom room, Json message)
    {
        long now = farms.Now, id;
        do id = Volatile.Read(ref lastMessage);
        while (Interlocked.CompareExchange(ref lastMessage, Math.Max(id + 1, now), id) != id);
        room.Say(message.set("messageId", Math.Max(id + 1, now).ToString(CultureInfo.InvariantCulture)).set("date", now).set("translations", Json.obj()));
    }

    /// <summary>The sticker, if he has it.</summary>
    async Task<string?> Owned(string farm, string sticker) =>
        int.TryParse(sticker, CultureInfo.InvariantCulture, out int id) && farms.Content.Document["sticker_items"].Any(one => one.asInt() == id)
        && await farms.WorkAsync(farm, turn => turn.item(id) is { } item && (item.isFree || turn.isUnlocked(id))) ? id.ToString(CultureInfo.InvariantCulture) : null;

    // ---- what the game has to say ----

    /// <summary>A farm's turn is over. Its player may be here, and idle.</summary>
    Action? Attend(Turn turn)
    {
        if (!guests.TryGetValue(turn.Farm.Id, out var here) || here.Length == 0) return null;
        var speaker = Speaker.Of(turn);
        bool waits = OpenAnswer.HasNews(turn.Farm);
        var announced = turn.Announced;
        return () =>
        {
            foreach (var guest in here)
            {
                Speaker former;
                ChatRoom? room;
                lock (guest.Door)
                {
                    (former, guest.Speaker) = (guest.Speaker, speaker);
                    if (former.ClanRoom != speaker.ClanRoom) Leave(guest, former.ClanRoom);
                    room = guest.Rooms.FirstOrDefault();
                }
                if (!waits) (guest.WaitsSince, guest.WasCalled) = (0, false);
                else if (guest.WaitsSince == 0) guest.WaitsSince = farms.Now;
                foreach (var (kind, body) in announced) Announce(guest, kind, body);
                if (speaker.Person.Level > former.Person.Level) room?.Talk.Notice(speaker, farms.Now);
            }
        };
    }

    void Announce(Guest guest, ServiceMessage kind, Json body) => guest.Line.Send("serviceMessageFromServer", Json.obj(
        ("data", Speaker.Encode(Json.obj(("serviceMessageType", ((int)kind).ToString(CultureInfo.InvariantCulture)), ("serviceJson", body), ("date", farms.Now)).toText()))));
}
