/*
 * Places a text and a quantity beside the element they describe, and keeps the box within the
 * width of the screen.
 */
namespace larkmoor.businesslogic.seasonpass.views.controls;

/// <summary>What a task or a reward is about, over it, or below where there is no room.</summary>
public sealed class SeasonPassTooltip(IZephObject view) : ElementControl(view)
{
    [Element] private readonly ITextFieldZephObject DescriptionText = null!;
    [Element] private readonly ITextFieldZephObject QuantityText = null!;

    private static ResolutionProvider screen => GameContext.resolutionProvider;

    public void show(string description, string quantity, IZephObject about)
    {
        DescriptionText.setPreferredFontSize(description);
        DescriptionText.setWrapAndFitText(description);
        QuantityText.text = quantity;
        var (x, y, z) = about.getWorldPosition();
        view.setWorldPosition(x, y, z);
        view.y += (about.height + view.height) / 2;
        // For a card 200 high and a tooltip 100 high, the line above raised it by 150; taking off
        // the full 300 leaves it 150 below the card's centre.
        if (view.y + view.height > screen.screenScaleHeight / 2)
            view.y -= view.height + about.height;
        float furthest = (screen.screenScaleWidth - view.width) / 2;
        view.x = Math.Clamp(view.x, -furthest, furthest);
        active = true;
    }
}
