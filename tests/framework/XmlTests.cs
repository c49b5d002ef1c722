/*
 * Checks an XML reader that makes a tree of almost any text, however broken, and the search,
 * change and writing of that tree. Most cases read with XmlDocument.fromText and compare the nodes
 * as they are written again, which shows what the reader understood. A repeated attribute is the
 * one fault tested that makes reading fail. Tag names are searched for in the whole document
 * without regard to case, but children and attributes belong to one element and are asked for by
 * name there.
 */
using engine.core.xml;

namespace larkmoor.tests;

public sealed class XmlTests
{
    /// <summary>What the tree reads as when it is written again: closed tags, double quotes.</summary>
    [Theory]
    [InlineData("<a><b>x</a>", "<a><b>x</b></a>")] // closes nothing that isn't open at that moment
    [InlineData("<A>1</a><b/>", "<A>1</A><b />")]
    [InlineData("<my-tag x-y='1'/><r/>", "<my><r /></my>")] // a hyphen ends a name, and the rest of the tag is lost
    [InlineData("<r x-y='1'/>z", "<r x>z</r>")]
    [InlineData("<?xml version='1.0'?><r/>", "<?xml version=\"1.0\" ?><r />")]
    [InlineData("<!DOCTYPE x><r/>", "<!DOCTYPE x><r /></!DOCTYPE>")]
    [InlineData("<r><!-- <c> --><![cdata[<x>]]></r>", "<r><!-- <c> --><![CDATA[<x>]]></r>")]
    [InlineData("<r a='it''s' b=1 d/>", "<r a=\"it's\" b=\"1\" d />")]
    [InlineData("<r a=''''/>", "<r a=\"'\" />")]
    [InlineData("<r>&amp;lt;</r>", "<r>&amp;lt;</r>")]
    [InlineData("a < b <1 </ x", "a < b <1 />")]
    [InlineData("<r a='open", "<r a=\"open\" />")]
    [InlineData("<!-- open", "<!-- open-->")]
    [InlineData("", "")]
    [InlineData("<", "<")]
    [InlineData("<?", "<?")]
    public void Any_text_is_read_as(string text, string expected)
    {
        var document = XmlDocument.fromText(text);
        // A text may have several root nodes, plain text among them, so all are joined.
        Assert.Equal(expected, string.Concat(document.rootNodes));
        // The document keeps the text as it was given, while its nodes are written in the reader's
        // own form.
        Assert.Equal(text, document.innerXml);
    }

    [Fact]
    public void Only_an_attribute_named_twice_is_refused() =>
        Assert.Throws<ArgumentException>(() => XmlDocument.fromText("<r a='1' a='2'/>"));

    [Fact]
    public void Elements_are_found_at_any_depth_in_the_order_of_the_document()
    {
        var document = XmlDocument.fromText("<r><g><b n='1'><B n='2'/></b></g><c/><b n='3'/></r><b n='4'/>");
        // Either case of the letter is found, and the nested element 2 comes between 1 and 3
        // because the search goes down before it goes on.
        Assert.Equal(["1", "2", "3", "4"], document.getAllElementsWithTagName("B").Select(element => element.getAttribute("n").value));
        Assert.True(document.hasElementWithTag("G"));
        // n is only the name of an attribute, and those don't count as tags.
        Assert.False(document.hasElementWithTag("n"));
        Assert.Equal("XML has no elements with such tag: 'x'.", Assert.Throws<ArgumentException>(() => document.getFirstElementWithTagName("x")).Message);

        var root = document.getFirstElementWithTagName("r");
        Assert.Equal(["g", "c", "b"], root.childrens.Select(element => element.name));
        Assert.False(root.hasChildWithName("B")); // children by their exact names
        Assert.Equal("3", root.getChildByName("b")!.getAttribute("n").value);
        // Despite its name, innerText gives the markup inside the element.
        Assert.Equal("<B n=\"2\" />", root.childrens[0].childrens["b"]!.innerText);
        Assert.Equal("Tag 'r' has no attribute with name 'n'.", Assert.Throws<ArgumentException>(() => root.getAttribute("n")).Message);
    }

    [Fact]
    public void The_text_of_an_element_is_decoded_and_its_markup_is_not()
    {
        var node = XmlDocument.fromText("<r>1 &lt; 2<b>&quot;</b><!-- no --></r>").findTags("r").Single();
        // The text of nested elements is included and decoded, and comments are left out.
        Assert.Equal("1 < 2\"", node.text);
        Assert.Equal("1 &lt; 2<b>&quot;</b><!-- no -->", node.html);
        // Setting the text replaces everything inside, nested elements too, and the sign is
        // escaped so that it can't open a tag.
        node.text = "a<b";
        Assert.Equal("<r>a&lt;b</r>", node.ToString());
        // Setting the markup has it read as nodes, which is why the empty tag comes out with a
        // space.
        node.html = "<x/>y";
        Assert.Equal("<r><x />y</r>", node.ToString());
        // Holds signs that are escaped already, once and twice. The ampersand itself has to be
        // encoded too, or these would come back decoded one step too far.
        string all = "&lt; &amp;lt; \" ' < > & \b &apos";
        Assert.Equal(all, TagEscaper.decode(TagEscaper.encode(all)));
    }

    [Fact]
    public void An_element_is_built_in_code()
    {
        var element = new XmlElement("avatar");
        element.addAttribute("id", 5);
        element.addAttribute("male", true);
        // Setting replaces the value and keeps the attribute's place, whereas adding the same name
        // again throws.
        element.setAttribute("id", 6);
        Assert.Throws<ArgumentException>(() => element.addAttribute("id", 7));
        // Values are written as .NET turns them into text, hence the capital in True. Each
        // attribute brings its own leading space.
        Assert.Equal(" id=\"6\" male=\"True\"", element.attributes.ToString());
    }

    [Fact]
    public void A_deep_answer_is_searched_without_end_of_the_stack()
    {
        // None of the 100,000 tags is closed, so each lies inside the one before and the last
        // element is the deepest. A search that calls itself for each level could exhaust the
        // stack, which ends the whole process and can't be caught.
        var document = XmlDocument.fromText(string.Concat(Enumerable.Repeat("<o>", 100_000)) + "<last/>");
        Assert.True(document.hasElementWithTag("last"));
    }
}
