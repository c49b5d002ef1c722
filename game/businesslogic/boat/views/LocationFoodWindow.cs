/*
 * Lets the player choose food for a trip and shows how far it covers the calories needed. The
 * choice itself is held by LocationManager; initBeforeShow takes the location and an optional
 * progress callback from the parameters, and onRefreshWindow fills the rows and the bar. A step on
 * a row goes to LocationManager through LocationFoodWindowData.change and comes back as
 * onChangeItemValue, which redraws and tells whoever opened the window.
 */
using larkmoor.businesslogic.boat.models;
using larkmoor.businesslogic.boat.views.icons;

namespace larkmoor.businesslogic.boat.views;

/// <summary>What the player takes along to eat. The choice is kept until the trip.</summary>
public sealed class LocationFoodWindow : UIWindow
{
    private static readonly Vec2 CELL = new(184, 428);

    [Element] private readonly IZephObject ButtonCloseView = null!;
    [Element] private readonly IZephObject ButtonReadyView = null!;
    [Element] private readonly IZephObject ButtonAutoLoadView = null!;
    [Element] private readonly IZephObject ProgressBarFoodView = null!;
    [Element] private readonly ITextFieldZephObject TitleTextView = null!;
    [Element] private readonly ITextFieldZephObject DescriptionTextView = null!;
    [Element] private readonly IZephObject ItemsPanelAnchorView = null!;
    [Element] private readonly IZephObject ArrowTopView = null!;
    [Element] private readonly IZephObject ArrowDownView = null!;

    private ProgressBarBase _progressBarFood = null!;
    private InfiniteScrollablePanelBase _itemsPanel = null!;
    private Location? _openedForLocation;
    private Action? _onFoodProgress;
    private List<LocationFoodWindowData>? _foodData;

    public override string resourcePath => "windows/FoodLoadBoatWindow.json";

    private static LocationManager places => GameContext.gameManager.locationManager;

    protected override void initWindowResources()
    {
        TitleTextView.text = GameContext.text["lfw_foodTitle"];
        DescriptionTextView.text = GameContext.text["lfw_description"];
        ButtonHelper.setupButton(ButtonAutoLoadView, onAutoLoadClick, GameContext.text["lfw_autoLoad"]);
        ButtonHelper.setupButton(ButtonCloseView, closeWindowHandler);
        // Does the same as the close button: each step has already reached LocationManager, so
        // there is nothing left to confirm.
        ButtonHelper.setupButton(ButtonReadyView, closeWindowHandler, GameContext.text["btnReady"]);
        _progressBarFood = new ProgressBarBase(ProgressBarFoodView);
        setTooltip(ProgressBarFoodView, GameContext.text["lw_notEnoughFoodTip"], Align.UpperLeft);
        _itemsPanel = new(this, typeof(LocationFoodWindowIcon), Orientation.Vertical, new Table(1, 3), 3, new Vec2(0, 0), CELL);
        _itemsPanel.attachPanel(ItemsPanelAnchorView);
        _itemsPanel.attachArrows(ArrowTopView, ArrowDownView);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Here the parameter is the Location itself, while LoadedProductsBoatWindow expects an id
        // under the same name. Any other type leaves it null.
        _openedForLocation = parameters?.GetValueOrDefault("location") as Location;
        _onFoodProgress = parameters?.GetValueOrDefault("onFoodProgress") as Action;
    }

    protected override void onRefreshWindow()
    {
        _itemsPanel.reloadPanelData(getItemsData());
        _itemsPanel.refreshPageContent();
        showFood();
    }

    private List<LocationFoodWindowData> getItemsData()
    {
        // Made once and then reused. All food in the configuration gets a row, even when none of
        // it is in stock.
        _foodData ??= [.. GameContext.dynamicConfig.allItemsById.Values.Where(item => item.isFood).Select(food => new LocationFoodWindowData(food.id, onChangeItemValue))];
        // The rows are kept when the window is shown for another place, so each refresh gives them
        // the current location. With null no row can be increased.
        _foodData.ForEach(row => row.openedForLocation = _openedForLocation);
        return _foodData;
    }

    /// <summary>
    /// Compares the chosen load with what the trip needs; without a location the goal is 0.
    /// </summary>
    private void showFood() => _progressBarFood.updateProgress(places.currentLoad, _openedForLocation?.needCalories ?? 0);

    /// <summary>
    /// The rows stay the same and read their counts live, so the panel needs no new data.
    /// </summary>
    private void onChangeItemValue()
    {
        _itemsPanel.refreshPageContent(); // with enough of one thing nobody needs more of another
        showFood();
        _onFoodProgress?.Invoke();
    }

    private void onAutoLoadClick()
    {
        // Without a location nothing is chosen, but the callback and the refresh still follow.
        if (_openedForLocation != null)
            places.autoChooseFood(_openedForLocation);
        _onFoodProgress?.Invoke();
        // Automatic choice may change several rows at once, so the whole window is refreshed, the
        // bar included.
        refreshWindow();
    }
}
