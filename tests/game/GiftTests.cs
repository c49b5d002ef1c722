/*
 * Tests gifts and requests between friends on three levels: the managers alone, the mailbox
 * window, and a played farm against a server. The first two classes feed managers with XML such as
 * a server would send, then read the managers or press buttons. The last one sends presents in a
 * row, leaves the game in one of several ways, and looks on the server for what arrived. The gift
 * manager is a static instance, so each test fills it through loadState or a fresh game before
 * use.
 */
using engine.core.actionProcessor;
using engine.core.managers.location;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.gifts.views;

namespace larkmoor.tests;

public sealed class GiftTests : IDisposable
{
    private readonly FarmGame game = new();

    public GiftTests()
    {
        game.Manager.initManagers();
        game.GoHome();
    }

    public void Dispose() => game.Dispose();

    /// <summary>Nothing is sent that isn't there, and no more in a day than the park's mail carries.</summary>
    [Fact]
    public void AGiftLeavesTheBarnOnce()
    {
        var egg = ObjectManager.getMetaByName("product_chicken_egg")!;
        egg.sendGiftCost = 10;
        game.Manager.storageManager.addItemToStorage(egg, 5);
        var friend = GameUser.get("farm2", new SocialProfile("friend", SocialPlatform.NONE));
        // Starts with five eggs. 0 sends nothing, 6 is more than there are, the first 2 leaves
        // three. The second 2 is refused although three eggs would be enough, so it isn't the
        // stock that stops it.
        foreach (int quantity in (int[])[0, 6, 2, 2])
            LarkmoorGiftManager.instance.sendFirGiftFromBarn(egg, friend, quantity);
        game.Run(1);
        Assert.Equal(3, game.Manager.storageManager.getItemQuantity(egg.id));
    }

    /// <summary>Each list of friends tells again of all that they ask for.</summary>
    [Fact]
    public void AFriendIsHeardOnce()
    {
        const string asks = "requests='{\"ask_product_feather\":{\"time\":9999999999,\"item_id\":22104}}'";
        // The first round has the friend without a request, the next two carry the same one.
        // Exactly one may be kept, and the waiting count must not grow to 2 either.
        foreach (string asked in (string[])["", asks, asks])
            game.Manager.neighborsManager.loadState(new Told($"<friends><friend farm_id='7' neighbour_status='1' {asked}/></friends>"));
        var request = Assert.Single(game.Manager.notifyManager.receivedRequests);
        Assert.Equal(("7", "product_feather", 1), (request.friend.farmID, request.item?.itemName, game.Manager.neighborsManager.waitingCount));
    }

    /// <summary>A network's box is for those whom the network knows. The others hear of it from the server alone.</summary>
    [Fact]
    public void ANetworkAsksItsOwnPeople()
    {
        // Stays null unless the box is really shown, so a request that never reaches the network
        // fails the test too.
        List<string>? asked = null;
        GameContext.apiManager.platform = Stub.Make<IPlatformApiWrapper>(("social", Stub.Make<ISocialApiWrapper>(
            ("supportMultipleRequests", true), ("showRequestBox", (List<string> ids, string _, string _, string? _, Action<List<string>>? _, Action<string>? _) => { asked = ids; }))));
        // Both have a social id, but only "friend" is made known as a user of the app below. Farm
        // 7 must therefore be missing from the list that the box gets.
        game.Manager.neighborsManager.loadState(new Told("<friends><friend farm_id='7' social_id='7' neighbour_status='1'/><friend farm_id='8' social_id='friend' neighbour_status='1'/></friends>"));
        game.Manager.socialUsersManager.addAppInstalledUser(SocialProfile.get("friend"));
        game.Manager.notifyManager.sendGameRequest("ask_product_feather");
        Assert.Equal(["friend"], asked);
    }
}

/// <summary>The mailbox as the player sees it.</summary>
public sealed class MailboxTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public MailboxTests()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
    }

    public void Dispose() => windows.Dispose();

    /// <summary>
    /// The gifts are loaded before the window opens, so that it is built with them. The doubled
    /// braces come out as an empty JSON object in the attribute.
    /// </summary>
    private void Open(string gifts)
    {
        LarkmoorGiftManager.instance.loadState(new Told($"<gifts_data value='{{}}'>{gifts}</gifts_data>"));
        windows.Manager.startDisplayingWindows();
        windows.Open(LarkmoorWindowProvider.MailNewsWindow, new() { [MailNewsWindow.PARAMETER] = MailNewsWindow.OPEN_FOR_MAIL_PARAM });
    }

    /// <summary>The queue takes nothing while the picture of another one still flies.</summary>
    [Fact]
    public void WhatCouldNotBeTakenCanBeTakenLater()
    {
        Open("<gift id='7' item_id='20101' quantity='1' from_user_id='VUREZOVAV_ID' free_gift='true'/>");
        var button = windows.Find("green_button");
        // With the queue off, the first click can't take the gift. After a refresh the button must
        // still be active, or the second click, with the queue on again, would have nothing to
        // press.
        GameActionProcessor.instance.actionsQueue.enable = false;
        windows.Click(button);
        windows.Manager.refreshOpened();
        Assert.True(button.active);
        GameActionProcessor.instance.actionsQueue.enable = true;
        windows.Click(button);
        Assert.Equal(0, LarkmoorGiftManager.instance.giftCount);
    }

    /// <summary>Whatever was sent to a friend's picture before.</summary>
    [Theory]
    [InlineData("green_button")]
    [InlineData("take_all_button")]
    public void WhatIsTakenStaysHere(string button)
    {
        Open("<gift id='7' item_id='20101' quantity='1' from_user_id='VUREZOVAV_ID' free_gift='true'/>");
        // Leaves an end point behind, as sending to a friend would. Taking a gift must clear it,
        // by the single button as well as by the one for all.
        LarkmoorGiftManager.instance.setFlight(UIContext.gui, UIContext.gui, 75, 52);
        windows.Click(button);
        Assert.Equal((0, null), (LarkmoorGiftManager.instance.giftCount, LarkmoorGiftManager.instance.endPoint));
    }

    /// <summary>They lie where the presents lay.</summary>
    [Fact]
    public void ParcelsAreShownFromTheFirst()
    {
        // Eighteen parcels: 1 to 9 are free gifts, 10 to 18 are not, so both kinds have the same
        // number and more than one page. Only so can a page kept from the first tab be told from a
        // fresh start on the second.
        Open(string.Concat(Enumerable.Range(1, 18).Select(id => $"<gift id='{id}' item_id='20101' quantity='1' from_user_id='VUREZOVAV_ID' free_gift='{(id < 10 ? "true" : "false")}'/>")));
        windows.Click("arrow_right");
        windows.Farm.Run(1);
        Assert.True(windows.Find("arrow_left").active);
        windows.Click("WindowSubTabIcon1");
        windows.Farm.Run(1);
        // No way left and a way right means the second tab stands on its first page, though the
        // first tab had been turned to a later one.
        Assert.Equal((false, true), (windows.Find("arrow_left").active, windows.Find("arrow_right").active));
    }
}

/// <summary>Who gives to friend after friend is quicker than the pictures of his presents fly.</summary>
public sealed class QuickGiftTests
{
    /// <summary>
    /// The ways in which a player can be gone before his presents have flown.
    /// </summary>
    public enum Way { Quit, Pause, Reload, Trip }

    [Theory]
    [InlineData(Way.Quit)]
    [InlineData(Way.Quit, true)]
    [InlineData(Way.Pause)]
    [InlineData(Way.Pause, true)]
    [InlineData(Way.Reload)]
    [InlineData(Way.Reload, true)]
    [InlineData(Way.Trip)]
    public void NoneIsLeftBehind(Way way, bool inPark = false)
    {
        using var server = new PlayedServer();
        var friends = Enumerable.Range(0, 8).Select(_ => new PlayedServer(server)).ToList();
        friends.ForEach(server.Befriend);
        // The place is changed on the server before the farm is opened, because the farm takes its
        // location from there when it starts.
        if (inPark) server.Change(turn => turn.Farm.Location = GiftRules.PARK);
        // The farm is closed at the end of this block, so the server is read only after the player
        // has gone.
        using (var farm = new PlayedFarm(server))
        {
            farm.Settle();
            var gifts = LarkmoorGiftManager.instance;
            var present = ObjectManager.getMetaById(gifts.giftsData[0]);
            // No frame runs between the gifts, so they are sent faster than any picture can fly,
            // and leave begins with them still under way.
            foreach (var friend in friends)
            {
                if (inPark) gifts.sendFirFreeGiftToUser(present, [friend.Farm]);
                else gifts.sendFreeGiftToUser(present, [friend.Farm], false);
            }
            leave(farm, way);
        }
        // Compares the keys in order, so a friend left out, named twice or out of turn fails it.
        // Gifts from the park are kept under another key than those from home.
        Assert.Equal(friends.Select(friend => friend.Farm), server.Look(turn => turn.Farm.Part("mail")[inPark ? "park_gifted" : "gifted"].keys.ToArray()));
        Assert.Empty(server.Complaints);
        friends.ForEach(friend => friend.Dispose());
    }

    /// <summary>
    /// Expects a settled farm with presents just sent. Quitting and the trip run frames until they
    /// are through, pausing runs none, so there whatever is still unsent must go out within the
    /// call itself.
    /// </summary>
    private static void leave(PlayedFarm farm, Way way)
    {
        var game = (engine.core.Game)GameContext.game;
        switch (way)
        {
            case Way.Quit:
                bool mayEnd = false;
                game.onGameQuit(() => mayEnd = true);
                while (!mayEnd) farm.Run(.01, .01f);
                break;
            case Way.Pause: game.onGamePaused(); break; // and never comes back
            case Way.Reload: farm.Reload(); break;
            case Way.Trip:
                farm.Game.places.setupNewLocationLoading(GameLocations.HOME, farm.Game.neighborsManager.realNeighbours.First(), null, null);
                Assert.True(Patience.Until(() => farm.IsVisiting, () => farm.Run(.02, .02f)));
                break; // and is never seen at home again
        }
    }
}
