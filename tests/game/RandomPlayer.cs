using engine.core.actionProcessor;
using larkmoor.tests.deeds;
using larkmoor.world.useractions;

namespace larkmoor.tests;

/// <summary>Does what players do, in no sensible order. What there is to do is told by the features, one file for each.</summary>
/// <param name="likes">All that he does; everything without it.</param>
public sealed class RandomPlayer(int seed, Func<TriedFeature, bool>? likes = null)
{
    /// <summary>Each feature has a time and a luck of its own: a new one does its deeds in between, and the others go on as before.</summary>
    private readonly List<Turns> turns = [.. TriedFeature.All.Where(feature => feature.Share > 0 && likes?.Invoke(feature) != false).Select(feature => new Turns(feature, seed))];

    /// <summary>Who plays on the same server.</summary>
    public IReadOnlyList<PlayedServer> Fellows { get; init; } = [];

    public Dictionary<string, int> Done { get; } = [];

    /// <summary>Of whoever is at work.</summary>
    public Random Luck { get; private set; } = new(seed);

    public void Act(PlayedFarm farm)
    {
        if (farm.Processor.isHeld) return; // on the way he only sees the loading screen
        var user = farm.Game.userManager.player;
        if (farm.Game.levelUpManager.isInProcess)
            Do("level up", () => Order(Command.LEVEL_UP, ("level", $"{user.level}"), ("withAdsGold", "false")));
        if (farm.IsVisiting)
        {
            Visits.LookAround(this, farm);
            return;
        }
        var next = turns.MinBy(turn => turn.Due)!;
        next.Pass();
        Luck = next.Luck;
        next.Feature.Act(this, farm);
    }

    private sealed class Turns
    {
        public Turns(TriedFeature feature, int seed)
        {
            (Feature, Luck) = (feature, new Random(feature.GetType().Name.Aggregate(seed, (hash, letter) => unchecked(hash * 31 + letter))));
            Pass();
        }

        public TriedFeature Feature { get; }
        public Random Luck { get; }
        public double Due { get; private set; }

        public void Pass() => Due -= Math.Log(1 - Luck.NextDouble()) / Feature.Share;
    }

    // ---- hands ----

    /// <summary>Does it, and counts it under this name.</summary>
    public void Do(string name, Action act)
    {
        Done[name] = Done.GetValueOrDefault(name) + 1;
        act();
    }

    public int Next(int below) => Luck.Next(below);

    public int Next(int from, int below) => Luck.Next(from, below);

    /// <summary>The number of a villager, or of a fellow.</summary>
    public string Somebody() => Fellows.Count > 0 && Next(2) == 0 ? Pick(Fellows)!.Farm : $"{Next(101, 141)}";

    public T? Pick<T>(IEnumerable<T> from) => from.ToList() is { Count: > 0 } all ? all[Next(all.Count)] : default;

    public static void Order(string command, params (string name, string value)[] fields)
    {
        var all = new URLVariables();
        foreach (var (name, value) in fields) all[name] = value;
        GameActionProcessor.instance.actionsQueue.enqueueAction(command, all);
    }

    public static void Order(string command, ObjectBase obj) =>
        GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, new URLVariables("itemID", $"{obj.objectDBID}") { ["className"] = obj.itemName }, obj);

    /// <summary>To a free place near its own, as a hand that lets go only where it may.</summary>
    public void Move(PlayedFarm farm, ObjectBase obj)
    {
        obj.savePositionState();
        if (Next(3) == 0 && obj.canRotate) obj.rotate();
        for (int i = 0; i < 20; i++)
        {
            int x = obj.x + Next(-15, 16), y = obj.y + Next(-15, 16);
            if (!farm.Farm.World.map.canPlaceObject(obj, x, y, obj.fieldWidth, obj.fieldHeight)) continue;
            obj.setPosition(x, y, 0);
            MoveCommand.enqueue(obj);
            return;
        }
        obj.restorePositionState();
    }

    /// <summary>Bought, or out of the shed.</summary>
    public void Place(PlayedFarm farm, string itemName)
    {
        var meta = ObjectManager.getMetaByName(itemName)!;
        bool isInShed = farm.Game.shedManager!.hasObjectInShed(meta);
        string create = isInShed ? Command.RECEIVE_ITEM_FROM_SHED : Next(3) == 0 && meta.dropRoot().has(Command.CREATE_BY_VIDEO) ? Command.CREATE_BY_VIDEO : Command.CREATE;
        if (!isInShed && !GameContext.gameShopUtils.isEnoughToBuy(meta, create)) return;
        var ghost = ObjectManager.createNewObjectBase(meta.id);
        for (int i = 0; i < 100; i++)
        {
            int x = Next(-10, 120), y = Next(-30, 90), rotation = ghost.canRotate ? Next(4) * 90 : 0;
            ghost.loadPosition(rotation, x, y, 0, 1);
            if (!farm.Farm.World.map.canPlaceObject(ghost, x, y, ghost.fieldWidth, ghost.fieldHeight)) continue;
            var copy = ObjectCopies.makeOf(ghost);
            farm.Farm.World.addGhostObject(copy);
            ObjectCopies.enqueue(create, copy);
            return;
        }
    }
}
