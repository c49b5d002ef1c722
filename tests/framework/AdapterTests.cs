/*
 * Checks what the shared base of the networks makes of their raw values, and how a local payment
 * ends. The nested Network returns plain fields, so each case sets only what it needs and reads
 * the base's result. The payment test puts its own handler behind the command that goes to the
 * server and looks at the parameters that arrive there.
 */
using engine.core.actionProcessor;
using engine.core.scenes;
using engine.core.social.wrappers;

namespace larkmoor.tests;

/// <summary>What networks and stores answer that say nothing themselves.</summary>
public sealed class AdapterTests : IDisposable
{
    private readonly FakeNetwork network = new();
    private readonly CommandGame game;

    /// <summary>
    /// The game needs the network, and a field's initializer can't use another field of the object,
    /// so it is made here.
    /// </summary>
    public AdapterTests() => game = new(network);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The first pair of a name wins: "a:1;b:2;b:3" gives "2". A further colon ends the value, so
    /// "b:2:x" gives "2" as well, and a name without a colon has no value.
    /// </summary>
    [Theory]
    [InlineData("a:1;b:2;b:3", "b", "2")]
    [InlineData("b:2:x", "b", "2")]
    [InlineData("b", "b", null)]
    [InlineData("", "b", null)]
    public void ARequestKeyHoldsPairs(string key, string name, string? expected) => Assert.Equal(expected, new Network { key = key }.getRequestKeyAttr(name, ';'));

    /// <summary>
    /// The wall's marker goes before the others, the page counts when it stands alone, and with
    /// nothing set the answer is "unknown" and not null.
    /// </summary>
    [Theory]
    [InlineData(null, null, null, "unknown")]
    [InlineData(null, null, "page", "page")]
    [InlineData("wall", "banner", "page", "wall")]
    public void WhatBroughtThePlayerHasOneName(string? wall, string? banner, string? page, string expected) =>
        Assert.Equal(expected, new Network { wall = wall, banner = banner, page = page }.marker);

    /// <summary>Whatever the store says, the server is asked; the proof of a payment is told to nobody else.</summary>
    [Theory]
    [InlineData(true, "gold_pack", "product_id=gold_pack test_payment=true")]
    [InlineData(false, null, "")]
    public void APaymentEndsWithTheServer(bool isDeveloper, string? product, string expected)
    {
        string? sent = null;
        // Only these three parameters are noted, in the order in which the action holds them. No
        // row expects signed_request, so one that is sent would show up as a difference.
        GameActions.instance.register(new CommandRow(Command.REFRESH_GAME_BALANCE, action => sent = string.Join(
            ' ', action.urlVars.Where(pair => pair.Key is "product_id" or "test_payment" or "signed_request").Select(pair => $"{pair.Key}={pair.Value}"))));
        GameContext.scene = new Scene3D();
        GameContext.resolutionProvider = new PlainScreen();
        var store = new LocalPaymentsApiWrapper();
        store.init(Stub.Make<IPlatformApiWrapper>(("isLocal", isDeveloper)), null, null);
        bool isDone = false;
        store.showNewPaymentBox(null!, 1, "pack", product, null, null, null, () => isDone = true, null);
        // Both rows must call back and reach the server. In the second, sent is an empty text and
        // not null: the command ran, but without a product or a test payment.
        Assert.Equal((true, expected), (isDone, sent));
    }

    /// <summary>
    /// Its loading methods answer at once with empty lists, so no case has to wait.
    /// </summary>
    private sealed class Network : SocialApiWrapper
    {
        public string? key, wall, banner, page;

        public override SocialPlatform socialPlatform => SocialPlatform.FB;
        public override string viewerID => "me";
        public override string? inviterID => null;
        public override string? requestKey => key;
        public override string? userWallMarker => wall;
        public override string? advID => banner;
        public override string? advSource => page;

        public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) => onLoaded([]);
        public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => onLoaded([]);
        protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError) => onComplete(new());
    }
}
