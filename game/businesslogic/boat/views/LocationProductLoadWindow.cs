/*
 * Lets the player choose how many units of one item to move between the shore stock and the boat,
 * and moves them only when a load or unload button is pressed. The whole choice is one signed
 * number, _quantityDifference: above zero goes aboard, below zero goes ashore. Quantities, weights
 * and button limits are computed from it on the fly, so stepping up and down leaves the stock
 * itself alone. initBeforeShow takes the item and clears the choice, the plus and minus control
 * feeds onValueChanged, and updateStorageView redraws. onLoadProduct or onUnloadProduct then hands
 * the amount to BoatManager and closes the window.
 */
using larkmoor.businesslogic.boat.controllers;

namespace larkmoor.businesslogic.boat.views;

/// <summary>How many of one kind of goods go aboard, or ashore.</summary>
public sealed class LocationProductLoadWindow : UIWindow
{
    [Element] private readonly IZephObject ButtonCloseView = null!;
    [Element] private readonly ITextFieldZephObject TextTitleView = null!;
    [Element] private readonly ITextFieldZephObject TextItemNameView = null!;
    [Element] private readonly ITextFieldZephObject TextWeight = null!;
    [Element] private readonly PictureSlot ImageAnchorView = null!;
    [Element] private readonly ITextFieldZephObject TextStorageView = null!;
    [Element] private readonly ITextFieldZephObject TextStorageCountView = null!;
    [Element] private readonly ITextFieldZephObject TextBoatView = null!;
    [Element] private readonly ITextFieldZephObject TextBoatCountView = null!;
    [Element] private readonly ITextFieldZephObject TextBoatWeightView = null!;
    [Element] private readonly ITextFieldZephObject TextBoatWeightCountView = null!;
    [Element] private readonly ITextFieldZephObject TextLoadTotalCountView = null!;
    [Element] private readonly IZephObject ProgressBarCargoView = null!;
    [Element] private readonly IZephObject ButtonPlusActiveView = null!;
    [Element] private readonly IZephObject ButtonPlusDisabledView = null!;
    [Element] private readonly IZephObject ButtonMinusActiveView = null!;
    [Element] private readonly IZephObject ButtonMinusDisabledView = null!;
    [Element] private readonly IZephObject ButtonGreyLoadView = null!;
    [Element] private readonly IZephObject ButtonGreenLoadView = null!;
    [Element] private readonly IZephObject ButtonRedUnloadView = null!;

    private ProgressBarBase _progressBarCargo = null!;
    private PlusMinusHoldControl _plusMinusControl = null!;
    private ItemMeta? _openedForItem;
    private int _quantityDifference;

    private static BoatManager boat => BoatManager.instance;
    private static StorageManager barn => GameContext.gameManager.storageManager;

    // ---- what would be ----

    private long remainAtStorageQuantity => _openedForItem is { } item
        ? (barn.hasItemInStorage(item.id) ? barn.getItemQuantity(item.id) : GameContext.gameManager.shedManager!.countObjectInShed(item.id)) - _quantityDifference
        : 0;

    /// <summary>
    /// Mirrors the shore figure: what one side loses the other gains, so their sum stays the same
    /// while the player chooses. With 5 aboard and a difference of -2 this gives 3.
    /// </summary>
    private long remainAtBoatQuantity => _openedForItem is { } item ? boat.getItemQuantity(item.id) + _quantityDifference : 0;
    /// <summary>
    /// Weight of the whole hold as if the choice were already carried out: 40 now, 3 per unit and a
    /// difference of -2 give 34. canIncreaseValue wants room for one more unit on top of this: at a
    /// capacity of 50, 48 here and 3 per unit, 50 - 48 - 3 = -1 stops the plus button, unless the
    /// difference is negative.
    /// </summary>
    private long boatCurrentCapacityWithOurChanges => boat.storageCurrentWeight + (_openedForItem?.weight ?? 0) * _quantityDifference;

    /// <summary>What was aboard has room there, even if the hold has become smaller.</summary>
    private bool canIncreaseValue => _openedForItem is { } item && remainAtStorageQuantity > 0
        && (_quantityDifference < 0 || boat.storageMaxCapacity - boatCurrentCapacityWithOurChanges - item.weight >= 0);

    /// <summary>
    /// Lets the choice go down until nothing of the item is left aboard: with 5 aboard the
    /// difference can reach -5, and on its way below zero loading turns into unloading.
    /// </summary>
    private bool canDecreaseValue => remainAtBoatQuantity > 0;

    // ---- the window ----

    protected override void initWindowResources()
    {
        TextTitleView.text = GameContext.text["lplw_titleText"];
        TextStorageView.text = GameContext.text["lplw_storageQuantity"];
        TextBoatView.text = GameContext.text["lplw_boatQuantity"];
        TextBoatWeightView.text = GameContext.text["lplw_boatWeight"];
        ButtonHelper.setupButton(ButtonCloseView, closeWindowHandler);
        ButtonHelper.setupButton(ButtonGreyLoadView, onLoadProduct, GameContext.text["lplw_buttonLoadText"]);
        // Stands in while nothing is chosen. It shares the handler of the green button, which
        // returns at a difference of 0, so a click here moves nothing.
        ButtonGreyLoadView.showReady(false);
        ButtonHelper.setupButton(ButtonGreenLoadView, onLoadProduct, GameContext.text["lplw_buttonLoadText"]);
        ButtonHelper.setupButton(ButtonRedUnloadView, onUnloadProduct, GameContext.text["lplw_buttonUnloadText"]);
        _progressBarCargo = new ProgressBarBase(ProgressBarCargoView);
        _plusMinusControl = new PlusMinusHoldControl(ButtonPlusActiveView, ButtonMinusActiveView, ButtonPlusDisabledView, ButtonMinusDisabledView);
        // The limits go in as functions, so the control reads them afresh after each change
        // instead of keeping the values of this moment.
        _plusMinusControl.setupCallbacks(() => canIncreaseValue, () => canDecreaseValue, onValueChanged);
        if (GameContext.text.isPersianLanguage)
        {
            // Persian reads from right to left, so the counts go left and their labels right. The
            // shifts are relative to the present position: running this twice on the same view
            // would move them twice.
            foreach (var count in (IZephObject[])[TextStorageCountView, TextBoatCountView, TextBoatWeightCountView])
                count.x -= 250;
            foreach (var label in (ITextFieldZephObject[])[TextStorageView, TextBoatView, TextBoatWeightView])
            {
                label.x += 100;
                UIAlignHelper.changeTextAlignForPersianLanguage(label, Align.UpperRight);
            }
        }
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Missing parameters, a missing key or a value of another type all give null. Then both
        // quantities are 0, both limits are false and the two handlers return early.
        _openedForItem = parameters?.GetValueOrDefault("itemMeta") as ItemMeta;
        // Cleared with each new item, or a choice made for an earlier one would be applied to
        // this.
        _quantityDifference = 0;
        TextItemNameView.text = _openedForItem?.description ?? "";
        TextWeight.text = number(_openedForItem?.weight ?? 0);
        ImageAnchorView.show(_openedForItem);
    }

    protected override void onRefreshWindow()
    {
        _plusMinusControl.onRefresh();
        updateStorageView();
    }

    private void updateStorageView()
    {
        int chosen = _quantityDifference;
        TextStorageCountView.text = number(remainAtStorageQuantity);
        TextBoatCountView.text = number(remainAtBoatQuantity);
        // Only this item's share of the load, while the bar below shows the whole hold.
        TextBoatWeightCountView.text = number(remainAtBoatQuantity * (_openedForItem?.weight ?? 0));
        _progressBarCargo.updateProgress((int)boatCurrentCapacityWithOurChanges, boat.storageMaxCapacity);
        (ButtonGreyLoadView.active, ButtonGreenLoadView.active, ButtonRedUnloadView.active) = (chosen == 0, chosen > 0, chosen < 0);
        TextLoadTotalCountView.active = chosen != 0;
        // Only the plus sign has to be added, since a negative number brings its own: 4 becomes
        // "+4" and -3 stays "-3".
        TextLoadTotalCountView.text = chosen > 0 ? "+" + number(chosen) : number(chosen);
    }

    private static string number(long value) => value.ToString(CultureInfo.InvariantCulture);

    private void onValueChanged(int step)
    {
        // Tests the limit of the direction asked for before the number changes, so a refused step
        // leaves both the choice and the display as they were.
        if (step > 0 ? !canIncreaseValue : step < 0 && !canDecreaseValue)
            return;
        _quantityDifference += step;
        updateStorageView();
    }

    private void onLoadProduct()
    {
        if (_quantityDifference <= 0 || _openedForItem is not { } item)
            return;
        boat.addItemsToBoat(new() { [item.id] = _quantityDifference });
        closeWindow();
    }

    private void onUnloadProduct()
    {
        if (_quantityDifference >= 0 || _openedForItem is not { } item)
            return;
        // The sign only tells the direction here, so it is turned round: a difference of -3 takes
        // 3 off the boat.
        boat.removeItemsFromBoat(new() { [item.id] = -_quantityDifference });
        closeWindow();
    }
}
