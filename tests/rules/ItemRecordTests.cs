/*
 * Checks how an item record is made from Json and what it works out from its fields: the places
 * where it may stand and how long its stages last. Most records here are tiny and written for one
 * rule; the last test reads five thousand through the catalog and takes the time. The tests share
 * no state.
 */
namespace larkmoor.tests;

public class ItemRecordTests
{
    [Fact]
    public void EveryKeyIsReadIntoAField()
    {
        // Counts the keys that the reader finds on the type, so a field added to or taken from the
        // record must change this number too.
        Assert.Equal(514, RecordReader.keysOf(typeof(ItemRecord)).Count);

        var empty = new ItemRecord();
        Assert.Equal((0, null, false, 0f), (empty.id, empty.iconName, empty.move, empty.elevation));
        Assert.False(empty.objectStates.exists);

        // Values of the wrong kind on purpose: the text "12" becomes 12, a move of 0 still counts
        // as true, the text "false" as false, 2.9 is cut to 2, and "none" where an object belongs
        // reads as not there. A key without a field stays within reach through json.
        var bed = new ItemRecord(Json.parse(
            """{"id":"12","itemName":"bed","superClass":"bed","taskTags":["bed","plant"],"move":0,"sell":"false","width":2.9,"rewards":"none","new key":5}"""));
        Assert.Equal((12, true, false, 2), (bed.id, bed.move, bed.sell, bed.width));
        Assert.Equal(["bed", "plant"], bed.taskTagsAsList);
        Assert.False(bed.rewards.exists);
        Assert.Equal(5, bed.json.getInt("new key"));
    }

    /// <summary>
    /// No list at all means place "0" alone; "all" fits any place, and otherwise the current one
    /// must be among those between the commas.
    /// </summary>
    [Theory]
    [InlineData(null, "0", true)]
    [InlineData(null, "1", false)]
    [InlineData("0,3", "3", true)]
    [InlineData("3", "0", false)]
    [InlineData("all", "7", true)]
    public void ExistsOnItsLocations(string? locations, string current, bool available)
    {
        var item = new ItemRecord { availableOnLocations = locations };
        Assert.Equal(available, item.isAvailableForCurrentLocation(current));
        Assert.Equal(locations ?? "0", item.availableOnLocations);
    }

    /// <summary>
    /// A number without a unit counts as hours: 2 is 7,200,000 ms. Thirty days are 2,592,000,000
    /// ms, more than an int holds, hence the long.
    /// </summary>
    [Theory]
    [InlineData("90s", 90_000)]
    [InlineData("30m", 1_800_000)]
    [InlineData("2", 7_200_000)]
    [InlineData("30d", 2_592_000_000)]
    public void StatesLastAsTheySay(string length, long milliseconds)
    {
        var item = new ItemRecord(Json.obj(("objectStates", Json.array(Json.obj(("stage_length", length))))));
        Assert.Equal(milliseconds, item.stageTime(0));
        // There is one stage, so asking for the second gives 0 instead of failing.
        Assert.Equal(0, item.stageTime(1));
    }

    [Fact]
    public void ThousandsOfRecordsAreReadQuickly()
    {
        // Each % gives way to the number of the record, which makes ids, names and icons differ.
        string record = """{"id":%,"itemName":"item%","superClass":"decor_object_base","itemType":"field","iconName":"i%.png","width":2,"height":3,"move":true,"sell":true,"rotate":"90","shopDepartment":"decor","requiredLevel":5,"modelType":"type_3d","modelName":"m%","descriptionKey":"d%","objectStates":[{"stage_length":"1h","drop":{"create":[{"items":[{"coins":{"min_quantity":-100}}]}],"sell":[{"items":[{"coins":{"min_quantity":50}}]}]}}]}""";
        string text = "{" + string.Join(',', Enumerable.Range(1, 5000).Select(id => $"\"item{id}\":" + record.Replace("%", id.ToString()))) + "}";
        double best = Enumerable.Range(0, 3).Min(_ => // a busy machine has its better moments
        {
            var clock = System.Diagnostics.Stopwatch.StartNew();
            var items = new ItemCatalog<ItemRecord>(source => new ItemRecord(source)).read(Json.parse(text));
            Assert.Equal("i4711.png", items.byId[4711].iconName);
            return clock.Elapsed.TotalSeconds;
        });
        Assert.True(best < 10, $"{best} s");
    }
}
