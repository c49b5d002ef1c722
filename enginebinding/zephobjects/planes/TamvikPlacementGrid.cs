namespace tamvikwrapper.zephobjects.planes;

/// <summary>The grid under an object that is being placed: a frame for each cell.</summary>
public sealed class TamvikPlacementGrid(uint color, int width, int height) : TamvikDrawingPlane("SelectionPlaneFront", cell(color), width, height)
{
    private const int CELL = 64;
    private const int THICKNESS = 2;

    private sealed class Cell
    {
        public Texture? texture;
    }

    /// <summary>One picture for all grids, in the colour of the first.</summary>
    private static Texture cell(uint color) => GameRoot.single<Cell>().texture ??= paint(color);

    private static Texture paint(uint color)
    {
        byte[] pixels = new byte[CELL * CELL * 4];
        for (int y = 0; y < CELL; y++)
        {
            for (int x = 0; x < CELL; x++)
            {
                if (Math.Min(Math.Min(x, y), CELL - 1 - Math.Max(x, y)) >= THICKNESS)
                    continue;
                int at = (y * CELL + x) * 4;
                (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) = ((byte)(color >> 16), (byte)(color >> 8), (byte)color, 255);
            }
        }
        return new Texture(CELL, CELL, pixels, shrinks: true) { Repeats = true };
    }
}
