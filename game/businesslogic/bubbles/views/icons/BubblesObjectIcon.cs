namespace larkmoor.businesslogic.bubbles.views.icons;

/// <summary>A ball in the drawing of a figure.</summary>
public sealed class BubblesObjectIcon : GameItemIconBase
{
    /// <summary>Added to the others while the figure isn't known yet.</summary>
    public const int LOCKED = 2;

    /// <summary>The figure stands out of what lies around it.</summary>
    private const float AROUND_ALPHA = 0.4f;

    private const string AROUND = "bubbles_yellow_bubble_cell", PART = "bubbles_red_bubble_cell";

    [Element("BubbleAnchor")] private readonly PictureSlot _bubbleAnchor = null!;

    protected override PictureSlot picture => _bubbleAnchor;

    public override void onRefresh()
    {
        if (IconDataEntity is int type and >= 0 and < 2 * LOCKED)
        {
            _bubbleAnchor.grey = type >= LOCKED;
            _bubbleAnchor.view.alpha = type % LOCKED == 1 ? 1 : AROUND_ALPHA;
            _bubbleAnchor.show(ResourcePaths.getGuiUrl(ObjectManager.getMetaByName(type % LOCKED == 1 ? PART : AROUND)!.iconName!));
        }
        base.onRefresh();
    }
}
