using larkmoor.businesslogic.tutor.controllers;
using tamvikwrapper.world.camera;

namespace larkmoor.tests;

/// <summary>A new player who reads fast, and does what the arrows and the buttons tell him.</summary>
public sealed class LedPlayer(UnseenGame game)
{
    private const double Thinks = .5;

    /// <summary>So long he waits for something to happen before he closes what lies before him.</summary>
    private const double Patience = 15;

    /// <summary>Whatever talks to him has one of these; the first that he sees he presses.</summary>
    private static readonly string[] Answers =
        ["ButtonSkip", "ButtonContinue", "dialogue_button_blue", "big_dialogue_button_blue", "blue_button", "button_accept", "action_1"];

    private double waited;

    /// <summary>What he is being taught.</summary>
    public static string Lesson => LarkmoorTutorManager.instance.currentActiveStep?.id ?? "none";

    /// <summary>He has the whole farm, and nobody leads him any more.</summary>
    public bool IsFree => game.Scene.HasFarm && LarkmoorTutorManager.instance is { tutorIsActive: false, isLoaded: true };

    public void Play(Func<bool> until, double atMost = 600)
    {
        for (double played = 0; !until(); played += Thinks)
        {
            Assert.True(played < atMost, $"He is stuck in {Lesson}, {Scene()}");
            waited = Act() ? 0 : waited + Thinks;
            game.Run(Thinks);
        }
    }

    private bool Act()
    {
        var stage = TutorStage.instance;
        if (stage.pointed is { destroyed: false, activeInHierarchy: true } element)
        {
            game.Press(element);
            return true;
        }
        if (Array.Exists(Answers, game.TryPress)) return true;
        if (stage.marked is { destroyed: false } thing)
        {
            var place = MainCamera.instance.toScreen(new Vector3(thing.x + thing.fieldWidth / 2f, thing.z + .1f, thing.y + thing.fieldHeight / 2f));
            game.Press(new Vector2(place.X, game.Size.Y - place.Y));
            return true;
        }
        return waited > Patience && (game.TryPress("CloseButton") || game.TryPress("ButtonClose"));
    }

    private static string Scene() => $"windows: {string.Join(' ', GameContext.windowsManager.openedWindows.Select(window => window.windowName))}, "
        + $"arrow at {TutorStage.instance.pointed?.name}, marked: {TutorStage.instance.marked?.itemName}";
}
