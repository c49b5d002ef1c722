/*
 * Covers dealings with neighbours: presents, parcels, wishes, requests and news. Act gathers a
 * friend, some goods and the place, then rolls for a deed, and a deed whose guard fails hands the
 * roll on to a later case. Describe records wishes and the mail count. The promises work on the
 * server's side through box, awaiting and wish, which read the farm anew whenever they are called.
 */
using engine.core.managers.gift;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.neighbors.controllers;
using larkmoor.businesslogic.news.controllers;
using larkmoor.businesslogic.tasks.controllers;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Neighbours, their presents and wishes.</summary>
public sealed class Neighbours : TriedFeature
{
    /// <summary>What somebody finds who comes for the first time.</summary>
    private const int FirstVisit = 80;

    public override double Share => 3.5;

    public override IEnumerable<string> News => ["gifts_data", "friends", "neighbours_data", "invitable_neighbours"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        var (neighbours, gifts, barn) = (LarkmoorNeighborsManager.instance, LarkmoorGiftManager.instance, farm.Game.storageManager);
        // May be null, as may the goods below; the cases that need them ask first.
        var friend = player.Pick(neighbours.realNeighbours);
        var goods = player.Pick(barn.itemsStored.Values.Where(entry => entry.itemMeta is { giftFromBarn: true }))?.itemMeta;
        // Each place has a post of its own.
        bool inPark = farm.Game.places.inFirLocation;
        // The order of the cases counts. Rolls 0 to 4 end in "take all" when no earlier guard
        // holds. Roll 5 without a friend becomes a wish, and without goods the removal of one.
        // Roll 8 tries a request, then the news, then the default.
        switch (player.Next(10))
        {
            // A null error message means that nothing speaks against sending this present.
            case < 2 when friend != null && player.Pick(gifts.giftsData) is > 0 and var id && ObjectManager.getMetaById(id) is { } present && gifts.canSendFreeGiftErrorMessage(present) == null:
                player.Do("give", () =>
                {
                    if (inPark) gifts.sendFirFreeGiftToUser(present, [friend.farmID]);
                    else gifts.sendFreeGiftToUser(present, [friend.farmID], false);
                });
                break;
            // A gift that wants one in return is not taken here. Park and farm keep separate count
            // of that, so the question depends on the place.
            case < 4 when player.Pick(gifts.sortedFreeGifts.Concat(gifts.sortedPostGifts)) is { } gift
                && !(inPark ? gifts.needsParkGiftInReturn(GiftManager.senderOf(gift)) : gifts.needsGiftInReturn(GiftManager.senderOf(gift))):
                player.Do("take", () => gifts.onAcceptGift(gift.id));
                break;
            case < 5:
                // The roll chooses between gifts and post, the place between the park's methods
                // and the farm's.
                player.Do("take all", (player.Next(2) == 0, inPark) switch
                {
                    (true, false) => gifts.onAcceptGiftAll,
                    (false, false) => gifts.onAcceptPostAll,
                    (true, true) => gifts.onAcceptFirGiftAll,
                    (false, true) => gifts.onAcceptFirPostAll,
                });
                break;
            case < 6 when friend != null && goods != null:
                player.Do("post", () =>
                {
                    if (inPark) gifts.sendFirGiftFromBarn(goods, friend, player.Next(1, 3));
                    else gifts.sendGiftFromBarn(goods, friend, player.Next(1, 3));
                });
                break;
            case < 7 when goods != null:
                player.Do("wish", () => gifts.addWishItem(goods, player.Next(4)));
                break;
            case < 8:
                player.Do("wish no more", () => gifts.deleteWishItem(player.Next(4)));
                break;
            // The pattern after "is" covers both halves: a number nobody is known by, or a user
            // who is not a neighbour yet.
            case < 9 when neighbours.canAddNeighbour && player.Somebody() is var number && GameUser.getByShortIdOrReturnNull(number) is null or { isNotNeighbour: true }:
                player.Do("ask to be neighbours", () => neighbours.sendNeighbourhoodRequest(number));
                break;
            case < 9 when player.Pick(NewsManager.instance.getNewsData()) is { } news:
                player.Do("read the news", () => NewsManager.instance.readNews(news.newsItem.id, false, null));
                break;
            default:
                // The first that applies wins: a slot that can be bought comes before waiting
                // requests, and leaving a friend, one time in three, only when nobody asks. The
                // feather is what remains.
                if (neighbours.canBuyNeighborsSlots) player.Do("make room", neighbours.buyNeighborsSlot);
                else if (player.Pick(neighbours.incomingRequests) is { } asking) player.Do("answer a neighbour", () => neighbours.acceptNeighbourhoodRequest(asking.shortID!));
                else if (friend != null && player.Next(3) == 0) player.Do("leave a neighbour", () => neighbours.removeNeighbour(friend.shortID!));
                else player.Do("ask for a feather", static () => LarkmoorTaskHelper.askFriends("product_feather"));
                break;
        }
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        state.Add("wishes", string.Join(' ', LarkmoorGiftManager.instance.wishItems));
        state.Add("post", LarkmoorGiftManager.instance.currentMailCount);
    }

    /// <summary>A neighbour gave him coins, and the line broke before he heard of it.</summary>
    public override IEnumerable<int> Owes(Absence absence) => absence.IsLineBad ? [FirstVisit] : [];

    /// <summary>
    /// The steps joined by &amp;&amp; stop at the first that fails: nothing is accepted unless
    /// GiveToAll succeeds, and no parcel is sent unless the wished item is in store. The visit
    /// counts as done when nobody is waiting.
    /// </summary>
    public override IEnumerable<Promise> Promises =>
    [
        new("presents of neighbours", 1, turn => Promise.Today(turn, box(turn).count > 0), player => player.GiveToAll() && player.act(4, "accept_user_all_gift", ("gift_ids", string.Join(',', player.look(turn => box(turn).keys.ToList()))))),
        new("a neighbour's wish", 7, turn => wish(turn) is var (who, good) ? $"{who} {good}" : null, player => player.look(wish) is var (friend, item)
            && player.look(turn => turn.stored(turn.item(item)!)) > 0 && player.act(6, "send_gift_from_barn", ("itemID", $"{item}"), ("friendID", friend), ("quantity", "1"))) { IsPaidElsewhere = true },
        new("a cup of tea next door", 1, turn => Promise.Today(turn, awaiting(turn).Any()), player => player.look(turn => !awaiting(turn).Any()) || player.GoRound(awaiting, _ => true)) { IsPaidElsewhere = true }, // at the door, also when he came for something else
    ];

    private static Json box(Turn turn) => turn.Farm.Part("mail")["box"];

    /// <summary>
    /// Friends whom People.Find doesn't know are passed over.
    /// </summary>
    private static IEnumerable<string> awaiting(Turn turn) => server.features.Neighbours.Of(turn.Farm).Where(friend => turn.People.Find(friend, turn.Now) is { } host && server.features.Visits.IsAwaited(turn, host));

    /// <summary>
    /// Takes the first friend's wish that is above 0 and not yet granted to that friend: wishes 0,
    /// 12, 15 with 12 granted give 15. The cast to a nullable pair makes "no wish" null, which the
    /// promise relies on, rather than a pair of empty values.
    /// </summary>
    private static (string friend, int item)? wish(Turn turn) => server.features.Neighbours.Of(turn.Farm).Select(friend => turn.People.Find(friend, turn.Now)).OfType<Person>()
        .SelectMany(friend => (friend.Wishes ?? []).Where(item => item > 0 && !turn.Farm.Part("mail")["granted"][friend.Id].Any(had => had.asInt() == item)).Select(item => ((string, int)?)(friend.Id, item))).FirstOrDefault();

    /// <summary>He says yes to whoever would like to be one.</summary>
    public override bool Live(SensiblePlayer player) => player.TakesPart && player.each(turn => turn.Farm.Part("neighbours")["with"].members.Where(one => one.Value.getInt("s") == 2).Select(one => one.Key), who => player.act(4, "accept_neighbourhood_request", ("short_id", who)) && false);
}
