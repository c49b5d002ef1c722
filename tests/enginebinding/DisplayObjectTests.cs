/*
 * Does things to display objects and reads the outcome from the engine's nodes and materials
 * beneath them. House builds the 3D object that many tests share in form, and LookOf turns its
 * materials into one string to compare before and after. Interface elements come from Named, or
 * stand on a DisplayScreen where fonts and layers are needed. Shakes, bounces and movements
 * advance with the frames of a TestGame, so such tests create the game first and run it to let
 * them end.
 */
using engine.core.managers.location;
using engine.core.ui.managers;
using engine.core.ui.utils;
using tamvik;
using tamvikwrapper.gameobject;
using tamvikwrapper.zephobjects;

namespace larkmoor.tests;

public class DisplayObjectTests
{
    /// <summary>
    /// Two parts, each with a mesh and a material of its own, so an effect has to reach and restore
    /// them one by one.
    /// </summary>
    static Tamvik3DZephObject House()
    {
        var node = new Node("house");
        foreach (string name in new[] { "walls", "roof" })
            node.Add(new Part(name) { Mesh = Primitives.Plane(1, 1, true), Materials = [new Material("Quellmark/Unlit/Texture")] });
        return new Tamvik3DZephObject(node, itsParent: false);
    }

    /// <summary>
    /// Puts shader, queue, _Alpha and _Active of each part's first material in one string. An
    /// effect that leaves any of these behind changes the string.
    /// </summary>
    static string LookOf(Tamvik3DZephObject view) => string.Join(" ", view.children.Cast<Tamvik3DZephObject>().Select(part =>
        $"{part.renderer!.Materials[0].Shader} {part.renderer.Materials[0].Queue} {part.renderer.Materials[0].GetNumber("_Alpha")} {part.renderer.Materials[0].GetNumber("_Active")}"));

    [Fact]
    public void WavesRollOverTheirWater()
    {
        using var game = new TestGame();
        var land = new Node("land");
        foreach (var (name, height) in new[] { ("water", 0f), ("waves", .15f), ("waves", -1f), ("waves", .1f) })
            land.Add(new Part(name) { Mesh = Primitives.Plane(1, 1, true), Materials = [new Material("Quellmark/Unlit/Texture")], Position = new(0, height, 0) });
        var view = new Tamvik3DZephObject(land, itsParent: false);
        LandWater.pour(view, WaterWaves.CLEAR);
        // The water sinks by .1. The waves at .15 and .1 rise to .25 and .225, so the higher one
        // stays higher, and the one far below at -1 is left where it is. Rounding takes away float
        // noise.
        Assert.Equal([-.1f, .25f, -1, .225f], view.children.Select(part => MathF.Round(part.y, 4)));
        Assert.Equal(["OceanWater", "RiverWater", "RiverWater", "RiverWater"], land.Children.Cast<Part>().Select(part => part.Materials[0].Shader.Split('/')[^1]));
        Assert.Equal(.75f, ((Part)land.Children[1]).Materials[0].GetNumber("_Alpha"));
        Assert.True(((Part)land.Children[1]).Materials[0].Queue > ((Part)land.Children[0]).Materials[0].Queue);
    }

    /// <summary>Whatever is done to an object in whatever order, it ends in the look it started with.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6), InlineData(7), InlineData(8)]
    public void AnyRowOfEffectsEndsInTheFirstLook(int seed)
    {
        using var game = new TestGame();
        var view = House();
        string before = LookOf(view);
        // The seed fixes the row of effects, so a failing case can be repeated with its number.
        var random = new Random(seed);
        for (int i = 0; i < 300; i++)
        {
            switch (random.Next(7))
            {
                case 0: view.alpha = random.NextSingle(); break;
                case 1: view.alpha = 1; break;
                case 2: view.highlight(0xFF8800); break;
                case 3: view.clearHighlight(); break;
                case 4: view.shake(3, .3f, view, .1f); break;
                case 5: view.bounce(1.2f, .2f, view); break;
                // Runs less than a second, often next to nothing, so new effects start while older
                // ones are still going.
                default: game.Run(random.NextSingle()); break;
            }
        }
        view.alpha = 1;
        // Even seeds let the effects end before the highlight is cleared. Odd seeds clear it while
        // some may still be moving, so both orders of ending are tried.
        if (seed % 2 == 0)
            game.Run(2);
        view.clearHighlight();
        game.Run(2);
        Assert.Equal(before, LookOf(view));
    }

    [Fact]
    public void WhatHasComeOutOfTheHazeStaysClearWhenItFades()
    {
        using var game = new TestGame();
        var view = House();
        // With false the haze is laid, with true it is lifted. The object fades once in between,
        // so that a material remembered from the hazy time would show itself in the second fade by
        // a _Haze other than 0.
        LandHaze.lay((Node)view.rawData!, false);
        view.alpha = .5f;
        view.alpha = 1;
        LandHaze.lay((Node)view.rawData!, true);
        view.alpha = .5f;
        Assert.All(view.children.Cast<Tamvik3DZephObject>(), part => Assert.Equal(0, part.renderer!.Materials[0].GetNumber("_Haze")));
    }

    [Fact]
    public void GlassIsStillGlassAfterATap()
    {
        using var game = new TestGame();
        var house = new Node("greenhouse");
        house.Add(new Part("pane") { Mesh = Primitives.Plane(1, 1, true), Materials = [new Material("Quellmark/Unlit/AlphaShader")] });
        var view = new Tamvik3DZephObject(house, itsParent: false);
        ((Tamvik3DZephObject)view.children[0]).sourceFilter!.readMeta(Json.parse("""{ "alpha": 0.5 }"""));
        // The pane's half transparency comes from its own metadata and not from view.alpha. Taking
        // the highlight off must lead back to .5, not to a full 1.
        view.highlight(0xFF8800);
        view.clearFilters();
        Assert.Equal(.5f, ((Part)house.Children[0]).Materials[0].GetNumber("_Alpha"));
    }

    [Fact]
    public void AnObjectThatOnceBouncedSeeThroughBouncesWholeLater()
    {
        using var game = new TestGame();
        var view = House();
        var part = (Tamvik3DZephObject)view.children[0];
        // The 1 in the middle makes the object solid between two transparent states, so a value
        // kept from the first bounce would show in the second or third. Alpha is read right after
        // bounce starts, while the effect is on.
        foreach (float alpha in (float[])[.5f, 1, .25f])
        {
            view.alpha = alpha;
            view.bounce(1.2f, .2f, view);
            Assert.Equal(alpha, part.renderer!.Materials[0].GetNumber("_Alpha"));
            game.Run(1);
        }
    }

    [Fact]
    public void EachOfTwoQuickTapsMovesIt()
    {
        using var game = new TestGame();
        var view = House();
        view.bounce(1.2f, .45f, view);
        // The look just after the first tap serves as the measure. The second tap comes .2 seconds
        // later and must bring the same look again, neither ignored nor undone by the first one's
        // ending.
        string moving = LookOf(view);
        game.Run(.2);
        view.bounce(1.2f, .45f, view);
        Assert.Equal(moving, LookOf(view));
    }

    /// <summary>Or the text on a grey button would be black.</summary>
    [Fact]
    public void AColourLiesOnceOnAllThatIsBelow()
    {
        using var screen = new DisplayScreen();
        TamvikImageZephObject button = new(new Picture()), plate = new(new Picture()), late = new(new Picture());
        button.addChild(plate);
        button.applyColorFilter(0x808080);
        // Added after the filter was set, two levels below it, and still has to take the colour.
        plate.addChild(late);
        Assert.Equal([0x80, 0x80, 0x80], new[] { button, plate, late }.Select(view => (int)Math.Round(SeenThrough(view.image))));
        button.removeColorFilter();
        Assert.Equal(255, SeenThrough(late.image));

        // Multiplies the red of the filters from a node up to the root, where a node that is no
        // Element counts as 255. One filter of 0x80 gives 128. Were it set on the plate as well,
        // the plate would come to 128 * 128 / 255, about 64.
        static float SeenThrough(Node? node) => node == null ? 255 : SeenThrough(node.Parent) * ((node as Element)?.Filter.R ?? 255) / 255;
    }

    [Fact]
    public void AColourFilterLeavesAPictureItsOwnOutline()
    {
        using var screen = new DisplayScreen();
        var view = new TamvikImageZephObject(new Picture());
        view.addOutline("#FF0000", 1, 1);
        var own = view.image.Outline;
        // A filter set as an outline takes the place of the picture's own for a while, and
        // removing it must bring that one back. The plain filter that follows must not touch the
        // outline at all.
        view.applyColorFilter(0x00FF00, isOutline: true);
        view.removeColorFilter();
        view.applyColorFilter(0x00FF00);
        // The first half of the pair makes sure there was an outline to keep, as two nulls would
        // be equal too.
        Assert.Equal((true, own), (own != null, view.image.Outline));
    }

    /// <summary>The window stands before anybody knows on what platform.</summary>
    [Fact]
    public void TheInterfaceHasTheSameSizeAtTheStartAsAfterAResize()
    {
        using var game = new TestGame();
        using var app = new App();
        app.Resize(1920, 1080);
        // The provider is built while the platform is still unknown, and has to wait for it
        // instead of failing.
        GameContext.apiManager = null!;
        var resolution = new TamvikResolutionProvider(app, game);
        int resized = 0;
        resolution.onResize += () => resized++;
        GameContext.apiManager = new ApiManager { platform = Stub.Make<IPlatformApiWrapper>(("getIUScale", new Vec2(1536, 864))) };
        // No resize is sent after the platform appears, so a frame has to notice it. The scale is
        // 1920 / 1536 = 1080 / 864 = 1.25, and listeners hear of it once.
        game.Run(.1);
        Assert.Equal((1.25f, 1), (resolution.scaleFactor, resized));
    }

    [Fact]
    public void ADestroyedObjectThatSwayedIsForgottenByTheFrames()
    {
        using var game = new TestGame();
        var view = House();
        view.shake(3, 1, view, 0);
        var part = (Tamvik3DZephObject)view.children[0];
        var gust = part.windGustFilter!;
        view.destroy();
        // The filter is held on to past the destruction of its object. If its clock stands still
        // for a whole second of frames, no frame reaches it any more.
        float time = gust.customTime;
        game.Run(1);
        Assert.Equal(time, gust.customTime);
        Assert.Empty(gust.usedMaterials);
    }

    [Fact]
    public void WhatSwaysDoesSoAlsoAfterAWeek()
    {
        using var game = new TestGame();
        var view = House();
        view.shake(3, 1, view, 0);
        game.Run(2);
        var gust = ((Tamvik3DZephObject)view.children[0]).windGustFilter!;
        // A week is 604800 seconds, where neighbouring floats lie .0625 apart. Adding a frame of
        // 1/60, about .017, would change nothing and the swaying would freeze. The first frame
        // gives the filter the chance to bring its clock back to small numbers, and the second is
        // measured.
        gust.customTime = 7 * 24 * 3600;
        game.Frame(1 / 60f);
        float before = gust.customTime;
        game.Frame(1 / 60f);
        Assert.Equal(1 / 60f, gust.customTime - before, .001f);
    }

    [Fact]
    public void HiddenElementsKeepWhatIsWrittenToThem()
    {
        var view = new TamvikUIZephObject(new Element("panel"), withTmpRoot: false);
        var element = (Element)view.rawData!;
        view.active = false;
        view.alpha = .5f;
        // Hiding shows in the element as alpha 0 and no hold on the pointer. The .5 written
        // meanwhile must not make it visible, but has to come out once it is active again.
        Assert.Equal((0, false), (element.Alpha, element.BlocksPointer));
        view.active = true;
        Assert.Equal((.5f, true), (element.Alpha, element.BlocksPointer));
    }

    [Fact]
    public void ChildrenAreFoundAndMovedInOrder()
    {
        var (root, first, deep, second) = (Named("root"), Named("first"), Named("x"), Named("x"));
        root.addChild(first);
        first.addChild(deep);
        root.addChild(second);
        // Two elements are named "x". The search goes down into the first child before it looks at
        // the next, so the deeper one wins over the one directly under the root.
        Assert.Same(deep, root.findChildByName("x"));
        Assert.Equal([deep, second], root.findAllChildsByName("x"));
        second.setScale(2, 2, 1);
        // Adding to a new parent takes the element away from the old one, and its scale comes
        // along unchanged.
        Assert.True(first.addChild(second));
        Assert.Equal((2f, first), (second.scaleX, second.parent));
        root.removeChild(first);
        Assert.Null(first.parent);
    }

    /// <summary>
    /// One rotation can be written in several triples, so reading must give back the same one: 350
    /// stays 350 and does not become -10.
    /// </summary>
    [Theory, InlineData(0, 0, 30), InlineData(350, 20, 0), InlineData(10, 200, 45)]
    public void AnglesReadAsTheyWereWritten(float x, float y, float z)
    {
        var view = Named("turned");
        view.setRotation(x, y, z);
        var (readX, readY, readZ) = view.getEulerRotation();
        Assert.Equal((x, y, z), (MathF.Round(readX, 2), MathF.Round(readY, 2), MathF.Round(readZ, 2)));
    }

    /// <summary>Icons are copies of their layout: each has texts and pictures of its own, as they were designed.</summary>
    [Fact]
    public void ACopyHasEverythingInItsOwnKind()
    {
        using var screen = new DisplayScreen();
        var make = GameContext.gameObjectProvider;
        var (layout, title, amount, picture) = (
            make.createUIEmpty("layout"), make.createUITextField("title", new TextFormat(20, null, 4, "#FF0000")),
            make.createUITextMeshProField("amount", new TextFormat(20, null, 514, "#FF0000")), new TamvikImageZephObject(new Picture(), textureHashableKey: "coin"));
        layout.addChild(picture);
        picture.addChild(title);
        picture.addChild(amount);
        (picture.width, title.width, title.alpha, amount.active) = (80, 60, .5f, false);

        var copy = layout.clone();
        // The picture was given no name, so the empty name finds it.
        Assert.Equal("coin", copy.getChild<TamvikImageZephObject>("")!.textureHashableKey);
        Assert.IsType<TamvikTextMeshProFieldZephObject>(copy.findChildByName("amount"));
        var copiedTitle = copy.getChild<ITextFieldZephObject>("title")!;
        Assert.Equal((80f, 60f, .5f, false), (copy.children[0].width, copiedTitle.width, copiedTitle.alpha, copy.findChildByName("amount")!.active));
        // Colouring the copy must leave the title it came from red, both in its label's style and
        // in its text format. A copy that shared either would change both texts.
        copiedTitle.color = "#00FF00";
        Assert.Equal((new Color(0, 255, 0), new Color(255, 0, 0)), (((Label)copiedTitle.rawData!).Style.Color, ((Label)title.rawData!).Style.Color));
        Assert.Equal("#FF0000", title.textFormat!.color);
    }

    [Fact]
    public void AFontThatFailsDoesNotFailItsLayout()
    {
        using var game = new ControlGame(withFonts: true);
        IZephObject? built = null;
        bool failed = false;
        var layout = Json.parse("""{"type": "container", "childs": [{"resourceName": "title", "type": "text", "textFormat": {"font": "/font/none.ttf", "size": 20}}]}""");
        new GuiBuildManager().loadGuiView("layout", layout, false, false, view => built = view, () => failed = true, true);
        // The font is the one file waiting. Refusing it must still lead to the success callback,
        // with a title that can be written to and measured.
        game.Files.Refuse(game.Files.Waiting.Single());
        game.Game.Run(1);
        Assert.False(failed);
        var title = built!.getChild<ITextFieldZephObject>("title")!;
        title.text = "still there";
        Assert.True(title.boundsMaxSize.x > 50);
    }

    /// <summary>Whoever stops it has nothing of it come back by itself.</summary>
    [Fact]
    public void MovementsOfAPictureComeInTheirTurn()
    {
        using var game = new TestGame();
        var file = new ModelFile { Parts = { new("arm") } };
        // Each clip puts the arm at an x of its own, so the position tells which one plays: 1 is
        // rest, 2 is wave, 3 is bow.
        foreach (var (name, place) in new[] { ("rest", 1), ("wave", 2), ("bow", 3) })
            file.Clips.Add(new Clip(name, 1).Move("arm", new ClipKey(0, new(place, 0, 0))));
        var view = new TamvikAnimatedImageZephObject(new Model(file), withTmpRoot: false);
        var arm = ((Node)view.rawData!).Find("arm")!;

        view.playAnimation("rest", 0, loop: true, forcePlay: true);
        view.playAnimation("wave", 1.5f, loop: false, forcePlay: false);
        view.playAnimation("bow", 1.5f, loop: false, forcePlay: false);
        // The calls run from left to right and their times add up to 1.2, 2.2, 2.9, 3.4, 4.4 and
        // 5.4 seconds. That fits a clip of 1 second and then the 1.5 asked for: wave begins at 2.5
        // and bow at 5.
        Assert.Equal([1, 1, 2, 2, 2, 3], [After(1.2f), After(1), After(.7f), After(.5f), After(1), After(1)]);

        // At .8 seconds wave is still waiting for its turn. Stopping must drop it from the queue
        // too, so the arm stays at 3 however long the game runs on.
        view.playAnimation("wave", .5f, loop: false, forcePlay: false);
        Assert.Equal(3, After(.8f));
        view.stopAnimation();
        Assert.Equal(3, After(3));

        view.playAnimation("rest", .5f, loop: false, forcePlay: false);
        // After a stop nothing has to finish first, so only the .5 seconds count: .3 is too early,
        // .8 is past it.
        Assert.Equal([3, 1], [After(.3f), After(.5f)]);

        float After(float seconds)
        {
            // Goes in steps of a tenth, so After(1.2f) makes 12. Rounding before the cast keeps a
            // product just below a whole number from losing a step. Time is not reset between
            // calls.
            for (int i = 0; i < (int)MathF.Round(seconds * 10); i++)
            {
                game.Frame();
                Motion.Advance(.1f);
            }
            return arm.Position.X;
        }
    }

    static IZephObject Named(string name) => new TamvikUIZephObject(new Element(name), withTmpRoot: false);
}
