/*
 * Checks that TPSheetParser reads the size and the sprites of a sheet in either order, and that a
 * bad sheet ends in an ArgumentException with exactly the expected message.
 */
using engine.core.utils.tpsheetparser;

namespace larkmoor.tests;

public class SpriteSheetTests
{
    [Fact]
    public void ASheetSaysWhatLiesWhere()
    {
        var sheet = TPSheetParser.parse("# made by hand\r\n:format=1\r\nbutton; 4;8;100;50; 0.5;0; 10;20;5;15\r\n\r\n:size=2048x1024\r\n");
        Assert.Equal((2048f, 1024f), (sheet.textureSize.width, sheet.textureSize.height));
        // The last four numbers of the line become an inner rectangle: x 10, y 5, width 100 - 10 -
        // 20 = 70, height 50 - 5 - 15 = 30.
        Assert.Equal(new SpriteInfo("button", new(4, 8, 100, 50), .5f, 0, new(10, 5, 70, 30)), Assert.Single(sheet.sprites));
    }

    [Theory]
    [InlineData("a;1;2;3;4;0;0;1;1;1;1", "Unable to find texture size info in .tpsheet.")]
    [InlineData(": size=1x1", "Unable to find texture size info in .tpsheet.")]
    [InlineData(":size=1x1\na;1;2;;4;0;0;1;1;1;1", "Unable to parse 'a;1;2;;4;0;0;1;1;1;1' to sprite info.")]
    public void ABadSheetSaysWhatIsWrong(string text, string message) =>
        Assert.Equal(message, Assert.Throws<ArgumentException>(() => TPSheetParser.parse(text)).Message);
}
