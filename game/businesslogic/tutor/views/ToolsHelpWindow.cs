/*
 * Shows one of two help films, chosen by the "type" parameter. initWindowResources builds the
 * parts and switches them off. Before each showing the last part is put away, and the chosen one
 * is reset, switched on and started. _currentWindowPart is the part on show, and it is let go
 * again when the window leaves the scene. Step 19 of the tutorial opens the window with the type
 * for chopping.
 */
using engine.core.ui.managers.queue;
using engine.core.ui.windows.tutorial;
using larkmoor.businesslogic.achievements.views.part;
using larkmoor.businesslogic.tutor.views.parts;

namespace larkmoor.businesslogic.tutor.views;

/// <summary>Shows in a little film how one chops a tree, or moves something that stands on the farm.</summary>
public sealed class ToolsHelpWindow : UIWindow
{
    private const float PICTURE_AIR = 8;

    [Element] private readonly IZephObject left_up_frame = null!;
    [Element] private readonly IZephObject left_down_frame = null!;
    [Element] private readonly IZephObject right_up_frame = null!;
    [Element] private readonly IZephObject right_down_frame = null!;
    [Element] private readonly IZephObject ButtonContinue = null!;
    [Element] private readonly IZephObject HelpMoveContainer = null!;
    [Element] private readonly IZephObject HelpChopsContainer = null!;
    [Element] private readonly IZephObject HelpAchievementsContainer = null!;

    private HelpMoveWindowPart _helpMovePart = null!;
    private HelpChopsWindowPart _helpChopsPart = null!;
    private HelpWindowPartBase? _currentWindowPart;

    public override int windowDisplayPriority => (int)WindowsPriorities.ToolsHelpWindow;
    public override bool needForcedDisplay => false;

    protected override void initWindowResources()
    {
        screenFrame.around(left_up_frame, right_up_frame, left_down_frame, right_down_frame, PICTURE_AIR);
        _helpMovePart = new(this, HelpMoveContainer);
        _helpChopsPart = new(this, HelpChopsContainer);
        // The one false passes through the chain to all three parts. The achievements part is kept
        // in no field, since no type below selects it and it only has to be switched off.
        _helpMovePart.active = _helpChopsPart.active = new HelpAchievementsWindowPart(this, HelpAchievementsContainer).active = false;
        ButtonHelper.setupButton(ButtonContinue, closeWindowHandler, GameContext.text["HelpToolWindowButtonClear"]);
    }

    protected override void initPlatformDependecies()
    {
    }

    protected override void initBeforeShow()
    {
        // Comes before the new choice, because afterwards the field no longer tells which part was
        // visible, and two films could stand on top of each other.
        hideCurrentWindowPart();
        // Missing parameters, a missing type and an unknown one all end in null, and then the
        // window appears without a film.
        _currentWindowPart = parameters?.GetValueOrDefault("type") switch
        {
            ToolsHelpWindowType.CHOP_OBJECTS_TYPE => _helpChopsPart,
            ToolsHelpWindowType.MOVE_OBJECTS_TYPE => _helpMovePart,
            _ => null,
        };
        if (_currentWindowPart is not { } part)
            return;
        part.reset();
        part.active = true;
        part.startNextAnimation();
    }

    /// <summary>
    /// Does nothing when no part is on show, so it may run before the first showing and twice in a
    /// row.
    /// </summary>
    private void hideCurrentWindowPart()
    {
        _currentWindowPart?.active = false;
        _currentWindowPart?.reset();
        _currentWindowPart = null;
    }

    protected override void onWindowRemoveFromScene()
    {
        // The part is reset and forgotten here, so nothing of it stays active after the window has
        // gone, and the next showing begins with null.
        hideCurrentWindowPart();
        base.onWindowRemoveFromScene();
    }
}
