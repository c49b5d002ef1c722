/*
 * Trips are played from start to end against a PlayedServer: the player sails to the guide's farm
 * and back, and the tests look at what must survive it, such as growth, chests, deadlines,
 * lessons, windows and unsent commands. Most begin with a server, change its farm if need be,
 * start a PlayedFarm on it and let it settle after each step. What the server should tell at the
 * start has to be changed before Begin. SetOut catches the moment in which a trip is still under
 * way.
 */
using System.Reflection;
using engine.core.managers.location;
using larkmoor.server;
using larkmoor.tests.deeds;

namespace larkmoor.tests;

/// <summary>Between one's own farm and somebody else's, and between one server and the next.</summary>
public sealed class VisitTests
{
    private static PlayedFarm Begin(PlayedServer server) => new(server);

    /// <summary>
    /// It asserts the arrival, so that a trip that failed can't let a test go on at home and pass
    /// for nothing.
    /// </summary>
    private static void Visit(PlayedFarm farm)
    {
        Trips.Sail(farm.Game, GameLocations.HOME, GameUser.get(Person.Guide, Person.Guide));
        farm.Settle();
        Assert.True(farm.IsVisiting);
    }

    /// <summary>A visit stops what grows at home, and whatever ends it lets it go on.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AtHomeTimeGoesOn(bool loadsAnew)
    {
        using var server = new PlayedServer();
        using var farm = Begin(server);
        Visit(farm);
        // The visit ends either by a new start of the game or by a trip back. Without a location,
        // Sail brings the player to wherever he was on his own farm.
        if (loadsAnew)
            farm.Reload();
        else
            Trips.Sail(farm.Game, null, farm.Game.userManager.player);
        farm.Settle();
        Assert.Equal((false, true), (farm.IsVisiting, GameTicker.instance.isActive));
        Assert.True(GameTicker.instance.secondsToFinish() > 0);
    }

    /// <summary>The chests count the player's time, wherever he spends it.</summary>
    [Fact]
    public void TheNextChestComesNearerOnAFriendsFarm()
    {
        using var server = new PlayedServer();
        using var farm = Begin(server);
        Visit(farm);
        var chests = farm.Game.timeRewardManager!;
        long played = chests.timeInGame;
        // The wait goes one second beyond the ping. The frames after it give the ping time to be
        // sent, and Settle lets its answer come in.
        farm.Wait(TimeSpan.FromMilliseconds(chests.lastPingTime + 1000));
        farm.Run(3);
        farm.Settle();
        Assert.True(chests.timeInGame > played, $"{chests.timeInGame} after {played}");
        // However long nothing is fetched, the time left must not fall below zero.
        farm.Wait(TimeSpan.FromHours(1));
        Assert.True(chests.timeToReceiveReward >= 0);
    }

    /// <summary>The answer that it waited for has counted it already.</summary>
    [Fact]
    public void APingThatIsNoLongerDueBringsNoChestNearer()
    {
        using var server = new PlayedServer();
        using var farm = Begin(server);
        var chests = farm.Game.timeRewardManager!;
        long played = chests.timeInGame;
        // The command is ordered by hand, before its time has come, so the answer must leave the
        // count as it was.
        RandomPlayer.Order("time_reward_ping");
        farm.Settle();
        Assert.Equal(played, chests.timeInGame);
    }

    /// <summary>A trip empties the schedule, but whoever keeps a deadline is still called.</summary>
    [Fact]
    public void NoDeadlineIsForgottenOnATrip()
    {
        const string suggestions = "NeighborsManager_invitableReload";
        using var server = new PlayedServer();
        // Half an hour in milliseconds, set before the game starts. The trips take place before it
        // is over, and the hour at the end goes past it.
        server.Change(turn => turn.Farm.Part("neighbours")["until"] = turn.Now + 1_800_000);
        using var farm = Begin(server);
        farm.Settle();
        // This shows that Kept finds the deadline at all. Otherwise the comparison after the trip
        // could succeed on an empty list.
        Assert.Contains(suggestions, Kept());
        Visit(farm);
        Trips.Sail(farm.Game, null, farm.Game.userManager.player);
        farm.Settle();
        // The schedule is private, so it is read by the field's name; renaming _tickers breaks
        // this test. Its keys are the ids that Kept returns.
        var schedule = (System.Collections.IDictionary)typeof(GameTicker).GetField("_tickers", Everything)!.GetValue(GameTicker.instance)!;
        Assert.Equal([], Kept().Where(id => !schedule.Contains(id)));
        farm.Wait(TimeSpan.FromHours(1));
        // Once its time has come, the tick no longer counts as one to come, and Kept leaves it
        // out.
        Assert.DoesNotContain(suggestions, Kept());
    }

    /// <summary>
    /// GetFields on a derived type leaves out the private fields of its bases. So each type is
    /// asked only for what it declares itself, and Ancestry supplies the bases one after the other.
    /// </summary>
    private const BindingFlags Everything = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Deadlines to come of whatever lives as long as the program.</summary>
    private static string[] Kept() =>
    [
        .. from one in GameRoot.current.all
           from type in Ancestry(one.GetType())
           from field in type.GetFields(Everything)
           where field.FieldType == typeof(EntityTick)
           let tick = (EntityTick?)field.GetValue(one)
           where tick is { isUndefined: false, isEllapsed: false }
           select tick.tickerID,
    ];

    /// <summary>
    /// The type itself comes first, then its bases up to but without object.
    /// </summary>
    private static IEnumerable<Type> Ancestry(Type type)
    {
        for (var at = type; at != null && at != typeof(object); at = at.BaseType)
            yield return at;
    }

    /// <summary>Windows and talks wait for the end of a lesson. Whoever sails away from it hasn't to wait until he is back.</summary>
    [Fact]
    public void WhatWaitedForALessonComesWhenItIsLeft()
    {
        using var server = new PlayedServer();
        server.Change(turn =>
        {
            // He starts away from home, in the middle of a lesson. Both values are needed before
            // the game loads.
            turn.Farm.Location = 1;
            turn.Farm.Part("tutor")["altt"] = "tutor_arch_step1_introduction";
        });
        using var farm = Begin(server);
        farm.Settle();
        Visit(farm);
        // This leads back to the place of the lesson and not to HOME, so the lesson is active
        // again.
        Trips.Sail(farm.Game, null, farm.Game.userManager.player);
        farm.Settle();
        Assert.True(farm.Game.tutorManager.tutorIsActive);
        bool hasCome = false;
        // The task is held back while the lesson lasts. Nothing calls it again later, so the trip
        // home alone must let it go.
        farm.Game.readyManager.tryProcessTask("something", 0, _ => hasCome = true);
        Assert.False(hasCome);
        Trips.Sail(farm.Game, GameLocations.HOME, farm.Game.userManager.player);
        farm.Settle();
        Assert.Equal((false, true), (farm.Game.tutorManager.tutorIsActive, hasCome));
    }

    /// <summary>What an answer opens when he has set out already is for where he was. What he has to read comes at once.</summary>
    [Fact]
    public void WhoHasLeftFindsAtHomeWhatHeAskedFor()
    {
        using var server = new PlayedServer();
        using var farm = Begin(server);
        // The credits are asked for before he leaves but are still loading, and SetOut asks for
        // the transaction window on the way. Neither may open on the friend's farm.
        SetOut(farm, () =>
        {
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.CreditsWindow); // it still loads
            farm.Game.places.viewFriendLocation(GameUser.get(Person.Guide, Person.Guide));
        });
        GameContext.uiContext.showMessage("The line is slow.");
        Assert.Contains(LarkmoorWindowProvider.MessageWindow, GameContext.windowsManager.openedOrOpeningWindowNames);
        farm.RunUntil(() => !LocationManager.isUnderWay);
        // Five more seconds after the arrival, in which a window that comes late would show
        // itself.
        farm.Run(5);
        Assert.True(farm.IsVisiting);
        Assert.DoesNotContain(GameContext.windowsManager.openedOrOpeningWindowNames, name => name is LarkmoorWindowProvider.TransactionWindow or LarkmoorWindowProvider.CreditsWindow);
        farm.Game.places.returnOnPlayerCurrentLocation();
        farm.AwaitWindow(LarkmoorWindowProvider.TransactionWindow);
        Assert.False(farm.IsVisiting);
    }

    /// <summary>Nobody sails to an island before his time; he stays where he is, also on a friend's farm.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoNeverGotAwayFindsItWhereHeIs(bool isGuest)
    {
        using var server = new PlayedServer();
        using var farm = Begin(server);
        if (isGuest) Visit(farm);
        // The place with the highest required level is out of reach for this farm, so the trip
        // begins but is refused.
        SetOut(farm, () => farm.Game.places.setupNewLocationLoading(GameLocations.LOCATIONS.MaxBy(place => place.requiredLevel), farm.Game.userManager.player, null, null));
        farm.AwaitWindow(LarkmoorWindowProvider.TransactionWindow);
        Assert.Equal(isGuest, farm.IsVisiting);
    }

    /// <summary>
    /// The action has to start a trip that shows the loader window, or the wait never succeeds. The
    /// transaction window is then asked for on the way, and a frame later it must still be held
    /// back; the callers check where it turns up.
    /// </summary>
    private static void SetOut(PlayedFarm farm, Action leave)
    {
        farm.Settle();
        leave();
        farm.RunUntil(() => GameContext.windowsManager.hasOpenedWindow(LarkmoorWindowProvider.FarmFriendLoaderWindow));
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.TransactionWindow);
        farm.Frame();
        Assert.False(IsThere());
    }

    /// <summary>
    /// A window that is still opening counts, too.
    /// </summary>
    private static bool IsThere() => GameContext.windowsManager.openedOrOpeningWindowNames.Contains(LarkmoorWindowProvider.TransactionWindow);

    /// <summary>Each of them counts its farms from the same number.</summary>
    [Fact]
    public void WhatOneServerHasNotHeardIsKeptForIt()
    {
        using var one = new PlayedServer();
        using var other = new PlayedServer(one.Folder, "pepper");
        // Since both use one folder and the same farm number, the number alone can't tell whose
        // command is kept there.
        Assert.Equal(one.Farm, other.Farm);
        using (var farm = Begin(one))
        {
            farm.Settle();
            // Each request fails from here on, so the command stays unheard and has to outlast
            // this farm.
            farm.Farm.Network!.OnSent = request => request.Fail();
            RandomPlayer.Order("track_unique_task_window_open", ("task_name", "kept"));
            farm.Run(2);
        }
        // The other server comes first on purpose. Once the first one had heard the command,
        // nothing would be left that could go astray.
        Play(other);
        Assert.DoesNotContain(other.Heard, batch => batch.Contains("kept"));
        Play(one);
        Assert.Contains(one.Heard, batch => batch.Contains("kept"));

        static void Play(PlayedServer server)
        {
            using var farm = Begin(server);
            farm.Settle();
        }
    }
}
