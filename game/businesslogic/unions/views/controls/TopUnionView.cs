/*
 * Draws one clan of a ranking: flag, place, emblem, name and points. The constructor attaches the
 * help texts, and show fills in the rest and may be called again for another clan.
 */
namespace larkmoor.businesslogic.unions.views.controls;

/// <summary>A clan among the best: its place, and how much it has of what counts there.</summary>
public sealed class TopUnionView : ElementControl
{
    [Element] private readonly PictureSlot UnionPriorityLanguageFlagAnchor = null!;
    [Element("UnionPlaceContainer", names = "TopPlaceText=UnionPlaceText")] private readonly PlaceView _place = null!;
    /// <summary>
    /// The empty path binds the emblem to this view itself, and the pairs turn the emblem's element
    /// names into those of this layout.
    /// </summary>
    [Element("", names = "EmblemBorderAnchor=UnionEmblemBorderAnchor EmblemBackgroundMaskAnchor=UnionEmblemBackgroundMaskAnchor EmblemImageTopLayerAnchor=UnionEmblemImageTopLayerAnchor")]
    private readonly UnionEmblemView _emblem = null!;
    [Element] private readonly ITextFieldZephObject UnionNameText = null!;
    [Element] private readonly IZephObject UnionPointsContainer = null!;
    [Element("UnionPointsContainer/UnionPointsText")] private readonly ITextFieldZephObject UnionPointsText = null!;
    [Element("UnionPointsContainer/UnionPointsIcon")] private readonly PictureSlot UnionPointsIcon = null!;

    /// <summary>
    /// Kept only for the help on the flag, which is put together at the click; before the first
    /// show that text is empty.
    /// </summary>
    private Union? _union;

    public TopUnionView(IZephObject view) : base(view)
    {
        UnionHelp.onClick(UnionPriorityLanguageFlagAnchor.view, () => _union is { } union ? GameContext.gameManager.unionManager!.getUnionPriorityLanguageDescription(union) : "");
        UnionHelp.onClick(_place.view, "unionTopPlaceText");
        UnionHelp.onClick(UnionPointsContainer, "unionPointsText");
    }

    /// <summary>
    /// Place, points and their icon come from the caller, so one view serves rankings by different
    /// measures.
    /// </summary>
    public void show(Union union, int place, long points, string? pointsIconUrl)
    {
        _union = union;
        UnionPriorityLanguageFlagAnchor.show(UnionPictures.flag(union));
        UnionPointsIcon.show(pointsIconUrl);
        _place.show(place);
        _emblem.show(union.emblem);
        UnionSummaryView.write(UnionNameText, union.fullUnionName, union.unionName);
        UnionPointsText.text = points.ToString(CultureInfo.InvariantCulture);
    }
}
