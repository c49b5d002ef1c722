/*
 * Checks the four texts of a row in the gold history: what happened, the day, the change and the
 * balance after it. Write makes a transaction from a few values, lets the transaction manager fill
 * four text fields and returns what they say. The cases run from well-formed causes to unknown
 * items, quests and types, for which a row must still say something fitting or stay empty.
 */
using engine.core.managers.transaction;
using engine.core.ui.utils;
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.tests;

/// <summary>What the rows of the history say, whatever has become of the things that they tell of.</summary>
public sealed class GoldHistoryTests : IDisposable
{
    private readonly FarmGame farm = new();

    public void Dispose() => farm.Dispose();

    /// <summary>
    /// A missing count means 1, but a count that is no number leaves the text empty, as does an
    /// item that no longer exists. Unknown quests still get a general sentence.
    /// </summary>
    [Theory]
    [InlineData(70, "type: bought. count: 3.", "garden_bed", "msgTransBoughtItem|3|{bed}")]
    [InlineData(70, "type: bought.", "garden_bed", "msgTransBoughtItem|1|{bed}")]
    [InlineData(70, "type: bought. count: many.", "garden_bed", "")]
    [InlineData(70, "type: bought. count: 3.", "sold out long ago", "")]
    [InlineData(70, "type: speed_up.", "garden_bed", "msgTransSpeedUpItem|{bed}")]
    [InlineData(70, "type: used.", "garden_bed", "msgTransForItem|{bed}")]
    [InlineData(90, "task 987654. task_reward.", "", "msgTransQuestComplete|A small request")]
    [InlineData(90, "task x. goal_unlock.", "", "msgTransQuestGoalUnlock|A small request")]
    [InlineData(90, "nobody knows", "", "as it was")]
    [InlineData(95, "complete long_ago", "", "msgTransDefault")]
    [InlineData(170, "taskName long_ago.", "", "msgTransDefault")]
    [InlineData(410, "speedrun_name: long_ago,", "", "")]
    [InlineData(100, "", "", "msgTransSpeedUpOrder")]
    [InlineData(80, "", "", "msgTransLevelUp")]
    [InlineData(-7, "", "", "msgTransDefault")]
    public void EachRowSaysWhatItCan(int type, string cause, string item, string name)
    {
        var bed = ObjectManager.getMetaByName("garden_bed")!;
        // The expected words use the bed's description and the unit's name, so both must be
        // translated before they are read.
        foreach (var named in new[] { bed, ObjectManager.getMetaByName("gold")! }) GameContext.text.translateItem(named);
        var texts = Write(("transaction_type_id", type), ("add_premium_value", -3), ("item_id", item == "garden_bed" ? bed.id : 987654), ("params", cause));
        // The expected text is a key followed by its values: "msgTransBoughtItem|3|{bed}" looks up
        // that sentence and puts in 3 and the bed's description. An empty one stays empty.
        string[] words = name.Replace("{bed}", bed.description).Split('|', StringSplitOptions.RemoveEmptyEntries);
        string expected = words.Length == 0 || name == "as it was" ? name : string.Format(GameContext.text[words[0]], [.. words.Skip(1)]);
        // The day is cut from "2026-05-01 08:30:00", and 47 is the 50 from before less the 3
        // spent.
        Assert.Equal((expected, "2026-05-01", "47 gems"), (texts[0], texts[1], texts[3]));
        // A cause that can't be read leaves the sentence and the change untouched, while day and
        // balance are written all the same.
        Assert.Equal(name == "as it was" ? name : "-3 gems", texts[2]);
    }

    [Fact]
    public void OneThatIsSpentIsOneToo()
    {
        GameContext.text.translateItem(ObjectManager.getMetaByName("gold")!);
        Assert.Equal("-1 gem", Write(("transaction_type_id", 80), ("add_premium_value", -1))[2]);
    }

    /// <summary>
    /// The fields come back in the order sentence, day, change, balance. They begin with "as it
    /// was", so a field that was never written can be told from one that was emptied.
    /// </summary>
    private static string[] Write(params (string key, Json value)[] entry)
    {
        var texts = Enumerable.Range(0, 4).Select(_ => GameContext.gameObjectProvider.createUITextField("row", new TextFormat())).ToArray();
        foreach (var text in texts) text.text = "as it was";
        LarkmoorTransactionManager.instance.setTransactionFormat(
            new TransactionItem(Json.obj([("created_at", "2026-05-01 08:30:00"), ("before_transaction_premium", 50), .. entry])), texts[0], texts[1], texts[2], texts[3]);
        return Array.ConvertAll(texts, text => text.text);
    }
}
