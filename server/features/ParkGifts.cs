/*
 * Improves the park's gift boxes and opens them, both by way of Box, which turns the giftID into
 * an item. Improving runs inside PlayersPark.Change, while opening asks the park just for the gift
 * list. Without a box in store TellAll answers and nothing is drawn.
 */
namespace larkmoor.server.features;

/// <summary>The park's gift boxes.</summary>
public sealed class ParkGifts : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Command("improve_gift_box", (turn, command) => PlayersPark.Change(turn, park => park.improveGift(Box(turn, command, park).id)));
        book.Command("open_fir_gift_box", (turn, command) =>
        {
            var park = new PlayersPark(turn);
            var box = Box(turn, command, park);
            if (turn.stored(box) < 1) turn.TellAll();
            else turn.Draw(command, box.dropRoot(), park.giftList(box.id), box);
        });
    }

    /// <summary>
    /// Never null: an unknown item and one without a gift configuration both throw.
    /// </summary>
    static ItemRecord Box(Turn turn, Command command, PlayersPark park) =>
        turn.item(command.Int("giftID")) is { } box && park.specificGiftConfig(box.id) != null ? box : throw new Refused($"{command.Name}: that is no gift box.");
}
