/*
 * Draws one stage on the progress bar and reports clicks on it to the window through the callback
 * in its data. onRefresh derives the look from the stage's received and canReceiveReward. Two
 * effects live beside it, each with a flag: _needMakeAccent remembers that an arrow is wanted,
 * even while it can't be shown, and _isSunAnimated that the tween behind the selected stage runs.
 * onRemoveFromScene ends both.
 */
using larkmoor.businesslogic.speedrun.models;

namespace larkmoor.businesslogic.speedrun.views.icons;

/// <summary>A stage on the progress bar of a race: still to come, to be taken, or taken.</summary>
public sealed class SpeedrunRewardSmallIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 65;
    private const int LARGE_FROM_PERCENT = 98;
    private const float SUN_SECONDS = 16;
    /// <summary>
    /// Three full sine waves in one turn of the sun. The sine is back at zero at the end, so the
    /// next turn starts without a jump in size.
    /// </summary>
    private const float SUN_PULSES = 6 * MathF.PI;
    private const float ARROW_SHIFT = -15;

    [Element] private readonly IZephObject MiddleStateView = null!;
    [Element] private readonly IZephObject EmptyStateView = null!;
    [Element("MiddleStateView/SunView")] private readonly IZephObject _sun = null!;
    [Element("MiddleStateView/BackView")] private readonly IZephObject _back = null!;
    [Element("MiddleStateView/BackBigView")] private readonly IZephObject _backBig = null!;
    [Element("MiddleStateView/ImageAnchor")] private readonly IZephObject _imageAnchor = null!;
    [Element("MiddleStateView/ButtonTakeView")] private readonly IZephObject _take = null!;
    [Element("MiddleStateView/IconDoneView")] private readonly IZephObject _done = null!;
    [Element("MiddleStateView/PercentTextView")] private readonly ITextFieldZephObject _percent = null!;

    private PointArrow? _pointArrow;
    private bool _needMakeAccent;
    private bool _isSunAnimated;

    public override string resourceClass => "SpeedrunSmallRewardIcon";
    public override IZephObject imageHolder => _imageAnchor;

    /// <summary>The player has looked at it.</summary>
    public bool isViewedByPlayer { get => stage?.isViewedByPlayer == true; set => stage?.isViewedByPlayer = value; }

    private SpeedrunRewardData? data => IconDataEntity as SpeedrunRewardData;
    private SpeedrunReward? stage => data?.speedrunReward;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        ButtonHelper.setupButton(_imageAnchor, look);
        ButtonHelper.setupButton(_done, look);
        ButtonHelper.setupButton(_take, () => stage?.receiveReward(), GameContext.text["btnTake"]);
    }

    public override void onRefresh()
    {
        if (stage is not { } shown)
            return;
        // The stage panel's alignIcons stops at the first visible icon that isn't initialized,
        // without turning the panel on, so each icon asks again and the layout completes once all
        // are ready.
        panel?.alignIcons();
        loadImage(shown.iconPath, PICTURE_SIZE, PICTURE_SIZE);
        MiddleStateView.active = true;
        EmptyStateView.active = false;
        _percent.text = $"{shown.percent}%";
        _backBig.active = shown.percent >= LARGE_FROM_PERCENT;
        _back.active = !_backBig.active;
        showSun(isSelected);
        // A taken stage shows the done mark without its picture; one to be taken shows the picture
        // and the take button; one still to come shows the picture and the percentage.
        _done.active = shown.received;
        _imageAnchor.active = !shown.received;
        _take.active = shown.canReceiveReward;
        _percent.active = !shown.received && !shown.canReceiveReward;
        setTooltip(shown.received ? _done : _imageAnchor, data!.about, align: Align.LowerLeft);
        base.onRefresh();
    }

    private void look()
    {
        _needMakeAccent = false;
        _pointArrow?.hide();
        // Set before the callback, in which the window looks for the next stage not viewed.
        isViewedByPlayer = true;
        data?.onClickCallback(data);
    }

    // ---- the arrow ----

    /// <summary>Points at it until the player looks.</summary>
    public void makeAccent()
    {
        _needMakeAccent = true;
        // If it isn't initialized yet, the flag stays and onAddToScene tries again.
        if (initialized)
            showArrow();
    }

    public override void onAddToScene()
    {
        base.onAddToScene();
        if (_needMakeAccent)
            showArrow();
    }

    public void changeVisibilityOfArrow(bool visible)
    {
        // Hiding leaves the flag as it is, so the arrow can come back with the window.
        if (!visible)
            _pointArrow?.hide();
        else if (_needMakeAccent)
            makeAccent();
    }

    /// <summary>While the window grows or is hidden, the arrow has no place.</summary>
    private void showArrow()
    {
        if (_pointArrow is { visible: true } || parentWindow is not { isOpened: true, isStill: true, windowRoot.active: true })
            return;
        _pointArrow ??= new PointArrow(sizeWidth: 33, sizeHeight: 53);
        _pointArrow.showOnToDisplayElement(_imageAnchor, AlignPointArrow.Top, 0, ARROW_SHIFT);
    }

    // ---- the sun behind the chosen one ----

    public override void onSelect()
    {
        base.onSelect();
        // Before that, onRefresh takes care of the sun, from isSelected.
        if (initialized)
            showSun(true);
    }

    public override void onUnSelect()
    {
        base.onUnSelect();
        showSun(false);
    }

    /// <summary>The next time another stage may be the new one.</summary>
    public override void onRemoveFromScene()
    {
        _needMakeAccent = false;
        _pointArrow?.hide();
        showSun(false);
        base.onRemoveFromScene();
    }

    private void showSun(bool isShown)
    {
        _sun.active = isShown;
        // onRefresh comes here again and again; without this check each call for a selected stage
        // would start another tween on the same sun.
        if (isShown == _isSunAnimated)
            return;
        _isSunAnimated = isShown;
        if (isShown)
            turnSun();
        else
            ZephTween.killAllOf(_sun);
    }

    /// <summary>
    /// Passes itself as the last argument, so one turn follows the other until showSun kills the
    /// tween. The scale swings between 0.9 and 1.1.
    /// </summary>
    private void turnSun() => ZephTween.to(
        _sun,
        tween =>
        {
            float scale = 1 + 0.1f * MathF.Sin(tween.getTweenValue(0, SUN_PULSES, ZephTween.EaseType.linear));
            _sun.rotationZ = tween.getTweenValue(0, 360, ZephTween.EaseType.linear);
            _sun.setScale(scale, scale, 1);
        },
        SUN_SECONDS, turnSun);
}
