using larkmoor.businesslogic.orders.controllers;
using larkmoor.businesslogic.orders.models;
using larkmoor.businesslogic.orders.views;
using larkmoor.businesslogic.orders.views.icons;

namespace larkmoor.tutor.steps.start;

/// <summary>The order board and its first order, which asks for what the player is about to have.</summary>
public abstract class OrderStep(string stepID, string speech) : GuidedStep
{
    /// <summary>How far left of the middle the chosen order stands in the window.</summary>
    private const float ORDER_BEGINS = 222;

    private static ObjectBase? board => find("trade_post");

    protected static OrderDetailBase? order => OrderManager.instance.ordersData.FirstOrDefault();
    protected static OrderWindow? window => open<OrderWindow>(LarkmoorWindowProvider.OrderWindow);

    /// <summary>Its card in the window, once it is there.</summary>
    protected static OrderItemIcon? card => window?.ordersPanel.objectsIcons.OfType<OrderItemIcon>().FirstOrDefault(icon => icon.iconIndex == 0 && icon.initialized);

    public override string id => stepID;
    public override bool canExecute => board != null && order is { isEmpty: false, isDeclined: false };

    public override void onExecute()
    {
        stage.set(Bars.Level);
        stage.follow(board, zoom: TutorStage.CLOSE);
        guide();
        otherwise(() =>
        {
            stage.mark(board);
            speak(speech);
        });
    }

    /// <summary>What is to be done in the window.</summary>
    protected abstract void guide();

    /// <summary>The orders stay where the arrow points.</summary>
    protected static void holdList()
    {
        if (window?.ordersPanel is not { } list)
            return;
        list.scrollEnabled = false;
        stage.finallyDo(() => list.scrollEnabled = true);
    }

    /// <summary>Under the list of orders, so that the chosen one stays in sight.</summary>
    protected void speakUnderTheList(string key) => speak(key, shiftX: -ORDER_BEGINS);

    protected static void pointAtButton(string name, AlignPointArrow side, float shiftX)
    {
        var view = window!.view;
        var button = view.findChildByName(name)!;
        button.enable = true;
        stage.allowOnly(() => view, () => button);
        stage.pointAt(() => button, side, shiftX);
    }
}
