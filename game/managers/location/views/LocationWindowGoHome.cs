/*
 * Lets the player set out without any check of food. It supplies TravelWindow with its cargo bar
 * and button, which lie inside LoadProgressBack, and go asks the location manager for the trip at
 * once. It also adapts the description to Persian and Japanese.
 */
namespace larkmoor.managers.location.views;

/// <summary>A trip for which nobody packs food: to a place that was chosen on the map, and home.</summary>
public sealed class LocationWindowGoHome : TravelWindow
{
    private const float TEXT_FIELD_WIDTH_OFFSET_FIRST_FOR_JAPANESE = -55;

    [Element] private readonly IZephObject LoadProgressBack = null!;
    [Element("LoadProgressBack/ProgressBarCargo")] private readonly IZephObject ProgressBarCargo = null!;
    [Element("LoadProgressBack/ButtonLoadCargo")] private readonly IZephObject ButtonLoadCargo = null!;

    protected override IZephObject cargoBar => ProgressBarCargo;
    protected override IZephObject cargoButton => ButtonLoadCargo;
    protected override int descriptionSize => GameContext.text.isPersianLanguage ? 16 : base.descriptionSize;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        // Set while the resources are made, because the base tells the story in initBeforeShow and
        // needs the writer by then.
        _story.write = write;
    }

    /// <summary>Japanese lines break a little earlier, so that their last sign has room.</summary>
    private static void write(ITextFieldZephObject field, string text, bool isHeading)
    {
        if (GameContext.text.isJapaneseLanguage)
        {
            field.width += TEXT_FIELD_WIDTH_OFFSET_FIRST_FOR_JAPANESE;
            // Half the loss in width goes into the position: a field 400 wide at 0 becomes 345
            // wide at -27.5. If x is its middle, the left edge stays at -200 and the right one
            // moves in.
            field.x += TEXT_FIELD_WIDTH_OFFSET_FIRST_FOR_JAPANESE / 2;
        }
        field.setWrapAndFitText(text);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // The cargo bar and its button disappear together when the common storage is enabled.
        if (openedForLocation != null)
            LoadProgressBack.active = !GameContext.gameManager.storageManager.commonStorageEnabled;
    }

    protected override void loadCargo() => windows.showWindow(LarkmoorWindowProvider.LoadGoodsWindow);

    protected override void go() => places.viewPlayerLocation(openedForLocation);
}
