namespace larkmoor.server;

/// <summary>A room with those who are in it, and with what was said there last.</summary>
sealed class ChatRoom(string id, Json kept, SmallTalk talk)
{
    const int Kept = 50;

    readonly Lock door = new();
    readonly List<Guest> guests = [];
    readonly List<Json> said = [.. kept.Select(message => message.set("translations", Json.obj()))]; // once everybody got those of anybody
    bool isChanged;

    public string Id => id;
    public SmallTalk Talk => talk;

    public int Count
    {
        get
        {
            lock (door) return guests.Count;
        }
    }

    public long LastMoment { get; private set; } = kept.count == 0 ? 0 : kept[kept.count - 1].getLong("date");

    /// <param name="tellsOthers">Those who are there hear of it: in a clan, not in a crowd.</param>
    /// <param name="awaySince">From then on he has missed what was said. He hears it after the rest, as if it were said now.</param>
    /// <param name="now">What is dated later was said while the machine's clock was ahead, and is new to nobody.</param>
    public void Enter(Guest guest, bool tellsOthers, long? awaySince, long now)
    {
        lock (door)
        {
            bool isNew = !guests.Contains(guest);
            if (isNew)
            {
                if (tellsOthers && !IsHere(guest.Farm)) Tell("youJoinRoom", Json.obj(("room", id), ("userId", guest.Farm)));
                guests.Add(guest);
            }
            string[] farms = [.. guests.Select(one => one.Farm).Distinct()];
            int missed = said.Count(one => one.getLong("date") is var date && date > awaySince && date <= now);
            guest.Line.Send("meJoinRoom", Json.obj(
                ("room", id), ("usersOnline", farms.Length), ("usersInRoom", Json.array(tellsOthers ? farms : [guest.Farm], one => one)),
                ("data", Speaker.Encode(Json.array(said.SkipLast(missed), one => In(one, guest.Language)).toText()))));
            foreach (var message in said.TakeLast(missed)) guest.Line.Send(Pack(message, guest));
        }
    }

    public void Leave(Guest guest, bool tellsOthers)
    {
        lock (door)
        {
            if (guests.Remove(guest) && tellsOthers && !IsHere(guest.Farm)) Tell("youLeftRoom", Json.obj(("room", id), ("userId", guest.Farm)));
        }
    }

    /// <summary>On one of his lines: a new one often comes before the server knows that the old one is lost.</summary>
    bool IsHere(string farm) => guests.Exists(guest => guest.Farm == farm);

    public void Say(Json message)
    {
        lock (door)
        {
            said.Add(message);
            // The oldest line of whoever has most here, so that one who talks all the time washes away nothing but his own.
            if (said.Count > Kept) said.Remove(said.GroupBy(one => one.getText("userId")).MaxBy(lines => lines.Count())!.First());
            LastMoment = message.getLong("date");
            isChanged = true;
            // Only villagers speak to each in his own language.
            var packets = new Dictionary<string, byte[]>();
            foreach (var guest in guests)
            {
                string language = message.has("texts") ? guest.Language : "";
                if (!packets.TryGetValue(language, out byte[]? packet))
                    packets[language] = packet = Pack(message, guest);
                guest.Line.Send(packet);
            }
        }
    }

    byte[] Pack(Json message, Guest guest) =>
        SocketLine.Pack("messageSendFromServer", Json.obj(("room", id), ("data", Speaker.Encode(In(message, guest.Language).toText()))));

    /// <summary>One can read there what he said.</summary>
    public bool Knows(string player)
    {
        lock (door) return said.Exists(one => one.getText("userId") == player);
    }

    void Tell(string name, Json data)
    {
        byte[] packet = SocketLine.Pack(name, data);
        foreach (var guest in guests) guest.Line.Send(packet);
    }

    /// <summary>What has to be kept, when there is something new.</summary>
    public string? TakeChanges()
    {
        lock (door)
        {
            if (!isChanged) return null;
            isChanged = false;
            return Json.array(said, one => one).toText();
        }
    }

    /// <summary>A villager's message as somebody reads it; everybody else's is what he has written.</summary>
    static Json In(Json message, string language)
    {
        if (message["texts"] is not { exists: true } texts) return message;
        var read = Json.obj([.. message.members.Where(member => member.Key is not ("texts" or "names" or "line")).Select(member => (member.Key, member.Value.clone()))]);
        read["message"] = Spoken.In(texts, language).clone();
        read["lang"] = language;
        var name = Spoken.In(message["names"], language);
        read["userFirstName"] = Speaker.Encode(name[0].asText());
        read["userLastName"] = Speaker.Encode(name[1].asText());
        return read;
    }
}
