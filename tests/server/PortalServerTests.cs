/*
 * Plays a server of two farms against a faked portal and checks which claims of players' programs
 * it honours. The constructor replaces the way to the outside by a function that notes each
 * question and answers by the text it gets. Tests send commands as a player's program would, then
 * look at the packs waiting in the farm's data, at the answer's text or at the questions noted.
 */
using engine.core.xml;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What players' programs bring from the pages of portals, and what the server makes of it.</summary>
public sealed class PortalServerTests : SeveralFarms
{
    private readonly List<string> _asked = [];

    /// <summary>
    /// Only _AN_ has an address here; _HW_ has an empty list and other platforms have no entry.
    /// User 7 is the developer.
    /// </summary>
    public PortalServerTests() : base(2, static settings =>
    {
        settings["developers_ids"] = Json.array("7");
        settings["game_urls"] = Json.parse("""{ "kelvarn": { "social_community_urls": { "_AN_": [{ "url": "https://farmers.test" }], "_HW_": [] } } }""");
    }) => _farms.Outside = (function, args) =>
    {
        // Noted before it is answered, so that a refused question is in the list, too.
        _asked.Add($"{function} {args.toText()}");
        // The order matters: a proof that reads as JSON is itself the receipt, and only another
        // one reaches the next case, where "first" becomes transaction "first" for "cost1".
        return Task.FromResult<Json?>(function switch
        {
            "dr_key" => args[1].asText() == "hush" ? args[0] : throw new Refused("no"),
            "fb/signed_request" when Json.tryParse(args[0].asText(), out var receipt) => receipt,
            "fb/signed_request" or "yg/purchases_data" => args[0].asText() == "forged" ? throw new Refused("no") : Json.obj(("transaction", args[0]), ("product", "cost1")),
            _ => Json.obj(("answer", function)),
        });
    };

    /// <summary>The portal's signature counts, whoever brings it and however often.</summary>
    [Fact]
    public void AProofOfPaymentPaysOnce()
    {
        foreach (string proof in (string[])["forged", "first", "first", "second"])
            play(_all[0], "refresh_game_on_balance", ("product_id", "1"), ("signed_request", proof));
        // Proofs have to be remembered for all farms together, or this one would be paid for
        // "first" as well.
        play(_all[1], "refresh_game_on_balance", ("signed_request", "first"));
        settle();
        Assert.Equal([2, 0], _all.Select(paidPacks));
    }

    private int paidPacks(string farm) => box(farm).count;

    /// <summary>
    /// The answer is XML, and the value of this element is JSON text that is parsed once more.
    /// </summary>
    private Json box(string farm) =>
        Json.parse(XmlDocument.fromText(play(farm, "get_user_data")).getFirstElementWithTagName("payments_rewards_storage").attributes.find("value")?.value!)["psd"]["pi"];

    /// <summary>To portals all packs have one name, and some hear the price from the player's program. The sum says which pack was paid for.</summary>
    [Theory]
    [InlineData("gems_pocket gems_teacup", "1", 299, "gems_teacup")]
    [InlineData("gems_teacup gems_pocket", "1", 299, "gems_teacup")]
    [InlineData("gems_pocket coins_sock", "1", 99, "coins_sock")]
    [InlineData("", "1", 299, "gems_teacup")]
    [InlineData("gems_barrow", "1", 97, "")]
    [InlineData("gems_barrow", "cost4", 99, "")]
    [InlineData("gems_barrow", "1", null, "")]
    public void TheSumSaysWhichPackWasPaidFor(string chosen, string product, int? price, string paid)
    {
        string farm = _all[0];
        _farms.Work(farm, turn => turn.Farm.Player["payment_platform"] = "_FB_");
        // Without RemoveEmptyEntries an empty choice would ask for one pack with an empty name
        // instead of none.
        foreach (string pack in chosen.Split(' ', StringSplitOptions.RemoveEmptyEntries)) play(farm, "add_set_by_item_and_invoke", ("item_name", pack));
        var receipt = Json.obj(("transaction", "first"), ("product", product));
        // A null price leaves the field out: a receipt without a sum, not one of 0.
        if (price != null) receipt.set("price", price.Value);
        play(farm, "refresh_game_on_balance", ("signed_request", receipt.toText()));
        settle();
        // Joined by spaces, an empty box equals "" and a second pack would show. At 299 the teacup
        // wins in either order; at 99 the later choice does.
        Assert.Equal(paid, string.Join(' ', box(farm).Select(pack => pack.getText("name"))));
    }

    /// <summary>The first pack is paid for late, and another one of that price was cancelled meanwhile. A portal may tell its news twice, or change its mind.</summary>
    [Theory]
    [InlineData("gems_pocket", """{"transaction":"late","product":"1","price":99,"prepared":"1"}""")]
    [InlineData("gems_pocket", """{"transaction":"no","product":"1","price":99,"cancelled":true}""", """{"transaction":"no","product":"1","price":99,"cancelled":true}""", """{"transaction":"late","product":"1","price":99}""")]
    [InlineData("coins_sock", """{"transaction":"no","product":"1","price":99,"cancelled":true,"prepared":"7"}""", """{"transaction":"late","product":"1","price":99}""")]
    [InlineData("gems_pocket", """{"transaction":"late","product":"1","price":99,"cancelled":true,"prepared":"2"}""", """{"transaction":"late","product":"1","price":99}""")]
    public void WhoeverPaysGetsWhatHeHasChosen(string paid, params string[] news)
    {
        string farm = _all[0];
        _farms.Work(farm, turn => turn.Farm.Player["payment_platform"] = "_FB_");
        // The order gives the packs their numbers: "prepared" 1 means gems_pocket and 2
        // coins_sock, while 7 fits neither. News without a number concerns the latest choice still
        // open, so once coins_sock is cancelled the payment falls to gems_pocket.
        foreach (string pack in (string[])["gems_pocket", "coins_sock"]) play(farm, "add_set_by_item_and_invoke", ("item_name", pack));
        // Settled after each piece of news, since the next builds on it. The repeated cancellation
        // must not take gems_pocket away as well.
        foreach (string told in news)
        {
            play(farm, "refresh_game_on_balance", ("signed_request", told));
            settle();
        }
        Assert.Equal([paid], box(farm).Select(pack => pack.getText("name")));
    }

    /// <summary>One of the five is a visit to the game's group.</summary>
    [Theory]
    [InlineData("_AN_", true)]
    [InlineData("_HW_", false)]
    [InlineData("_AZ_", false)]
    [InlineData("_FB_", true)]
    public void GoodTurnsAreAskedForWhereThereIsAGroup(string platform, bool areAsked)
    {
        string farm = _all[0];
        _farms.Work(farm, turn =>
        {
            (turn.Farm.Player["payment_platform"], turn.Farm.Player["game_platform"], turn.Farm.Purse["level"]) = (platform, platform, 20);
        });
        // _FB_ is expected to be asked though the settings above name no address for it, so that
        // list can't be all that counts.
        Assert.Equal(areAsked, play(farm, "get_user_data").Contains("app_offer_data", StringComparison.Ordinal));
    }

    /// <summary>What was interrupted is paid for, and the portal may forget just that.</summary>
    [Fact]
    public void TheServerNamesThePurchasesThatItHasSeen()
    {
        string answer = play(_all[0], "refresh_game_on_balance", ("purchase_sing", "s"), ("purchases_data", """[{"purchaseToken":"t"}]"""));
        Assert.Contains("""{"yg_consume_purchases":[{"purchaseToken":"t"}]}""", answer);
        Assert.DoesNotContain("yg_consume_purchases", play(_all[0], "refresh_game_on_balance"));
    }

    /// <summary>Nobody gets anything else through, nor a developer's price by saying that he is one.</summary>
    [Theory]
    [InlineData("userdata", "8", "hush", """dr/userdata [{"ids":"9"},"api"]""")]
    [InlineData("transactions/create", "8", "hush", """dr/transactions/create [{"product_id":"cost1","product_service_id":"","product_type":"","use_low_price":false},"api"]""")]
    [InlineData("transactions/create", "7", "hush", """dr/transactions/create [{"product_id":"cost1","product_service_id":"","product_type":"","use_low_price":true},"api"]""")]
    [InlineData("users/delete", "8", "hush", null)]
    [InlineData("userdata", "8", "guessed", null)]
    public async Task OnlyFourQuestionsArePassedOn(string method, string user, string key, string? expected)
    {
        // Every case sends the same extra fields. The "url" must leave no trace in the question,
        // and "use_low_price" may become true only for user 7.
        var answer = await _farms.Pass("dr/request_proxy", new(new Dictionary<string, string>
        {
            ["method"] = method, ["api_user_id"] = user, ["auth_key"] = key, ["api_key"] = "api", ["ids"] = "9", ["product_id"] = "cost1", ["use_low_price"] = "true", ["url"] = "http://elsewhere",
        }));
        Assert.Equal(expected != null, answer.has("answer"));
        // The check of the key is noted, too, and passed over here. Find gives null if nothing
        // else was asked, as after a wrong key.
        Assert.Equal(expected, _asked.Find(question => !question.StartsWith("dr_key", StringComparison.Ordinal)));
    }
}
