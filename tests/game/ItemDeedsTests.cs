/*
 * Tests the control with deeds that opens around a tapped item. The constructor replaces the game
 * manager with one that is away from home and whose tasks only note what they are told. The single
 * test opens the control for an egg, moves it to milk, asks for help, opens it again and closes it
 * by a click outside. Changes of state are counted all the way, so the order of the steps matters.
 */
using engine.core.managers.inventory;
using engine.core.managers.location;
using engine.core.managers.taskmanager;
using engine.core.managers.taskmanager.entities;
using engine.core.tasks;
using engine.core.ui.controls;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.tasks.controllers;

namespace larkmoor.tests;

/// <summary>What opens around an item that was tapped in a list.</summary>
public sealed class ItemDeedsTests : IDisposable
{
    private readonly ControlGame game = new(shipped: true);
    private readonly Quests quests = new();

    public ItemDeedsTests() => GameContext.gameManager = new GameManager
    {
        giftManager = LarkmoorGiftManager.instance, locationManager = new Abroad(), shedManager = new ShedManager(), taskManager = quests,
    };

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The id is 7 for all items, so the control has to tell them apart by something else, such as
    /// the name.
    /// </summary>
    private static ItemMeta Item(string name) => new(Json.parse($$"""{ "id": 7, "itemName": "{{name}}", "giftFromBarn": true, "description": "{{name}}" }"""));

    [Fact]
    public void ItMovesFromItemToItemAndAnyDeedClosesIt()
    {
        int changes = 0;
        var control = WishHelpPostGiftControl.Create(Item("egg"), "/items/crops/egg.png", new Vec3(640, 360, 0));
        control.onStateChanged += () => changes++;
        game.Await(() => control.initialized);
        // The result isn't kept: the first control is expected to move, and the checks go on
        // through the old reference.
        WishHelpPostGiftControl.Create(Item("milk"), "/items/crops/milk.png", new Vec3(940, 360, 0));
        Assert.Equal(2, changes);
        Assert.EndsWith("milk.png", control.imageItem!.url);
        // This deed is refused, so the control stays open and the count doesn't grow.
        game.Click(200, 0); // a gift can't be sent from here
        Assert.True(control.active);
        game.Click(300, 100);
        // Asking for help closes the control, raises the event with the item's name and passes
        // that name to the task helper.
        Assert.Equal((false, "whpg_help_invoke milk", "milk"), (control.active, quests.Told, quests.Led.Asked));

        WishHelpPostGiftControl.Create(Item("egg"), "/items/crops/egg.png", new Vec3(640, 360, 0));
        Assert.True(control.active);
        game.Click(-500, -300);
        // After the count of 2 come closing, opening and closing again, which makes 5. The tuple
        // is evaluated from left to right, so close() runs last, and it gives false because
        // nothing is open any more.
        Assert.Equal((false, 5, false), (control.active, changes, WishHelpPostGiftControl.close()));
    }

    private sealed class Abroad : LocationManager
    {
        public override bool inHomeLocation => false;
    }

    private sealed class Quests : TaskManager
    {
        public Guide Led { get; } = new();
        public override TaskHelper taskHelper => Led;
        public override Type taskItemDataClassType => typeof(TasksListItemData);
        public override string getCorrectTaskClassName(string taskClassName) => taskClassName;
        public string? Told { get; private set; }

        /// <summary>
        /// Notes the event and its item without raising anything; only the last one is kept.
        /// </summary>
        public override void generateFakeEventAction(string eventName, string itemName) => Told = $"{eventName} {itemName}";
    }

    private sealed class Guide : LarkmoorTaskHelper
    {
        public string? Asked { get; private set; }
        /// <summary>
        /// Keeps the name it was asked about and opens nothing, so the test can compare it.
        /// </summary>
        public override void handleObject(string className, string? createTip, bool skipTip) => Asked = className;
    }
}
