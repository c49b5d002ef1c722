namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.clicktooltip.movetooltip;

/// <summary>Buttons over an object that the player holds over the map: what else he may do with it, and below them yes and no.</summary>
public class ObjectBaseMoveTooltip : ObjectBaseActionTooltip
{
    private const float ACTION_ICON_SIZE = 75;
    private const float BUTTON_WIDTH = 92;
    private const float ANSWER_SHIFT = 50;

    // From the middle of yes and no to what lies above them, and to their edge.
    private const float OVER_ANSWERS = 36;
    private const float HALF_BUTTON = 28;

    [Element("action_root")] private readonly IZephObject actionRoot = null!;
    [Element("action_{0}", count: 3)] private readonly IZephObject[] buttons = null!;
    [Element("buttons_root")] private readonly IZephObject answers = null!;
    [Element("button_accept")] private readonly IZephObject acceptButton = null!;
    [Element("button_cancel")] private readonly IZephObject cancelButton = null!;

    private ObjectBaseActionTooltipItemView[] _actions = [];

    public Action? onSendToShed { get; set; }
    public Action? onRotate { get; set; }
    public Action? onSell { get; set; }
    public Action? onAccept { get; set; }
    public Action? onCancel { get; set; }

    protected override string layoutName => nameof(ObjectBaseMoveTooltip);

    protected override void initTooltipResources()
    {
        _actions = Array.ConvertAll(buttons, button => new ObjectBaseActionTooltipItemView(button));
        ButtonHelper.setupButton(acceptButton, () => onAccept?.Invoke());
        ButtonHelper.setupButton(cancelButton, () => onCancel?.Invoke());
    }

    protected virtual (string cursor, bool isAllowed, Action? onPress)[] actionsFor(ObjectBase obj) =>
        [("inventory", obj.canBeSendToShedByTool, onSendToShed), ("rotate", obj.canBeRotatedByTool, onRotate), ("sell", obj.canSell, onSell)];

    protected override bool onRefresh(ObjectBase obj)
    {
        var actions = actionsFor(obj);
        for (int i = 0; i < _actions.Length; i++)
        {
            _actions[i].active = i < actions.Length;
            if (i >= actions.Length)
                continue;
            var (cursor, isAllowed, onPress) = actions[i];
            _actions[i].view.x = (i - (actions.Length - 1) * 0.5f) * BUTTON_WIDTH;
            _actions[i].setItemInfo(new(0, false, cursor, ACTION_ICON_SIZE, ACTION_ICON_SIZE, isAllowed), () => onPress?.Invoke());
        }
        // In the first lessons there is only one way on.
        cancelButton.active = GameContext.gameManager.tutorManager.isCompletedBaseTutor;
        acceptButton.x = cancelButton.active ? ANSWER_SHIFT : 0;
        return true;
    }

    /// <summary>Nothing else answers until he has said yes or no: they stay in sight, wherever he pulls the map.</summary>
    protected override void onResize(Vec3 top)
    {
        const float HalfAction = BUTTON_WIDTH * 0.5f, Step = HALF_BUTTON + HalfAction;
        float side = GameContext.resolutionProvider.screenScaleWidth * 0.5f, edge = GameContext.resolutionProvider.screenScaleHeight * 0.5f;
        view.setPosition(Math.Clamp(view.x, -side, side), Math.Min(view.y, edge - 1), 0);
        placeRow(actionRoot, top.x, top.y + actionRoot.height * 0.5f, HalfAction);
        answers.y = Math.Max(Math.Min(nearestTile - OVER_ANSWERS, view.y + actionRoot.y - Step), lowestFree + HALF_BUTTON) - view.y;
        actionRoot.y = Math.Max(actionRoot.y, answers.y + Step);
        stayInSight(actionRoot, top.x, _actions.Count(action => action.active) * BUTTON_WIDTH, HalfAction);
        stayInSight(answers, 0, answers.width, HALF_BUTTON);
    }

    /// <summary>Each row by itself: what is in the way of one needn't take the other one from its place.</summary>
    private void stayInSight(IZephObject row, float x, float width, float halfHeight) =>
        row.x = nearestInSight(view.x + x, width, view.y + row.y - halfHeight, view.y + row.y + halfHeight) - view.x;

    /// <summary>Where the ground begins on which the object would land. It must not lie behind the buttons.</summary>
    private float nearestTile
    {
        get
        {
            var obj = tooltipGameObject!;
            var camera = GameContext.world.controller.camera;
            float lowest = float.MaxValue;
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(0, 0), (obj.fieldWidth, 0), (0, obj.fieldHeight), (obj.fieldWidth, obj.fieldHeight)])
                lowest = Math.Min(lowest, camera.worldToUiPoint(new Vec3(obj.x + x, obj.z, obj.y + y)).y);
            return ScreenHelper.toUnits(lowest);
        }
    }
}
