/*
 * Shows one page of the Doubles rules, a picture with its text, filled from the data entity at
 * each refresh; with an entity of another kind it logs an error and leaves the page as it was.
 */
using larkmoor.businesslogic.doubles.models;

namespace larkmoor.businesslogic.doubles.views.icons;

/// <summary>A page of the rules.</summary>
public sealed class DoublesTutorialItemIcon : GameItemIconBase
{
    [Element("ImageAnchor")] private readonly PictureSlot _imageAnchor = null!;
    [Element("MessageLabel")] private readonly ITextFieldZephObject _messageLabel = null!;

    protected override PictureSlot picture => _imageAnchor;

    public override void onRefresh()
    {
        if (IconDataEntity is not DoublesTutorialItemData shown)
        {
            Log.e("No tutorial data returned from server for Doubles mini game.", LogTag.UI);
            return;
        }
        _imageAnchor.show(shown.imageUrl);
        // The message is wrapped and fitted to the label, since its length differs from page to
        // page.
        _messageLabel.setWrapAndFitText(shown.message);
        base.onRefresh();
    }
}
