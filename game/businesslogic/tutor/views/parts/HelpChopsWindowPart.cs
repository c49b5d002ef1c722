/*
 * Demonstrates felling a tree as a queue of animations: texts and tree appear, the axe joins the
 * hand, and the hand swings while a counter climbs towards 20. The constructor fills the picture
 * slots, calls resetView for the starting look and then queues the steps in playing order. Swings
 * report to updateTextField, which advances the counter that resetView sets to zero. The steps
 * alter position, alpha, text and count, so a replay has to begin with resetView.
 */
namespace larkmoor.businesslogic.tutor.views.parts;

/// <summary>A tree takes many strokes, and one movement of the hand can give them all.</summary>
public sealed class HelpChopsWindowPart : HelpWindowPartBase
{
    private const int _textMaxCounter = 20;
    private const int SWINGS = 9;
    private const int FADE_IN = AnimationFactory.TYPE_FADE_APPEAR_ANIMATION;
    private const int FADE_OUT = AnimationFactory.TYPE_FADE_DISAPPEAR_ANIMATION;
    private const int MOVE = AnimationFactory.TYPE_MOVE_ANIMATION;

    [Element] private readonly ITextFieldZephObject TextDesc1 = null!;
    [Element] private readonly ITextFieldZephObject TextDesc2 = null!;
    [Element] private readonly IZephObject HandContainer = null!;
    [Element("HandContainer/Hand")] private readonly PictureSlot _hand = null!;
    [Element("HandContainer/Axe")] private readonly PictureSlot _axe = null!;
    [Element] private readonly IZephObject ObjectBaseIconsTooltip = null!;
    [Element("ObjectBaseIconsTooltip/textCount")] private readonly ITextFieldZephObject _tooltipText = null!;
    [Element("ObjectBaseIconsTooltip/Wood")] private readonly PictureSlot _wood = null!;
    [Element] private readonly IZephObject ObjectBaseClickTooltip = null!;
    [Element("ObjectBaseClickTooltip/Axe")] private readonly PictureSlot _button = null!;
    [Element] private readonly PictureSlot Tree = null!;

    private readonly (float x, float y) _startHandContainerPos;
    private int _textCounter;

    public HelpChopsWindowPart(UIWindow parentWindow, IZephObject movie) : base(parentWindow, movie)
    {
        // Taken before resetView, which writes this position back into the container; the other
        // way round the hand would be put at zero and that would be stored.
        _startHandContainerPos = (HandContainer.x, HandContainer.y);
        _hand.show(PredefinedActionCursors.getFullUrl(PredefinedActionCursors.HAND));
        _axe.show(PredefinedActionCursors.getFullUrl(PredefinedActionCursors.AXE));
        _button.show(PredefinedActionCursors.getFullUrl(PredefinedActionCursors.AXE));
        _wood.show(ObjectManager.getMetaByName("product_wood"));
        Tree.show(ObjectManager.getMetaByName("tree_3"));
        resetView();
        addSimultaneousAnimations([new(TextDesc1, FADE_IN, 0.5f), new(TextDesc2, FADE_IN, 0.5f), new(ObjectBaseClickTooltip, FADE_IN, 0.5f), new(Tree.view, FADE_IN, 0.5f)]);
        // The axe's entry carries the callback that replaces the first text, which is why
        // resetView has to put the first one back.
        addSimultaneousAnimations(
        [
            new(HandContainer, FADE_IN, 0.5f), new(ObjectBaseClickTooltip, FADE_OUT, 0.5f),
            new(_axe.view, FADE_IN, 0.5f, () => TextDesc1.text = GameContext.text["HelpToolWindowChops3Text"]),
        ]);
        addAnimation(new(ObjectBaseIconsTooltip, FADE_IN, 0.5f));
        addAnimation(swing(200, -140, 0.7f));
        addAnimation(swing(-300, 20, 0.7f));
        addAnimation(swing(300, 0, 0.7f));
        // Both strokes move the same hand within one group. The second waits 0.57 while the first
        // takes 0.55, so they do not overlap, and -300 and 300 cancel out.
        addSimultaneousAnimations([swing(-300, 0, 0.55f), swing(300, 0, 0.55f, 0.57f)], SWINGS);
        addAnimation(new(HandContainer, FADE_OUT, 0.5f));
    }

    private HelpWindowAnimationData swing(float x, float y, float time, float delay = 0) => new(HandContainer, MOVE, time, x, y, delay, updateTextField);

    /// <summary>
    /// Stops at the cap: 19 becomes 20, and 20 becomes min(21, 20) = 20, so further swings leave
    /// the text at its maximum.
    /// </summary>
    private void updateTextField() => count(Math.Min(_textCounter + 1, _textMaxCounter));

    private void count(int chops)
    {
        _textCounter = chops;
        _tooltipText.text = StringHelper.TryFormat(GameContext.text["quantity_n_slash_m"], $"{chops}", $"{_textMaxCounter}");
    }

    public override void resetView()
    {
        (HandContainer.x, HandContainer.y) = _startHandContainerPos;
        foreach (var view in (ReadOnlySpan<IZephObject>)[HandContainer, Tree.view, TextDesc1, TextDesc2, ObjectBaseIconsTooltip, ObjectBaseClickTooltip])
            view.alpha = 0;
        _axe.view.active = false;
        // Goes through count so that the number and the tooltip text start again together.
        count(0);
        TextDesc1.text = GameContext.text["HelpToolWindowChops1Text"];
        TextDesc2.text = GameContext.text["HelpToolWindowChops2Text"];
    }
}
