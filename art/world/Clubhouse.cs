/*
 * Offers one scene in three sizes, each as a path with a function that builds it only when called.
 * The level, 1 to 3, drives the depth, the eaves, the windows, the length of the table, the seats
 * and the flags. The house is put together in a Shapes of its own and then moved to z .62, so the
 * table, seats and bunting have the side of negative z to themselves. Baking comes last, once
 * everything is in.
 */
using static larkmoor.art.world.BuildingKit;
using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>Where the neighbours meet. The house grows with the table, never the other way round.</summary>
static class Clubhouse
{
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() => Enumerable.Range(1, 3)
        .Select(level => ($"buildings/friends_club/friends_club_building{level}", (Func<Shapes>)(() => House(level))));

    static Shapes House(int level)
    {
        float depth = 1.35f + level * .25f, width = 1.15f, eaves = .9f + level * .08f, ridge = eaves + .62f;
        var (wall, roof) = level switch { 1 => (Plank, RoofRed), 2 => (Peach, RoofRed), _ => (Cream, RoofBlue) };
        var s = new Shapes();
        var house = BuildingKit.House(wall, roof, depth, width, eaves, ridge);
        Door(house, new(depth / 2, .1f, .12f), .54f, .82f, level == 3 ? BarnRed : RoofBlue);
        // Taking off (level - 1) / 2f centres the row: one window sits at 0, two at -.31 and .31,
        // three at -.62, 0 and .62.
        for (int i = 0; i < level; i++) house.Add(Window(true, level > 1), new((i - (level - 1) / 2f) * .62f, .48f, -width / 2), 90, .9f);
        if (level > 1) Chimney(house, -depth / 2 + .35f, .25f, eaves, ridge + .6f);
        s.Add(house, new(-.05f, 0, .62f));

        // The table, as many places as there are friends, and one more.
        float length = .9f + level * .45f;
        var table = new Vector3(0, 0, -.72f);
        s.Box(Plank.Lit(1.1f), table + new Vector3(0, .42f, 0), new(length, .08f, .46f), .03f);
        s.Box(Cream, table + new Vector3(0, .49f, 0), new(length * .92f, .02f, .3f), .01f);
        foreach (int side in new[] { -1, 1 }) s.Box(Bark.Lit(1.2f), table + new Vector3(side * length * .4f, 0, 0), new(.1f, .44f, .34f), .03f);
        int places = level + 1;
        for (int i = 0; i < places; i++)
        {
            float x = (i - (places - 1) / 2f) * length / places;
            foreach (int side in new[] { -1, 1 })
            {
                s.Cylinder(i % 2 == 0 ? Plank : Bark.Lit(1.3f), table + new Vector3(x, 0, side * .42f), .12f, .24f, .03f, sides: 10);
                s.Cylinder(i % 2 == 0 ? Cornflower : Comb, table + new Vector3(x, .5f, side * .12f), .05f, .08f, .01f, sides: 8);
            }
        }
        s.Lathe(Gold, table + new Vector3(length * .12f, .5f, 0), [new(0, 0), new(.13f, 0), new(.11f, .1f), new(0, .13f)], .02f, sides: 12); // somebody has brought a cake

        // Bunting and lanterns, which are up all year.
        float reach = length / 2 + .22f;
        foreach (int side in new[] { -1, 1 }) s.Box(Plank, new(side * reach, -.04f, -1.2f), new(.09f, 1.42f, .09f), .03f);
        // A part of 0 or 1 is at a post, 1.34 high; the sine lets the line sag by .26 to 1.08 at a
        // part of .5. The line and all that hangs on it share this curve.
        Vector3 On(float part) => new((part * 2 - 1) * reach, 1.34f - .26f * MathF.Sin(part * MathF.PI), -1.2f);
        s.Tube(Bark, .014f, .014f, [.. Enumerable.Range(0, 9).Select(i => On(i / 8f))], 4);
        int flags = 4 + level * 2;
        for (int i = 0; i < flags; i++)
        {
            // The half step keeps flags off the posts: of six, the first hangs at 1/12 and the
            // last at 11/12.
            var at = On((i + .5f) / flags);
            if (level > 1 && i % 3 == 1) s.Ball(Gold with { Shine = 1 }, at - new Vector3(0, .1f, 0), new Vector3(.075f, .09f, .075f), default, 10);
            else s.Leaf((i % 3) switch { 0 => Comb, 1 => Gold, _ => Cornflower } with { Sway = .8f }, at, at - new Vector3(0, .2f, 0), .15f, 0);
        }
        if (level == 3) s.Add(Buildings.Barrel(), new(1.15f, 0, .1f), 0, .8f);
        return s.Bake(.5f);
    }
}
