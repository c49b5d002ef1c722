/*
 * Writes short layouts in full through Layout and LayoutWriter and looks at single elements of the
 * result. Read does both steps and shares `faults` and `brothers` with the layout, so a test that
 * uses "like" has to fill `brothers` first. Mistakes in a layout don't throw; they are collected
 * in `faults`.
 */
using larkmoor.art.content;
using larkmoor.art.layouts;

namespace larkmoor.tests;

/// <summary>A short layout becomes all that the game needs to build a window.</summary>
public class LayoutTests
{
    readonly List<Fault> faults = [];
    /// <summary>
    /// Layouts that "like" can name, by their names; empty unless a test puts one in.
    /// </summary>
    readonly Dictionary<string, Json> brothers = [];

    /// <summary>
    /// The root element takes its name from the file, so it is always "Test" here.
    /// </summary>
    Json Read(string text) => LayoutWriter.Write(new Layout(new ContentFile("resources/layouts/Test.json", text, faults), brothers, faults).Root);

    [Fact]
    public void Elements_have_everything_that_the_builder_requires()
    {
        var root = Read("""{ "paper": { "picture": "card", "at": [10, -5], "size": [200, 80], "Price{0}": { "text": "number", "size": 60, "repeat": 2, "step": [0, -30] } } }""");

        var paper = root["childs"][0];
        Assert.Equal(("Test", "container", "paper", "image", "/gui/card.png"), (root.getText("resourceName"), root.getText("type"), paper.getText("resourceName"), paper.getText("type"), paper.getText("assetFile")));
        // The picture adds 8 on every side, so 200 by 80 becomes 216 by 96, while the position
        // stays as written.
        Assert.Equal((10, -5, 216, 96), (paper.getInt("x"), paper.getInt("y"), paper.getInt("width"), paper.getInt("height"))); // with the air around the shape
        Assert.Equal(("1:1:1", "0.5:0.5", "0:0:0"), (paper.getText("scale"), paper.getText("pivot"), paper.getText("rotation")));
        // "{0}" counts the copies from 1, and each copy lies one step further than the last: the
        // first at 0, the second at -30.
        Assert.Equal(["Price1", "Price2"], paper["childs"].Select(child => child.getText("resourceName")));
        Assert.Equal((-30, "/font/Tahoma-Bold-Ex.otf"), (paper["childs"][1].getInt("y"), paper["childs"][1]["textFormat"].getText("font")));
        Assert.Empty(faults);
    }

    [Fact]
    public void Pieces_bring_their_elements_and_let_them_be_moved()
    {
        // An element that the piece brings is changed by writing its name again, as with the
        // "CloseButton". "was" gives one a new name, and a name that the piece doesn't have adds
        // an element.
        var window = Read("""{ "panel": { "use": "window", "size": [600, 400], "CloseButton": { "at": [250, 100] }, "TextTitle": { "was": "WindowTitle" }, "Ok": { "use": "button" } } }""")["childs"][0];
        // ToDictionary throws on a name that comes twice, so a moved or renamed element can't also
        // remain as it was.
        var byName = window["childs"].ToDictionary(child => child.getText("resourceName"));
        Assert.Equal((250, 100), (byName["CloseButton"].getInt("x"), byName["CloseButton"].getInt("y")));
        Assert.Equal("TextButton", byName["Ok"]["childs"][0].getText("resourceName"));
        Assert.Contains("TextTitle", byName.Keys);
        Assert.DoesNotContain("WindowTitle", byName.Keys);
    }

    /// <summary>
    /// The twin gets the brother's elements first and its own after them. The dress "park" changes
    /// the picture to "park_card" and leaves out "SpringSeason".
    /// </summary>
    [Theory]
    [InlineData("", "/gui/card.png", "paper SpringSeason Charm")]
    [InlineData("\"dress\": \"park\",", "/gui/park_card.png", "paper Charm")]
    public void A_twin_says_only_in_what_it_differs_from_its_brother(string dress, string picture, string elements)
    {
        brothers["Brother"] = Json.parse("""{ "paper": { "picture": "card", "at": [10, -5], "size": [200, 80] }, "SpringSeason": { "picture": "card" } }""");
        var twin = Read($$"""{ "like": "Brother", {{dress}} "paper": { "at": [0, 7] }, "Charm": { "text": "number" } }""");
        Assert.Equal(elements, string.Join(' ', twin["childs"].Select(child => child.getText("resourceName"))));
        // Within one element the keys are merged: 7 comes from the twin, and the width from the
        // brother's 200 and the 16 of air.
        Assert.Equal((picture, 7, 216), (twin["childs"][0].getText("assetFile"), twin["childs"][0].getInt("y"), twin["childs"][0].getInt("width")));
        Assert.Empty(faults);
    }

    /// <summary>
    /// An unknown piece, an unknown style of text, an unknown key and a "was" that finds nothing.
    /// Each must give exactly one fault, without others in its wake.
    /// </summary>
    [Theory]
    [InlineData("""{ "a": { "use": "wndow" } }""")]
    [InlineData("""{ "a": { "text": "huge" } }""")]
    [InlineData("""{ "a": { "sise": 5 } }""")]
    [InlineData("""{ "a": { "use": "window", "ButtonClose": { "was": "CloseButon" } } }""")]
    public void What_nobody_knows_is_a_fault(string text)
    {
        Read(text);
        Assert.Single(faults);
    }
}
