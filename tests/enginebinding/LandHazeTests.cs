/*
 * Lays the haze over a small made-up land, checks which parts turn pale, then lifts it and checks
 * that none stays so. Add builds the tree of nodes, and a _Haze above 0 on a part's material
 * counts as pale.
 */
using tamvik;
using tamvikwrapper.gameobject;

namespace larkmoor.tests;

public class LandHazeTests
{
    [Fact]
    public void OnlyWhatLooksLikeSomethingToTakePalesAndItClearsAgain()
    {
        var land = new Node { Position = new(0, -.01f, 0) };
        // The float ends up above zero, at -.01 - .3 + .4 = .09, but its parent lies below, and it
        // must stay clear.
        Part tree = Add(land, "tree", 0), crown = Add(Add(land, "MeadowSpringSeason", 0), "blossoms_1", 0), hedge = Add(Add(land, "hedgerow_1_7", 0), "hedge", 0),
            buoy = Add(Add(land, "buoy_3", -.3f), "float", .4f), lamp = Add(Add(land, "lamp_1_2", 0), "body", 0), ground = Add(land, "land", 0);
        // This mark on the material, not the name or height, sets the ground apart from the tree.
        ground.Materials[0].Set("_Ground", 1);
        Part[] all = [tree, crown, hedge, buoy, lamp, ground];

        LandHaze.lay(land, false);
        Assert.Equal([tree, crown], all.Where(IsPale));
        LandHaze.lay(land, true);
        Assert.DoesNotContain(all, IsPale);
    }

    private static bool IsPale(Part part) => part.Materials[0].GetNumber("_Haze") > 0;

    private static Part Add(Node parent, string name, float height)
    {
        var part = new Part(name) { Position = new(0, height, 0), Mesh = Primitives.Plane(1, 1), Materials = [new("Quellmark/Unlit/Texture")] };
        parent.Add(part);
        return part;
    }
}
