/*
 * Builds a window of the game's controls and ties some together, so that working one shows in
 * others. initWindowResources does the whole set-up: tabs first, then the single controls, then
 * the cells, the long list and the arrow. The stepper is the hub, whose change handler writes to
 * the progress bar, the badge and the price label. Item makes the sample goods for the bar, the
 * price, the cells and the list from a plain number.
 */
using engine.core.gameobject.generates;
using engine.core.interfaces;
using engine.core.rules;
using engine.core.ui.controls;
using engine.core.ui.controls.parts;
using engine.core.ui.controls.pointarrow;
using engine.core.ui.controls.subtab;
using engine.core.ui.controls.tab;
using engine.core.ui.icons.bases;
using engine.core.ui.layout;
using engine.core.ui.panel;
using engine.core.ui.windows.bases;
using larkmoor.ui.controls.subtabs;
using larkmoor.ui.controls.tabs;

namespace larkmoor.desktop;

/// <summary>Every control of the game in one window, to be tried with the pointer: --window ControlsWindow --alone.</summary>
sealed class ControlsWindow : UIWindow
{
    static readonly string[] goods = ["carrot", "wheat", "corn", "pumpkin", "tomato"];

    [Element] readonly IZephObject Tabs = null!;
    [Element] readonly IZephObject SubTabs = null!;
    [Element] readonly IZephObject Check = null!;
    [Element] readonly IZephObject Switch = null!;
    [Element("Input/TextInput")] readonly ITextFieldZephObject input = null!;
    [Element("Input/Placeholder")] readonly ITextFieldZephObject hint = null!;
    [Element] readonly ITextFieldZephObject WindowTitle = null!;
    [Element("Check/TextCheckbox")] readonly ITextFieldZephObject checkText = null!;
    [Element("Input/ButtonClear")] readonly IZephObject clear = null!;
    [Element] readonly Stepper Stepper = null!;
    [Element] readonly Counter Counter = null!;
    [Element] readonly HoldBar Hold = null!;
    [Element] readonly IZephObject Progress = null!;
    [Element] readonly PriceLabel Price = null!;
    [Element] readonly Badge Badge = null!;
    /// <summary>
    /// The set-up uses the indices 0 to 2, so the count may not fall below three.
    /// </summary>
    [Element("Cell{0}", count: 3)] readonly ItemCell[] cells = null!;
    [Element] readonly ListOrEmpty Goods = null!;

    public override string windowName => nameof(ControlsWindow);
    public override string resourcePath => "windows/ControlsWindow.json";

    protected override void initWindowResources()
    {
        // The fields marked Element start as null and are first touched after this call, so
        // nothing that uses them may move above it.
        base.initWindowResources();
        AddTabs();
        (WindowTitle.text, hint.text, checkText.text) = ("Controls", "Type here", "Checked");
        _ = new Checkbox(Check, true, .6f);
        _ = new SwitchControl(Switch, true);
        _ = new TextInput(input, hint, clear, 12);

        var progress = new ProgressBarBase(Progress);
        progress.init(5, 20);
        progress.tryUpdateImage(Item(0), 40, 40);
        Counter.show(120);
        // Adds to what the counter holds at that moment: 120 becomes 1370, then 2620. The hold bar
        // below brings it back to 0.
        Counter.onAdd = () => Counter.show(Counter.value + 1250);
        Badge.show(5);
        Stepper.setRange(0, 20);
        // A value of 5 gives a bar at 5 of 20, a badge of 5 and the prices 250 and 400. The 20
        // repeats the upper end of the stepper's range and has to change with it.
        Stepper.onChanged += value =>
        {
            progress.updateProgress(value, 20);
            Badge.show(value);
            Price.show(Item(1), value * 50, value * 80);
        };
        // Set after the range and the handler, so that 5 lies within bounds and a change raised
        // here already has its listener.
        Stepper.value = 5;
        Hold.setup(null, 1.5f, () => Counter.show(0));

        cells[0].show(Item(0), 12, "x{0}");
        // The two cells with needs get their numbers once each way round: 2 against 5, then 7
        // against 5.
        cells[1].showNeeded(Item(1), 2, 5);
        cells[2].showNeeded(Item(2), 7, 5);
        // Clears all marks before one is set. The other way round, the loop would wipe the gift
        // mark.
        foreach (var cell in cells) cell.mark = ItemCell.Mark.None;
        cells[2].mark = ItemCell.Mark.Gift;

        Goods.init(this, typeof(GoodsIcon), new Table(3, 6), new Vec2(92, 100));
        // Finds the text anywhere in a description, whatever its case. The cast allows only
        // RewardData in this list.
        Goods.panel.onScrollAtStringFilterCallback += (text, item) => ((RewardData)item!).description.Contains(text, StringComparison.OrdinalIgnoreCase);
        // Two hundred entries from five goods: number 7 is corn, as 7 % 5 is 2, with an amount of
        // 8.
        Goods.show([.. Enumerable.Range(0, 200).Select(number => new RewardData(Item(number), number + 1))]);
        new PointArrow(sizeWidth: 50, sizeHeight: 81).showOnToDisplayElement(cells[2].view, AlignPointArrow.Right, parent: view);
    }

    void AddTabs()
    {
        var tabs = new ScrollablePanelBase(this, new Table(1, 4));
        tabs.place<WindowTabIcon>(Tabs, new Vec2(154, 56));
        tabs.reloadPanelData([new WindowTabData("Crops", "crops"), new WindowTabData("Animals", "animals", null, () => "3"), new WindowTabData("Locked", "locked", locked: true)]);
        tabs.refreshPageContent();
        // An icon can be chosen only once the data is loaded and the page refreshed, hence the
        // order of these calls; the same holds for the row below.
        tabs.objectsIcons![0].setSelected(true);

        var row = new SubTabControl();
        row.init(SubTabs, new Table(1, 3));
        row.setupCorrection(new Vec2(150, 44));
        row.createPanelPage<WindowSubTabIcon>();
        row.reloadPanelData([new WindowSubTabData("New"), new WindowSubTabData("All"), new WindowSubTabData("Mine")]);
        row.refreshPageContent();
        row.objectsIcons![1].setSelected(true);
    }

    static ItemMeta Item(int number)
    {
        // The remainder lets any number from zero up find a name. A negative one would give a
        // negative index and throw.
        string name = goods[number % goods.Length];
        return new(Json.obj(("id", number), ("iconName", $"crops/{name}.png"), ("description", name)));
    }

    public sealed class GoodsIcon : RewardIconBase
    {
        public override string resourcePath => "windows/ItemCell.json";
        public override string resourceClass => "ItemCell";
        protected override bool stretchTextField => false;
    }
}
