/*
 * Lets a stage script ask about the running farm and act on it by the names of things. A name goes
 * through Named to objects, through Places to points over the ground, and through OnScreen to
 * pixels, which scripts count from the top and the game from the bottom. The game's state is read
 * afresh from its managers at each call. FarmLacks should be null before the rest is used, since
 * Holdings, FindPath and Centre take the farm for granted.
 */
using System.Globalization;
using engine.core;
using engine.core.actionProcessor;
using engine.core.gameobject.core;
using engine.core.gameobject.objects;
using engine.core.managers.random;
using engine.core.rules;
using engine.core.rules.puzzles;
using engine.core.social;
using engine.core.ui.managers;
using engine.core.world;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.businesslogic.bubbles.controllers;
using larkmoor.businesslogic.doubles.controllers;
using larkmoor.businesslogic.shipment.controllers;
using tamvikwrapper.platformwrappers.external;
using tamvikwrapper.world.camera;

namespace larkmoor.desktop;

/// <summary>The farm as stage scripts see it.</summary>
public sealed partial class FarmScene
{
    /// <summary>Over the ground, where one taps things.</summary>
    const float Height = .1f;

    /// <summary>Between the legs of people and animals one would touch the ground.</summary>
    const float WaistHeight = .3f;

    static World? Farm => GameContext.world;

    /// <summary>The place on the map that the camera looks at.</summary>
    static Vector2 Centre => Farm!.controller.camera.getCurrentWorldCenterPosition() is var (x, _, y) ? new(x, y) : default;

    /// <summary>What greets the player may come up together with the farm.</summary>
    static bool IsGreeted => WindowsManager.instance.activeWindow != null;

    /// <summary>The curtain is down, or about to fall: for the start, or for a trip.</summary>
    static bool IsUnderWay => WindowsManager.instance.openedOrOpeningWindowNames.Exists(name => name is LarkmoorWindowProvider.LoaderWindow or LarkmoorWindowProvider.FarmFriendLoaderWindow);

    /// <summary>
    /// Gives the first reason that holds, and null once the farm is ready. The order matters: the
    /// later questions need a loaded farm. A map that takes no taps is no hindrance while a window
    /// is open.
    /// </summary>
    public override string? FarmLacks =>
        Farm is not { isLoaded: true } farm || IsUnderWay ? base.FarmLacks
        : !farm.controller.enabledWorld && !IsGreeted ? $"a map that takes no taps since \"{farm.controller.lastDisabledBy}\""
        : GameContext.gameManager.locationManager.currentLocation.backgroundModel == null ? "a place without ground"
        : farm.objects.objects.Values.FirstOrDefault(it => !it.loaded) is { } late ? $"{late.itemName} still without its model"
        : null;

    /// <summary>
    /// Without a loaded farm only the base decides. With one, the hand, the zoom, the queue and the
    /// last answer must all be at rest.
    /// </summary>
    public override bool IsIdle =>
        base.IsIdle && (Farm is not { isLoaded: true, controller: { } hand } // a message may stop the loading
            || !hand.isDragStarted && !hand.camera.zooming && GameActionProcessor.instance.actionsQueue.isIdle && IsAnswered);

    /// <summary>A command that waits for its answer has left the queue already.</summary>
    public override bool IsAnswered => Farm is not { isLoaded: true } || !GameActionProcessor.instance.isSending;

    /// <summary>
    /// The value has to be JSON. It is parsed only if the outside world is one that can be told
    /// things; otherwise the answer is false.
    /// </summary>
    public override bool TellNews(string name, string value) => GameContext.external is InterfaceOfAnswers outside && outside.tell(name, Json.parse(value));

    public override bool ChangeLogin(string network)
    {
        // The name must match in upper and lower case. True means that the switch was asked for,
        // not that it is done.
        if (!Enum.TryParse(network, out SocialPlatform platform)) return false;
        GameContext.apiManager.trySwitchSocialPlatform(platform, null);
        return true;
    }

    /// <summary>
    /// Null means that nothing is left to do. Otherwise the text says what to wait for, so one may
    /// ask again until null comes: first the host's farm, then the trip, then null.
    /// </summary>
    public override string? ComeHome()
    {
        if (Farm is not { isLoaded: true } || IsUnderWay) return "a trip that isn't over";
        if (GameContext.gameManager.userManager.sceneOwner is not { isPlayer: false } host) return null;
        GameContext.gameManager.locationManager.returnOnPlayerCurrentLocation();
        return $"{host.fullName}'s farm";
    }

    /// <summary>
    /// Measured on the map, within three tiles of the centre, and so independent of the zoom. Z of
    /// a place is y of the map, as Y is its height.
    /// </summary>
    public override bool IsInView(string name) => Places(name).Any(place => Vector2.Distance(new(place.X, place.Z), Centre) < 3);

    /// <summary>
    /// Sorted by ordinal, so that equal holdings give equal text whatever order the game keeps them
    /// in. The level is put in front after sorting: "level 5, cow on the map 3, wheat 12".
    /// </summary>
    public override string Holdings => string.Join(", ",
        GameContext.gameManager.storageManager.itemsStored.Values.Select(stored => $"{stored.itemMeta?.itemName} {stored.quantity}")
            .Concat(Farm!.objects.objects.Values.Where(it => !it.meta.isFog).GroupBy(it => it.itemName).Select(alike => $"{alike.Key} on the map {alike.Count()}"))
            .Order(StringComparer.Ordinal).Prepend($"level {GameContext.gameManager.userManager.player.level}"));

    /// <summary>
    /// Turns a y from the top into one from the bottom: 100 becomes 980 in a window 1080 high.
    /// </summary>
    public override bool IsEcho(Vector2 place) => router.IsEcho(place with { Y = app.Height - place.Y });

    public override bool IsOverObject => Farm is { } farm && GameContext.userInputProvider.getObjectUnderMousePointer(farm, true) != null;

    public override string Looks => $"tile {Centre.X:0} {Centre.Y:0}";

    /// <summary>
    /// A "tile" counts as one whatever stands there, for Places makes it from the name alone.
    /// </summary>
    public override int CountObjects(string name) => Places(name).Count();

    public override Vector2? BringIntoView(string name)
    {
        if (Farm is not { controller.camera: { zooming: false } camera }) return null;
        // The nearest to the centre moves the camera least. Something must bear the name, since
        // MinBy throws on an empty row of structs; CountObjects tells beforehand.
        var found = Places(name).MinBy(place => Vector2.Distance(new(place.X, place.Z), Centre));
        camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(found.X, 0, found.Z)), 0);
        // Asked only after the camera was sent there, as the move changes the pixel.
        return OnScreen(found);
    }

    /// <summary>
    /// Plans a stroke of the finger over things of one name, from the nearest to the next, without
    /// touching one before its turn. Gives fewer than count when no other can be reached, and an
    /// empty list when there are none.
    /// </summary>
    public override IReadOnlyList<Vector2> FindPath(string name, int count, Vector2 from)
    {
        var (x, _, y) = Farm!.controller.camera.screenToCameraView(from.X, app.Height - from.Y);
        var finger = new Vector2(x, y);
        // The one nearest to the centre sets the state, and only its like are visited. None at all
        // gives null here, as these are objects and not structs.
        int? state = Named(name).MinBy(it => Vector2.Distance(Middle(it), Centre))?.state;
        var left = Named(name).Where(it => it.state == state).OrderBy(it => Vector2.Distance(Middle(it), finger)).ToList();
        var path = new List<Vector2>();
        // As left is sorted by distance, Find gives the nearest that has a free way. Those already
        // visited are out of the list and may be crossed again.
        while (path.Count < count && left.Find(it => !left.Exists(other => other != it && Brushes(finger, Middle(it), other))) is { } next)
        {
            left.Remove(next);
            // The distances now count from the new place of the finger, so the list is sorted anew
            // before the next search.
            left.Sort((a, b) => Vector2.Distance(Middle(a), Middle(next)).CompareTo(Vector2.Distance(Middle(b), Middle(next))));
            finger = Middle(next);
            path.Add(OnScreen(new(finger.X, next.z + Height, finger.Y)));
        }
        return path;
    }

    /// <summary>
    /// Finds two tiles of a kind that can be joined, or two that can't, and gives their places on
    /// the screen. Null if no game is on or no such pair exists.
    /// </summary>
    public override Vector2[]? FindPair(bool canBeJoined)
    {
        var game = DoublesGameManager.instance;
        if (!game.isGameFieldActive || game.spriteFieldManager is not { } field) return null;
        var board = field.toBoard();
        // Asking for a greater id leaves out a tile with itself and the same two in reverse: 3 and
        // 7 are tried once. The search ends at the first pair without a path.
        var pair = canBeJoined ? PairPaths.findPair(board) is var (left, right, _) ? [left, right] : null
            : board.pieces.SelectMany(one => board.pieces.Where(other => other.id > one.id && other.kind == one.kind && PairPaths.checkPath(board, one, other) == null).Select(other => new[] { one, other })).FirstOrDefault();
        return pair?.Select(tile => Place(field.worldObjects[tile.id])).ToArray();
    }

    public override Vector2? FindBubble()
    {
        var game = BubblesGameManager.instance;
        return game.isGameFieldActive && game.spriteFieldManager is { } field && BubblesPlayer.Choose(field.toBoard(), game.levelsConfig[0], game.combinationsConfig) is { } ball ? Place(field.worldObjects[ball.id]) : null;
    }

    /// <summary>
    /// Unlike OnScreen this asks no camera: the piece's position is taken as pixels, and only y is
    /// turned over.
    /// </summary>
    Vector2 Place(MiniObjectBase piece) => piece.view!.getWorldPosition() is var (x, y, _) ? new(x, app.Height - y) : default;

    /// <summary>
    /// Replaces the generator that the game shares, so later rolls are loaded too.
    /// </summary>
    public override void LoadDice(double roll) => RandomManager.instance.randomGenerator = new LoadedDice(roll);

    public override void MoveClock(TimeSpan time) => GameRoot.current.clock.moveBy(time);

    sealed class LoadedDice(double roll) : Random
    {
        /// <summary>
        /// The roll must be at least 0 and less than 1. With .5, NextDouble gives .5 and Next(6)
        /// gives 3; Next() without a limit and NextBytes don't ask Sample.
        /// </summary>
        protected override double Sample() => roll;
    }

    /// <summary>"cow" means all of them, "cow#17" the one with that id.</summary>
    static IEnumerable<ObjectBase> Named(string name)
    {
        if (Farm?.objects is not { } objects) return [];
        if (name == "farmer") return AvatarManager.instance.currentAvatar is { } farmer ? [farmer] : [];
        string[] parts = name.Split('#');
        // Ships and people are matched by the whole name, before anything is looked up on the map.
        if (Ships.Concat(AvatarManager.instance.getAllAvatars()).Where(it => it.itemName == name).ToArray() is { Length: > 0 } comeAndGo) return comeAndGo;
        if (parts.Length == 1) return objects.getObjectsByItemName(name);
        // After the # a number is needed, or the parsing throws. An id that belongs to something
        // of another name finds nothing.
        return objects.getById(int.Parse(parts[1], CultureInfo.InvariantCulture)) is { } one && one.itemName == parts[0] ? [one] : [];
    }

    /// <summary>Those at the piers. They aren't among the things of the map.</summary>
    static IEnumerable<ObjectBase> Ships => ShipmentManager.instance.orders.Select(order => ShipmentManager.instance.boatsController.getBoatById($"{order.orderID}")).OfType<ObjectBase>();

    /// <summary>
    /// Divided by 2f to keep the half: 3 wide at x = 10 has its middle at 11.5.
    /// </summary>
    static Vector2 Middle(ObjectBase it) => new(it.x + it.fieldWidth / 2f, it.y + it.fieldHeight / 2f);

    /// <summary>A straight line over the ground comes near it.</summary>
    static bool Brushes(Vector2 from, Vector2 to, ObjectBase it)
    {
        const int Steps = 30;
        const float Near = .15f;
        for (int i = 0; i <= Steps; i++)
        {
            // Tries 31 points, both ends included, against the thing's field widened by .15 on
            // each side. Over 6 tiles that is a point every .2; longer lines are tried more
            // coarsely.
            var at = Vector2.Lerp(from, to, (float)i / Steps) - new Vector2(it.x, it.y);
            if (at.X > -Near && at.Y > -Near && at.X < it.fieldWidth + Near && at.Y < it.fieldHeight + Near) return true;
        }
        return false;
    }

    /// <summary>Where one taps on them, in the middle. "tile 12 40" is a place by itself, and a "drop" whatever waits to be picked up.</summary>
    static IEnumerable<Vector3> Places(string name)
    {
        // Half a tile is added to hit the middle: "tile 12 40" is (12.5, 0, 40.5).
        if (name.Split(' ') is ["tile", var x, var y]) return [new(float.Parse(x, CultureInfo.InvariantCulture) + .5f, 0, float.Parse(y, CultureInfo.InvariantCulture) + .5f)];
        if (name == "drop") return Farm?.drops.children.Where(it => it.active).Select(it => it.getWorldPosition()).Select(place => new Vector3(place.x, place.y, place.z)) ?? [];
        // The game's z is height and becomes Y here, while its y becomes Z.
        return Named(name).Select(it => new Vector3(Middle(it).X, it.z + (it is CharacterObjectBase ? WaistHeight : Height), Middle(it).Y));
    }

    Vector2 OnScreen(Vector3 place)
    {
        var pixel = MainCamera.instance.toScreen(place);
        return new(pixel.X, app.Height - pixel.Y);
    }
}
