/*
 * Follows the farmer into the wardrobe and out again, on a FarmWindows that joins the home farm
 * with the window manager. The constructor sets up commands and managers, goes home, places the
 * farmer, tells the wardrobe his gender and waits for his model, on which the tests rely. They
 * enter either by startCustomization, which moves the camera first, or by opening the window
 * directly, and mostly leave by its CloseButton. Clothes, pets and camera change over several
 * frames, so the tests wait with Settle or Run before they look.
 */
using engine.core.actionProcessor;
using engine.core.managers.transaction;
using larkmoor.actionprocessor;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.businesslogic.avatar.views.icons;
using larkmoor.businesslogic.avatar.views.parts;
using larkmoor.businesslogic.levelup.controllers;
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

    /// <summary>
    /// Loads the state in the form of a server answer. 1 is the female farmer and 2 the male one,
    /// as the hats and the mirror's buttons below show.
    /// </summary>
    private static void Tell(int gender) => wardrobe.loadState(new Told($$"""<avatar_customization_data value='{"ag":{{gender}}}'/>"""));

    /// <summary>
    /// A worn hat is a child of the avatar's view with the hat's name. The model must exist, so
    /// call this only after it has loaded.
    /// </summary>
    private static bool Wears(string hat) => AvatarManager.instance.currentAvatar!.model!.view.findChildByName(hat) != null;

    /// <summary>Otherwise the whole farm could only be looked at from as near as a hat.</summary>
    [Fact]
    public void WhoNeverGetsThereKeepsHisViewOfTheFarm()
    {
        var before = TamvikCameraManager.ZOOM_STEPS;
        wardrobe.startCustomization();
        // The zoom steps are static and shared with the farm view: entering swaps in the
        // wardrobe's own, so each way out has to put the former ones back.
        Assert.Same(wardrobe.cameraZooms, TamvikCameraManager.ZOOM_STEPS);
        windows.Farm.Frame();
        // Breaks off the approach after one frame, before the window could open.
        GameContext.world.controller.camera.stopZooming();
        Assert.Equal(before, TamvikCameraManager.ZOOM_STEPS);
    }

    /// <summary>Two thumbs are quick, and two windows would lie over each other.</summary>
    [Fact]
    public void WhoAsksForSomethingElseOnTheWayGetsOnlyThat()
    {
        var before = TamvikCameraManager.ZOOM_STEPS;
        wardrobe.startCustomization();
        // Opened while the camera is still on its way. After three seconds the wardrobe must not
        // have come on top, and the farm's zoom steps must be back.
        var other = windows.Open(LarkmoorWindowProvider.StorageWindow);
        windows.Farm.Run(3);
        Assert.Same(other, windows.Manager.activeWindow);
        Assert.Equal(before, TamvikCameraManager.ZOOM_STEPS);
    }

    /// <summary>What was only tried on stays in the wardrobe.</summary>
    [Fact]
    public void AHatGoesBackWhenTheWindowCloses()
    {
        windows.Open(AvatarCustomizationManager.AVATAR_CUSTOMIZATION_WINDOW_NAME);
        windows.Click("AvatarCustomizationIcon4/IconAnchor");
        windows.Farm.Settle(() => Wears("female_headscarf"));
        windows.Click("CloseButton");
        // Waits for the old hat first: the absence of the headscarf alone would also hold while he
        // wears none.
        windows.Farm.Settle(() => Wears("female_straw_hat"));
        Assert.False(Wears("female_headscarf"));
    }

    [Fact]
    public void HeWearsWhatHeHasPutOnElsewhere()
    {
        wardrobe.loadState(new Told("""<avatar_customization_data value='{"ag":1,"amp":{"FEMALE":{"hats":32505}}}'/>"""));
        windows.Farm.Settle(() => Wears("female_headscarf"));
    }

    /// <summary>The wardrobe comes back after a new level, too, and after a glance at something else on a phone.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void HeIsSeenFromNearHoweverTheWardrobeOpens(bool afterLevel)
    {
        if (afterLevel)
        {
            wardrobe.startCustomization();
            comes(AvatarCustomizationManager.AVATAR_CUSTOMIZATION_WINDOW_NAME);
            // A level of 12 with 8800 experience is what makes the check below open the level-up
            // window, in place of the level 20 from the constructor.
            var player = windows.Farm.Manager.userManager.player;
            (player.level, player.exp) = (12, 8800);
            LarkmoorLevelUpManager.instance.checkOnLevelUp();
            comes(LarkmoorWindowProvider.LevelUpWindow);
            // Closes the level-up window, after which the wardrobe must return without being asked
            // for.
            windows.Click("blue_button");
            comes(AvatarCustomizationManager.AVATAR_CUSTOMIZATION_WINDOW_NAME);
        }
        else
        {
            windows.Open(AvatarCustomizationManager.AVATAR_CUSTOMIZATION_WINDOW_NAME);
        }
        windows.Farm.Run(3);
        // The first zoom step of the wardrobe is the nearest view that both ways must end in,
        // compared by height to two decimals.
        Assert.Equal(wardrobe.cameraZooms[0].y, GameContext.world.controller.camera.getPosition().y, 2);

        // The name alone is not enough: a window that still moves is active too, and a click or a
        // camera check would come too early.
        void comes(string window) => windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == window && windows.Manager.isStill);
    }

    [Fact]
    public void HisWorkWaitsWhileHeStandsBeforeTheMirror()
    {
        GameActionProcessor.instance.initCommandsQueue(new LarkmoorActionsQueue { enable = true });
        // Fifteen tiles away, so he is still walking after .3 seconds when the mirror opens.
        windows.Farm.Answer("<field><stump_1 id='7' x='55' y='30' state='1'/></field>");
        var (farmer, stump) = (AvatarManager.instance.currentAvatar!, GameContext.world.objects.getById(7)!);
        GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(Command.PICK, null, stump);
        windows.Farm.Run(.3);
        Assert.True(farmer.isMoving);
        windows.Open(AvatarCustomizationManager.AVATAR_CUSTOMIZATION_WINDOW_NAME);
        windows.Farm.Run(1);
        Assert.False(farmer.isMoving);
        windows.Click("CloseButton");
        // No new command is given: the PICK must have stayed in the queue while the window was
        // open.
        windows.Farm.Settle(() => farmer.isMoving);
    }

    /// <summary>He has turned to the player when his other clothes arrive.</summary>
    [Fact]
    public void HeMayBeDressedWhileHeTurns()
    {
        var farmer = AvatarManager.instance.currentAvatar!;
        farmer.lookAtPosition(0, 0);
        // Starts a second turn while the first is under way, and his view is then destroyed in the
        // middle of it.
        farmer.lookAtPosition(90, 30);
        farmer.model!.view.destroy();
        windows.Farm.Run(1);
        // An error in a frame does not reach the test by itself but is logged, so the log is
        // searched for it.
        Assert.DoesNotContain(windows.Farm.Frames.Logged, record => record.message.Contains("failed", StringComparison.Ordinal));
    }

    [Fact]
    public void HisPetsStepAsideUntilHeHasSeenHimself()
    {
        windows.Farm.Answer("<field><dog_shaggy id='7' item_id='22301' x='41' y='31' state='1'/></field>");
        var pet = GameContext.world.objects.getById(7)!;
        windows.Farm.Settle(() => pet.model != null);
        windows.Open(AvatarCustomizationManager.AVATAR_CUSTOMIZATION_WINDOW_NAME);
        // Checked without waiting: the pet must be gone as soon as the window opens, while its
        // return may take some frames.
        Assert.False(pet.active);
        windows.Click("CloseButton");
        windows.Farm.Settle(() => pet.active);
    }

    [Fact]
    public void TheTreeBeforeHimStepsBackWhileHeLooksAtHimself()
    {
        windows.Farm.Answer("<field><apple_tree id='7' x='39' y='29'/></field>");
        var tree = GameContext.world.objects.getById(7)!;
        windows.Farm.Settle(() => tree.loaded);
        // Tells the input what stands between the camera and him, so the test does not depend on
        // the exact view.
        windows.Farm.Input.Before = [tree];
        wardrobe.startCustomization();
        windows.Farm.Settle(() => windows.Manager.activeWindow is { windowName: AvatarCustomizationManager.AVATAR_CUSTOMIZATION_WINDOW_NAME } && windows.Manager.isStill);
        Assert.True(tree.stepsBack);
        windows.Click("CloseButton");
        windows.Farm.Settle(() => !tree.stepsBack);
    }

    /// <summary>The server may know better who he is.</summary>
    [Fact]
    public void TheMirrorMarksWhoStandsBeforeIt()
    {
        // Starting with 1, 2 and 1 again covers the change in both directions, between openings as
        // well as within an open window.
        foreach (int gender in new[] { 1, 2, 1 })
        {
            Tell(gender);
            windows.Open(AvatarCustomizationManager.AVATAR_CUSTOMIZATION_WINDOW_NAME);
            Assert.Equal(gender, marked());
            Tell(3 - gender);
            // The window is already open and shows the new gender only after a refresh. 3 - gender
            // swaps 1 and 2.
            windows.Manager.refreshOpened();
            Assert.Equal(3 - gender, marked());
            windows.Click("CloseButton");
        }

        int marked() => windows.Find("BackgroundGender/MaleButton/Outline").active ? 2 : 1;
    }

    [Fact]
    public void TwoCardsMarkHimToo()
    {
        // A layout made by hand with two cards, each with its own SelectedIcon, where the window
        // above has an outline.
        var view = element("Gender", element("Male", element("SelectedIcon")), element("Female", element("SelectedIcon")));
        var part = new AvatarCustomizationGenderPart(windows.Open(AvatarCustomizationManager.AVATAR_CUSTOMIZATION_WINDOW_NAME), view);
        foreach (int gender in new[] { 2, 1 })
        {
            Tell(gender);
            part.refresh();
            Assert.Equal((gender == 2, gender == 1), (isMarked("Male"), isMarked("Female")));
        }

        // The card is looked up first, since both icons have the same name and a search from the
        // top would find only one of them.
        bool isMarked(string card) => view.findChildByName(card)!.findChildByName("SelectedIcon")!.active;

        static IZephObject element(string name, params ReadOnlySpan<IZephObject> children)
        {
            var made = GameContext.gameObjectProvider.createUIEmpty(name);
            foreach (var child in children)
                made.addChild(child);
            return made;
        }
    }

    /// <summary>Gems are counted one by one; of everything else one need not know it so exactly.</summary>
    [Theory]
    [InlineData("gold", 1500, "1500")]
    [InlineData("coins", 1500, "1.5K")]
    [InlineData("coins", -1500, "-1500")]
    public void APriceIsAsExactAsItIsDear(string item, int quantity, string shown)
    {
        var icon = new AvatarCustomizationRequiredIcon();
        icon.attachIcon(UIContext.gui);
        icon.loadIcon();
        // The view arrives some frames after loadIcon, and the text field is looked up in it.
        windows.Farm.Settle(() => icon.loadedView != null);
        // 1500 coins are shortened to 1.5K, but gold stays exact, and so does a negative amount of
        // coins.
        icon.setup(new RewardItem(ObjectManager.getMetaByName(item), quantity, TransactionManager.ITEM_ACTION));
        Assert.Equal(shown, ((ITextFieldZephObject)icon.loadedView!.findChildByName("TextQuantity")!).text);
    }
}
