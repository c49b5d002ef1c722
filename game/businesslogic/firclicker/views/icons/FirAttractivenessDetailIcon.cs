/*
 * Shows one source of the park's attractiveness as a row with a text, an amount and a help button,
 * all taken from the data on refresh.
 */
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A row for each thing that makes the park pretty.</summary>
public sealed class FirAttractivenessDetailIcon : GameItemIconBase
{
    [Element] private readonly ITextFieldZephObject descriptionText = null!;
    [Element] private readonly ITextFieldZephObject quantityText = null!;
    [Element("help")] private readonly IZephObject _helpButtonView = null!;
    [Element("help/questionMark")] private readonly ITextFieldZephObject questionMark = null!;

    protected override void initResourcesIcon() => questionMark.text = "?";

    public override void onRefresh()
    {
        // Data of another type leaves the row's texts as they were.
        if (IconDataEntity is FirAttractivenessDetailData data)
        {
            descriptionText.text = data.longDetailText;
            quantityText.text = data.attractivenessQuantity();
            // Set up at each refresh because the handler captures data; a row that gets other data
            // must explain that one.
            ButtonHelper.setupButton(_helpButtonView, () => LarkmoorWindowProvider.instance.showVovurazurDialogWindow(data.popupText));
        }
        base.onRefresh();
    }
}
