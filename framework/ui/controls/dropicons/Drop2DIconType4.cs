/*
 * Flies an icon straight to its end with a signed quantity next to it. init() takes a text view
 * from a shared pool or makes one, onMoved() keeps it level with the picture, and destroy() puts
 * it back for the next icon.
 */
using engine.core.managers.drop;
using engine.core.ui.controls.popupnotifications;

namespace engine.core.ui.controls.dropicons;

/// <summary>Has its amount beside it, which rises or falls with it: a price that was paid, a coin that was found.</summary>
public class Drop2DIconType4 : Drop2DIcon
{
    private sealed class Pool : Stack<PopupNotificationsView>;

    private PopupNotificationsView? _amount;
    private float _below;

    protected override bool tellsItsLanding => false;

    public override void init(DropItem dropItem, DropParams dropParams)
    {
        _amount = GameRoot.single<Pool>().TryPop(out var free) ? free : GameContext.gameObjectProvider.createPopupNotificationsView();
        _below = dropParams.startCorrectionY;
        base.init(dropItem, dropParams);
        if (_amount?.view is not { } view)
            return;
        view.showAndRemoveVirtualNullParent();
        container.addChildAtTop(view);
        view.setPosition(start.x + dropParams.startCorrectionX, start.y + _below, 0);
        view.alpha = 1;
        _amount.setColor(0);
        _amount.setText((dropItem.isQuantityPositive ? "+" : "-") + dropItem.quantity);
    }

    protected override IEnumerable<Leg> way() => [new(duration, end.x, end.y, ZephTween.EaseType.easeInQuad, ZephTween.EaseType.easeOutQuad)];

    /// <summary>
    /// Just the height follows; x stays as init() set it.
    /// </summary>
    protected override void onMoved(IZephObject picture) => _amount?.view?.y = picture.y + _below;

    protected override void destroy()
    {
        base.destroy();
        if (_amount == null)
            return;
        _amount.view?.hideAndUseVirtualNullParent();
        GameRoot.single<Pool>().Push(_amount);
        // Forgotten once it is in the pool: a second destroy() would otherwise push the same view
        // again, and two icons could then write to it.
        _amount = null;
    }
}
