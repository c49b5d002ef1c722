/*
 * Calls pets to stumps and to their kennel on a FarmGame and watches, in small steps of time,
 * where they go and where they rest. Keep lays out the kennel with whatever a test adds, waits
 * until the pets can act and puts them on one spot, standing still. The tests then send them off
 * by an event or through the kennel and look at the objects of the world while time runs.
 */
using engine.core.events;
using engine.core.world;

namespace larkmoor.tests;

/// <summary>What a pet does when it is called.</summary>
public sealed class PetTests : IDisposable
{
    private const int X = 40, Y = 30;

    private readonly FarmGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhoIsSentToTwoStumpsClearsOneAfterTheOther()
    {
        // The dog starts at (44, 34), the stumps are at (48, 30) and (40, 38): both are equally
        // far, so distance can't decide which one comes first.
        Keep($"<dog_shaggy id='2' state='1' extra_int_data='20' life_time_value='99999999'/><stump_1 id='3' state='1' x='{X + 8}' y='{Y}'/><stump_1 id='4' state='1' x='{X}' y='{Y + 8}'/>", X + 4, Y + 4);
        List<int> cleared = [];
        foreach (int stump in (int[])[3, 4])
        {
            GameEventManager.instance.dispatchOnCallPetsPick(Find(stump)!);
            // A short pause, so that the second call comes when the dog has already been sent to
            // the first stump.
            game.Run(.4);
        }
        for (int i = 0; i < 1200; i++)
        {
            // Looked at after each frame, because what counts is the order in which the stumps
            // vanish and not merely that both are gone at the end.
            game.Frame();
            foreach (int stump in (int[])[3, 4])
            {
                if (Find(stump) == null && !cleared.Contains(stump)) cleared.Add(stump);
            }
        }
        Assert.Equal([3, 4], cleared);
    }

    /// <summary>However many are called, from one place or from all over the farm: no two of them rest in each other, there or on their strolls afterwards.</summary>
    [Theory]
    [InlineData(true, 2, false)]
    [InlineData(true, 3, true)]
    [InlineData(true, 5, false)]
    [InlineData(true, 5, true)]
    [InlineData(false, 2, false)]
    [InlineData(false, 3, true)]
    [InlineData(false, 5, false)]
    [InlineData(false, 5, true)]
    public void WhoIsCalledFindsAPlaceOfHisOwn(bool isHome, int count, bool comeTogether)
    {
        string[] kinds = ["dog_shaggy", "dog_short", "fox", "raccoon", "dog_shaggy"];
        // The pets get the ids from 2 upwards, at most 6 with five of them, which keeps clear of
        // the kennel with 1 and the stump with 9.
        var pets = Keep(
            string.Concat(kinds.Take(count).Select((kind, i) => $"<{kind} id='{i + 2}' state='1' extra_int_data='20' life_time_value='99999999'/>")) + $"<stump_1 id='9' state='1' x='{X + 8}' y='{Y + 8}'/>",
            X + 7, Y);
        if (!comeTogether)
        {
            // One below the other from y = 28 down to 24 at most, so that each has a way of its
            // own to the goal.
            foreach (var (i, pet) in pets.Index()) pet.setPosition(X + 7, Y - 2 - i, 0);
        }
        if (isHome)
            ((PetHouseBase)Find(1)!).callPets();
        else
            GameEventManager.instance.dispatchOnCallPetsPick(Find(9)!);
        double together = 0, longest = 0;
        var walked = new double[count];
        for (double time = 0; time < 40; time += .1)
        {
            game.Run(.1);
            var resting = pets.Where(pet => !pet.isMoving).ToList();
            // Fewer distinct places than resting pets means that two share one. The time adds up
            // while that lasts and falls back to 0 when they part, so a short meeting is allowed
            // but not a stay of more than half a second.
            together = resting.DistinctBy(pet => (pet.x, pet.y)).Count() < resting.Count ? together + .1 : 0;
            longest = Math.Max(longest, together);
            foreach (var (i, pet) in pets.Index()) walked[i] += pet.isMoving ? .1 : 0;
        }
        Assert.InRange(longest, 0, .5);
        // Each pet has to set out at all, and none may be on its feet for more than half of the 40
        // seconds.
        Assert.All(walked, seconds => Assert.InRange(seconds, .1, 20));
    }

    [Fact]
    public void WhoIsPutIntoTheBarnIsGoneThoughHeIsWhistledFor()
    {
        var dog = Keep("<dog_shaggy id='2' state='1' life_time_value='99999999'/>", X, Y + 30).Single();
        game.World.removeObject(dog);
        // The dog has left the world already and still accepts the call. Walking must not bring it
        // back or keep it from being destroyed.
        Assert.True(dog.moveToTarget(Find(1)!));
        game.Run(3);
        Assert.True(dog.destroyed);
    }

    /// <summary>Pets of one kennel, which all stand still at one place.</summary>
    /// <param name="things">On the farm beside the kennel.</param>
    private PetAnimalBase[] Keep(string things, int x, int y)
    {
        game.GoHome();
        game.Answer($"<field><kennel id='1' x='{X}' y='{Y}'/>{things}</field>");
        PetAnimalBase[] pets = [.. game.World.objects.objects.Values.OfType<PetAnimalBase>()];
        // The pets get their ai some time after the answer, and they can't be led before that.
        game.Settle(() => pets.All(pet => pet.ai != null));
        game.Run(2);
        foreach (var pet in pets)
        {
            // Stopped before it is placed, or a stroll under way could carry it off from the spot
            // where the test wants it.
            pet.stopMove();
            pet.setPosition(x, y, 0);
        }
        return pets;
    }

    /// <summary>
    /// Null when the world has no object of this id, which the tests read as a stump that has been
    /// cleared.
    /// </summary>
    private static ObjectBase? Find(int id) => GameContext.world.objects.getById(id);
}
