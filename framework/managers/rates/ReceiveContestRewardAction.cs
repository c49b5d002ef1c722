namespace engine.core.managers.rates;

/// <summary>What a contest has brought the player.</summary>
public sealed class ReceiveContestRewardAction : GameAction
{
    public override string name => Command.RECEIVE_CONTEST_REWARD;

    public override void processLocal()
    {
        if (target is ContestKeyItem contest)
            contest.processLocalReceiveContestReward(this);
        else
            Log.e($"Invalid target has been passed to '{name}' command. Expected type: '{nameof(ContestKeyItem)}'. Actual type: '{target?.GetType().Name}'.", LogTag._);
    }
}
