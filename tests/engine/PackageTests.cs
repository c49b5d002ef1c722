/*
 * Writes packages with PackageWriter and reads them back with Package, from a path and from bytes
 * in memory. The tests cover contents and sprites, damaged bytes and names used twice. xUnit makes
 * a new object for each test and disposes of it afterwards, so each test has a temporary file to
 * itself.
 */
using System.Text;
using tamvik;

namespace larkmoor.tests;

public sealed class PackageTests : IDisposable
{
    readonly string path = Path.GetTempFileName();

    public void Dispose() => File.Delete(path);

    [Fact]
    public void FilesAndSpritesComeBack()
    {
        var noise = new byte[10_001];
        new Random(1).NextBytes(noise);
        var text = Encoding.UTF8.GetBytes(new string('x', 5000) + "Ä");
        var writer = new PackageWriter();
        writer.Add("noise.png", noise, "gui", [new("a.png", 1, 2, 3, 4), new("b.png", 5, 6, 7, 8) { Borders = new(1, 2, 3, 4) }]);
        writer.Add("text.json", text);
        writer.Add("empty.txt", []);
        writer.Save(path);
        // Random bytes hardly shrink, so the 5,002 bytes of text must be packed to fit into the
        // 500 to spare.
        Assert.True(new FileInfo(path).Length < noise.Length + 500);

        foreach (var package in (Package[])[new(path), new(File.ReadAllBytes(path))])
        {
            Assert.Equal(noise, package.Read("noise.png"));
            Assert.Equal(text, package.Read("text.json"));
            Assert.Empty(package.Read("empty.txt"));
            Assert.False(package.Has("a.png"));
            // The writer was told neither Atlas nor Index; the sprite gets them from the file it
            // was added with and its place as the second one.
            Assert.Equal(new("b.png", 5, 6, 7, 8) { Borders = new(1, 2, 3, 4), Atlas = "noise.png", Index = 2 }, package.Sprites["b.png"]);
            Assert.Throws<FileNotFoundException>(() => package.Read("none"));
            package.Dispose();
        }
    }

    [Fact]
    public void DamageIsNoticed()
    {
        var writer = new PackageWriter();
        writer.Add("a.txt", [1, 2, 3, 4, 5, 6, 7, 8, 9]);
        writer.Save(path);
        var bytes = File.ReadAllBytes(path);
        bytes[^1] ^= 1;
        Assert.Throws<InvalidDataException>(() => new Package(bytes).Read("a.txt"));
        // The cut takes the flipped byte away too, so here the missing end is the only damage.
        Assert.Throws<InvalidDataException>(() => new Package(bytes.AsMemory(0, bytes.Length - 2)).Read("a.txt"));
        Assert.Throws<InvalidDataException>(() => new Package(new byte[100]));
    }

    [Fact]
    public void TwoFilesCannotShareAName()
    {
        var writer = new PackageWriter();
        writer.Add("a.png", [1], "gui", [new("b.png", 0, 0, 1, 1)]);
        // Sprites and files share one set of names, even across groups, and the message must name
        // the file that holds the sprite.
        Assert.Contains("gui/a.png", Assert.Throws<ArgumentException>(() => writer.Add("b.png", [1], "items")).Message);
    }
}
