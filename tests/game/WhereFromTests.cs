/*
 * Checks where the game leads a player who lacks an item: to an object on the farm that yields it,
 * or to the shop. Each test fills the home field, asks the task helpers and reads the answer from
 * the returned object, from the strings in Wants or from where the camera ends up.
 */
using engine.core.tasks;
using larkmoor.businesslogic.tasks.controllers;

namespace larkmoor.tests;

/// <summary>Who looks for something is led to where it comes from.</summary>
public sealed class WhereFromTests : IDisposable
{
    /// <summary>
    /// The gap in the bed takes the id of wheat. The second stone, id 6, lies across the river and
    /// must lose to id 2.
    /// </summary>
    private const string Field = "<tree_1 id='1' x='30' y='20' state='1'/><stone_1 id='2' x='34' y='20'/><cow id='3' x='38' y='20'/><apple_tree id='4' x='42' y='20'/>"
        + "<garden_bed id='5' x='46' y='20' state='1' extra_int_data='{0}'/><stone_1 id='6' x='90' y='20'/>";

    private readonly FarmWindows windows = new();
    private readonly Wants wants = new();

    public void Dispose() => windows.Dispose();

    /// <summary>The river is in between until the bridge stands.</summary>
    [Fact]
    public void WhatLiesOnClosedLandIsTheLastChoice()
    {
        windows.Farm.GoHome();
        windows.Farm.Answer("<field><stone_1 id='1' x='10' y='60' state='1'/><stone_1 id='2' x='97' y='30' state='1'/></field>");
        // Stone 2 is one tile from the asked point, yet stone 1 wins because it can be reached.
        Assert.Equal(1, TaskHelper.getClosestObject(GameContext.world.objects.getObjectsByItemName("stone_1"), new Vec2(96, 30))!.objectDBID);
    }

    [Theory]
    [InlineData("product_wood", 1, null)]
    [InlineData("product_stone", 2, null)]
    [InlineData("product_cow_milk", 3, null)]
    [InlineData("product_apple", 4, null)]
    [InlineData("garden_bed", 0, "shop garden_bed")]
    [InlineData("bench", 0, "shop bench")]
    public void ItComesFromTheClosestOne(string item, int from, string? sent)
    {
        windows.Farm.GoHome();
        windows.Farm.Answer($"<field>{string.Format(Field, ObjectManager.getMetaByName("wheat")!.id)}</field>");
        GameContext.enoughResourceInfoHelper = wants;
        LarkmoorTaskHelper.instance.handleObject(item, null);
        Assert.Equal(sent, wants.Heard.FirstOrDefault());
        // 0 means that nothing on the farm yields the item, so there is no camera move to check.
        if (from == 0) return;
        windows.Farm.Run(3.2);
        var (x, _, z) = GameContext.world.controller.camera.getCurrentWorldCenterPosition();
        // The object nearest to the centre of the view tells where the camera went. The things
        // stand four tiles apart, so small deviations do no harm.
        Assert.Equal(from, TaskHelper.getClosestObject(GameContext.world.objects.objects.Values, new Vec2(x, z))!.objectDBID);
    }
}
