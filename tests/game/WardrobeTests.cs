using larkmoor.businesslogic.avatar.controllers;
using tamvikwrapper.world.camera;

namespace larkmoor.tests;

/// <summary>In front of the mirror.</summary>
public sealed class WardrobeTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public WardrobeTests()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field><heroes><farmer id='100000' farm_id='farm1' x='40' y='30'/></heroes>");
        windows.Farm.Manager.userManager.player.level = 20;
        Tell(1);
        windows.Farm.Settle(() => AvatarManager.instance.currentAvatar!.model != null);
    }

    public void Dispose() => windows.Dispose();

    private static AvatarCustomizationManager wardrobe => AvatarCustomizationManager.instance;

    private static void Tell(int gender) => wardrobe.loadState(new Told($$"""<avatar_customization_data value='{"ag":{{gender}}}'/>"""));

    /// <summary>Otherwise the whole farm could only be looked at from as near as a hat.</summary>
    [Fact]
    public void WhoNeverGetsThereKeepsHisViewOfTheFarm()
    {
        var before = TamvikCameraManager.ZOOM_STEPS;
        wardrobe.startCustomization();
        Assert.Same(wardrobe.cameraZooms, TamvikCameraManager.ZOOM_STEPS);
        windows.Farm.Frame();
        GameContext.world.controller.camera.stopZooming();
        Assert.Equal(before, TamvikCameraManager.ZOOM_STEPS);
    }

    /// <summary>What was only tried on stays in the wardrobe.</summary>
    [Fact]
    public void AHatGoesBackWhenTheWindowCloses()
    {
        windows.Open(AvatarCustomizationManager.AVATAR_CUSTOMIZATION_WINDOW_NAME);
        windows.Click("AvatarCustomizationIcon4/IconAnchor");
        windows.Farm.Settle(() => wears("female_headscarf"));
        windows.Click("CloseButton");
        windows.Farm.Settle(() => wears("female_straw_hat"));
        Assert.False(wears("female_headscarf"));

        static bool wears(string hat) => AvatarManager.instance.currentAvatar!.model!.view.findChildByName(hat) != null;
    }

    /// <summary>The server may know better who he is.</summary>
    [Fact]
    public void TheMirrorMarksWhoStandsBeforeIt()
    {
        foreach (int gender in new[] { 1, 2, 1 })
        {
            Tell(gender);
            windows.Open(AvatarCustomizationManager.AVATAR_CUSTOMIZATION_WINDOW_NAME);
            Assert.Equal(gender, marked());
            Tell(3 - gender);
            windows.Manager.refreshOpened();
            Assert.Equal(3 - gender, marked());
            windows.Click("CloseButton");
        }

        int marked() => windows.Find("BackgroundGender/MaleButton/Outline").active ? 2 : 1;
    }
}
