namespace larkmoor.server.features;

/// <summary>One portal talks to servers alone. Players' programs ask it by way of this one, which passes on four questions and nothing else.</summary>
public sealed class PortalProxy : Feature
{
    const string Buy = "transactions/create";

    /// <summary>What each question may hold.</summary>
    static readonly Dictionary<string, string[]> Questions = new()
    {
        ["userdata"] = ["ids"], ["app_friends"] = ["page", "limit"], ["app_all_friends"] = ["page", "limit"], [Buy] = ["product_id", "product_service_id", "product_type"],
    };

    public override void Fill(FeatureBook book) => book.Gate("dr/request_proxy", async (farms, request) =>
    {
        string method = request.Text("method"), user = request.Text("api_user_id");
        if (!Questions.TryGetValue(method, out string[]? fields)) throw new Refused("That is not passed on.");
        await book.Check(new("dr_key", user, request.Text("auth_key")));
        var question = Json.obj([.. fields.Select(field => (field, (Json)request.Text(field, most: 20_000)))]);
        // Developers pay less, and who is one isn't for his program to say.
        if (method == Buy) question.set("use_low_price", farms.Content.Settings["developers_ids"].Any(id => id.asText() == user));
        return await book.Outside("dr/" + method, Json.array(question, request.Text("api_key"))) ?? Json.obj(("error", "The portal can't be asked at the moment."));
    });
}
