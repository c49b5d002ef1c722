/*
 * Checks how queued commands wait for an avatar that has to walk to its target and work there.
 * Walker stands in for the avatar: it remembers the goal and the callback, and a test ends the
 * walk with Arrive. After that the game's time must run through the two seconds of work a Bed asks
 * for, and then the command writes the bed's name into done. The queue must be given to the
 * processor before anything is put into it.
 */
using engine.core.gameobject.objects;
using larkmoor.actionprocessor;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.businesslogic.avatar.controllers.actions;

namespace larkmoor.tests;

public sealed class AvatarQueueTests : IDisposable
{
    private readonly CommandGame game = new(new FakeNetwork());
    private readonly LarkmoorActionsQueue queue = new() { enable = true };
    private readonly Walker avatar = new();
    private readonly List<string> done = [];

    public AvatarQueueTests()
    {
        game.Processor.initCommandsQueue(queue);
        GameActions.instance.register(new CommandRow("pick", action => done.Add(((Bed)action.target!).Name)));
        GameActions.instance.registerAction<AvatarMove>();
        // SetValue also reaches a setter that isn't public. The queue's walks thus end up in
        // Walker, where the test decides when they end.
        typeof(AvatarManager).GetProperty(nameof(AvatarManager.currentAvatar))!.SetValue(AvatarManager.instance, avatar);
    }

    public void Dispose() => game.Dispose();

    private bool Pick(Bed bed) => queue.enqueueActionWithObject("pick", null, bed);

    [Fact]
    public void TheAvatarGoesToAnObjectAndWorksBeforeTheCommandHappens()
    {
        var (near, far) = (new Bed("near", 1), new Bed("far", 20));
        Assert.True(Pick(far));
        Assert.True(Pick(near));
        // The same command for the same bed is refused while the first still waits; once it is
        // done, the last line of this test gets it accepted again.
        Assert.False(Pick(far)); // one is enough
        Assert.True(queue.objectInQueue(far));

        avatar.Arrive(19);
        Assert.Empty(done);
        // 2.2 seconds cover the 2 of getAvatarTimeForAction; right after the arrival nothing is
        // done yet.
        game.Run(2.2);
        Assert.Equal(["far"], done);
        avatar.Arrive(2);
        game.Run(2.2);
        Assert.Equal(["far", "near"], done);
        Assert.False(queue.objectInQueue(far));
        Assert.True(Pick(far));
    }

    [Fact]
    public void WithoutAWayTheWorkGoesOn()
    {
        // moveToPosition now gives false and nobody calls Arrive, so the work has to start without
        // a callback.
        avatar.HasWay = false;
        Pick(new Bed("island", 20));
        game.Run(2.2);
        Assert.Equal(["island"], done);
        Assert.False(queue.hasAvatarCommandsQueue);
    }

    [Fact]
    public void ALaterTapTakesThePlaceOfAWalkThatHasNotBegun()
    {
        Pick(new Bed("bed", 20));
        Walk(5);
        Walk(7);
        avatar.Arrive(19);
        game.Run(2.2);
        // Had the walk to 5 kept its place, it would come first and the goal would be 5 here.
        Assert.Equal(7, avatar.Goal);
        avatar.Arrive(7);
        Assert.False(queue.hasAvatarCommandsQueue);
    }

    [Fact]
    public void AStoppedQueueTellsItsTargets()
    {
        var bed = new Bed("bed", 20);
        Pick(bed);
        queue.clear(false);
        Assert.Equal(1, bed.Dropped);
        Assert.False(queue.objectInQueue(bed));
        avatar.Arrive(19);
        game.Run(3);
        Assert.Empty(done);

        Walk(25);
        queue.clear(false);
        // Once set, arrived is emptied in End alone, so clearing the queue must have called stop.
        Assert.False(avatar.IsWalking);
    }

    private void Walk(int x) =>
        Assert.True(queue.enqueueActionWithObject(LarkmoorCommand.AVATAR_MOVE, new URLVariables { ["x"] = $"{x}", ["y"] = "0" }, avatar));

    private sealed class Walker() : GameAvatarBase(0)
    {
        private OnMoveCompleteDelegate? arrived;

        public bool HasWay { get; set; } = true;
        public int Goal { get; private set; }
        public bool IsWalking => arrived != null;

        public override bool moveToPosition(int x, int y, OnMoveCompleteDelegate? onComplete = null, bool ignoreObjectAtPosition = false, bool isCollision = false)
        {
            Goal = x;
            arrived = onComplete;
            return HasWay;
        }

        public override bool moveToTarget(ObjectBase target, OnMoveCompleteDelegate? onComplete = null, bool isCollision = false) =>
            moveToPosition(target.x, target.y, onComplete);

        public override void stop() => End(false);

        public void Arrive(int at)
        {
            x = at;
            End(true);
        }

        private void End(bool success)
        {
            // The callback may send the avatar off again at once. Emptying the field after the
            // call would wipe out that new walk.
            var tell = arrived;
            arrived = null;
            tell?.Invoke(success, x, 0);
        }
    }

    private sealed class Bed : ObjectBase
    {
        public Bed(string name, int at) : base(0) => (Name, x) = (name, at);

        public string Name { get; }
        public int Dropped { get; private set; }

        public override CharacterAnimations? getAvatarAnimation(GameAction action) => new("dig");
        public override float getAvatarTimeForAction(GameAction action) => 2;
        /// <summary>
        /// Counts a "pick" that was dropped; one that was carried out leaves the number as it is.
        /// </summary>
        public override void onEndProcessAction(GameAction action) => Dropped += action is { dropped: true, name: "pick" } ? 1 : 0;
    }
}
