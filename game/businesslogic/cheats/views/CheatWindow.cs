/*
 * Lets a developer run cheats from a typed command with four arguments or from a paged grid of
 * buttons. Each refresh rebuilds the grid's data: present makes the buttons that depend on the
 * current state anew, while fillFixed builds the others once into _itemsCollection. Labels serve
 * as keys in both steps, so a label can appear only once. Each button's action goes through
 * guarded, which tests the developer flag at the click, and the tools write their result to the
 * info line through say.
 */
using engine.core.managers.cheats;
using larkmoor.businesslogic.cheats.icons;

namespace larkmoor.businesslogic.cheats.views;

/// <summary>The developers' window: a line to type commands in, and a button for whatever is needed every day.</summary>
public sealed class CheatWindow : UIWindow
{
    private const int ROWS = 5;
    private const int COLUMNS = 3;

    /// <summary>What a button of the list does.</summary>
    public delegate void BtnClick();

    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly ITextFieldZephObject WindowTitle = null!;
    [Element] private readonly ITextFieldZephObject InfoText = null!;
    [Element] private readonly IZephObject PerformCustomCommandButton = null!;
    [Element] private readonly IZephObject ButtonsPanelAnchor = null!;
    [Element] private readonly IZephObject ArrowLeft = null!;
    [Element] private readonly IZephObject ArrowRight = null!;
    [Element] private readonly CheatInput CustomCommandView = null!;
    [Element("CustomArg{0}", count: 4)] private readonly CheatInput[] _arguments = null!;

    /// <summary>Buttons that are always the same, by their labels.</summary>
    private readonly ParametersCollection _itemsCollection = [];
    private InfiniteScrollablePanelBase _btnPanel = null!;

    public override bool needPlaySoundClose => false;

    private static CheatManager cheats => GameContext.gameManager.cheatManager;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        WindowTitle.text = GameContext.text["cheatTitle"];
        ButtonHelper.setupButton(CloseButton, onCloseClick);
        ButtonHelper.setupButton(PerformCustomCommandButton, onPerformCustomCommandHandler, GameContext.text["btnPerform"]);
        CustomCommandView.hint = "type command here..";
        for (int i = 0; i < _arguments.Length; i++)
            _arguments[i].hint = $"argument {i + 1}...";
        // Prepend makes a new sequence and leaves _arguments as it is, so enter works in all five
        // boxes while the argument indexes stay 0 to 3.
        foreach (var input in _arguments.Prepend(CustomCommandView))
            input.onEnter += _ => onPerformCustomCommandHandler();
        // The grid is 5 rows by 3 columns, so 15 buttons fit at once.
        _btnPanel = new(this, typeof(CheatIcon), Orientation.Horizontal, new Table(ROWS, COLUMNS), ROWS, Vec2.zero, new Vec2(376, 77));
        _btnPanel.attachPanel(ButtonsPanelAnchor);
        _btnPanel.attachArrows(ArrowLeft, ArrowRight);
        say("");
    }

    protected override void onRefreshWindow()
    {
        _btnPanel.reloadPanelData(getItemsData());
        _btnPanel.refreshPageContent();
        base.onRefreshWindow();
    }

    private void onCloseClick()
    {
        closeWindow();
        // Clears the last result, so that it does not linger if this same window is shown again.
        say("");
    }

    private void onPerformCustomCommandHandler() =>
        cheats.performCustomCommand(CustomCommandView.text, _arguments[0].text, _arguments[1].text, _arguments[2].text, _arguments[3].text);

    private void say(string line) => InfoText.text = line;

    // ---- the buttons ----

    private List<object?> getItemsData()
    {
        // The fixed buttons are built at the first refresh and reused by later ones.
        if (_itemsCollection.Count == 0)
            fillFixed();
        var all = new ParametersCollection();
        // present() goes first, so its button wins over a fixed one with the same label.
        foreach (var (label, run) in present().Concat(_itemsCollection.Select(entry => (entry.Key, (BtnClick)entry.Value!))))
            all.TryAdd(label, run); // two lists may name the same
        // CheatIcon.setup accepts only a pair of string and BtnClick and ignores anything else, so
        // the stored object is cast back to the delegate type here.
        return [.. all.Select(entry => (object)KeyValuePair.Create(entry.Key, entry.Value as BtnClick))];
    }

    /// <summary>What depends on where the player is, and on what is on.</summary>
    private IEnumerable<(string label, BtnClick run)> present()
    {
        var places = GameContext.gameManager.locationManager;
        // The current location gets no button, and an id for which no location is found is passed
        // over.
        foreach (int id in CheatManager.getGoToLocationsItems().Where(id => id != places.currentLocation.id))
        {
            if (GameLocations.getLocationById(id) is { } location)
                yield return ("Go to " + location.name, guarded(() => places.viewPlayerLocation(location)));
        }
        // Labels name what the click will do, not how things stand: while the HUD is disabled its
        // button reads "Enable HUD". Only the actions wrapped in refreshing rebuild the list
        // themselves, so that their label turns over at once.
        yield return (cheats.mapGenerationMode ? "Unset map generation mode" : "Set map generation mode", guarded(cheats.activateMapGenerationMode));
        yield return (GameContext.uiContext.hudDisable ? "Enable HUD" : "Disable HUD", refreshing(GameContext.uiContext.disableEnableHud));
        yield return (cheats.fixCameraMode ? "Unfix camera" : "Fix camera", refreshing(cheats.changeCameraMode));
        // Without a drop manager there is nothing to switch, and the button is left out.
        if (GameContext.gameManager.dropManager is { } drops)
            yield return (drops.dropDisable ? "Enable drop" : "Disable drop", refreshing(drops.disableEnableDrop));
        yield return (cheats.hideOfferMode ? "Unset hide offer mode" : "Set hide offer mode", guarded(cheats.activateHideOfferMode));
        yield return (cheats.disabledDialogsMode ? "Enable dialog" : "Disable dialog", guarded(cheats.activateDialogMode));
    }

    private void fillFixed()
    {
        amounts(CheatManager.getAddGoldItems(), "gold", cheats.addGold);
        amounts(CheatManager.getAddCoinsItems(), "coins", cheats.addCoins);
        amounts(CheatManager.getAddExpItems(), "exp", cheats.addExp);
        // The manager's own tools are added before the field tools, so on equal labels the
        // manager's stays. The click goes through use, which may ask a question first.
        foreach (var tool in cheats.tools.Concat(fieldTools()))
            add(tool.label, () => use(tool));
        foreach (var item in CheatManager.getAddItems())
        {
            // Both values stay text, for the label as well as for the call.
            string name = item.getText("name"), count = item.getText("count");
            add($"Add {count} {name}", () => cheats.addItemToStorage(name, count));
        }
    }

    /// <summary>
    /// One button for each number: 100 with "gold" gives "Add 100 gold", which calls give(100). A
    /// repeated number yields the same label and so no second button.
    /// </summary>
    private void amounts(IEnumerable<int> numbers, string of, Action<long> give)
    {
        foreach (int number in numbers)
            add($"Add {number} {of}", () => give(number));
    }

    /// <summary>
    /// All fixed buttons are stored through here, which is what gives them the developer check. A
    /// button added by another way would have to be wrapped by itself.
    /// </summary>
    private void add(string label, Action run) => _itemsCollection.TryAdd(label, guarded(run));

    /// <summary>
    /// The camera entry is built directly because it has no question and its result is computed at
    /// the click. The others go through tool, as their actions return nothing.
    /// </summary>
    private static IEnumerable<CheatTool> fieldTools() =>
    [
        tool("Reset field", "Reset location. Are you sure?", cheats.resetField, "Field is reseted. Reload a game."),
        tool("Full clear field", "Full clear location. Are you sure?", cheats.clearField, "Sector clear. Reload a game."),
        tool("Mark fog", "Mark fog location. Are you sure?", cheats.markFog, "Location is covered. Reload a game."),
        tool("Unmark fog", "Unmark fog. Are you sure?", cheats.unmarkFog, "Location is opened. Reload a game."),
        new("Get camera coordinates", null, describeCamera),
        tool("Clear wild object", "Сlearing the field of wild objects. Are you sure?", cheats.clearFieldofWildObject, "Sector clear of wild objects. Reload a game."),
    ];

    /// <summary>
    /// Fits an action without a result to a CheatTool, whose delegate returns the line to show. The
    /// text is returned only after run has come back, so an exception leaves the info line as it
    /// was.
    /// </summary>
    private static CheatTool tool(string label, string question, Action run, string result) => new(label, question, () =>
    {
        run();
        return result;
    });

    /// <summary>
    /// A null question runs the tool at once. Otherwise the run waits in the callback of the yes
    /// button, and nothing is said until then.
    /// </summary>
    private void use(CheatTool tool)
    {
        if (tool.question == null)
            say(tool.run());
        else
            MessageBoxUtil.showAsk(tool.question, GameContext.text["btnYes"], () => say(tool.run()), GameContext.text["btnNo"]);
    }

    private static string describeCamera()
    {
        var camera = GameContext.world.controller.camera.curCamera;
        // The invariant culture keeps the decimal point in every system language: an x of 12.34567
        // reads "x: 12.346".
        return string.Create(CultureInfo.InvariantCulture, $"x: {Math.Round(camera.x, 3)}; y: {Math.Round(camera.y, 3)}; z: {Math.Round(camera.z, 3)}");
    }

    /// <summary>
    /// The flag is read when the button is pressed, not when the list is built. For anyone else the
    /// click does nothing and shows no message.
    /// </summary>
    private static BtnClick guarded(Action run) => () =>
    {
        if (GameContext.gameManager.userManager.player.isDeveloper)
            run();
    };

    /// <summary>
    /// The refresh comes after run, since present reads the changed state to choose the new labels.
    /// It sits inside the guard, so a refused click does not refresh either.
    /// </summary>
    private BtnClick refreshing(Action run) => guarded(() =>
    {
        run();
        refreshWindow();
    });
}
