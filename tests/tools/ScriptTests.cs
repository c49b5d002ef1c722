using larkmoor.stage;

namespace larkmoor.tests;

public class ScriptTests
{
    [Theory]
    [InlineData("wait farm", "wait farm")]
    [InlineData("wait 1.5", "wait SECONDS", "1.5")]
    [InlineData("click GuiShop/btnClose", "click NAME", "GuiShop/btnClose")]
    [InlineData("click \"Buy now\"", "click NAME", "\"Buy now\"")]
    [InlineData("tap tile 12 -4", "tap OBJECT", "tile 12 -4")]
    [InlineData("tap cow#17", "tap OBJECT", "cow#17")]
    [InlineData("press tile 1 2 0.5", "press NAME-or-OBJECT SECONDS", "tile 1 2", "0.5")]
    [InlineData("wheel -3", "wheel N", "-3")]
    [InlineData("resize 1600x900", "resize WxH", "1600", "900")]
    [InlineData("type a  b = c", "type TEXT", "a  b = c")]
    [InlineData("expect text pnl/coins = 1 200 $", "expect text NAME = TEXT", "pnl/coins", "1 200 $")]
    [InlineData("expect text \"a b\" =", "expect text NAME = TEXT", "\"a b\"", "")]
    [InlineData("server answer error no money", "server answer error TEXT", "no money")]
    [InlineData("time +7200", "time +SECONDS", "7200")]
    public void LinesAreRecognised(string text, string pattern, params string[] values)
    {
        var line = new Script("a.stage", ["# first", "", "  " + text]).Lines.Single();
        Assert.Equal((3, pattern), (line.Number, line.Kind.Pattern));
        Assert.Equal(values, line.Values);
    }

    [Theory]
    [InlineData("clik btnOk")]
    [InlineData("wheel much")]
    [InlineData("tap a b")]
    public void SlipsNameTheirPlace(string text) =>
        Assert.StartsWith("a.stage:2: expected ", Assert.Throws<FormatException>(() => new Script("a.stage", ["restart", text])).Message);
}
