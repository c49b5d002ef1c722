namespace larkmoor.server.features;

/// <summary>Where the player is, whose farm he looks at, and what the places are like when he first comes there.</summary>
public sealed partial class Trips : Feature
{
    const string Host = "visits";

    /// <summary>The land behind the river belongs to the farm, and nobody has to travel there.</summary>
    const int Home = 0;

    public override void Fill(FeatureBook book)
    {
        book.Element("location_data", turn => Json.obj(
            ("cla", Visited(turn) == null ? turn.Farm.Location : Home), ("cca", Seen(turn)[Key(turn.Farm.Location)].getText("combo", "1")),
            ("opl", Json.array(Seen(turn).keys, id => int.Parse(id, CultureInfo.InvariantCulture))),
            ("lc", turn.Farm.Part("closing").clone())));
        book.Command("change_user_field", Travel);
        book.Before += StayWhereHeIs;
        book.Command("close_location", Close);
        book.Command("change_user_combo", (turn, command) =>
        {
            string combo = command.Text("comboValue");
            if (!turn.Content.Settings["combo_settings"]["allowed_combinations"].Any(size => size.asText() == combo))
                throw new Refused($"{command.Name}: nobody chops so many at once.");
            Seen(turn).objectAt(Key(turn.Farm.Location))["combo"] = combo;
        });
        book.IsOpenGround = (turn, item, x, y) => item.waterPassable
            || (Fog.Of(turn) is { } fog ? fog.IsGround(x, y) : turn.Farm.Location switch
            {
                Home => HomeLand.isOpen(x, y, turn.placed(HomeLand.BRIDGE) > 0),
                Conditions.CHRISTMAS_PARK => ParkLand.isOpen(x, y),
                _ => false,
            });
        // Farms are older than some of their land.
        book.Begin += turn => Lay(turn, Home);
        book.CatchUp += turn =>
        {
            SeeOff(turn);
            Lay(turn, Home);
            Lay(turn, turn.Farm.Location);
            Fog.Of(turn); // the game looks at it before it asks for anything
        };
    }

    // ---- whose farm is on the screen ----

    /// <summary>The farm that the player visits, or null on his own.</summary>
    public static string? Visited(Turn turn) => turn.Farm.Player.getTextOrNull(Host);

    /// <summary>He is on his own farm, where the game begins.</summary>
    internal static void ComeBack(Turn turn) => turn.Farm.Player.remove(Host);

    /// <summary>For who is here, while he hears what he did with another program, wherever that was.</summary>
    internal static Action WayBack(Turn turn)
    {
        var (place, host) = (turn.Farm.Location, Visited(turn));
        return () =>
        {
            turn.Farm.Location = place;
            if (host == null) ComeBack(turn);
            else turn.Farm.Player[Host] = host;
            turn.TellAll();
        };
    }

    /// <summary>What stands where the player looks, and the turn that can tell of it. Of others one sees the farm, as it is by now.</summary>
    internal static (Turn turn, IEnumerable<MapObject> objects) MapOf(FeatureBook book, Turn turn, string? owner)
    {
        if (owner == null) return (turn, turn.Farm.Map.On(turn.Farm.Location));
        var visit = turn.Visit(owner);
        visit.Farm.Location = Home;
        book.Return(visit, isLoaded: false);
        return (visit, visit.Farm.Map.On(Home));
    }

    // ---- trips ----

    static void Travel(Turn turn, Command command)
    {
        turn.TellAll();
        if (command.Has("view_friend_id"))
        {
            string friend = command.Text("view_friend_id");
            // Everybody is in some list from which one can visit him. Who isn't there any more has no farm to look at.
            if (friend == turn.Farm.Id || !turn.People.Exists(friend))
            {
                ComeBack(turn);
                return;
            }
            turn.Farm.Player[Host] = friend;
            // Only those whom one knows, or reads in the chat, have something for him.
            if (friend == Person.Guide || Neighbours.Know(turn.Farm, friend) || turn.IsOfOurClan(friend) || turn.IsHeard(friend)) Visits.Call(turn, friend, command.Has("with_goal_check"));
            turn.Events.Add((command.Name, Key(Home), 0, 1));
            return;
        }
        ComeBack(turn);
        int target = command.Int("view_location_id", turn.Farm.Location);
        if (!TripRules.isAlwaysOpen(target))
        {
            if (IslandLand.of(target, turn.Content.Settings) is not { } island) throw new Refused($"{command.Name}: there is no such place.");
            if (command.Has("view_location_id") && !turn.isDeveloper && !IsOpen(turn, target)) throw new Refused($"{command.Name}: nobody sails to {island.name} now.");
            Eat(turn, command, island.calories);
            if (PlaceOf(turn, target) is var place && place.getBool("start_speedrun")) Quests.StartRace(turn, place.getText("speedrun_name"));
        }
        else if (target != Home && command.Has("view_location_id") && !IsOpen(turn, target))
        {
            throw new Refused($"{command.Name}: nobody travels there yet.");
        }
        if (target == Home && turn.Farm.Location != Conditions.CHRISTMAS_PARK) BringFinds(turn, turn.Farm.Location);
        turn.Farm.Location = target;
        SeeOff(turn);
        if (target == Home) GoodNews.BeginAnew(turn);
        turn.Events.Add((command.Name, Key(command.Int("view_location_id", Home)), 0, 1));
        Lay(turn, target);
        if (target != Home) Seen(turn).objectAt(Key(target));
    }

    /// <summary>The map showed it to the player, but that may be a while ago.</summary>
    public static bool IsOpen(Turn turn, int id)
    {
        var place = PlaceOf(turn, id);
        long closes = turn.Farm.Part("closing").getLong(Key(id));
        return place.exists && turn.level >= turn.variants.requiredLevel(place)
            && place["required_tasks"].All(quest => turn.isQuestCompleted(quest.asInt()))
            && (closes <= 0 || turn.Now <= closes * 1000 + Turn.ClocksDiffer)
            && (!place.has(Campaign) || TaskEvents.IsItsTime(turn, place.getText(Campaign)));
    }

    /// <summary>
    /// On a bad line a trip may have ended for the player before it began here: he has given up waiting, and works on where he was.
    /// What he touches tells where that is. To refuse it would throw away all that came with it.
    /// </summary>
    static void StayWhereHeIs(Turn turn, Command command)
    {
        int place = command.Int("command_location_number", -1);
        if (place == turn.Farm.Location || !(command.Has("itemID") ? turn.Farm.Map.Find(command.Int("itemID"))?.Location == place : command.Has("className") && command.Has("x"))) return;
        if (place != Home && !Seen(turn).has(Key(place))) return;
        turn.Farm.Location = place;
    }

    /// <summary>Who chose the place on the map has packed nothing, and needs nothing. What somebody says that he eats has to be enough, and his.</summary>
    static void Eat(Turn turn, Command command, int needed)
    {
        var food = command.Quantities("food_data");
        if (!TripRules.isEnoughFood(turn, food, needed)) throw new Refused($"{command.Name}: nobody can live on that.");
        if (needed < 1) return;
        foreach (var (id, count) in food)
        {
            var item = turn.item(id)!;
            if (turn.Storage.getLong(item.itemName) < count) throw new Refused($"{command.Name}: there is not so much {item.itemName}.");
            Turn.Change(turn.Storage, item.itemName, -count); // before he arrives, where the store is another one
            turn.Events.Add(("remove", item.itemName, 0, count));
        }
    }

    static void Close(Turn turn, Command command)
    {
        int id = command.Int("location_id");
        if (id < 1 || IslandLand.of(id, turn.Content.Settings) == null || PlaceOf(turn, id).getBool("dont_close_this_location")) throw new Refused($"{command.Name}: that one doesn't close.");
        var closing = turn.Farm.Part("closing");
        if (closing.has(Key(id))) return; // a passing one leaves by itself, and the player may not know yet
        closing[Key(id)] = (turn.Now + StageLength.toMilliseconds(PlaceOf(turn, id).getText("time_for_close", "-1"))) / 1000;
    }

    // ---- places ----

    static Json PlaceOf(Turn turn, int id) => turn.Content.Settings["kelvarn_locations_config"]["location"][Key(id)];

    /// <summary>Everywhere where the player has been, and what he chose there.</summary>
    static Json Seen(Turn turn) => turn.Farm.Part("locations");

    static string Key(int id) => id.ToString(CultureInfo.InvariantCulture);

    /// <summary>As if nobody had ever been there.</summary>
    internal static void LayAnew(Turn turn, int id)
    {
        foreach (var it in turn.Farm.Map.On(id).ToArray()) turn.Farm.Map.Remove(it);
        turn.Farm.Part("lands").remove(Key(id));
        Field.Lay(turn, id);
        Lay(turn, id);
    }

    internal static bool IsLaid(Turn turn, int id) => turn.Farm.Part("lands").has(Key(id));

    /// <summary>A place as nobody has touched it, once.</summary>
    static void Lay(Turn turn, int id)
    {
        var laid = turn.Farm.Part("lands");
        if (IsLaid(turn, id) || turn.Content.Settings["lands"][Key(id)] is not { exists: true } land) return;
        laid[Key(id)] = true;
        bool isIsland = IslandLand.of(id, turn.Content.Settings) != null;
        foreach (var start in StartingFarm.objects(land))
            turn.Lay(start, id, isHidden: isIsland && !start.getBool("open"));
        turn.Tell("last_game_item_id"); // what the player builds next has the number after theirs
    }
}
