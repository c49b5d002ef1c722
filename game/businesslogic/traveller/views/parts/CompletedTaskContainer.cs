/*
 * Shows a finished order: the base draws picture and back, and the description is hidden while
 * there is no quest.
 */
namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>It lies in the basket.</summary>
public sealed class CompletedTaskContainer(UIWindow parent, IZephObject view) : PicturedTaskContainer(parent, view)
{
    [Element] private readonly ITextFieldZephObject DescriptionTextView = null!;

    public override void onRefresh()
    {
        base.onRefresh();
        DescriptionTextView.active = quest != null;
        DescriptionTextView.text = quest?.taskData.descriptionText ?? "";
    }
}
