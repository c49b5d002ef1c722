using larkmoor.art.ui;
using static larkmoor.art.layouts.Pieces;

namespace larkmoor.art.layouts;

/// <summary>What the windows of offers have alike: the goods in a row, what they cost and have cost, and how long that holds.</summary>
static class OfferPieces
{
    /// <summary>A whole window around its goods; kinds of it add their own pictures.</summary>
    public static void Window(Node node, Wishes wish)
    {
        string paint = wish.Paint("gold");
        Pieces.All["frame"](Add(node, "Board", "", 0, -10, 940, 600), new(Json.obj(("paint", paint), ("size", Json.array(940, 600)))));
        Add(node, "Paper", "parchment", 0, -10, 880, 470);
        Text(node, "window_title", TextStyle.Title.On(Skin.Paint(paint)), 0, 290, 290, "uiSpecialOfferWindowTitle2");
        Add(node, "win_close_button_01", "button_close", 452, 272);
        Text(Add(node, "discount_yellow_lable", "badge_red", -330, 236, 190, 34), "sale_text", TextStyle.Badge, 0, 0, 170, "uiActionTextName");
        Add(node, "offer_icon_anchor", "", -350, 150, 120, 120);
        var words = Add(node, "product_container_white_redbg", "", 40, 152, 620, 110);
        Text(words, "special_offer_text", TextStyle.Heading, 0, 36, 600, "uiSpecialOfferWindowTitle2");
        var text = Text(words, "description_text", TextStyle.Body, 0, -12, 600, "uiActionPaymentSetText");
        (text.Height, text.Wraps) = (60, true);
        Text(node, "time_limited_text", TextStyle.Small with { Colour = Palette.Ink }, 330, 100, 190, "uiActionTextNameLimited");
        Add(node, "tab_bar_red_stamping", "slot", 0, -46, 692, 204);
        var timer = Add(node, "store_level_paper_bg", "plaque", 330, 72, 170, 34);
        Add(timer, "timer_icon", "icon_clock", -66, 0, 30, 30);
        Text(timer, "timer_text", TextStyle.Number, 14, 0, 120, "12:30");
        Add(node, "window_arrow_wood_bg_left", "", -410, -46, 60, 60);
        Add(node, "window_arrow_wood_bg_right", "", 410, -46, 60, 60);
        Add(node, "ArrowLeftItems", "button_left", -410, -46);
        Add(node, "ArrowRightItems", "button_right", 410, -46);
        var buy = Add(node, "premium_button_big", "button_green", 0, -210, 300, 70);
        var price = Add(buy, "buy_text_container", "", -14, 3, 230, 44);
        foreach (string texts in new[] { "fields_container", "fields_container_jp" }) Texts(Add(price, texts, "", 0, 0, 230, 44), new(Json.obj()));
        price.Children[1].Hidden = true;
        Add(buy, "currency_anchor", "", 112, 4, 56, 56).Scale = .8f;
        Garland(buy, "promo_product_vip_lable", "vip_points_text", -200, 110);
        Text(Add(buy, "product_discount_icon", "price_tag", 196, 6), "text_discount", TextStyle.Small, 4, 0, 70, "+50%");
        Text(Add(buy, "OldPriceSplash", "plaque", 0, 52, 120, 28), "TextSplash", TextStyle.Small with { Colour = Palette.Ink }, 0, 0, 110, "9.99");
        var films = Films(node, "RVMonetizationButton", 0, -210);
        Garland(films, "VipPanel", "VipPointsText", -146, 110);
        Text(Add(films, "DiscountPanel", "price_tag", 130, 6), "DiscountText", TextStyle.Small, 4, 0, 70, "+50%");
    }

    /// <summary>The same with a picture of its own, and with what it brings day by day in place of the goods.</summary>
    public static void WindowWithPicture(Node node, Wishes wish)
    {
        Window(node, wish);
        // On the paper, and behind all that lies there: it may be as wide as the window.
        node.Children.Insert(node.Children.FindIndex(piece => piece.Name == "Paper") + 1, new() { Name = "PackTopImageAnchor", X = -350, Y = 150, Width = 120, Height = 120 });
        Node daily = Add(node, "reward_icon_old", "plaque", -190, -46, 220, 70), days = Add(node, "arrow_01", "button_right", 0, -46), total = Add(node, "reward_icon_new", "plaque", 190, -46, 220, 70);
        daily.Hidden = days.Hidden = total.Hidden = true;
        foreach (var profit in new[] { daily, total }) Add(profit, "Coin", "coin", -74, 0, 44, 44);
        Text(daily, "old_item_quantity", TextStyle.Heading, 20, 0, 140, "50");
        Text(days, "days_text", TextStyle.Small with { Colour = Palette.Ink }, 0, 46, 200, "offerInFiveDays");
        Text(total, "new_item_quantity", TextStyle.Heading, 20, 0, 140, "1500");
        Pieces.All["button"](Add(node, "GetButton", "", 0, -210, 240, 56), new(Json.obj(("size", 240), ("say", "btnGet2"))));
        Films(node, "VideoButton", 0, -210);
    }

    /// <summary>In winter the heading is painted, and the window shows the one in its language.</summary>
    public static void WinterTitles(Node node, Wishes wish)
    {
        // Below the Japanese one there are larger letters.
        foreach (var (name, language, rise) in new[] { ("En", "en", 0), ("De", "de", 0), ("Ru", "ru", 0), ("Lv", "lv", 0), ("Jp", "ja", 12) })
            Add(node, "WinterTitle" + name, "winter_title_" + language, 0, rise).Hidden = name != "En";
    }

    /// <summary>The flowers for one's hat that come along.</summary>
    static void Garland(Node button, string name, string text, float x, float width)
    {
        var label = Add(button, name, "badge_violet", x, 0, width, 40);
        Text(label, text, TextStyle.Badge, 14, 0, width - 46, "+100");
        Add(label, "Flower", "icon_garland", 22 - (width / 2), 0, 30, 30);
    }

    /// <summary>A button for films, with the picture of what they bring.</summary>
    static Node Films(Node node, string name, float x, float y)
    {
        var button = Add(node, name, "", x, y, 190, 56);
        Pieces.All["button"](button, new(Json.obj(("size", 190), ("paint", "blue"), ("say", "1/3"))));
        Add(button, "VideoIcon", "", -50, 3, 46, 46);
        button.Hidden = true;
        return button;
    }

    /// <summary>Parts of a text that stand side by side.</summary>
    public static void Texts(Node node, Wishes wish)
    {
        (node.Width, node.Height) = (wish.Width(230), 44);
        for (int part = 1; part <= 4; part++) Text(node, $"TextFieldPart_{part}", TextStyle.Button, (part - 2.5f) * 50, 0, 110, "9");
        (node.Children[2].Scale, node.Children[2].Y) = (.65f, 6); // the cents
        Text(node, "TextSimpleView", TextStyle.Button, 0, 0, 200, "btnFree").Hidden = true;
    }

    static Node Add(Node parent, string name, string picture, float x, float y, float width = 0, float height = 0) =>
        parent.Add(new() { Name = name, Picture = picture == "" ? null : picture, X = x, Y = y, Width = width, Height = height });
}
