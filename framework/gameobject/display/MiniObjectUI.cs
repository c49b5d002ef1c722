/*
 * Lays up to two images over a puzzle piece's cell, one per flag. Setting a flag creates its image
 * on first need and afterwards only switches it on or off. The images don't follow the piece by
 * themselves, so update() has to run when it moves.
 */
using engine.core.ui.controls;

namespace engine.core.gameobject.display;

/// <summary>The marks that lie over a piece of a puzzle: it is chosen, or it is frozen.</summary>
public sealed class MiniObjectUI(MiniObjectBase piece)
{
    private ImageItem? _selectorImage, _freezeImage;
    private bool _isSelected, _isFreezed, _isDestroyed;

    public bool selected { get => _isSelected; set => show(ref _isSelected, value, ref _selectorImage, piece.meta.selectorImagePath); }
    public bool freezed { get => _isFreezed; set => show(ref _isFreezed, value, ref _freezeImage, piece.meta.freezeImagePath); }

    private void show(ref bool mark, bool value, ref ImageItem? image, string? path)
    {
        // Both flags start false, so an image is first made when its flag turns true. After
        // destroy() a setter changes nothing.
        if (mark == value || _isDestroyed)
            return;
        mark = value;
        if (image == null)
        {
            var field = piece.fieldManager;
            image = ImageItem.Create(ResourcePaths.getItemBundleSpecificUrl(path), field.cellWidth, field.cellHeight, null);
            if (image == null)
                return;
            field.addToUILayer(image);
            image.load(null, null);
        }
        // Comes before update(), which passes over inactive images.
        image.active = value;
        update();
    }

    /// <summary>Puts the marks where the piece is, or is about to be.</summary>
    public void update()
    {
        place(_selectorImage);
        place(_freezeImage);
    }

    private void place(ImageItem? image)
    {
        // Rows count downwards, so y is negated: with cells of 50 by 50, a piece at 2, 3 gives
        // 100, -150.
        if (image is { active: true })
            image.view.setPosition(piece.fieldManager.cellWidth * piece.x, -(piece.fieldManager.cellHeight * piece.y), 0);
    }

    public void destroy()
    {
        _isDestroyed = true;
        _selectorImage?.destroy(false);
        _freezeImage?.destroy(false);
        _selectorImage = _freezeImage = null;
        _isSelected = _isFreezed = false;
    }
}
