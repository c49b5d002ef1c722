namespace larkmoor.server.features;

/// <summary>Offers that are paid for with films. Each film that was watched for one counts for one offer.</summary>
public sealed class FilmOffers : Feature
{
    internal const string Trigger = "rv_monetization";
    const string Element = "rv_monetization_manager_data", Price = "rv_create";

    public override void Fill(FeatureBook book)
    {
        book.Count("film_stub");
        book.Element(Element, turn => Json.obj(("avd", State(turn)["counted"] is { isObject: true } counted ? counted : Json.obj())));
        book.Command("rv_monetization_ad_view_success", (turn, command) =>
        {
            var offer = Offer(turn, command);
            if (Purchases.SpareFilms(turn, Trigger))
            {
                Ads.PayWithoutFilm(turn, Trigger);
            }
            else if (State(turn).getInt("watched") < 1)
            {
                turn.TellAll();
                return;
            }
            else
            {
                Turn.Change(State(turn), "watched", -1);
            }
            Turn.Change(State(turn).objectAt("counted"), offer.itemName, 1);
        });
        book.Command("rv_offer_buy", (turn, command) =>
        {
            var offer = Offer(turn, command);
            if (turn.boughtOf(offer) is var bought && offer.pseudoLimited != 0 && bought >= offer.pseudoLimited)
            {
                turn.TellAll();
                return;
            }
            turn.Draw(command, offer.dropRoot(), Price, offer);
            State(turn).objectAt("counted").remove(offer.itemName);
        });
    }

    static Json State(Turn turn) => turn.Farm.Part("film_offers");

    /// <summary>A film was watched that pays for an offer.</summary>
    internal static void Watched(Turn turn) => Turn.Change(State(turn), "watched", 1);

    static ItemRecord Offer(Turn turn, Command command) =>
        turn.Item(command.Text("offer_name")) is var offer && offer.dropRoot().has(Price) ? offer : throw new Refused($"{command.Name}: {offer.itemName} isn't sold for films.");
}
