using System.Globalization;
using System.Reflection;
using System.Text.Json;
using engine.core.rules;
using engine.core.rules.cycle;
using larkmoor.server;

namespace larkmoor.stage;

/// <summary>
/// Places in a stored farm: "purse/coins" is the member of a feature's document, "map/garden_bed/state" a property of the first object
/// of that name, "map/17/x" of the one with that number, "map/shooting_range/more/score" what its feature keeps with it. "map/mill/new" puts one more
/// there, at "40:30" for example, "map/houses/risen" builds so many stages of all that the winter park has, and "map/160:140/cleared" does the player's
/// work around a tile: what grows wild is gone, as far as that many tiles away. "map/*cow/state" is that of all cows, who wait in it for somebody.
/// "our_clan/members_count" can only be read: the player's clan as others are told of it.
/// </summary>
public static class FarmPath
{
    public static string? Read(Turn turn, string path)
    {
        if (FindObject(turn.Farm, path) is var (it, property)) return Convert.ToString(property.GetValue(it), CultureInfo.InvariantCulture);
        var steps = path.Split('/');
        var value = steps[0] == "our_clan" ? turn.People.Clan(turn.Farm.Part("clan").getText("in"), turn.Now).DescribeWhole("") : turn.Farm.Part(steps[0]);
        foreach (string step in steps.Skip(1)) value = value.isArray && int.TryParse(step, out int index) ? value[index] : value[step];
        return !value.exists ? null : value.isObject || value.isArray ? value.toText() : value.asText();
    }

    public static void Write(Turn turn, string path, string value)
    {
        var farm = turn.Farm;
        if (path.Split('/') is ["map", var name, "new"])
        {
            int[] at = [.. value.Split(':').Select(int.Parse)];
            turn.Lay(turn.Item(name), farm.Location, new(at[0], at[1]));
            return;
        }
        if (path.Split('/') is ["map", var middle, "cleared"])
        {
            Clear(turn, [.. middle.Split(':').Select(int.Parse)], int.Parse(value));
            return;
        }
        if (path.Split('/') is ["map", ['*', .. var kind], "state"])
        {
            foreach (var one in farm.Map.All.Where(it => it.Item.itemName == kind).ToArray())
            {
                (one.State, one.Deadline) = (int.Parse(value), null);
                farm.Map.Touch(one);
            }
            return;
        }
        if (path.Split('/') is ["map", var thing, "more", var key])
        {
            Named(farm, thing).More.set(key, Parse(value));
            farm.Map.Touch(Named(farm, thing));
            return;
        }
        if (path == "map/houses/risen")
        {
            for (int stage = 0; stage < int.Parse(value); stage++) Raise(turn);
            return;
        }
        if (FindObject(farm, path) is var (it, property))
        {
            var type = Nullable.GetUnderlyingType(property.PropertyType) ?? property.PropertyType;
            property.SetValue(it, Convert.ChangeType(value, type, CultureInfo.InvariantCulture));
            farm.Map.Touch(it);
            return;
        }
        var steps = path.Split('/');
        if (steps.Length < 2) throw new StageBroken("a path such as purse/coins", path);
        var place = farm.Part(steps[0]);
        foreach (string step in steps[1..^1]) place = place.objectAt(step);
        place.set(steps[^1], Parse(value));
    }

    static void Clear(Turn turn, int[] middle, int reach)
    {
        var map = turn.Farm.Map;
        foreach (var it in map.On(turn.Farm.Location).Where(it => it.Item.superClass == "wild_object_base" && Math.Max(Math.Abs(it.X - middle[0]), Math.Abs(it.Y - middle[1])) <= reach).ToArray())
        {
            map.Remove(it);
            if (it.Item.produceBuild is { Length: > 0 } found) turn.Lay(turn.Item(found), it.Location, new(it.X, it.Y));
        }
    }

    static void Raise(Turn turn)
    {
        foreach (var it in turn.Farm.Map.On(turn.Farm.Location).Where(it => it.Item is { superClass: ClickerCycle.CLASS, produceBuild.Length: > 0 }).ToArray())
        {
            turn.Farm.Map.Remove(it);
            turn.Lay(turn.Item(it.Item.produceBuild!), it.Location, new(it.X, it.Y, it.Z, it.Rotation));
        }
    }

    static (MapObject It, PropertyInfo Property)? FindObject(Farm farm, string path)
    {
        if (path.Split('/') is not ["map", var name, var property]) return null;
        return (Named(farm, name), typeof(MapObject).GetProperty(property, BindingFlags.IgnoreCase | BindingFlags.Public | BindingFlags.Instance)
            ?? throw new StageBroken($"a property of an object", property));
    }

    static MapObject Named(Farm farm, string name) =>
        (int.TryParse(name, out int id) ? farm.Map.Find(id) : farm.Map.All.FirstOrDefault(it => it.Item.itemName == name)) ?? throw new StageBroken($"an object {name} on the stored farm", "none");

    /// <summary>Numbers and the like as JSON writes them; everything else is a text.</summary>
    static Json Parse(string value)
    {
        try
        {
            return Json.parse(value);
        }
        catch (JsonException)
        {
            return value;
        }
    }
}
