namespace larkmoor.server.features;

/// <summary>Portals in whose pages the game is played. They know their players, and tell the server by themselves what was paid there.</summary>
public sealed class Portals : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Network("vk_key", "VK");
        Receipts.Sell(book, "_VK_");
        Receipts.Gate(
            book, "vk/callback", "_VK_", (farms, request) => farms.People.FarmOf(book.MethodsOf("VK"), request.Text("receiver_id")) ?? "",
            static request => Json.array(request.Text("order_id"), request.Text("receiver_id"), request.Text("item"), request.Text("item_price"), request.Text("sig")),
            static request => request.Text("order_id"));
    }
}
