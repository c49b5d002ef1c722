namespace tamvikwrapper.gameobject;

/// <summary>The haze over all that a land has of its own, and over what stands where nobody can go, so that it doesn't look like what can be taken.</summary>
public static class LandHaze
{
    private const float THICK = 0.45f;

    /// <summary>What stands deeper is in the sea.</summary>
    private const float SHORE = -0.25f;

    /// <summary>Nobody takes them for something to gather: what lives there, what ends the ground, where ships land, and what lights a street.</summary>
    private static readonly string[] CLEAR = ["animal_", "hedgerow", "landing_pier", "lamp_", "garland"];

    public static void lay(Node land, bool isOpen)
    {
        float haze = isOpen ? 0 : THICK;
        foreach (var node in land.Children)
        {
            if (node.WorldPosition.Y < SHORE || Array.Exists(CLEAR, node.Name.Contains))
                continue;
            if (node is Part { Mesh: not null } part)
            {
                foreach (var material in part.Materials.Where(material => material.GetNumber("_Ground") == 0 && material.GetNumber("_Haze") != haze))
                    material.Set("_Haze", haze);
            }
            lay(node, isOpen);
        }
    }

    /// <summary>The land knows how thick it lies on each point of its ground: where nobody can ever go, and where nobody can go before all ways are open.</summary>
    public static void layOnGround(Node land, bool isAllOpen)
    {
        foreach (var node in land.Children)
        {
            foreach (var material in ((node as Part)?.Materials ?? []).Where(material => material.GetNumber("_Ground") != 0))
                material.Set("_Haze", new Vector4(THICK, isAllOpen ? 0 : THICK, 0, 0));
            layOnGround(node, isAllOpen);
        }
    }
}
