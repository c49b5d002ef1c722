/*
 * Tries clans with a random player who founds, joins, manages and leaves them, and a sensible one
 * who accepts the first invitation and spends a point for his clan. Act draws one deed through act
 * and then settles the farm. Live and Promises read the farm's "clan" part, where "in" marks a
 * member and "entering" keeps Live from asking a second time.
 */
using engine.core.managers.unions;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.server;
using Command = engine.core.actionProcessor.Command;

namespace larkmoor.tests.deeds;

/// <summary>Clans.</summary>
public sealed class Unions : TriedFeature
{
    private static readonly string[] Clans = ["bakers", "geese", "fiddle", "nobody"];

    public override double Share => 3.5;

    /// <summary>
    /// The middle word and the underscore after it may be missing, so the pattern fits
    /// "unions_data" as well as "union_buffs_data".
    /// </summary>
    public override IEnumerable<string> News => ["[a-z_]*unions?_[a-z]*_?data"];

    /// <summary>Coins come back when nothing came of a clan, and he hears why.</summary>
    public override IEnumerable<string> Figures => [@"(earned|contest)_\w+", @"(available_accept_)?unions?_\w+", "game_coins(?=.*code='union_)"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        act(player, farm);
        farm.Settle(); // a wheel turns until the clan has spoken
    }

    private static void act(RandomPlayer player, PlayedFarm farm)
    {
        var (clans, user) = (farm.Game.unionManager!, farm.Game.userManager.player);
        // Somebody of his own clan but not himself. Without a clan the list is empty, so this and
        // the candidate below are null, and the guards that need them fail.
        var member = player.Pick(user.union?.unionActiveUsers.Where(user => !user.isPlayer) ?? []);
        var asking = player.Pick(user.union?.unionCandidatesUsers ?? []);
        // A number whose guard fails goes on to the later cases. Without a clan 1 founds one and 4
        // joins one, while with a clan both give a point. A 6 without a candidate becomes a
        // present, or an invitation if that isn't possible either. A 10 is for an owner; for
        // others it takes back a request, or ends in default if there is none.
        switch (player.Next(12))
        {
            case < 3 when !user.hasUnion:
                player.Do("found a clan", () => RandomPlayer.Order(Command.CREATE_UNION, likeness(player)));
                break;
            case < 6 when !user.hasUnion:
                // Two times in three he looks at a fellow's clan and takes it if its id isn't
                // empty. Otherwise, also when the fellow has no clan, the name comes from Clans
                // with a made-up creator.
                var (clan, creator) = player.Next(3) > 0 && player.Pick(player.Fellows)?.Clan is { id.Length: > 0 } ofAFellow ? ofAFellow : (player.Pick(Clans)!, "somebody");
                player.Do("join a clan", () => clans.sendConnect(creator, clan, player.Next(2) == 0));
                break;
            case < 6:
                if (player.Pick(clans.unionBuffsData.Values) is { } skill) player.Do("give the clan a point", () => clans.unionBuffInvest(skill, player.Next(3) == 0, []));
                break;
            case < 7 when asking != null && player.Next(2) == 0:
                player.Do("vote", () => clans.unionProcessUserLike(asking, player.Next(2) == 0));
                break;
            // Takes the half of the draws that the vote above let pass, with the same candidate.
            case < 7 when asking != null:
                player.Do("let in", () => clans.unionProcessPendingUser(asking, player.Next(3) > 0));
                break;
            // The gift must have an id above zero and a known item, and a null message means that
            // nothing forbids sending it. If any of this fails, the number goes on to the
            // invitation.
            case < 8 when member != null && player.Pick(LarkmoorGiftManager.instance.unionGiftsData) is > 0 and var id && ObjectManager.getMetaById(id) is { } present
                && LarkmoorGiftManager.instance.canSendFreeGiftErrorMessage(present) == null:
                player.Do("give to the clan", () => LarkmoorGiftManager.instance.sendFreeGiftToUser(present, [member.farmID], true));
                break;
            case < 9:
                player.Do("invite", () => clans.sendInviteToUnion(player.Somebody(), true));
                break;
            case < 10 when user.hasUnion:
                player.Do("other points for the clan", clans.unionBuffPointsRefresh);
                break;
            case < 11 when user.isUnionOwner:
                // Half the time he changes the clan itself. Otherwise a member is needed, who is
                // put out one time in four and given another role the rest; in a clan with nobody
                // else nothing happens.
                if (player.Next(2) == 0) player.Do("change the clan", () => RandomPlayer.Order(Command.UPDATE_UNION, likeness(player)));
                else if (member != null && player.Next(4) == 0) player.Do("put somebody out", () => clans.removeUserFromUnion(member));
                else if (member != null) player.Do("change a role", () => clans.changeUnionMemberRole(member.farmID, (UnionUserStatus)player.Next(1, 4)));
                break;
            case < 11 when player.Pick(clans.unionsRequests.Values) is { } asked:
                player.Do("ask no longer", () => clans.cancelUnionRequest(asked));
                break;
            default:
                // Only about one in three of these draws leaves a clan, so that he stays long
                // enough to try the deeds of a member.
                if (user.hasUnion && player.Next(3) == 0) player.Do("leave the clan", () => RandomPlayer.Order(Command.LEAVE_UNION));
                else player.Do("be left alone", () => clans.changeUnionInvitationStatus(player.Next(2) == 0));
                break;
        }
    }

    /// <summary>
    /// Founding and changing share these fields, so a change sends the full set again. The name
    /// joins a small number with his farm id, such as "Clan 3 of 17", which keeps the clans of
    /// different players apart.
    /// </summary>
    private static (string, string)[] likeness(RandomPlayer player) =>
    [
        ("union_name", $"Clan {player.Next(5)} of {GameContext.gameManager.userManager.player.farmID}"), ("union_description", ""), ("union_level", "8"), ("union_type", $"{player.Next(2)}"), ("union_priority_language", $"{player.Next(4)}"),
        ("union_frame", $"{player.Next(5)}"), ("union_background", "0"), ("union_picture", "1"),
    ];

    /// <summary>
    /// One goal of this kind is enough to leave the whole quest out.
    /// </summary>
    public override bool IsForHim(Content content, TaskRecord quest) => !quest.goal.Any(goal => goal.getText("action") is "has_union" or "give_union_gift");

    /// <summary>
    /// It concerns only a member who hasn't spent anything yet. Sending the order isn't enough: the
    /// farm is looked at afterwards, and the step succeeds only if "spent" has risen above zero.
    /// </summary>
    public override IEnumerable<Promise> Promises => [new("points for the clan", 1, turn => Promise.Today(turn, turn.Farm.Part(CLAN).has("in") && turn.Farm.Part(CLAN).getInt("spent") == 0), player =>
        player.act(4, "union_buff_invest", ("improve_key", "coins_union_buff"), ("is_gold_improve", "false")) && player.look(turn => turn.Farm.Part(CLAN).getInt("spent") > 0))];

    private const string CLAN = "clan";

    /// <summary>He goes to the first that writes to him.</summary>
    public override bool Live(SensiblePlayer player) => player.TakesPart && player.look(turn => turn.Farm.Part(CLAN) is var part && !part.has("in") && !part.has("entering") ? part["invited"].keys.FirstOrDefault() : null) is { } clan
        && player.act(6, "connect_union", ("union_id", clan), ("as_request", "false"));
}
