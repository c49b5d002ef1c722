using larkmoor.businesslogic.orders.controllers;
using larkmoor.businesslogic.orders.views;

namespace larkmoor.tests;

/// <summary>The board's window while the farm goes on behind it.</summary>
public sealed class OrderWindowTests : IDisposable
{
    private const string MORE = "AdditionalRewardWindow";

    private readonly FarmWindows windows = new();

    public OrderWindowTests()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
    }

    public void Dispose() => windows.Dispose();

    /// <summary>Whatever else happens on the farm, the player reads on until it is too late, or until he looks at another order.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatAQuickOneGetsCanBeReadInPeace(bool looksElsewhere)
    {
        int wheat = ObjectManager.getMetaByName("wheat")!.id, tonic = ObjectManager.getMetaByName("speed_mixture")!.id;
        long end = TimeManager.instance.currentServerTimeInSeconds() + 20;
        string goods = $$"""[{"i": {{wheat}}, "c": 2}]""";
        string gifts = $$"""{ "{{tonic}}": { "c": 1, "t": {{end}} } }""";
        OrderManager.instance.loadState(new Told($$"""<order_data value='{ "1": { "id": 1, "items": {{goods}}, "iatr": {{gifts}} }, "2": { "id": 2, "items": {{goods}} } }'/>"""));
        var board = (OrderWindow)windows.Open("OrderWindow", new() { ["target"] = null });
        board.ordersPanel.selectedDataIndex = 0;
        windows.Farm.Run(3);
        windows.Click("additionalRewardBackground/blue_button");
        windows.Manager.refreshOpened();
        windows.Rest();
        Assert.Equal(MORE, windows.Top.windowName);
        if (looksElsewhere)
            board.ordersPanel.selectedDataIndex = 1;
        else
            windows.Farm.Run(25);
        windows.Rest();
        Assert.Equal("OrderWindow", windows.Top.windowName);
    }
}
