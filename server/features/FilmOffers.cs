/*
 * Counts the films watched for each offer and hands the offer out on purchase. A paid film raises
 * the offer's number under "counted" in the farm's part, the element tells these numbers to the
 * client, and a purchase draws the offer's list and clears its number.
 */
namespace larkmoor.server.features;

/// <summary>Offers that are paid for with films. Each film that was watched for one counts for one offer.</summary>
public sealed class FilmOffers : Feature
{
    const string Element = "rv_monetization_manager_data", Price = "rv_create";

    public override void Fill(FeatureBook book)
    {
        book.Count("film_stub");
        book.Element(Element, turn => Json.obj(("avd", State(turn)["counted"] is { isObject: true } counted ? counted : Json.obj())));
        book.Command("rv_monetization_ad_view_success", (turn, command) =>
        {
            var offer = Offer(turn, command);
            if (!Ads.HavePaid(turn, FilmFor.OFFER))
            {
                turn.TellAll();
                return;
            }
            if (Purchases.SpareFilms(turn, FilmFor.OFFER)) Ads.PayWithoutFilm(turn, FilmFor.OFFER);
            Turn.Change(State(turn).objectAt("counted"), offer.itemName, 1);
        });
        book.Command("rv_offer_buy", (turn, command) =>
        {
            var offer = Offer(turn, command);
            // A pseudoLimited of 0 sets no limit. With 3, the purchase after the third ends in
            // TellAll, before anything is drawn.
            if (turn.boughtOf(offer) is var bought && offer.pseudoLimited != 0 && bought >= offer.pseudoLimited)
            {
                turn.TellAll();
                return;
            }
            turn.Draw(command, offer.dropRoot(), Price, offer);
            // The whole entry goes, however high it was, so counting for the next purchase starts
            // anew.
            State(turn).objectAt("counted").remove(offer.itemName);
        });
    }

    static Json State(Turn turn) => turn.Farm.Part("film_offers");

    static ItemRecord Offer(Turn turn, Command command) =>
        turn.Item(command.Text("offer_name")) is var offer && offer.dropRoot().has(Price) ? offer : throw new Refused($"{command.Name}: {offer.itemName} isn't sold for films.");
}
