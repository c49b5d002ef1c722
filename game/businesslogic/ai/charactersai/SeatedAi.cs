using engine.core.ai;
using engine.core.gameobject.core;
using larkmoor.gameobjects.objects;

namespace larkmoor.businesslogic.ai.charactersai;

/// <summary>Somebody who has his seat: he looks at the sea, mends a net, and looks at the sea.</summary>
public sealed class SeatedAi(StoryGuest friend, Action sitDown) : FriendAi(friend)
{
    private const float SHORTEST = 5, LONGEST = 14;

    protected override void goAboutHisBusiness(AiSchedule schedule)
    {
        sitDown();
        schedule.addTasks([sit(AnimationNames.SIT_RELAX), sit(AnimationNames.SIT_WORK1), sit(AnimationNames.SIT_RELAX)]);
    }

    /// <summary>The clip goes on until the next one begins, or he would get up in between.</summary>
    private static AiCharacterPlayAnimation sit(string clip) =>
        new(clip, SHORTEST + GameRoot.current.random.NextSingle() * (LONGEST - SHORTEST), AnimationPlayer.REPEAT_INFINITE);
}
