using engine.core.localization;
using engine.core.managers.location;
using larkmoor.businesslogic.boat.controllers;

namespace larkmoor.managers.location.views;

/// <summary>What one should know before a trip: where it goes, what it asks for, and what lies in the hold.</summary>
public abstract class TravelWindow : UIWindow
{
    private const float WHEEL_SPEED = 8;

    [Element] private readonly PictureSlot LocationImageAnchor = null!;
    [Element] private readonly IZephObject RequiredmaterialsView = null!;
    [Element("RequiredmaterialsView/TextView")] private readonly ITextFieldZephObject _materialsText = null!;
    [Element] private readonly IZephObject ButtonCloseView = null!;
    [Element] private readonly IZephObject Scrollbar = null!;
    [Element] protected readonly IZephObject TextContainer = null!;
    [Element("TextContainer/Content")] protected readonly IZephObject Content = null!;
    [Element] private readonly IZephObject ButtonGoActive = null!;

    private readonly List<ITextFieldZephObject> _generatedFields = [];
    private readonly ScrollbarControl _scrollBar = new();
    private ProgressBarBase _progressBarCargo = null!;
    private float _currentHeight;

    protected static LarkmoorLocationManager places => LarkmoorGameManager.instance.places;
    protected static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;
    protected static BoatManager boat => LarkmoorGameManager.instance.boatManager;

    protected Location? openedForLocation { get; private set; }
    protected abstract IZephObject cargoBar { get; }
    protected abstract IZephObject cargoButton { get; }
    protected virtual int descriptionSize => 22;

    protected override void initWindowResources()
    {
        _materialsText.text = GameContext.text["lw_RequiredMaterials"];
        ButtonHelper.setupButton(RequiredmaterialsView, (_, _, _) => openCargo());
        ButtonHelper.setupButton(ButtonCloseView, closeWindowHandler);
        ButtonHelper.setupButton(ButtonGoActive, (_, _, _) => onGoClick(), GameContext.text["btnStartExpedition"]);
        ButtonHelper.setupButton(cargoButton, (_, _, _) => loadCargo(), GameContext.text["lw_btnLoadCargo"]);
        _progressBarCargo = new ProgressBarBase(cargoBar);
        setTooltip(cargoBar, GameContext.text["lw_progressCargoTip"], Align.UpperLeft);
        _scrollBar.init(Content, TextContainer, Scrollbar, WHEEL_SPEED);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        if (parameters?.GetValueOrDefault("location") is not Location location)
        {
            openedForLocation = null;
            return;
        }
        if (location == openedForLocation)
            return;
        openedForLocation = location;
        generateTextField();
        LocationImageAnchor.show(ResourcePaths.getItemBundleSpecificUrl(location.iconName));
        _scrollBar.onContentUpdated();
        _scrollBar.setDefaultPosition(Align.UpperCenter);
    }

    protected override void onRefreshWindow() => _progressBarCargo.updateProgress((int)boat.storageCurrentWeight, boat.storageMaxCapacity);

    protected void openCargo()
    {
        if (openedForLocation != null)
            windows.showWindow(LarkmoorWindowProvider.LoadedProductsBoatWindow, new ParametersCollection { ["location"] = openedForLocation.id });
    }

    protected abstract void loadCargo();
    protected abstract void onGoClick();

    // ---- the description ----

    private void generateTextField()
    {
        foreach (var field in _generatedFields)
            field.destroy();
        _generatedFields.Clear();
        _currentHeight = 0;
        var title = createField(openedForLocation!.description, format("/font/Tahoma-Bold-Ex.otf", 28, "#5c3826"));
        var text = createField(openedForLocation.descriptionText, format("/font/TAHOMA.ttf", descriptionSize, "#9f462e"));
        Content.height = Math.Max(_currentHeight, TextContainer.height);
        Content.y = (TextContainer.height - Content.height) / 2;
        title.y = (Content.height - title.height) / 2;
        text.y = Content.height / 2 - title.height - text.height / 2;
    }

    protected virtual void write(ITextFieldZephObject field, string text) => field.text = text;

    private static TextFormat format(string font, int size, string color) => new(size, LanguageHelper.getCorrectFont(font), (int)Align.UpperLeft, color);

    private ITextFieldZephObject createField(string text, TextFormat format)
    {
        var field = GameContext.gameObjectProvider.createUITextField("generatedField", format);
        field.width = TextContainer.width;
        write(field, text);
        field.height = field.boundsMaxSize.y;
        Content.addChild(field);
        _currentHeight += field.height;
        _generatedFields.Add(field);
        return field;
    }
}
