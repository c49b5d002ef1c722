using engine.core.ui.controls;

namespace engine.core.ui.managers;

/// <summary>The picture beside the pointer that tells what a click on the map will do.</summary>
public class CursorManager
{
    private const float CURSOR_WIDTH = 50;
    private const float CURSOR_HEIGHT = 50;

    private IZephObject? _actionCursorContainer;
    private string? _currentActionCursorType;
    private ImageItem? _cursorImage;
    private bool _isForWindow;

    public static CursorManager instance => GameRoot.single<CursorManager>();

    /// <param name="type">A name of the cursor table; none takes the picture away.</param>
    /// <param name="offsetX">From the pointer.</param>
    /// <param name="offsetY">From the pointer.</param>
    /// <param name="isForWindow">It tells what a click in a window will do, and stays over it.</param>
    public virtual void setActionCursor(string? type, float offsetX = 0, float offsetY = 0, bool isForWindow = false)
    {
        _isForWindow = isForWindow;
        if (type is null)
        {
            _cursorImage?.unParent();
            _cursorImage?.destroy(false);
            _cursorImage = null;
            _currentActionCursorType = null;
            return;
        }
        _currentActionCursorType = type;
        if (PredefinedActionCursors.getFullUrl(type) is not { } url)
        {
            Log.w($"No cursor with name '{type}' found.", LogTag.UI);
            return;
        }
        _cursorImage = ImageItem.CreateIfNeedAndOldDestroy(_cursorImage, url, CURSOR_WIDTH, CURSOR_HEIGHT, _actionCursorContainer ??= makeContainer());
        _cursorImage?.view.setPosition(offsetX, offsetY, 0);
        follow();
    }

    private IZephObject makeContainer()
    {
        var made = GameContext.gameObjectProvider.createUIEmpty("action_cursor");
        made.enable = false;
        UIContext.staticsGui.addChild(made);
        GameContext.framesListener.onUpdate += onMouseMove;
        return made;
    }

    private void onMouseMove(float deltaTime)
    {
        if (_currentActionCursorType != null)
            follow();
    }

    private void follow()
    {
        if (_actionCursorContainer is not { parent: { } layer } || GameContext.userInputProvider is not { } input)
            return;
        var (x, y, _) = layer.globalToLocal(new Vec3(input.mousePositionX, input.mousePositionY, 0));
        (_actionCursorContainer.x, _actionCursorContainer.y) = (x, y);
        _actionCursorContainer.active = _isForWindow || !input.isOverInterface; // it would cover the button
    }
}
