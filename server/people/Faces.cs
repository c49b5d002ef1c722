namespace larkmoor.server;

/// <summary>The portraits that the game has for people whom no network knows: numbered pictures, of which everybody keeps his own.</summary>
static class Faces
{
    const int Count = 80, Kinds = 16;

    // Which of the kinds, in their order, are women and men; two more are children.
    static readonly int[] women = [0, 4, 6, 8, 10, 14, 15], men = [1, 5, 7, 9, 11, 12, 13];

    public static string Address(int face) => $"{FarmerFace.FOLDER}people_{face}.png";

    /// <summary>Their numbers, those first that look least alike.</summary>
    public static IEnumerable<int> Of(bool female) =>
        from round in Enumerable.Range(0, Count / Kinds) from kind in female ? women : men select round * Kinds + kind + 1;
}
