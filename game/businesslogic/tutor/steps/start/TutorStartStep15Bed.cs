using engine.core.ui.controls.pointarrow;
using engine.core.gameobject.objects;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.shop.views;
using larkmoor.businesslogic.tutor.controllers;
using larkmoor.ui.panel;

namespace larkmoor.tutor.steps.start;

/// <summary>From the shop to the lawn: the first thing that is the player's own idea.</summary>
public sealed class TutorStartStep15Bed : GuidedStep
{
    public const int TASK_ID = 1;

    private const string BED = "garden_bed";
    private const uint PLACE_COLOR = 0xDCDCDC;

    private static readonly Point OBJECT_AREA_1 = new(26, 22);

    public static TaskBase? quest => GameContext.gameManager.taskManager?.getTaskById(TASK_ID);

    private static GameShopWindow? shop => open<GameShopWindow>(LarkmoorWindowProvider.GameShopWnd);
    private static GameItemIconBase? farmTab => shop?.getWindowTabByName(GameShopDepartments.FARM);
    private static GameItemIconBase? cropsTab => shop?.getSubTabByName("crops");
    private static GameItemIconBase? card => ObjectManager.getMetaByName(BED) is { } bed ? shop?.getIconByMetaId(bed.id) : null;
    private static bool isPlacing => GameContext.world.actionManager.currentAction is larkmoor.world.useractions.PlacingAction { target: not null };

    public override string id => "tutor_step15_buy_bed";

    /// <summary>Who has bought one before, or can't pay for one, goes on.</summary>
    public override bool canExecute => quest is { isActiveTask: true, canCompleteTask: false }
        && ObjectManager.getMetaByName(BED) is { } bed && GameContext.gameShopUtils.isEnoughToBuy(bed, Command.CREATE, false);

    public override void onExecute()
    {
        stage.set(Bars.Home);
        walk(supplier, 25, 25, 45);
        walk(farmer, 32, 22, 45);
        stage.follow(supplier);
        until(() => quest is not { isActiveTask: true, canCompleteTask: false }, 0.5f);
        when(() => isPlacing, place);
        when(() => farmTab is { isSelected: false }, () => lead(() => farmTab?.view, AlignPointArrow.Left));
        when(() => cropsTab is { isSelected: false }, () => lead(() => cropsTab?.view, AlignPointArrow.Left));
        when(() => shop != null, () => lead(() => card?.loadedView?.findChildByName("yellow_button_with_icon"), AlignPointArrow.Top, -10));
        otherwise(() =>
        {
            stage.set(Bars.Home);
            var button = (UIContext.home as GuiBottomPanelHome)?.shopButton;
            stage.allowOnly(() => UIContext.home?.view, () => button);
            stage.pointAt(() => button, AlignPointArrow.Top, 0, -65);
            speak("TutorTaskStep2");
        });
    }

    private static void lead(Func<IZephObject?> element, AlignPointArrow side, float shiftY = 0)
    {
        stage.allowOnly(() => shop?.view, element);
        stage.pointAt(element, side, 0, shiftY);
    }

    /// <summary>There is one good place, and the bed can't get away from it. One is enough.</summary>
    private void place()
    {
        stage.set(Bars.None);
        stage.acceptAll();
        var drag = GameContext.world.actionManager.dragDropManager;
        drag.setupDragArea(new Rectangle(OBJECT_AREA_1.x, OBJECT_AREA_1.y, 0, 0), PLACE_COLOR, 0, 0, 1, 1);
        stage.finallyDo(() =>
        {
            drag.resetDragArea();
            GameContext.world.actionManager.setDefaultAction();
        });
        speak("TutorTaskStep3");
    }
}
