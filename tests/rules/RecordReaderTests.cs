/*
 * Checks how the record reader fills an object from Json or from pairs of texts. Nested sample
 * classes hold one member for each case: a key of its own, an inherited field, a list, an enum,
 * and one that mustn't be read. A second class has setters that depend on each other, to show in
 * which order properties are set.
 */
namespace larkmoor.tests;

public class RecordReaderTests
{
    public class Base
    {
        public int id;
        public string? title;
    }

    public sealed class Sample : Base
    {
        [Key("lvl")] public int level = 1;
        public bool flag;
        public float part;
        public Json rest = Json.empty;
        public List<Base> friends = [];
        public string[] names = [];
        [Key("t")] public DayOfWeek day;
        /// <summary>
        /// The Json below has a value for "own", and still the 3 must stay.
        /// </summary>
        [NotRead] public int own = 3;
    }

    /// <summary>
    /// exp adds the level that is there when it is set, so its result tells which of the two came
    /// first.
    /// </summary>
    public sealed class Ordered
    {
        [Key("level")] public int level { get; set => field = value * 2; }
        [Key("exp")] public int exp { get; set => field = value + level; }
    }

    [Fact]
    public void ReadsEachMemberUnderItsKey()
    {
        // The number 5 becomes the text "5", a null leaves the 1 that the field began with, a flag
        // of 0 counts as true, and an unknown key is passed over.
        var read = RecordReader.make<Sample>(Json.parse(
            """{"id":"7","title":5,"lvl":null,"flag":0,"part":"1.5","rest":{"x":1},"friends":[{"id":2}],"names":["a","b"],"t":"Friday","own":9,"?":1}"""));
        Assert.Equal((7, "5", 1, true, 1.5f), (read.id, read.title, read.level, read.flag, read.part));
        Assert.Equal((1, 2, "b", DayOfWeek.Friday, 3), (read.rest.getInt("x"), read.friends[0].id, read.names[1], read.day, read.own));

        // Reading into an object that is already filled changes only what the Json names: the id
        // stays 7.
        RecordReader.read(read, Json.parse("""{"lvl":4}"""));
        Assert.Equal((7, 4), (read.id, read.level));
    }

    [Fact]
    public void PropertiesAreSetInTheOrderOfTheirDeclaration()
    {
        var read = new Ordered();
        // Given the wrong way round on purpose. Level goes first and becomes 5 * 2 = 10, then exp
        // becomes 1 + 10 = 11; in the order given it would be 1.
        RecordReader.readTexts(read, [new("exp", "1"), new("level", "5")]);
        Assert.Equal(11, read.exp);
    }
}
