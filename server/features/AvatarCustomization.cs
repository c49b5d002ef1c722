namespace larkmoor.server.features;

/// <summary>What a farmer wears, and whether he is a man or a woman.</summary>
public sealed class AvatarCustomization : Feature
{
    const string PartName = "wardrobe";
    const string Worn = "amp";
    const string Gender = "ag";
    const int Male = 2;

    /// <summary>So many colours come first in the wardrobe. Nobody begins with the grey one that follows.</summary>
    const int YoungHair = 4;

    public override void Fill(FeatureBook book)
    {
        book.Begin += Dress;
        book.CatchUp += Dress;
        book.Element("avatar_customization_data", turn => Json.obj((Gender, GenderOf(turn)), (Worn, Wardrobe(turn)[Worn])));
        book.Command("set_current_avatar_item", (turn, command) =>
        {
            if (turn.item(command.Int("itemID")) is not { } piece || !turn.isUnlocked(piece.id) || piece.sex != GenderOf(turn) || !IsPartOfBody(turn, piece.shopDepartment))
                throw new Refused($"{command.Name}: this hangs in somebody else's wardrobe.");
            Wardrobe(turn).objectAt(Worn).objectAt(NameOf(piece.sex))[piece.shopDepartment!] = piece.id;
            turn.Events.Add((command.Name, piece.itemName, 0, 1));
            Acquaintances.SpreadSoon(turn);
        });
        book.Command("set_current_avatar_gender", (turn, command) =>
        {
            Wardrobe(turn)[Gender] = command.Int("gender") is 1 or Male ? command.Int("gender") : throw new Refused($"{command.Name}: there is no such wardrobe.");
            Acquaintances.SpreadSoon(turn);
        });
    }

    /// <summary>As he has chosen it, or else as he is known to be.</summary>
    internal static int GenderOf(Turn turn) => GenderOf(turn.Farm.Part);

    static int GenderOf(Func<string, Json> part) => part(PartName).getInt(Gender, part("player").getInt("sex", Male));

    /// <param name="part">His farm's documents.</param>
    internal static bool IsFemale(Func<string, Json> part) => GenderOf(part) != Male;

    /// <summary>He looks in lists as he does on his farm.</summary>
    internal static string FaceOf(Func<string, Json> part, Content content)
    {
        bool isFemale = IsFemale(part);
        var worn = part(PartName)[Worn][isFemale ? "FEMALE" : "MALE"];
        return FarmerFace.addressOf(Piece("hats", "straw_hat"), Piece("hair", "brown_hair"));

        string Piece(string place, string usual) =>
            content.Items.byId.GetValueOrDefault(worn.getInt(place))?.itemName ?? (isFemale ? "female_" : "male_") + usual;
    }

    static Json Wardrobe(Turn turn) => turn.Farm.Part(PartName);

    static string NameOf(int gender) => gender == Male ? "MALE" : "FEMALE";

    static bool IsPartOfBody(Turn turn, string? part) => turn.Content.Settings["avatar_customization_settings"]["tabs"].Any(tab => tab.getText("name") == part);

    /// <summary>What everybody has hanging there from the first day, and wears until he finds something better. By their hair new neighbours can be told apart.</summary>
    static void Dress(Turn turn)
    {
        var own = turn.Content.Settings["new_farm"]["wardrobe"].Select(id => turn.item(id.asInt())).OfType<ItemRecord>();
        foreach (var pieces in own.GroupBy(piece => (piece.sex, part: piece.shopDepartment!)))
        {
            foreach (string number in pieces.Select(piece => piece.id.ToString(CultureInfo.InvariantCulture)))
            {
                if (!turn.Farm.Unlocks.has(number)) turn.Farm.Unlocks[number] = true;
            }
            var (sex, part) = pieces.Key;
            var worn = Wardrobe(turn).objectAt(Worn).objectAt(NameOf(sex));
            if (!worn.has(part)) worn[part] = pieces.ElementAt(part == "hair" ? (turn.Farm.Id[^1] - 1) % Math.Min(YoungHair, pieces.Count()) : 0).id;
        }
    }
}
