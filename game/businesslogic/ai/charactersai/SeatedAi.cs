using engine.core.ai;

namespace larkmoor.businesslogic.ai.charactersai;

/// <summary>Somebody who has his seat: he looks at the sea, mends a net, and looks at the sea. Whoever needs him elsewhere has him to himself.</summary>
public sealed class SeatedAi(QuestGiver giver) : FriendAi(giver)
{
    private const string CONDITION_NEEDED = "needed";
    private const float SHORTEST = 5, LONGEST = 14;

    private readonly QuestGiver _giver = giver;

    protected override void gatherConditions(AiContext context)
    {
        base.gatherConditions(context);
        if (!_giver.isSeated)
            context.conditions.Add(CONDITION_NEEDED);
    }

    protected override void goAboutHisBusiness(AiSchedule schedule)
    {
        if (_giver.isSeated)
        {
            _giver.sitDown();
            schedule.addTasks([sit(AnimationNames.SIT_RELAX), sit(AnimationNames.SIT_WORK1), sit(AnimationNames.SIT_RELAX)]);
        }
        else
        {
            if (!_giver.isMoving)
                _giver.animateStand();
            schedule.addTasks([new AiTaskWaitForInterrupt()]);
        }
        schedule.addInterrupts([CONDITION_NEEDED], interruptIfNotTrue: !_giver.isSeated);
    }

    /// <summary>The clip goes on until the next one begins, or he would get up in between.</summary>
    private static AiCharacterPlayAnimation sit(string clip) =>
        new(clip, SHORTEST + GameRoot.current.random.NextSingle() * (LONGEST - SHORTEST), AnimationPlayer.REPEAT_INFINITE);
}
