using engine.core.xml;
using larkmoor.businesslogic.orders.controllers;

namespace larkmoor.gameobjects.objects;

/// <summary>The board on which the village writes what it needs. A note with a ribbon is an order that can be filled.</summary>
public class TradePostBase(int typeId) : ObjectBase(typeId), IWIndowOpener
{
    private List<bool>? _ordersCompleteStatus;

    public string openingWindowName => LarkmoorWindowProvider.OrderWindow;
    public override string model3dPath => $"buildings/{model3dName}/";

    public override void executeSmartAction(ParametersCollection? parameters = null) =>
        LarkmoorWindowProvider.instance.showWindow(openingWindowName, new() { ["target"] = this });

    public override void loadObjectInfo(XmlElement element)
    {
        base.loadObjectInfo(element);
        OrderManager.instance.attachOrderBoard(this);
    }

    public override void onRemove()
    {
        base.onRemove();
        OrderManager.instance.detachOrderBoard(this);
    }

    /// <param name="ready">For each place of the board whether its order can be filled.</param>
    public void initOrdersDisplay(List<bool> ready)
    {
        _ordersCompleteStatus = ready;
        showOrders();
    }

    public override void processLoadedModel(bool ghost, string? url)
    {
        base.processLoadedModel(ghost, url);
        showOrders();
    }

    private void showOrders()
    {
        if (view is not { } board || _ordersCompleteStatus is not { } ready)
            return;
        for (int i = 0; i < ready.Count; i++)
            board.findChildByName($"V_{i + 1:00}")?.active = ready[i];
    }
}
