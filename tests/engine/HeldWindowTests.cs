using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using tamvik;
using static SDL.SDL3;

namespace larkmoor.tests;

[Trait("speed", "slow")]
public unsafe class HeldWindowTests
{
    /// <summary>While the player drags an edge some systems hold the program where it asks for news, and want the picture there.</summary>
    [Fact]
    public void AHeldWindowIsDrawnAndNothingElseHappens()
    {
        using var alone = Sdl.Door.EnterScope();
        using var app = new App(Sdl.OpenWindow());
        string steps = "";
        app.Frame += _ => Note('f');
        app.Draw += () => Note(app.FrameTime > 0 ? 'd' : 'r');

        Assert.Equal("fd", StepWhileHeld()); // there was no picture yet
        Assert.Equal("rfd", StepWhileHeld());
        app.Close();
        Assert.Equal("", StepWhileHeld());

        // In the middle of its own steps the window needs no other picture.
        void Note(char step)
        {
            steps += step;
            AskForPicture();
        }

        string StepWhileHeld()
        {
            steps = "";
            OnAnotherThread(() => SDL_RunOnMainThread(&AskFromSystem, 0, false)); // from here it would come at once
            app.Step();
            return steps;
        }
    }

    static void OnAnotherThread(Action work)
    {
        var thread = new Thread(() => work());
        thread.Start();
        thread.Join();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void AskFromSystem(nint _)
    {
        OnAnotherThread(AskForPicture); // which can't draw
        AskForPicture();
    }

    static void AskForPicture()
    {
        var wish = new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_EXPOSED, data1 = 1 } };
        SDL_PushEvent(&wish);
    }
}
