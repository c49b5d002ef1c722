using larkmoor.art.ui;

namespace larkmoor.art.layouts;

/// <summary>What the windows of the winter park have in common: felt, lamplight, a scarf for a title, and snow on top.</summary>
static class ParkPieces
{
    public static void Window(Node node, Wishes wish)
    {
        (node.Width, node.Height) = (wish.Width(980), wish.Height(590));
        Pieces.Picture(node, "Frame", "park_window", 0, 0, node.Width, node.Height);
        Pieces.Picture(node, "Snow", "park_snow", 0, node.Height / 2 - 6, node.Width - 70, 46);
        Pieces.Picture(node, "FirLeft", "season_fir", -224, node.Height / 2 + 2).Mirrored = true;
        Pieces.Picture(node, "FirRight", "season_fir", 224, node.Height / 2 + 2);
        Pieces.Picture(node, "Scarf", "park_scarf", 0, node.Height / 2 - 4, 420, 74);
        Pieces.Text(node, "WindowTitle", TextStyle.Title.On(Skin.Paint("red")), 0, node.Height / 2 + 4, 300, wish.Say);
        Pieces.Picture(node, "CloseButton", "button_close", node.Width / 2 - 18, node.Height / 2 - 18);
        var help = Pieces.Picture(node, "HelpButton", "button_plus", 66 - node.Width / 2, node.Height / 2 - 20);
        (help.Picture, help.Width, help.Height) = ("button_small_gold", 44, 40);
        Pieces.Text(help, "questionMark", TextStyle.Button.On(Skin.Paint("gold")), 0, 2, 30, "?");
    }

    /// <summary>A round button of the bar below, with what it leads to written under it.</summary>
    public static void Button(Node node, Wishes wish)
    {
        (node.Picture, node.Width, node.Height) = ("park_round", 84, 84);
        Pieces.Picture(node, "Icon", wish.Icon, 0, 4, 58);
        Pieces.Picture(node, "Plaque", "plaque", 0, -46, 108, 24);
        var label = Pieces.Text(node, "TextButton", TextStyle.Small with { Colour = Palette.Ink }, 0, -45, 98, wish.Say);
        (label.Height, label.Wraps) = (2 * label.Height, true);
    }
}
