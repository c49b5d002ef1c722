using engine.core.rules.clans;

namespace larkmoor.server.features;

/// <summary>
/// Presents, parcels and wishes. What somebody sends lies in the other's mailbox until he takes it; who, how often and how much
/// is decided here. Of the villagers each day brings a little, and never more than one can answer while the kettle boils.
/// </summary>
public sealed class Gifts : Feature
{
    internal const string Element = "gifts_data";
    const string Letter = "present", Parcel = "parcel", Returned = "parcel back", Aged = "parcels are old", InThePark = "mail_in_the_park";
    const long Minute = 60_000, Day = 24 * 60 * Minute;

    /// <summary>For which a gift waits.</summary>
    const long Life = 7 * Day;
    const int MostWaiting = 60, MostParcelsOfOne = 15, MostFromVillagers = 3, MostAtOnce = 10_000;

    /// <summary>Where a post notes who was given something today, and what it has carried.</summary>
    sealed record Post(string Gifted, string Carried)
    {
        public bool IsOf(Turn turn) => (this == Park) == (turn.Farm.Location == GiftRules.PARK);
    }

    static readonly Post Home = new("gifted", "mail"), Park = new("park_gifted", "park_mail");

    public override void Fill(FeatureBook book)
    {
        book.Element(Element, Tell);
        book.Passed += LetTimePass;
        book.CatchUp += turn =>
        {
            RemoveOld(turn);
            LetTimePass(turn);
        };

        book.Command("send_free_gift_to_user", (turn, command) => SendFree(turn, command, Home));
        book.Command("send_gift_from_barn", (turn, command) => SendFromBarn(turn, command, Home));
        book.Command("accept_user_gift", (turn, command) => Take(turn, command, command.Text("giftID")));
        book.Command("accept_user_all_gift", TakeAll);
        // The park has a post of its own.
        book.Command("send_fir_free_gift_to_user", (turn, command) => SendFree(turn, command, Park));
        book.Command("send_fir_gift_from_barn", (turn, command) => SendFromBarn(turn, command, Park));
        book.Command("accept_user_all_fir_clicker_gift", TakeAll);
        book.Command("send_hidden_gift_to_user", SendHidden);
        book.Command("add_to_wish_list", (turn, command) =>
        {
            if (turn.item(command.Int("itemID")) is not { giftFromBarn: true } item) throw new Refused($"{command.Name}: nobody sends that.");
            Wish(turn, command, item.id);
        });
        book.Command("remove_from_wish_list", (turn, command) => Wish(turn, command, GiftRules.NO_WISH));

        book.Inbox.Letter(Letter, (turn, letter) =>
        {
            if (HasRoom(turn)) Put(turn, letter.From, letter.Content);
        });
        book.Inbox.Question(Parcel, (turn, letter) =>
        {
            if (ParcelsOf(turn, letter.From) is var known && (known >= MostParcelsOfOne || (known == 0 && !HasRoom(turn)))) throw new Refused("The mailbox is full.");
            Put(turn, letter.From, letter.Content);
            return Json.obj();
        });
        book.Inbox.Reply(Parcel, (turn, reply) =>
        {
            var sent = Part(turn)["underway"][$"{reply.Answers}"];
            Part(turn)["underway"].remove($"{reply.Answers}");
            if (reply.Refusal == null) return;
            TakeBack(turn, sent);
            if (sent.getBool("wish")) Grant(turn, reply.From, sent.getInt("item"), isGranted: false);
        });
        book.Inbox.Letter(Returned, (turn, letter) => TakeBack(turn, letter.Content));
        book.Inbox.Letter(Aged, (turn, _) =>
        {
            if (!Part(turn)["box"].Any(gift => gift.has("barn") && IsOld(turn, gift))) return;
            if (turn.Now - turn.Farm.LastMoment > Day) RemoveOld(turn);
            else turn.Send(turn.Farm.Id, Aged, Json.obj(), turn.Now + Day); // who plays just then keeps what lies before him
        });
    }

    // ---- what others ask ----

    /// <summary>A player's wishes, out of his part.</summary>
    internal static IReadOnlyList<int> WishesOf(Json part) => [.. Enumerable.Range(0, GiftRules.WISHES).Select(place => part["wishes"][place].asInt(GiftRules.NO_WISH))];

    /// <summary>Then villagers wish for something else, and what was granted is forgotten, whether anybody was here on that day or not.</summary>
    const int DaysOfAWish = 2;

    /// <summary>Villagers wish for what their own farm doesn't give. It changes every few days.</summary>
    internal static IReadOnlyList<int> WishesOf(Villager villager, Content content, long now)
    {
        var fate = villager.Fate("wishes", now / Day / DaysOfAWish);
        var names = content.Document["villagers"]["crafts"][villager.Craft]["wishes"].Select(name => name.asText()).ToArray();
        fate.Shuffle(names);
        return Wishes(names.Take(fate.Next(1, 3)), content);
    }

    /// <summary>He only says so, and takes nothing.</summary>
    internal static IReadOnlyList<int> WishesOfGuide(Content content) => Wishes(content.Document["villagers"]["guide"]["wishes"].Select(name => name.asText()), content);

    static IReadOnlyList<int> Wishes(IEnumerable<string> names, Content content)
    {
        int[] wishes = [.. names.Select(name => content.Items.byName.GetValueOrDefault(name)?.id ?? GiftRules.NO_WISH)];
        return [.. wishes, .. Enumerable.Repeat(GiftRules.NO_WISH, GiftRules.WISHES - wishes.Length)];
    }

    /// <summary>In the winter park a few of them want something for it. On the farm nobody would understand that.</summary>
    static IReadOnlyList<int> WishesForPark(Turn turn, Villager villager)
    {
        var fate = villager.Fate("wishes for the park", turn.Now / Day / DaysOfAWish);
        var names = turn.Content.Document["villagers"]["park"]["wishes"].Select(name => name.asText()).ToArray();
        return Wishes(fate.Next(3) == 0 ? [names[fate.Next(names.Length)]] : [], turn.Content);
    }

    /// <summary>Somebody as this player sees him, where he is: what he has got from him is no wish any more.</summary>
    internal static Person AsSeenBy(Turn turn, Person person)
    {
        if (person.Wishes is not { } wishes) return person;
        if (turn.Farm.Location == GiftRules.PARK && turn.People.Villagers.Find(person.Id) is { } villager) wishes = WishesForPark(turn, villager);
        var granted = Part(turn)["granted"][person.Id];
        return person with { Wishes = [.. wishes.Select(id => granted.Any(item => item.asInt() == id) ? GiftRules.NO_WISH : id)] };
    }

    static Json Part(Turn turn) => turn.Farm.Part("mail");

    static Json Wishes(Turn turn)
    {
        var wishes = Part(turn).arrayAt("wishes");
        while (wishes.count < GiftRules.WISHES) wishes.add(GiftRules.NO_WISH);
        return wishes;
    }

    static void Wish(Turn turn, Command command, int item)
    {
        Wishes(turn)[Place(command)] = item;
        Acquaintances.SpreadSoon(turn);
    }

    static int Place(Command command) => command.Int("wishPos") is >= 0 and < GiftRules.WISHES and var place ? place : throw new Refused($"{command.Name}: there are only four.");

    // ---- telling ----

    internal static IEnumerable<string> SendersTo(Turn turn) => Part(turn)["box"].Select(static gift => gift.getText("from"));

    static void Tell(Turn turn, AnswerWriter answer)
    {
        var part = Part(turn);
        answer.Begin(Element);
        answer.Attribute("value", Json.obj(
            ("cmv", part.getLong("mail")), ("fcmva", part.getLong("park_mail")), ("wla", Json.array(WishesOf(part), id => id)),
            ("gfs", Json.obj(
                ("sp", part["sent"].exists ? part["sent"] : Json.obj()), ("rg", SurpriseOf(turn)), ("usrg", Json.array(part["gifted"].keys, id => id)),
                ("iurgfc", Json.array(ServedInPark(turn, part), id => id)), ("sgfc", part.getInt("park_sent"))))).toText());
        // Without a child the client would keep what it has.
        if (part["box"].count == 0) answer.Element("none", ("id", "0"), ("item_id", "0"));
        // Among all that the villagers bring, a friend's present would be found last, and so would the one for which nobody wants anything.
        foreach (var (id, gift) in part["box"].members.OrderBy(gift => IsMade(turn, gift.Value.getText("from"))).ThenBy(gift => gift.Value.getText("from") != Person.Guide))
        {
            answer.Begin("gift");
            answer.Attribute("id", id);
            answer.Attribute("item_id", gift.getInt("item"));
            answer.Attribute("quantity", gift.getInt("count", 1));
            answer.Attribute("from_user_id", gift.getText("from"));
            answer.Attribute("life_time", Math.Max((gift.getLong("until") - turn.Now) / 1000, 0));
            answer.Attribute("free_gift", gift.getBool("free") ? "true" : "false");
            answer.Attribute("newGift", "true");
            if (gift.getTextOrNull("note") is { } note) answer.Attribute("comment", note);
            answer.End();
        }
        answer.End();
    }

    /// <summary>Who has had something there today, and who sends something but can't be given anything there: nobody waits for that.</summary>
    static IEnumerable<string> ServedInPark(Turn turn, Json part) =>
        part[Park.Gifted].keys.Union(part["box"].Select(gift => gift.getText("from")).Where(sender => !CanBeGiven(turn, sender, Park)));

    /// <summary>No other player, but somebody whom the game has thought of.</summary>
    static bool IsMade(Turn turn, string person) => person == Person.Guide || turn.People.Villagers.Find(person) != null;

    // ---- sending ----

    static IEnumerable<int> Offered(Turn turn) => turn.Content.Document["free_gift_items"].Select(id => id.asInt());

    /// <summary>The surprise that all send today.</summary>
    static int SurpriseOf(Turn turn)
    {
        int[] surprises = [.. Offered(turn).Where(id => turn.item(id) is { } item && GiftRules.isRandom(item))];
        return surprises.Length == 0 ? 0 : surprises[turn.Now / Day % surprises.Length];
    }

    static void SendFree(Turn turn, Command command, Post post)
    {
        var part = Part(turn);
        if (!post.IsOf(turn)) throw new Gone($"{command.Name}: not from here.");
        bool forClan = post == Home && bool.TryParse(command.Text("is_union_gift"), out bool said) && said;
        if (turn.item(command.Int("giftItemId")) is not { } item || !Offered(turn).Contains(item.id)) throw new Refused($"{command.Name}: that is no gift.");
        if (!GiftRules.offer(Offered(turn), turn.item, SurpriseOf(turn), turn.Farm.Location, forClan).Contains(item.id))
        {
            // The surprise changes at midnight, while somebody may have yesterday's before him.
            if (!GiftRules.isRandom(item)) throw new Refused($"{command.Name}: that is no gift.");
            turn.TellAll();
            return;
        }
        // Day and level may just have changed, and a friend may have left: then it isn't sent, and the client hears how things are.
        string[] friends = [.. command.Ids("friendIDs").Distinct()
            .Where(id => !part[post.Gifted].has(id) && (forClan ? turn.IsOfOurClan(id) : CanBeGiven(turn, id, post)))];
        int sent = part["sent"].getInt($"{item.id}");
        if (friends.Length == 0 || GiftRules.obstacle(item, turn.level, turn.Farm.Player.getLong("played_days", 1), sent) != GiftRules.Obstacle.none
            || (GiftRules.isSpecial(item) && friends.Length > GiftRules.most(item) - sent))
        {
            turn.TellAll();
            return;
        }
        if (GiftRules.isSpecial(item)) part.objectAt("sent")[$"{item.id}"] = sent + friends.Length;
        foreach (string friend in friends)
        {
            part.objectAt(post.Gifted)[friend] = true;
            if (turn.People.Villagers.Find(friend) is { } villager) Thank(turn, villager, isWish: false);
            else SendTo(turn, friend, item, 1, isFree: true);
        }
        if (post == Park) part["park_sent"] = part.getInt("park_sent") + friends.Length;
        if (forClan) turn.Rewards.Add(new Reward(turn.Item(Unions.Score)) { requiredQuantity = ClanRules.config(turn).getInt("give_union_present_reward") });
        turn.Events.Add(post == Park ? ("sent_gifts_fir_clicker", "", 0, friends.Length) : ("send_free_gift", item.itemName, 0, friends.Length));
    }

    /// <summary>Where the player has found something today, and left something for it.</summary>
    internal static IEnumerable<string> LeftSomethingAt(Turn turn) => Part(turn)["hidden"].keys;

    /// <summary>Whoever finds a decoration on a neighbour's farm leaves something there; one thing a day for each neighbour.</summary>
    static void SendHidden(Turn turn, Command command)
    {
        string friend = command.Text("friendID");
        if (turn.item(command.Int("giftItemId")) is not { giftForHidden: true } item) throw new Refused($"{command.Name}: that is no gift for him.");
        // They may have parted meanwhile, and at midnight the two clocks are of two days.
        if (!Neighbours.Know(turn.Farm, friend) || Part(turn)["hidden"].has(friend)) throw new Gone($"{command.Name}: nothing more for him today.");
        Part(turn).objectAt("hidden")[friend] = true;
        if (turn.People.Villagers.Find(friend) is { } villager) Thank(turn, villager, isWish: false);
        else SendTo(turn, friend, item, 1, isFree: true);
        turn.Events.Add(("send_hidden_gift", item.itemName, 0, 1));
    }

    internal static void SendTo(Turn turn, string player, ItemRecord item, int quantity, bool isFree) =>
        turn.Send(player, Letter, Json.obj(("item", item.id), ("count", quantity), ("free", isFree)));

    /// <summary>In the park one finds only neighbours.</summary>
    static bool CanBeGiven(Turn turn, string id, Post post) => post == Park ? Neighbours.Are(turn.Farm, id) : IsFriend(turn, id);

    /// <summary>Neighbours, and those of the same clan.</summary>
    static bool IsFriend(Turn turn, string id) => Neighbours.Are(turn.Farm, id) || turn.IsOfOurClan(id);

    static void SendFromBarn(Turn turn, Command command, Post post)
    {
        var part = Part(turn);
        if (post == Park && !post.IsOf(turn)) throw new Gone($"{command.Name}: not from here.");
        int quantity = command.Int("quantity");
        string friend = command.Text("friendID");
        if (turn.item(command.Int("itemID")) is not { } item || !(post == Park ? GiftRules.isForPark(item) : item.giftFromBarn) || quantity is < 1 or > MostAtOnce) throw new Refused($"{command.Name}: that can't be sent.");
        long postage = turn.PriceInGold(item) * quantity, carried = post == Park ? (long)item.sendGiftCost * quantity : postage;
        // Who hasn't heard yet what his chest really held may believe that he has it.
        if (turn.Storage.getLong(item.itemName) < quantity || !IsFriend(turn, friend) || part.getLong(post.Carried) + carried > (post == Park ? GiftRules.MAX_PARK_MAIL : GiftRules.maxMail(turn)))
        {
            turn.TellAll();
            return;
        }
        turn.Rewards.Add(new Reward(item) { requiredQuantity = -quantity });
        turn.Events.Add(("gift_from_barn", item.itemName, 0, quantity));
        turn.Events.Add(("gift_from_barn_weight", item.itemName, 0, (int)postage));
        part[post.Carried] = part.getLong(post.Carried) + carried;
        bool isWish = turn.People.Find(friend, turn.Now) is { } person && AsSeenBy(turn, person).Wishes?.Contains(item.id) == true;
        if (isWish) Grant(turn, friend, item.id, isGranted: true);
        if (turn.People.Villagers.Find(friend) is { } villager)
        {
            Thank(turn, villager, isWish);
            return;
        }
        var parcel = Json.obj(("item", item.id), ("count", quantity), ("free", false), ("barn", turn.Farm.Location));
        part.objectAt("underway")[$"{turn.Ask(friend, Parcel, parcel)}"] = parcel.clone().set("wish", isWish);
    }

    /// <summary>What he was sent is no wish any more, until it comes back.</summary>
    static void Grant(Turn turn, string friend, int item, bool isGranted)
    {
        var granted = Part(turn).objectAt("granted");
        granted[friend] = Json.array(granted[friend].Where(one => one.asInt() != item), one => one);
        if (isGranted) granted[friend].add(item);
        turn.Tell("friends");
        turn.Tell("union_users_data");
    }

    // ---- receiving ----

    /// <summary>
    /// All parcels of one sender lie in one place, so that a few can't fill the box. In a full one what cost nobody anything makes room,
    /// the oldest first. What somebody took out of his barn stays.
    /// </summary>
    static bool HasRoom(Turn turn)
    {
        var box = Part(turn)["box"];
        if (box.Count(gift => !gift.has("barn")) + box.Where(gift => gift.has("barn")).DistinctBy(gift => gift.getText("from")).Count() < MostWaiting) return true;
        if (box.members.FirstOrDefault(gift => !gift.Value.has("barn")).Key is not { } oldest) return false;
        Remove(turn, oldest);
        return true;
    }

    static int ParcelsOf(Turn turn, string sender) => Part(turn)["box"].Count(gift => gift.has("barn") && gift.getText("from") == sender);

    /// <summary>It wasn't taken, and lies again where it came from.</summary>
    static void TakeBack(Turn turn, Json parcel)
    {
        if (turn.item(parcel.getInt("item")) is not { } item) return;
        Turn.Change(turn.Store("storage", parcel.getInt("barn")), item.itemName, parcel.getInt("count"));
        turn.Tell("storage_data");
    }

    /// <summary>Elsewhere nobody sees it.</summary>
    static bool IsOfPark(Turn turn, Json gift) => turn.item(gift.getInt("item"))?.giftOnLocation == GiftRules.PARK;

    static void Put(Turn turn, string from, Json gift)
    {
        var box = Part(turn).objectAt("box");
        if (!Park.IsOf(turn) && IsOfPark(turn, gift) && !box.Any(other => IsOfPark(turn, other)) && turn.level >= turn.Quests.MiniGames["fir_clicker"](turn)) turn.Mention("", InThePark);
        int number = Part(turn).getInt("last") + 1;
        Part(turn)["last"] = number;
        box[$"{number}"] = gift.clone().set("from", from).set("until", turn.Now + Life);
        if (gift.has("barn")) turn.Send(turn.Farm.Id, Aged, Json.obj(), turn.Now + Life); // he may never come, and it has been taken out of somebody's barn
        turn.Announce(ServiceMessage.Gift, Json.obj(
            ("giftId", number), ("giftItemId", gift["item"]), ("giftName", "gift"), ("quantity", gift.getInt("count", 1)), ("lifeTime", Life / 1000), ("fromUserId", from),
            ("comment", gift.getText("note")), ("freeGift", gift.getBool("free")), ("newGift", true)));
        turn.Tell(Element);
    }

    static void Remove(Turn turn, string id)
    {
        Part(turn)["box"].remove(id);
        if (!Part(turn)["box"].Any(other => IsOfPark(turn, other))) turn.Forget("", InThePark);
    }

    /// <summary>Whoever gave something gets something first, as long as the player can still find him to do so.</summary>
    static bool MayTake(Turn turn, Json gift)
    {
        var (from, post) = (gift.getText("from"), turn.Farm.Location == GiftRules.PARK ? Park : Home);
        return !CanBeGiven(turn, from, post) || Part(turn)[post.Gifted].has(from);
    }

    static void TakeAll(Turn turn, Command command)
    {
        foreach (string id in command.Ids("gift_ids").Distinct()) Take(turn, command, id);
    }

    static void Take(Turn turn, Command command, string id)
    {
        var gift = Part(turn)["box"][id];
        // It made room for a newer one; or a new day has begun, and with it another gift in return is due.
        if (!gift.exists || !MayTake(turn, gift))
        {
            turn.TellAll();
            return;
        }
        if (turn.item(gift.getInt("item")) is { } item)
        {
            if (item.isForOpenOnly) turn.Draw(command, item.dropRoot(), "open", item);
            else turn.Rewards.Add(new Reward(item) { requiredQuantity = gift.getInt("count", 1), isReturned = gift.has("barn") });
            if (command.Name != "accept_user_all_fir_clicker_gift") turn.Events.Add(("apply_gift", item.itemName, 0, 1));
        }
        Remove(turn, id);
    }

    // ---- villagers ----

    static void LetTimePass(Turn turn)
    {
        var part = Part(turn);
        long today = turn.Now / Day;
        if (part.getLong("day") != today) BeginDay(turn, part, today);
        if (turn.Now < part.getLong("next", long.MaxValue)) return;
        foreach (var coming in part["coming"].Where(gift => gift.getLong("at") <= turn.Now).ToArray())
        {
            if ((IsFriend(turn, coming.getText("from")) || coming.getText("from") == Person.Guide) && HasRoom(turn)) Put(turn, coming.getText("from"), coming);
            part["coming"] = Json.array(part["coming"].Where(other => other != coming), other => other);
        }
        SetNext(part);
    }

    static bool IsOld(Turn turn, Json gift) => gift.getLong("until") <= turn.Now;

    /// <summary>Only before the player sits down: what lies before him he can take, however long he looks at it.</summary>
    static void RemoveOld(Turn turn)
    {
        var box = Part(turn)["box"];
        foreach (var (id, old) in box.members.Where(gift => IsOld(turn, gift.Value)).ToArray())
        {
            if (old.has("barn") && turn.People.Exists(old.getText("from"))) turn.Send(old.getText("from"), Returned, old);
            Remove(turn, id);
        }
    }

    static void SetNext(Json part) => part["next"] = part["coming"].Select(gift => gift.getLong("at")).DefaultIfEmpty(long.MaxValue).Min();

    const int DaysBetweenSurprises = 3;

    /// <summary>A new day: everybody may be given something again, and the villagers have thought of something.</summary>
    static void BeginDay(Turn turn, Json part, long today)
    {
        foreach (string counted in new[] { Home.Gifted, Home.Carried, Park.Gifted, Park.Carried, "sent", "thanks", "wish_thanks", "hidden" }) part.remove(counted);
        // What somebody had wished for still comes, also to those who play once a day, and so do thanks for it.
        part["coming"] = Json.array(part["coming"].Where(gift => !gift.getBool("free") || gift.getInt("item") == turn.item("gift_thanks")?.id), gift => gift);
        if (part.getLong("day") / DaysOfAWish != today / DaysOfAWish) part.remove("granted");
        part["day"] = today;
        var chance = new Random(Villagers.Hash($"mail of {turn.Farm.Id} {today}"));
        var friends = Neighbours.Of(turn.Farm).Union(turn.OurClan).Select(turn.People.Villagers.Find).OfType<Villager>().ToArray();
        chance.Shuffle(friends);
        // One is there when the player comes, the others find him at work.
        bool isFirst = part.getInt("last") == 0; // and should simply be taken
        foreach (var (place, villager) in friends.Take(isFirst ? 0 : chance.Next(1, MostFromVillagers)).Index())
            Come(turn, villager, place == 0 ? turn.Now : villager.WhenAwake(turn.Now + chance.Next(10, 240) * Minute), GiftOf(turn, villager), $"villagerNote{chance.Next(1, Notes + 1)}");
        if (isFirst || today - Calendar.DayOf(part.getLong("surprised", (today - 1) / DaysBetweenSurprises * DaysBetweenSurprises)) >= DaysBetweenSurprises || friends.Length == 0)
        {
            part["surprised"] = turn.Now;
            Add(part, Person.Guide, turn.Now, SurpriseOf(turn), 1, true, $"guideNote{chance.Next(1, GuideNotes + 1)}");
        }
        GrantWish(turn, friends, chance);
        SetNext(part);
        turn.Tell(Element);
    }

    /// <summary>How many notes there are to choose from, among the texts.</summary>
    const int Notes = 24, GuideNotes = 8, ThankNotes = 8;

    static int GiftOf(Turn turn, Villager villager)
    {
        var villagers = turn.Content.Document["villagers"];
        var fitting = (turn.Farm.Location == GiftRules.PARK ? villagers["park"] : villagers["crafts"][villager.Craft])["gives"].Select(name => turn.item(name.asText())).OfType<ItemRecord>().ToArray();
        var open = fitting.Where(item => item.freeGiftLevel <= turn.level).ToArray();
        return open.Length == 0 ? SurpriseOf(turn) : open[villager.Fate("gift for " + turn.Farm.Id, turn.Now / Day).Next(open.Length)].id;
    }

    /// <summary>Who has a wish gets it from a neighbour, sooner or later.</summary>
    static void GrantWish(Turn turn, Villager[] friends, Random chance)
    {
        int[] wishes = [.. WishesOf(Part(turn)).Where(id => id != GiftRules.NO_WISH)];
        if (wishes.Length == 0 || friends.Length == 0) return;
        if (turn.item(wishes[chance.Next(wishes.Length)]) is { } wish) Bring(turn, friends[^1], wish);
    }

    /// <summary>He has been asked for it, and comes by when he has time.</summary>
    internal static void Bring(Turn turn, Villager villager, ItemRecord item)
    {
        var chance = villager.Fate($"{item.itemName} for {turn.Farm.Id}", turn.Now / Day);
        Add(Part(turn), villager.Id, villager.WhenAwake(turn.Now + chance.Next(5, 120) * Minute), item.id, chance.Next(1, 3), false, $"villagerWish{chance.Next(1, ThankNotes + 1)}");
        SetNext(Part(turn));
    }

    /// <summary>He is glad, and after a while one hears of it.</summary>
    internal static void Thank(Turn turn, Villager villager, bool isWish)
    {
        var part = Part(turn);
        string counted = isWish ? "wish_thanks" : "thanks"; // who has sent presents to all is thanked for a wish as well
        if (part.getInt(counted) >= MostFromVillagers) return;
        part[counted] = part.getInt(counted) + 1;
        var chance = villager.Fate($"thanks to {turn.Farm.Id} {part.getInt(counted)}", turn.Now / Day);
        if (!isWish && chance.Next(3) == 0) return;
        Come(
            turn, villager, villager.WhenAwake(turn.Now + chance.Next(3, 45) * Minute), isWish ? turn.Item("gift_thanks").id : GiftOf(turn, villager),
            $"villagerThanks{chance.Next(1, ThankNotes + 1)}");
        SetNext(part);
    }

    static void Come(Turn turn, Villager villager, long at, int item, string note) => Add(Part(turn), villager.Id, at, item, 1, true, note);

    static void Add(Json part, string from, long at, int item, int count, bool free, string note)
    {
        if (item != 0) part.arrayAt("coming").add(Json.obj(("at", at), ("from", from), ("item", item), ("count", count), ("free", free), ("note", note)));
    }
}
