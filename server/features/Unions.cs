/*
 * Keeps a player's side of clan life in the "clan" part of his farm and settles it by letters with
 * the clan and the register of clans. A command checks what it can here, may take payment, and has
 * Ask keep the question under "open"; the reply comes in a later turn to Hear, which finds the
 * question again and lets HearYes or HearNo finish the deed. Until then "entering" holds his
 * place, and Enter and Leave alone set and clear "in". Letters that others begin go to Open.
 * LetTimePass drops what has run out, reports to the clan what he earned, and looks for rewards of
 * contests.
 */
using engine.core.rules.clans;

namespace larkmoor.server.features;

/// <summary>
/// A player and his clan. In which one he is says his farm, whether there is room the clan (<see cref="ClanHouse"/>): what he asks for is
/// answered when both have spoken. Whatever may have changed meanwhile is no fault of his; he hears how things are.
/// </summary>
public sealed partial class Unions : Feature
{
    public const string PartName = "clan";
    const string Letter = ClanHouse.Letter;
    /// <summary>
    /// The amount of it that he owns is told to the clan when he founds, joins or visits it. A
    /// change of it makes LetTimePass visit the clan.
    /// </summary>
    internal const string Score = "union_like";
    /// <summary>
    /// The turn's clock runs in milliseconds, so a day is 86,400,000 of them, and turn.Now / Day
    /// numbers the days.
    /// </summary>
    const long Minute = 60_000, Day = 24 * 60 * Minute;

    /// <summary>Transactions in the books of gold.</summary>
    const int Investment = 430, NewPoints = 440;
    /// <summary>
    /// With twenty in the list, BeInvited drops the first before it adds another.
    /// </summary>
    const int MostInvitations = 20;

    /// <summary>
    /// Kinds of news kept under the id of a clan. Mention, IsUntold and Forget must use the same
    /// kind to mean the same news.
    /// </summary>
    const string Invited = "invited_to_clan", Left = "left_clan";

    /// <summary>So often a clan of villagers thinks of him.</summary>
    const long Courting = 5 * Day;

    public override void Fill(FeatureBook book)
    {
        AddTelling(book);
        AddQuestions(book);
        book.Passed += LetTimePass;
        book.Listeners.Add(CountForContests);
        book.CatchUp += turn =>
        {
            // After the catching up a member's clan is marked as changed even where LetTimePass
            // found nothing to do.
            LetTimePass(turn);
            if (ClanOf(turn) != "") Changed(turn);
        };
        book.ClanEffect = (turn, skill) => (int)EffectOf(turn, skill);
        book.Figures.multiply(engine.core.rules.orders.OrderRules.COINS, turn => EffectOf(turn, ClanRules.COINS));
        book.Figures.multiply(engine.core.rules.orders.ShipmentRules.COINS_FACTOR, turn => EffectOf(turn, ClanRules.COINS));
        // His fellow members without himself, and an empty list when he is in no clan.
        book.OurClan = turn => ClanOf(turn) is { Length: > 0 } id ? turn.People.Clan(id, turn.Now).Members.Select(one => one.Id).Where(one => one != turn.Farm.Id) : [];

        Command(book, "create_union", Found);
        Command(book, "update_union", Change);
        Command(book, "leave_union", (turn, _) => AskClan(turn, ClanOf(turn), "leave"));
        Command(book, "connect_union", Join);
        // The clan hears of it only when a request to it is noted here, while the note is removed
        // either way.
        Command(book, "cancel_union_request", (turn, command) =>
        {
            string id = command.Text("union_id", most: 40);
            if (Part(turn)["asked"].has(id)) AskClan(turn, id, "withdraw");
            Part(turn)["asked"].remove(id);
        });
        Command(book, "union_process_pending_user", (turn, command) =>
            AskClan(turn, ClanOf(turn), "decide", ("who", Who(command, "union_pending_user_id")), ("yes", Says(command, "is_accept_user"))));
        Command(book, "union_user_like", Vote);
        Command(book, "remove_user_from_union", (turn, command) => AskClan(turn, ClanOf(turn), "remove", ("who", Who(command, "union_friend_id"))));
        Command(book, "change_union_member_role", (turn, command) =>
            AskClan(turn, ClanOf(turn), "role", ("who", Who(command, "union_friend_id")), ("role", command.Int("new_status"))));
        Command(book, "send_union_invitation", Invite);
        Command(book, "delete_union_invitation", (turn, command) => DropInvitation(turn, command.Text("union_id", most: 40)));
        // The client says whether he accepts invitations, the farm keeps the opposite: "false"
        // sets "alone", and Open then refuses those who invite him.
        Command(book, "change_accept_unions_invitations_status", (turn, command) => Part(turn)["alone"] = !Says(command, "accept_invitations"));
        // There is nothing to apply. Its whole effect is the mark that Command sets before it
        // runs.
        Command(book, "update_union_info", (_, _) => { });
        Command(book, "union_buff_invest", Invest);
        Command(book, "union_buff_points_refresh", BuyPoints);
        Command(book, "receive_union_contest_reward", TakeReward);

        book.Inbox.Question(Letter, Open);
        book.Inbox.Reply(Letter, Hear);
        // Clan, player and register answer through the same method, as Hear finds the question by
        // the number of the letter and not by who replied.
        book.Inbox.Reply(ClanRegister.Letter, Hear);
    }

    /// <summary>Whatever comes of it, the client waits to hear how its clan is now.</summary>
    static void Command(FeatureBook book, string name, Action<Turn, Command> apply) => book.Command(name, (turn, command) =>
    {
        // Marked before the command is applied, so that the paths that return early, as when coins
        // are lacking, are covered too.
        Changed(turn);
        apply(turn, command);
    });

    /// <summary>
    /// All that lasts between turns is in here: "in" is his clan, "entering" the one whose word he
    /// awaits, "asked" and "invited" are requests and invitations with their end, "open" holds
    /// questions without a reply.
    /// </summary>
    static Json Part(Turn turn) => turn.Farm.Part(PartName);
    static Json Config(Turn turn) => ClanRules.config(turn);

    /// <summary>The id of the player's clan, or nothing.</summary>
    static string ClanOf(Turn turn) => Part(turn).getText("in");

    /// <summary>He is about to enter one, and waits only for its word.</summary>
    static bool IsBusy(Turn turn) => ClanOf(turn) != "" || Part(turn).has("entering");

    static string Who(Command command, string field) => command.Text(field, most: 20);
    /// <summary>
    /// Capitals don't matter, and whatever isn't "true" counts as no.
    /// </summary>
    static bool Says(Command command, string field) => command.Text(field).Equals("true", StringComparison.OrdinalIgnoreCase);

    // ---- asking the clan ----

    static void AskClan(Turn turn, string clan, string what, params ReadOnlySpan<(string name, Json value)> more)
    {
        // "do" is set after the other fields and so replaces one that came with them. It stays in
        // the kept question, where HearYes and HearNo choose by it.
        if (clan != "") Ask(turn, Clan.AddressOf(clan), Letter, Json.obj(more).set("do", what));
        else
        {
            turn.Message("you_have_not_union");
            // No letter goes out here, so no reply will come to Hear to announce the deed. It has
            // to be done at once.
            Announce(turn, what);
        }
    }

    /// <summary>The player's program decides on nobody else before it has heard what came of this.</summary>
    static void Announce(Turn turn, string deed)
    {
        if (deed is "leave" or "decide" or "remove") Part(turn)["announce"] = true;
    }

    /// <summary>The question is kept until its reply comes, which says only yes or no.</summary>
    static void Ask(Turn turn, string whom, string kind, Json question) => Part(turn).objectAt("open")[$"{turn.Ask(whom, kind, question)}"] = question;

    static void Hear(Turn turn, Letter reply)
    {
        // The question is taken out before it is dealt with, so it is dealt with once. What
        // HearYes or HearNo ask next is kept under a number of its own.
        var question = Part(turn)["open"][$"{reply.Answers}"];
        Part(turn)["open"].remove($"{reply.Answers}");
        Changed(turn);
        Announce(turn, question.getText("do"));
        if (reply.Refusal is { } refusal) HearNo(turn, question, refusal);
        else HearYes(turn, question, reply);
    }

    static void HearNo(Turn turn, Json question, string refusal)
    {
        // The clan had agreed to take somebody in, but he refused the welcome, being in another
        // clan by now. The clan is asked to drop him again.
        if (question.getText("do") == "welcome") AskClan(turn, question.getText("clan"), "drop", ("who", question["who"]));
        // Each of these may have been the end of his way into a clan. While "entering" stays,
        // IsBusy keeps him from founding or joining another.
        if (question.getText("do") is "name" or "found" or "join") Part(turn).remove("entering");
        // A clan that is gone can't let him go. He leaves by himself, or "in" would hold him there
        // for good.
        if (question.getText("do") == "leave" && refusal == "union_not_founded") Leave(turn);
        // What was paid for nothing comes back.
        foreach (var (means, amount) in question["paid"].members)
        {
            // "paid" was put into the question by Found or Invest. It goes along from "name" to
            // "found", so a founding refused at either step gives the coins back.
            turn.Give(turn.Item(means), amount.asLong());
            turn.Tell(means == "coins" ? "game_coins" : means);
        }
        // Other refusals are no messages for the player, and he is told nothing of them.
        if (refusal.StartsWith("union_", StringComparison.Ordinal) || refusal == "you_have_not_union") turn.Message(refusal);
    }

    static void HearYes(Turn turn, Json question, Letter reply)
    {
        // Founding takes three turns: the register grants the name, the clan is founded at its
        // address, and then he enters. A change of settings goes the same way, with "change" as
        // its second step.
        var part = Part(turn);
        string clan = question.getText("clan");
        switch (question.getText("do"))
        {
            case "name" when question.getBool("isNew"):
                // The copy carries the settings, the clan and what was paid into the next
                // question; only "do" and "score" are set anew.
                Ask(turn, Clan.AddressOf(clan), Letter, question.clone().set("do", "found").set("score", turn.Farm.Amount(Score)));
                break;
            case "name":
                // The whole question goes on to the clan, where AskClan puts "change" in the place
                // of "name".
                AskClan(turn, ClanOf(turn), "change", [.. question.members.Select(one => (one.Key, one.Value))]);
                break;
            case "found":
                Enter(turn, clan, turn.Farm.Id);
                break;
            case "change":
                turn.Message("union_settings_was_update");
                break;
            // A yes to "join" can mean two things: with "in" he is a member at once, without it
            // his request waits for somebody in the clan to decide.
            case "join" when reply.Content.getBool("in"):
                Enter(turn, clan, question.getText("creator"));
                break;
            case "join":
                // He is free again to ask other clans while this one thinks about it. The clan
                // itself has said until when the request holds.
                part.remove("entering");
                part.objectAt("asked")[clan] = Json.obj(("until", reply.Content["until"]));
                turn.Message("union_connect_as_request_processed");
                break;
            case "leave":
                Leave(turn);
                break;
            case "decide":
                // Set by Invite when he invited somebody who had asked already. He hears of an
                // invitation, though the clan was asked to decide.
                if (question.getBool("invited")) turn.Message("union_invitation_sent");
                // The newcomer has his own say, so he is sent a welcome. "who" is added for
                // HearNo, which must tell the clan whom to drop if he refuses.
                if (reply.Content.getBool("ask"))
                    Ask(turn, question.getText("who"), Letter, ClanHouse.Welcome(turn.People.Clan(ClanOf(turn), turn.Now)).set("who", question["who"]));
                break;
            case "invited" or "invite":
                turn.Message("union_invitation_sent");
                break;
        }
    }

    // ---- coming and going ----

    static void Enter(Turn turn, string clan, string creator)
    {
        var part = Part(turn);
        // This needs "asked", which the next line removes. The letters are sent without being kept
        // as questions, since nothing depends on a reply.
        foreach (string other in part["asked"].keys.Where(id => id != clan).ToArray()) turn.Send(Clan.AddressOf(other), Letter, Json.obj(("do", "withdraw")));
        // With "next" gone the coming LetTimePass finds a visit due at once, and votes given in a
        // former clan don't count here.
        foreach (string over in new[] { "entering", "asked", "likes", "dislikes", "voted", "next" }) part.remove(over);
        DropInvitation(turn, clan);
        // "since" keeps contests that ended before he came from paying him. "score" is what the
        // clan knows of him already, so that only a later change makes him report.
        part.set("in", clan).set("creator", creator).set("since", turn.Now).set("score", turn.Farm.Amount(Score));
        Acquaintances.Spread(turn);
        Changed(turn);
    }

    /// <summary>He has done his day's work, whichever clan it was for.</summary>
    static void Leave(Turn turn)
    {
        var part = Part(turn);
        // Must come before "in" is removed, as ClanOf reads it.
        turn.Forget(ClanOf(turn), Left);
        // His program hears of it a little later, and may have bought what only the clan made room for.
        if (part["skills"].exists) part["former"] = Json.obj(("skills", part["skills"]), ("until", turn.Now + 10 * Minute));
        // "won", "paid", "places" and "settled" stay: TakeReward asks for no clan, so what he has
        // won can still be fetched afterwards.
        foreach (string over in new[] { "in", "creator", "name", "role", "since", "likes", "dislikes", "voted", "skills", "earned", "earnedAt" }) part.remove(over);
        Acquaintances.Spread(turn);
        Changed(turn);
    }

    /// <summary>
    /// Gives null when the rules don't allow such a clan, and the caller refuses the command. The
    /// numbers are read only after ClanRules.fits has accepted their texts.
    /// </summary>
    static Json? SettingsOf(Turn turn, Command command, int highestLevel)
    {
        string Field(string name) => command.Text(name);
        string called = PlainText.Of(Field("union_name"), 100);
        if (!ClanRules.fits(
            Config(turn), highestLevel, called, Field("union_description"), Field("union_level"), Field("union_type"), Field("union_priority_language"), Field("union_frame"),
            Field("union_background"), Field("union_picture"))) return null;
        return Json.obj(
            ("name", called), ("text", PlainText.Of(Field("union_description"), 1000)), ("level", command.Int("union_level")), ("type", command.Int("union_type")),
            ("language", command.Int("union_priority_language")), ("emblem", Json.array(command.Int("union_frame"), command.Int("union_background"), command.Int("union_picture"))));
    }

    /// <summary>Nobody else can read the signs of which he has made the name. His program doesn't know that, and has paid already.</summary>
    static bool IsUnreadable(Turn turn, Command command)
    {
        string name = command.Text("union_name").Replace(ClanRules.MARKER, "");
        // A name that is empty or all blanks isn't unreadable in this sense. It goes on to
        // SettingsOf, which judges it by the rules.
        if (PlainText.Of(name, 100) != "" || name.All(sign => char.IsControl(sign) || char.IsWhiteSpace(sign))) return false;
        turn.Message("action_failed");
        turn.Tell("game_coins");
        return true;
    }

    static void Found(Turn turn, Command command)
    {
        if (IsUnreadable(turn, command)) return;
        int price = Config(turn).getInt("coins_cost");
        // These are refused outright, before anything is paid, while the cases further down are
        // answered with a message or with how things stand.
        if (turn.level < Config(turn).getInt("level") || SettingsOf(turn, command, turn.level) is not { } settings) throw new Refused($"{command.Name}: a clan can't be like that.");
        if (IsBusy(turn)) // he was let in a moment ago, and hasn't heard of it yet
        {
            turn.Message("union_already_connected");
            turn.Tell("game_coins");
            return;
        }
        if (turn.Farm.Amount("coins") < price)
        {
            turn.TellAll();
            return;
        }
        // A negative quantity takes the coins now, not when the clan stands. That is why the price
        // also goes into the question as "paid".
        turn.Rewards.Add(new Reward(turn.Item("coins")) { requiredQuantity = -price });
        // Cuts off the kind and the one sign after it. If the kind had four signs, the id would
        // begin with the sixth.
        string clan = turn.NewPlace(Clan.Kind)[(Clan.Kind.Length + 1)..];
        // From here on IsBusy holds, so a second founding or joining before the reply is turned
        // away.
        Part(turn)["entering"] = clan;
        Ask(turn, ClanRegister.Address, ClanRegister.Letter, settings.set("do", "name").set("clan", clan).set("isNew", true).set("paid", Json.obj(("coins", price))));
    }

    static void Change(Turn turn, Command command)
    {
        if (IsUnreadable(turn, command)) return;
        // A clan's level may be above that of its owner, and he can still keep it: at level 20
        // with a clan of level 25 he may set up to 25.
        if (SettingsOf(turn, command, Math.Max(turn.level, Own(turn)?.Level ?? 0)) is not { } settings) throw new Refused($"{command.Name}: a clan can't be like that.");
        // Only the owner gets as far as the register. Without "isNew" its yes leads to "change"
        // and not to a founding, and nothing is paid.
        if (ClanOf(turn) is not { Length: > 0 } id) turn.Message("you_have_not_union");
        else if (turn.People.Clan(id, turn.Now).Owner != turn.Farm.Id) turn.Message("union_not_enough_rights");
        else Ask(turn, ClanRegister.Address, ClanRegister.Letter, settings.set("do", "name").set("clan", id));
    }

    static void Join(Turn turn, Command command)
    {
        string id = command.Text("union_id", most: 40);
        if (turn.level < Config(turn).getInt("level")) throw new Refused($"{command.Name}: clans come later.");
        if (IsBusy(turn))
        {
            turn.Message("union_already_connected");
            return;
        }
        // Looked up before "entering" is set, so that an unknown id doesn't leave him waiting.
        if (!turn.People.Clan(id, turn.Now).Exists)
        {
            turn.Message("union_not_founded");
            return;
        }
        Part(turn)["entering"] = id;
        // "creator" stays in the question for Enter, in case he is let in at once. "by" names who
        // invited him, if an invitation from this clan is still kept.
        AskClan(
            turn, id, "join", ("clan", id), ("creator", command.Text("union_creator_user_id", most: 20)), ("request", Says(command, "as_request")), ("level", turn.level),
            ("score", turn.Farm.Amount(Score)), ("by", Part(turn)["invited"][id]["by"].asText()));
    }

    static void Invite(Turn turn, Command command)
    {
        // The checks below build on each other: first his own clan, then the person, then that
        // person's clan and level. The first that fails gives the message.
        string who = Who(command, "id").Trim(), id = ClanOf(turn);
        if (id == "") turn.Message("you_have_not_union");
        else if (who == turn.Farm.Id) turn.Message("unable_self_invite");
        else if (who == Person.Guide || turn.People.Find(who, turn.Now) is not { } person) turn.Message("union_user_friends_id_not_found");
        else if (person.Clan.Id == id) turn.Message("union_user_friends_already_in_your_union");
        else if (person.Clan.Id != "") turn.Message("union_user_friends_already_connected");
        else if (turn.People.Clan(id, turn.Now) is var clan && person.Level < clan.Level) turn.Message("union_user_friends_not_enough_level");
        else if (clan.Part["asking"].has(who))
        {
            // Who is invited has asked already, so the invitation of an owner or officer counts as
            // a yes to his request. Others may not decide and are told that he waits.
            if (clan.Find(turn.Farm.Id) is { Role: ClanRole.Owner or ClanRole.Officer }) AskClan(turn, id, "decide", ("who", who), ("yes", true), ("invited", true));
            else turn.Message("union_user_friends_already_send_request");
        }
        else if (turn.People.Villagers.Find(who) is { } villager)
        {
            // For a villager the clan answers, while a player gets the letter himself and replies
            // through Open.
            if (turn.People.IsFree(villager) || clan.Part["members"].has(who)) AskClan(turn, id, "invite", ("who", who));
            else turn.Message("union_user_friends_already_connected");
        }
        else Ask(turn, who, Letter, Json.obj(("do", "invited"), ("clan", id)));
    }

    // ---- what others write ----

    static Json Open(Turn turn, Letter letter)
    {
        // An empty object is the yes to a letter, and Refused is the no, with the reason that the
        // asker's HearNo gets.
        var part = Part(turn);
        string clan = letter.Content.getText("clan");
        bool isOurs = clan == ClanOf(turn);
        switch (letter.Content.getText("do"))
        {
            case "welcome":
                // Two clans may let him in at the same moment. He goes to the one that he hears of first, and only where he asked.
                bool isOnHisWay = part.getText("entering") == clan || (!IsBusy(turn) && part["asked"].has(clan));
                if (!isOurs && !isOnHisWay) throw new Refused("union_user_friends_already_connected");
                // A welcome to the clan he is in already is answered with yes, but doesn't make
                // him enter again, which would set "since" anew.
                if (!isOurs) Enter(turn, clan, letter.Content.getText("creator"));
                break;
            case "invited":
                if (part.getBool("alone")) throw new Refused("union_user_friends_block_union_invitation");
                if (IsBusy(turn)) throw new Refused("union_user_friends_already_connected");
                if (part["invited"][clan].getLong("until") > turn.Now) throw new Refused("union_user_friends_already_invited_to_this_union");
                var host = turn.People.Clan(clan, turn.Now);
                // Kept before the sender is looked up, so that the invitation stands even when
                // there is no name to mention.
                BeInvited(turn, host, letter.From);
                if (turn.People.Find(letter.From, turn.Now, turn.Farm.Player.getText("language")) is { } friend)
                    turn.Mention(clan, Invited, ("{name}", friend.Name), ("{clan}", host.Name));
                break;
            case "report":
                // The letter that CountForContests sent him ahead of time. If a visit has told
                // everything meanwhile, "earnedAt" is gone and nothing is left to do.
                if (ClanOf(turn) is { Length: > 0 } own && part.has("earnedAt")) Visit(turn, part, own);
                return Json.obj();
            case "declined":
                part["asked"].remove(clan);
                break;
            case "missed":
                turn.Message(letter.Content.getText("why"));
                break;
            case "left" when isOurs && turn.People.Find(letter.Content.getText("who"), turn.Now) is { } former:
                turn.Mention(clan, Left, ("{name}", former.Name), ("{clan}", turn.People.Clan(clan, turn.Now).Name));
                break;
            case "removed" when isOurs:
                if (Own(turn) is null) turn.Message("union_not_founded");
                else turn.SayToFreeHand("put_out_of_clan", ("{clan}", turn.People.Clan(clan, turn.Now).Name));
                // Has to come before Leave, which clears the "since" by which the contests are
                // chosen.
                LookForRewards(turn, part, clan); // a contest may have ended since he was here
                Leave(turn);
                break;
        }
        Changed(turn);
        return Json.obj();
    }

    /// <summary>It stands on the button of the clans, which is enough for those that he doesn't know.</summary>
    static void BeInvited(Turn turn, Clan clan, string by)
    {
        var invited = Part(turn).objectAt("invited");
        if (invited.count >= MostInvitations) DropInvitation(turn, invited.keys.First());
        invited[clan.Id] = Json.obj(("by", by), ("until", turn.Now + ClanHouse.Patience));
    }

    static void DropInvitation(Turn turn, string clan)
    {
        // Invitation and news go together, so that no news is left of an invitation he can't
        // accept any more.
        Part(turn)["invited"].remove(clan);
        turn.Forget(clan, Invited);
    }

    /// <summary>Of some he hasn't heard yet. They wait for him as long as for anybody else, unless there is no such clan any more.</summary>
    static void KeepUnread(Turn turn, Json part)
    {
        // LetTimePass calls this before it clears what has run out, so an unread invitation gets
        // new time first. The list is copied because DropInvitation takes entries out of it on the
        // way.
        foreach (var (clan, invitation) in part["invited"].members.Where(one => turn.IsUntold(one.Key, Invited)).ToArray())
        {
            if (turn.People.Clan(clan, turn.Now).Exists) invitation["until"] = turn.Now + ClanHouse.Patience;
            else DropInvitation(turn, clan);
        }
    }

    /// <summary>Clans of villagers look for company, too: now and then one of them writes to a player who has none.</summary>
    static void LetVillagersInvite(Turn turn, Json part)
    {
        if (turn.Now < part.getLong("courted") || IsBusy(turn) || part.getBool("alone") || part["invited"].count > 0 || turn.level < Config(turn).getInt("level")) return;
        bool isFirst = !part.has("courted");
        // Set before a clan is looked for, so a search that finds none also waits its five days.
        // If clans open to him on day 10, the first letter can come on day 11 and the next on day
        // 16.
        part["courted"] = turn.Now + (isFirst ? Day : Courting);
        if (isFirst) return; // he has just heard that there are clans
        // The seed is made of the player and the number of the day, not of the moment.
        var chance = new Random(Villagers.Hash($"{turn.Farm.Id} invited {turn.Now / Day}"));
        var clans = turn.People.Villagers.Clans.Keys.Select(id => turn.People.Clan(id, turn.Now)).Where(clan => !clan.IsFull && clan.Level <= turn.level && !part["asked"].has(clan.Id)).ToArray();
        if (clans.Length == 0) return;
        var (language, languages) = (turn.Farm.Player.getText("language"), Config(turn)["union_supported_languages"]);
        // The beginning is enough: a player with "de_DE" fits a clan whose language is "de". If
        // none fits, the choice is among all that have room.
        var ofOurs = Array.FindAll(clans, clan => language.StartsWith(languages[clan.Language].asText(), StringComparison.Ordinal));
        var fitting = ofOurs.Length > 0 ? ofOurs : clans;
        var one = fitting[chance.Next(fitting.Length)];
        BeInvited(turn, one, one.Owner);
        Changed(turn);
    }

    // ---- the clan's day ----

    /// <summary>Points of the day, a word to the clan about what was done for it, and news of it.</summary>
    static void LetTimePass(Turn turn)
    {
        var part = Part(turn);
        // A whole division, so millisecond 86,399,999 is still day 0 and the next one begins day
        // 1. With a new day the points spent and bought start from nothing.
        long today = turn.Now / Day;
        if (part.getLong("day") != today)
        {
            part["day"] = today;
            foreach (string counted in new[] { "spent", "bought" }) part.remove(counted);
        }
        KeepUnread(turn, part);
        foreach (string list in new[] { "asked", "invited" })
            foreach (string old in part[list].members.Where(one => one.Value.getLong("until") <= turn.Now).Select(one => one.Key).ToArray())
            {
                part[list].remove(old);
                Changed(turn);
            }
        if (ClanOf(turn) is not { Length: > 0 } id)
        {
            LetVillagersInvite(turn, part);
            return;
        }
        // What he earned last is told before anybody counts: the contest may have ended while he was away, and the server with him.
        if (turn.Farm.Amount(Score) != part.getLong("score") || part.has("earnedAt"))
        {
            Visit(turn, part, id);
            // Rewards wait for a later pass, since Visit has just put off the counting until its
            // letter can have arrived.
            return;
        }
        LookForRewards(turn, part, id);
        // Without anything new to tell he still visits, two minutes or more after the last time.
        if (turn.Now >= part.getLong("next")) Visit(turn, part, id);
    }

    static void Visit(Turn turn, Json part, string clan)
    {
        long score = turn.Farm.Amount(Score);
        // "score" is the whole amount, "earned" the gains by item since the last visit. It is
        // copied because the part loses its own a few lines on.
        turn.Send(Clan.AddressOf(clan), Letter, Json.obj(("do", "visit"), ("score", score), ("earned", part["earned"].clone()), ("earned_at", part.getLong("earnedAt", turn.Now))));
        part.set("score", score).set("next", turn.Now + (2 * Minute));
        // No contest is looked at before this letter can have reached the clan, or his last gains
        // would be missing. Max keeps a later time that was set already.
        part["contestAt"] = Math.Max(part.getLong("contestAt"), turn.Now + ClanContest.Delivery);
        foreach (string over in new[] { "earned", "earnedAt" }) part.remove(over);
        Changed(turn);
    }

    /// <summary>What contests are about is told to the clan soon, also when he does nothing more today.</summary>
    static void CountForContests(Turn turn)
    {
        if (ClanOf(turn) == "") return;
        var part = Part(turn);
        // Several contests may count the same item. Without Distinct its gain would be added once
        // for each of them.
        foreach (string item in ClanContest.AllCounted(turn.Content).Distinct())
        {
            int gain = turn.Events.Where(gained => gained.name == "create" && gained.item == item).Sum(gained => gained.count);
            if (gain == 0) continue;
            part["earnedAt"] = turn.Now;
            if (item != Score) part.objectAt("earned")[item] = part["earned"].getLong(item) + gain; // the whole of that score is told anyway
        }
        // One report is underway at a time. A gain at 12:00 sends one for 12:02; another at 12:01
        // is added to "earned" and goes with it.
        if (!part.has("earnedAt") || part.getLong("reports") > turn.Now) return;
        part["reports"] = turn.Now + (2 * Minute);
        // A letter to himself, held back until the given time. It reaches Open as "report", which
        // then visits the clan.
        turn.Send(turn.Farm.Id, Letter, Json.obj(("do", "report")), part.getLong("reports"));
    }

    static void Vote(Turn turn, Command command)
    {
        var part = Part(turn);
        string who = Who(command, "union_liked_user_id");
        bool likes = Says(command, "is_like");
        // Both sides are asked, as his own vote may not have reached the clan yet. Who isn't
        // asking any more can't be voted on.
        if (ClanOf(turn) is not { Length: > 0 } id || HasVoted(turn, who) || turn.People.Clan(id, turn.Now) is var clan && (clan.HasVoted(turn.Farm.Id, who) || clan.RoleOf(who) != ClanRole.Asking))
        {
            turn.Tell("union_score"); // another was quicker to decide
            return;
        }
        part.arrayAt(likes ? "likes" : "dislikes").add(who);
        // The time lets VotesOf keep the vote while the clan can't know of it yet.
        part.objectAt("voted")[who] = turn.Now;
        turn.Rewards.Add(new Reward(turn.Item(Score)) { requiredQuantity = Config(turn).getInt("union_candidate_vote_reward") });
        AskClan(turn, id, "vote", ("who", who), ("like", likes));
    }

    /// <summary>
    /// Asking also tidies up: VotesOf writes the shortened lists back to the farm.
    /// </summary>
    static bool HasVoted(Turn turn, string who) => VotesOf(turn, "likes").Concat(VotesOf(turn, "dislikes")).Any(one => one.asText() == who);

    /// <summary>The clan forgets a vote when its request is over, and so does the player. His last ones it hasn't heard of yet.</summary>
    static Json VotesOf(Turn turn, string side)
    {
        const long underway = 2 * Minute;
        var part = Part(turn);
        if (part[side].count == 0 || Own(turn) is not { } clan) return Json.array();
        var (votes, voted) = (part[side], part["voted"]);
        // A vote stays if the clan knows it or if it is less than two minutes old. One that the
        // clan doesn't know is kept after one minute and dropped after three.
        part[side] = Json.array(votes.Where(who => clan.HasVoted(turn.Farm.Id, who.asText()) || turn.Now - voted.getLong(who.asText()) < underway), who => who);
        return part[side].clone();
    }

    static void Invest(Turn turn, Command command)
    {
        var part = Part(turn);
        string skill = command.Text("improve_key", most: 60);
        bool isGold = Says(command, "is_gold_improve");
        if (ClanRules.skill(Config(turn), skill) is not { } found) throw new Refused($"{command.Name}: there is no such skill.");
        // "spent" is also the index of the next point. When a day has three, the fourth try looks
        // for index 3, finds none and is turned away below.
        var point = Config(turn)["daily_points"][part.getInt("spent")]["point"];
        string means = isGold ? "gold" : "coins";
        int price = point.getInt(means);
        // A price of 0 coins means that this point can't be had for coins. The clan must also have
        // enough members for the next step of the skill.
        if (ClanOf(turn) is not { Length: > 0 } id || !point.exists || (price == 0 && !isGold) || turn.Farm.Amount(means) < price
            || turn.People.Clan(id, turn.Now).Members.Count < found.membersForNext(PointsOf(turn, skill)))
        {
            if (ClanOf(turn) == "") turn.Message("you_have_not_union");
            turn.TellAll();
            return;
        }
        turn.Cause = (isGold ? Investment : 0, "");
        turn.Draw(command, point["object_states"][0]["drop"], ClanRules.POINT_REWARD);
        turn.Rewards.Add(new Reward(turn.Item(means)) { requiredQuantity = -price, transactionType = isGold ? Investment : 0 });
        part["spent"] = part.getInt("spent") + 1;
        // What was paid goes along, so that HearNo can give it back if the clan refuses.
        AskClan(turn, id, "invest", ("skill", skill), ("score", point["union_score"]), ("paid", Json.obj((means, price))));
    }

    static void BuyPoints(Turn turn, Command command)
    {
        var part = Part(turn);
        int price = ClanRules.priceOfPoints(Config(turn), part.getInt("bought"));
        // New points are sold only when all of the day are spent. Removing "spent" then starts
        // again with the first, and "bought" decides the price of the next time.
        if (part.getInt("spent") < Config(turn)["daily_points"].count || turn.Farm.Amount("gold") < price)
        {
            turn.TellAll();
            return;
        }
        turn.Rewards.Add(new Reward(turn.Item("gold")) { requiredQuantity = -price, transactionType = NewPoints });
        part.remove("spent");
        part["bought"] = part.getInt("bought") + 1;
    }

    // ---- contests ----

    /// <summary>When contests of his clan have been counted, what it has won lies ready for him. Some may have ended at the same moment.</summary>
    static void LookForRewards(Turn turn, Json part, string clan)
    {
        if (turn.Now < part.getLong("contestAt")) return;
        // Set before the search, which may stop halfway. What was missing is then looked for again
        // a minute later.
        part["contestAt"] = turn.Now + Minute;
        if (part.getLong("settled") > turn.Now) ForgetWhatIsntOver(turn, part);
        var places = part.objectAt("places");
        // A contest counts if it ended after he came and is either not settled yet or, though
        // settled, has been counted anew with another result than the place noted here.
        var ended = ClanContest.All(turn.Content).Where(one => one.IsCounted(turn.Now) && one.End > part.getLong("since")
            && (one.End > part.getLong("settled") || (places.has(one.Key) && ClanRegister.IsCountedAnew(turn.People, one, turn.Now, clan, places.getInt(one.Key)))));
        // Earliest first, since "settled" is a single mark and whatever ended up to it is passed
        // over. With ends at 100, 100 and 200, both of the first must be counted before the mark
        // moves to 100 and the third has its turn.
        foreach (var together in ended.GroupBy(one => one.End).OrderBy(one => one.Key).ToList())
        {
            var uncounted = together.Where(one => ClanRegister.PlacesIn(turn.People, one, turn.Now) == null).ToList();
            foreach (var contest in uncounted) turn.Send(ClanRegister.Address, ClanRegister.Letter, Json.obj(("do", "settle"), ("contest", contest.Key)));
            // One contest without a result holds up all that ended with it or later. The register
            // has been asked to settle it, and the mark stays where it was.
            if (uncounted.Count > 0) return;
            // When an old contest is counted anew its end lies before the mark, which must not go
            // back.
            part["settled"] = Math.Max(part.getLong("settled"), together.Key);
            foreach (var contest in together)
            {
                int place = ClanRegister.PlacesIn(turn.People, contest, turn.Now)!.getInt(clan);
                places[contest.Key] = place;
                Win(turn, part, contest, place);
            }
        }
        while (places.count > ClanRegister.KeptResults) places.remove(places.keys.First());
    }

    /// <summary>The clock was ahead.</summary>
    static void ForgetWhatIsntOver(Turn turn, Json part)
    {
        var isOver = ClanContest.All(turn.Content).ToLookup(one => one.IsCounted(turn.Now));
        // The mark goes back to the end of the last contest that really is over, or to 0 if there
        // is none, so that the others can be settled when their time comes.
        part["settled"] = isOver[true].Select(one => one.End).DefaultIfEmpty().Max();
        foreach (var contest in isOver[false]) part["won"].remove(contest.Key);
    }

    static void Win(Turn turn, Json part, ClanContest contest, int place)
    {
        part["won"].remove(contest.Key); // counted too early
        // Each row holds for places up to its own, and the first that fits is taken, so the rows
        // must rise. With rows for 1, 3 and 10, place 2 gets the row for 3, and place 0 or 11 gets
        // nothing.
        var won = turn.Content.Settings["unions_contest_rate_settings"]["rewards"].FirstOrDefault(row => place > 0 && place <= row.getInt("place"));
        // After a new count he gets only what he hasn't been paid for this contest. If nothing is
        // missing, no reward is laid ready.
        if (won == null || PaidPrizes.Missing(part["paid"], contest.Key, won["items"]) is not { count: > 0 } items) return;
        part.objectAt("won")[contest.Key] = Json.obj(("reward_receive", false), ("items", items), ("place", place));
        turn.Tell("union_rewards_data");
    }

    static void TakeReward(Turn turn, Command command)
    {
        const int contests = 320;
        string key = command.Text("rewardKey", most: 100);
        // An unknown key, or a reward fetched already, gives nothing; the client is told how
        // everything stands.
        if (!Part(turn)["won"].has(key))
        {
            turn.TellAll();
            return;
        }
        foreach (var (item, count) in Part(turn)["won"][key]["items"].members) turn.Rewards.Add(new Reward(turn.Item(item)) { requiredQuantity = count.asInt(), transactionType = contests });
        // Noted as paid before the reward is removed, since its items are read from there. Win
        // compares with this note when the contest is counted again.
        PaidPrizes.Add(Part(turn).objectAt("paid"), key, Part(turn)["won"][key]["items"]);
        Part(turn)["won"].remove(key);
    }
}
