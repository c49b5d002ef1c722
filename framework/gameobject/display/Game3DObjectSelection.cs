/*
 * Takes an outline from the shared cache by colour and footprint and lays it at its object;
 * another call with the same key only moves it, while a new outline also grows in.
 */
namespace engine.core.gameobject.display;

/// <summary>The outline of a modelled object. It grows to its size when it appears.</summary>
public sealed class Game3DObjectSelection(ObjectBase target) : GameObjectSelection(target)
{
    private const float GROW_TIME = 0.15f;
    private const float FIRST_SIZE = 0.8f;

    public override void show(uint color)
    {
        if (_lastSelectionWidth == 0)
            _lastSelectionWidth = _target.selectionWidth;
        if (_lastSelectionHeight == 0)
            _lastSelectionHeight = _target.selectionHeight;
        var (width, height) = (_lastSelectionWidth, _lastSelectionHeight);
        // Width 2 and height 3 add 203 to the colour's part; keys stay distinct while height is
        // below 100 and width below 1000.
        long key = (long)color * 100000 + width * 100 + height;
        if (_selection?.key != key)
            hide();
        bool isNew = _selection == null;
        _selection ??= getSelectionModelFromCache(key, color, width, height);

        var view = _selection.view;
        var (x, y, z) = _target.center3d;
        view.setPosition(x, y + LIFT + _target.meta.liftUpSelection, z);
        view.setRotation(0, width == height ? 0 : _target.selectionRotation, 0);
        if (!isNew)
            return;
        // Shrunk before it becomes active, because a reused outline still has its last scale. The
        // tween belongs to the selection, so hide() can stop it.
        grow(0);
        ZephTween.to(_selection, tween => grow(tween.getTweenValue(0, 1, ZephTween.EaseType.easeOutBack)), GROW_TIME);
        view.active = true;
        World3DLayers.field.addChild(view);

        void grow(float part)
        {
            float size = FIRST_SIZE + (1 - FIRST_SIZE) * part;
            view.setScale(width * size, 1, height * size);
        }
    }
}
