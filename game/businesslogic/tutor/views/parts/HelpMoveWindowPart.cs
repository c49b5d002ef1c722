/*
 * Demonstrates moving an object: a bed and a hand appear, the controls come and go, the bed is
 * carried to and fro, and the controls return with their tips. The constructor fills icons and tip
 * texts, sets the starting look through resetView and queues the steps in playing order. The steps
 * leave views faded, moved or with another text, so resetView has to undo that before the sequence
 * can be played again.
 */
namespace larkmoor.businesslogic.tutor.views.parts;

/// <summary>Who holds something for a moment has it in his hand.</summary>
public sealed class HelpMoveWindowPart : HelpWindowPartBase
{
    private const int FADE_IN = AnimationFactory.TYPE_FADE_APPEAR_ANIMATION;
    private const int FADE_OUT = AnimationFactory.TYPE_FADE_DISAPPEAR_ANIMATION;
    private const int MOVE = AnimationFactory.TYPE_MOVE_ANIMATION;

    [Element] private readonly IZephObject BedContainer = null!;
    [Element("BedContainer/BedImage")] private readonly PictureSlot _bedImage = null!;
    [Element("BedContainer/Hand")] private readonly PictureSlot _hand = null!;
    [Element] private readonly IZephObject LandscapeArrow = null!;
    [Element] private readonly IZephObject Tooltip1 = null!;
    [Element] private readonly IZephObject Tooltip2 = null!;
    [Element("Tooltip1/Icon")] private readonly PictureSlot _storage = null!;
    [Element("Tooltip2/Icon")] private readonly PictureSlot _rotate = null!;
    [Element] private readonly IZephObject ButtonOk = null!;
    [Element] private readonly IZephObject ButtonCancel = null!;
    [Element] private readonly ITextFieldZephObject TextDesc1 = null!;
    [Element] private readonly ITextFieldZephObject TextDesc2 = null!;
    [Element] private readonly IZephObject TipStorage = null!;
    [Element] private readonly IZephObject TipRotate = null!;
    [Element] private readonly IZephObject TipAccept = null!;
    [Element] private readonly IZephObject TipDiscard = null!;

    private readonly (float x, float y) _startBedContainerPos;

    public HelpMoveWindowPart(UIWindow parentWindow, IZephObject movie) : base(parentWindow, movie)
    {
        // Read before resetView, which assigns it back to the container; read later it would be
        // the zeros of an unset field.
        _startBedContainerPos = (BedContainer.x, BedContainer.y);
        _bedImage.show(ObjectManager.getMetaByName("garden_bed"));
        _hand.show(PredefinedActionCursors.getFullUrl(PredefinedActionCursors.HAND));
        _storage.show(PredefinedActionCursors.getFullUrl(PredefinedActionCursors.INVENTORY));
        _rotate.show(PredefinedActionCursors.getFullUrl(PredefinedActionCursors.ROTATE));
        setTipText(TipStorage, "HelpToolWindowBtnStorageTip");
        setTipText(TipRotate, "HelpToolWindowBtnRotateTip");
        setTipText(TipAccept, "HelpToolWindowBtnOkTip");
        setTipText(TipDiscard, "HelpToolWindowBtnCancelTip");
        resetView();
        IZephObject[] controls = [Tooltip1, Tooltip2, ButtonOk, ButtonCancel];
        addAnimation(new(TextDesc1, FADE_IN, 0.5f));
        addAnimation(new(_bedImage.view, FADE_IN, 0.5f));
        addAnimation(new(_hand.view, FADE_IN, 0.5f));
        addAnimation(new(LandscapeArrow, AnimationFactory.TYPE_RISE_ANIMATION, 0.75f));
        addAnimation(new(LandscapeArrow, FADE_OUT, 0.5f, 1, null));
        addSimultaneousAnimations([.. fade(controls, FADE_IN), new(_hand.view, FADE_OUT, 0.5f)]);
        addSimultaneousAnimations([.. controls.Select(view => new HelpWindowAnimationData(view, FADE_OUT, 0.5f, 2.5f, null))]);
        addAnimation(new(TextDesc2, FADE_IN, 0.75f));
        addAnimation(new(_hand.view, FADE_IN, 0.5f));
        // The three moves add up to nothing, 150 - 300 + 150 = 0. The middle one has double the
        // distance and double the time, so the pace stays even: 150 / 0.75 = 300 / 1.5 = 200.
        addAnimation(new(BedContainer, MOVE, 0.75f, 150, 0, 0));
        addAnimation(new(BedContainer, MOVE, 1.5f, -300, 0, 0));
        addAnimation(new(BedContainer, MOVE, 0.75f, 150, 0, 0));
        // The first text is hidden here so that the next group can bring it back with its third
        // wording. The second text and the hand are not shown again after this.
        addSimultaneousAnimations(fade([TextDesc2, TextDesc1, _hand.view], FADE_OUT));
        addSimultaneousAnimations(
        [
            new(TextDesc1, FADE_IN, 1, () => TextDesc1.text = GameContext.text["HelpToolWindow3Description"]),
            .. fade([.. controls, TipStorage, TipRotate, TipDiscard, TipAccept], FADE_IN),
        ]);
    }

    /// <summary>
    /// Gives the views one duration of 0.5, and returns a list that callers can spread into a
    /// larger group beside other entries.
    /// </summary>
    private static List<HelpWindowAnimationData> fade(IZephObject[] views, int type) => [.. views.Select(view => new HelpWindowAnimationData(view, type, 0.5f))];

    /// <summary>
    /// The tip needs a child named TipText that is a text field; without one the constructor
    /// throws.
    /// </summary>
    private static void setTipText(IZephObject tip, string key) => ((ITextFieldZephObject)tip.findChildByName("TipText")!).text = GameContext.text[key];

    public override void resetView()
    {
        (BedContainer.x, BedContainer.y) = _startBedContainerPos;
        // A view that the constructor fades in belongs in this list, or it would be visible from
        // the start. The arrow is handled apart: it comes in with a rise and not a fade, so it
        // gets full alpha back and is made inactive instead.
        foreach (var view in (ReadOnlySpan<IZephObject>)
            [Tooltip1, Tooltip2, ButtonOk, ButtonCancel, _bedImage.view, _hand.view, TextDesc1, TextDesc2, TipStorage, TipRotate, TipAccept, TipDiscard])
            view.alpha = 0;
        (LandscapeArrow.alpha, LandscapeArrow.active) = (1, false);
        // Set again here because the last step of the sequence replaces it.
        TextDesc1.text = GameContext.text["HelpToolsWindow1Description"];
        TextDesc2.text = GameContext.text["HelpToolsWindow2Description"];
    }
}
