/*
 * Stacks the bubbles of a talk and moves them as new ones come. push creates a hidden bubble and
 * loads it; its first layout calls arrive, which sends off the oldest ones, places the rest and
 * shows the new one. objectsIcons runs from oldest to newest, and the placing and fading rely on
 * that order. Bubbles on their way out are kept in _leaving until their flight ends. canPush is
 * false from a push until the new bubble's animation is over, and alignIcons does nothing in that
 * time.
 */
using engine.core.managers.dialogs;
using larkmoor.businesslogic.dialogs.views;
using larkmoor.businesslogic.dialogs.views.icons;
using larkmoor.utils;
using larkmoor.utils.animations;

namespace larkmoor.businesslogic.dialogs.controllers;

/// <summary>
/// A talk: the newest bubble at the bottom, the older ones above it. What no longer fits flies off over the upper edge.
/// </summary>
public sealed class AvatarMessagesPanel : PanelBase
{
    private const float LEFT_ICONS_X_CORRECTION = -30;
    private const float RIGHT_ICONS_X_CORRECTION = 20;
    private const float DELTA_Y_BEYOND_SCREEN = 100;
    private const float CONTINUE_BUTTON_DELTA_Y = 10;
    private const float ALPHA_CHANGE_POINT_Y = 150;
    private const float MOVE_TIME = 0.5f;

    private static readonly int[] ON_THE_RIGHT =
    [
        LarkmoorCharactersHelper.DEFAULT_CHARACTER_FEMALE_ID, LarkmoorCharactersHelper.DEFAULT_CHARACTER_MALE_ID,
        LarkmoorCharactersHelper.DEFAULT_CHARACTER_ID, LarkmoorCharactersHelper.WINTER_ZEDUD_ID,
    ];

    private readonly Action _onClick;
    private readonly float _buttonHeight;
    /// <summary>
    /// These are no longer in objectsIcons, so they take no room in the column, yet they still have
    /// views and tweens that destroyPanel must clear away.
    /// </summary>
    private readonly List<GameItemIconBase> _leaving = [];
    private int _iconsMade;

    /// <param name="parent">The window around it.</param>
    /// <param name="onClick">A bubble was tapped.</param>
    /// <param name="buttonHeight">Of the button under the talk.</param>
    public AvatarMessagesPanel(UIWindow parent, Action onClick, float buttonHeight) : base(new Table(1, 1), "AvatarMessagesPanel")
    {
        (this.parent, _onClick, _buttonHeight) = (parent, onClick, buttonHeight);
        // Has to be set before the first push, as the other methods take the list to be there.
        objectsIcons = [];
        view.active = true;
    }

    /// <summary>A bubble has found its place.</summary>
    public event Action? onAligned;

    /// <summary>What a bubble shows.</summary>
    public sealed record Data(AvatarMessageBase message, DialogMessageIconOrientation orientation);

    /// <summary>Every bubble has come to rest.</summary>
    public bool canPush { get; private set; } = true;

    private IEnumerable<AvatarMessageIconBase> bubbles => objectsIcons!.Cast<AvatarMessageIconBase>();
    /// <summary>
    /// Half the screen height in the view's own units: 1200 pixels at a scale of 1.5 give 400.
    /// </summary>
    private static float halfScreen => GameContext.resolutionProvider.screenHeight / GameContext.resolutionProvider.scaleFactor / 2;

    public void push(AvatarMessageBase message)
    {
        canPush = false;
        var icon = new AvatarMessageIconBase(_onClick) { visible = false, parentWindow = (UIWindow)parent! };
        // The number only goes up and does not follow the length of the list, so a bubble that
        // leaves does not free its number for a later one.
        icon.attachIcon(this, _iconsMade++, Vec2.zero);
        objectsIcons!.Add(icon);
        // Subscribed before setup and loadIcon, so that a layout that comes at once is not missed.
        // The bubble's height is needed for placing it, which is why it stays invisible until
        // then.
        icon.onFirstLayout += arrive;
        icon.setup(new Data(message, sideOf(message.avatar)));
        icon.loadIcon();
    }

    /// <summary>
    /// A message without a character is looked up as id 0.
    /// </summary>
    private static DialogMessageIconOrientation sideOf(ItemMeta? character) =>
        ON_THE_RIGHT.Contains(character?.id ?? 0) ? DialogMessageIconOrientation.RIGHT : DialogMessageIconOrientation.LEFT;

    // ---- where the bubbles stand ----

    private void arrive(AvatarMessageIconBase newest)
    {
        // With half a screen of 400 and a button of 60 the limit is 330, so a column of 660 or
        // more loses its oldest bubble until it fits. The newest always stays, however tall it is.
        while (objectsIcons!.Count > 1 && columnHeight / 2 >= halfScreen - _buttonHeight - CONTINUE_BUTTON_DELTA_Y)
            leave(objectsIcons[0]);
        // Has to be read before alignColumn, which changes view.y.
        float former = view.y;
        var places = alignColumn();
        foreach (var (icon, place) in places)
        {
            // The column as a whole may have moved, which nobody must see as a jump.
            if (icon != newest)
                slide(icon, icon.view.y + former - view.y, place);
        }
        // The newest does not slide. It is put in its place while still invisible and then shown
        // by its own animation.
        newest.view.setPosition(xOf(newest), places[newest], 0);
        newest.visible = true;
        GameContext.animationFactory.getAnimation(
            LarkmoorAnimationFactory.TYPE_BUBBLE_ICON_SHOW, 0, new ParametersCollection { ["orientation"] = newest.orientation }).start(newest.view, () => canPush = true);
        fadeHighOnes(places);
        onAligned?.Invoke();
    }

    /// <summary>At once, as when the screen has changed its size.</summary>
    public override void alignIcons()
    {
        // While a new bubble is loading or appearing it may have no height yet, and arrive will
        // place the column itself.
        if (objectsIcons is not { Count: > 0 } || !canPush)
            return;
        foreach (var (icon, place) in alignColumn())
            icon.view.setPosition(xOf(icon), place, 0);
    }

    private float columnHeight => bubbles.Sum(icon => icon.bubbleBackHeight);

    /// <summary>The newest one stands at 0, and the whole column in the middle of the screen.</summary>
    private Dictionary<AvatarMessageIconBase, float> alignColumn()
    {
        // Worked from the bottom up. With heights 100, 60 and 80 from oldest to newest, edge
        // starts at -40 and the places are 0 for the newest, then 70 and 150. The column reaches
        // from -40 to 200, and view.y of (80 - 240) / 2 = -80 moves that to -120 to 120, around
        // the middle.
        var places = new Dictionary<AvatarMessageIconBase, float>();
        float newest = bubbles.Last().bubbleBackHeight, edge = -newest / 2;
        foreach (var icon in bubbles.Reverse())
        {
            places[icon] = edge + icon.bubbleBackHeight / 2;
            edge += icon.bubbleBackHeight;
        }
        view.y = (newest - columnHeight) / 2;
        return places;
    }

    private static float xOf(AvatarMessageIconBase icon) =>
        icon.orientation == DialogMessageIconOrientation.LEFT ? LEFT_ICONS_X_CORRECTION : RIGHT_ICONS_X_CORRECTION;

    private static void slide(AvatarMessageIconBase icon, float from, float to)
    {
        var bubble = icon.view;
        // Set at once, without waiting for the tween's first step, because the column has already
        // moved and the bubble would otherwise show in the wrong place.
        bubble.y = from;
        ZephTween.to(bubble, tween => bubble.y = tween.getTweenValue(from, to, ZephTween.EaseType.easeOutBack), MOVE_TIME);
    }

    private void leave(GameItemIconBase icon)
    {
        // Taken out before the flight begins, so that columnHeight shrinks and the loop in arrive
        // can end.
        objectsIcons!.Remove(icon);
        _leaving.Add(icon);
        var bubble = icon.view;
        // The bubble's y is relative to the view, so view.y is taken off to reach a point 100
        // above the screen's upper edge.
        float from = bubble.y, to = halfScreen + DELTA_Y_BEYOND_SCREEN - view.y, alpha = bubble.alpha;
        ZephTween.to(bubble, tween =>
        {
            bubble.y = tween.getTweenValue(from, to, ZephTween.EaseType.linear);
            bubble.alpha = tween.getTweenValue(alpha, 0, ZephTween.EaseType.linear);
        }, MOVE_TIME, () =>
        {
            _leaving.Remove(icon);
            icon.destroyIcon();
        });
    }

    /// <summary>The higher a bubble stands near the upper edge, the paler it is.</summary>
    private void fadeHighOnes(Dictionary<AvatarMessageIconBase, float> places)
    {
        // Goes from the oldest, highest bubble down: 0.6, 0.7, 0.8 and so on, up to 1. Only
        // bubbles whose middle lies within 150 of the upper edge, or above it, are counted.
        float alpha = 0.6f;
        foreach (var bubble in bubbles.Where(icon => places[icon] + view.y > halfScreen - ALPHA_CHANGE_POINT_Y).Select(icon => icon.view))
        {
            // alpha grows with each round, so every tween needs its own copy of the value it is
            // heading for.
            float from = bubble.alpha, to = alpha;
            ZephTween.to(bubble, tween => bubble.alpha = tween.getTweenValue(from, to, ZephTween.EaseType.linear), MOVE_TIME);
            alpha = Math.Min(1, alpha + 0.1f);
        }
    }

    public override void destroyPanel()
    {
        // The leaving ones go back into the list so that the loop reaches them too. Tweens are
        // stopped before the base class clears the panel, or they would go on moving views that
        // are gone.
        objectsIcons?.AddRange(_leaving);
        foreach (var icon in objectsIcons ?? [])
            ZephTween.killAllOf(icon.view);
        base.destroyPanel();
    }
}
