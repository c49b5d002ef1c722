/*
 * Guides the player through buying a garden bed and placing it on one fixed tile. The cases run
 * from the last stage to the first: placing, farm tab, crops tab, the bed's card, and otherwise
 * the shop button. onExecute subscribes to the creation of objects and release unsubscribes, while
 * onBedPlaced sets the flag that the until reads. The step also ends when the task is no longer
 * active or can already be completed. Steps 14 and 16 read the same quest.
 */
using larkmoor.businesslogic.shop.views;
using larkmoor.ui.panel;

namespace larkmoor.tutor.steps.start;

/// <summary>From the shop to the lawn: the first thing that is the player's own idea.</summary>
public sealed class TutorStartStep15Bed : GuidedStep
{
    public const int TASK_ID = 1;

    private const string BED = "garden_bed";
    private const uint PLACE_COLOR = 0xDCDCDC;
    private const float OVER_THE_SPEECH = 150;

    private static readonly Point OBJECT_AREA_1 = new(26, 22);

    /// <summary>
    /// Null while there is no task manager or no such task, so those who read it test it with
    /// patterns that allow for null.
    /// </summary>
    public static TaskBase? quest => GameContext.gameManager.taskManager?.getTaskById(TASK_ID);

    /// <summary>The bar may still be on its way when the game goes on here.</summary>
    private static IZephObject? shopButton => (UIContext.home as GuiBottomPanelHome)?.shopButton;
    private static GameShopWindow? shop => open<GameShopWindow>(LarkmoorWindowProvider.GameShopWnd);
    private static GameItemIconBase? farmTab => shop?.getWindowTabByName(GameShopDepartments.FARM);
    private static GameItemIconBase? cropsTab => shop?.getSubTabByName("crops");
    /// <summary>
    /// Null when no meta goes by the name of the bed, when the shop is closed or when it has no
    /// icon for that meta.
    /// </summary>
    private static GameItemIconBase? card => ObjectManager.getMetaByName(BED) is { } bed ? shop?.getIconByMetaId(bed.id) : null;
    /// <summary>
    /// A placing action without a target doesn't count, so the placing case waits until there is
    /// something to place.
    /// </summary>
    private static bool isPlacing => GameContext.world.actionManager.currentAction is larkmoor.world.useractions.PlacingAction { target: not null };

    private bool _isPlaced;

    public override string id => "tutor_step15_buy_bed";

    /// <summary>Who has bought one before, or can't pay for one, goes on.</summary>
    public override bool canExecute => quest is { isActiveTask: true, canCompleteTask: false }
        && ObjectManager.getMetaByName(BED) is { } bed && GameContext.gameShopUtils.isEnoughToBuy(bed, Command.CREATE, false);

    public override void onExecute()
    {
        _isPlaced = false;
        stage.set(Bars.Home);
        walk(supplier, 25, 25, 45);
        walk(farmer, 32, 22, 45);
        // The shift grows with the scale of the screen: at a factor of 2 the 150 become 300.
        stage.follow(supplier, zoom: TutorStage.CLOSE, shiftY: OVER_THE_SPEECH * GameContext.resolutionProvider.scaleFactor);
        GameEventManager.instance.onNewObjectBaseCreated += onBedPlaced;
        // The second condition also holds for a null quest, so a task that has vanished doesn't
        // keep the player here.
        until(() => _isPlaced || quest is not { isActiveTask: true, canCompleteTask: false }, 0.5f);
        when(() => isPlacing, place);
        // The pattern fails for null as well as for a selected tab. With the shop closed, or the
        // tab already chosen, the later cases get their turn.
        when(() => farmTab is { isSelected: false }, () => lead(() => farmTab?.view, AlignPointArrow.Left));
        when(() => cropsTab is { isSelected: false }, () => lead(() => cropsTab?.view, AlignPointArrow.Left));
        when(() => shop != null, () =>
        {
            keepInPlace(); // the bed has to find it there when it leaves the shop
            lead(() => card?.loadedView?.findChildByName("yellow_button_with_icon"), AlignPointArrow.Top, -10);
        });
        otherwise(() =>
        {
            stage.set(Bars.Home);
            stage.allowOnly(() => UIContext.home?.view, () => shopButton);
            stage.pointAt(() => shopButton, AlignPointArrow.Top, 0, -65);
            speak("TutorTaskStep2");
        });
    }

    public override void release()
    {
        GameEventManager.instance.onNewObjectBaseCreated -= onBedPlaced;
        base.release();
    }

    private void onBedPlaced(ObjectBase obj) => _isPlaced = true;

    /// <summary>
    /// Takes a function and not an element, so that a tab or card is looked up when the stage asks
    /// for it and may still be null before that.
    /// </summary>
    private static void lead(Func<IZephObject?> element, AlignPointArrow side, float shiftY = 0)
    {
        stage.allowOnly(() => shop?.view, element);
        stage.pointAt(element, side, 0, shiftY);
    }

    /// <summary>There is one good place, and the bed can't get away from it.</summary>
    private static void keepInPlace()
    {
        var drag = GameContext.world.actionManager.dragDropManager;
        // The area is 1 by 1 and begins at 26, 22, so it covers that single tile.
        drag.setupDragArea(new Rectangle(OBJECT_AREA_1.x, OBJECT_AREA_1.y, 1, 1), PLACE_COLOR);
        // The reset is registered together with the limit, so neither of the two callers has to
        // remember it.
        stage.finallyDo(drag.resetDragArea);
    }

    /// <summary>One bed is enough.</summary>
    private void place()
    {
        stage.set(Bars.None);
        stage.acceptAll();
        keepInPlace();
        // Read before it is switched off, so that the cleanup brings back the player's own
        // setting, be it on or off.
        bool wasOn = GameSettings.instance.multibuyEnabled;
        GameSettings.instance.multibuyEnabled = false;
        stage.finallyDo(() =>
        {
            GameSettings.instance.multibuyEnabled = wasOn;
            // The cleanup leaves placing mode too, and not only the setting behind it.
            GameContext.world.actionManager.setDefaultAction();
        });
        stage.pointAt(() => UIContext.actionTooltips.findChildByName("button_accept"), AlignPointArrow.Right);
        speak("TutorTaskStep3");
    }
}
