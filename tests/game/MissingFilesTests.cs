/*
 * Checks that a model, a skin part or a whole land that cannot be loaded is reported in the log or
 * passed over while the rest still appears. The tests start loading, let the game run with Settle
 * until a condition holds, and then look at models and parents. Where a file is missing, the log
 * line is the sign that the attempt has ended, so Complains is often part of what is waited for.
 */
using engine.core.managers.location;
using engine.core.world.display.visualEffects;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.managers.location;

namespace larkmoor.tests;

/// <summary>A file that is not there costs its own picture, and nothing else.</summary>
public sealed class MissingFilesTests : IDisposable
{
    private const int NOWHERE = 91;

    private readonly FarmGame game = new();

    public void Dispose() => game.Dispose();

    private bool Complains(string text) => game.Frames.Logged.Any(record => record.message.Contains(text, StringComparison.Ordinal));

    private void Travel(int location) => game.Answer($$"""<location_data value='{"cla":{{location}}}'/>""");

    [Fact]
    public void AModelThatIsMissingLeavesTheOthersTheirShadowsAndMarks()
    {
        game.GoHome();
        game.Answer("<field></field>");
        // Three things in a row at x 30, 33 and 36; the middle one names a model that does not
        // exist, between two that share a good one.
        ObjectBase[] things = [.. new[] { "stone_1", "nothing", "stone_1" }.Select((model, i) =>
        {
            var thing = new ObjectBase(0)
            {
                meta = new ItemMeta(Json.parse($$"""{"modelName": "{{model}}", "modelType": "type_3d", "itemName": "{{model}}", "width": 1, "height": 1, "hasTerrainMark": true}""")),
            };
            thing.init(i + 1);
            thing.setPosition(30 + (i * 3), 20, 0);
            game.World.registerObject(thing);
            thing.updateAll();
            return thing;
        })];
        game.World.updateLayers(true);
        // Loaded also becomes true for the thing without a model: it says that loading is over,
        // not that there is something to show.
        game.Settle(() => things.All(thing => thing.loaded));
        Assert.True(Complains("No model for nothing"));
        // The terrain marks are merged into one mesh, which must come about although one of the
        // three has no model.
        game.Settle(() => game.World.terrainLayer.mergedMesh?.rawData is tamvik.Node { Children.Count: > 0 });
        Assert.Equal([true, false, true], things.Select(thing => thing.model != null));
    }

    [Fact]
    public void WhatWasLostOnTheWayComesWhenTheLineIsMended()
    {
        game.GoHome();
        // Begun before the answer that brings the cow and the farmer, so that their files are
        // asked for while the line is down.
        var line = LostFiles.Begin();
        game.Answer("<field><cow id='7' x='30' y='20'/></field><heroes><farmer id='100000' farm_id='farm1' x='40' y='30'/></heroes>");
        var cow = game.World.objects.getById(7)!;
        var light = (VisualEffect)VisualEffects.LEVEL_UP_EFFECT.clone();
        light.load(null);
        game.Settle(() => Complains("No model for cow"));
        game.Run(1);
        line.IsMended = true;
        // Moves the game's clock instead of waiting, so that new attempts due within 30 seconds
        // can start at once. Object, avatar and effect must then all recover.
        GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(30));
        game.Settle(() => cow.model != null && AvatarManager.instance.currentAvatar!.model != null && light.isLoaded);
    }

    [Fact]
    public void AFarmerWithoutHisHatIsStillAFarmer()
    {
        game.GoHome();
        // Has to be set before the avatar is created. Two of the three parts exist, and with the
        // shadow that makes the 3 counted below; parts named as tools are left out.
        ObjectManager.getMetaById(AvatarManager.TASK_SUPPLIER_AVATAR_ID)!.skin = "male_body, no_such_hat, male_dungarees";
        var farmer = AvatarManager.instance.createTaskSupplierAvatar();
        game.Settle(() => farmer.loaded);
        Assert.Equal(3, ((tamvik.Node)farmer.model!.view.rawData!).Children.Count(part => !part.Name.EndsWith("_tools", StringComparison.Ordinal))); // with his shadow
    }

    [Fact]
    public void LandThatArrivesLateWaitsForTheNextVisit()
    {
        GameLocations.LOCATIONS.Add(new LarkmoorLocation(NOWHERE, "nowhere", 40, 40, [], [], []));
        game.GoHome();
        var home = (LarkmoorLocation)game.Manager.locationManager.currentLocation;
        // Leaves at once, without settling, so that the land of home is still on its way when the
        // player is already elsewhere.
        Travel(NOWHERE);
        game.Settle(() => home.backgroundModel != null && Complains("The land of nowhere cannot be loaded"));
        // Loaded, but not hung into the scene, or it would lie under a place where the player no
        // longer is. The next GoHome attaches it.
        Assert.Null(home.backgroundModel!.view.parent);
        game.GoHome();
        game.Settle(() => home.backgroundModel.view is { active: true, parent: not null });
    }
}
