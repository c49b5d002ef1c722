using tamvik;

namespace larkmoor.tests;

public class SmallCopiesTests
{
    /// <summary>Where a picture is drawn small, nothing of it gets lost, and it moves nowhere. Wide rows are halved in another way than narrow ones.</summary>
    [Theory]
    [InlineData(64, 32)]
    [InlineData(27, 9)]
    [InlineData(1, 8)]
    [InlineData(16, 1)]
    public void SmallCopiesAreTheMeanOfFourPixels(int width, int height)
    {
        byte[] pixels = new byte[width * height * 4];
        new Random(5).NextBytes(pixels);
        foreach (byte[] copy in SmallCopies.Of(pixels, width, height))
        {
            int columns = Math.Max(1, width / 2), rows = Math.Max(1, height / 2), right = Math.Min(1, width - 1), below = Math.Min(1, height - 1);
            int At(int x, int y, int colour) => pixels[(y * width + x) * 4 + colour];
            byte[] mean =
            [
                .. from y in Enumerable.Range(0, rows)
                   from x in Enumerable.Range(0, columns)
                   from colour in Enumerable.Range(0, 4)
                   select (byte)((At(x * 2, y * 2, colour) + At(x * 2 + right, y * 2, colour) + At(x * 2, y * 2 + below, colour) + At(x * 2 + right, y * 2 + below, colour) + 2) / 4),
            ];
            Assert.Equal(mean, copy);
            (pixels, width, height) = (copy, columns, rows);
        }
    }
}
