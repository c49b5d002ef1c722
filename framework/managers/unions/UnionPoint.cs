using engine.core.rules.clans;

namespace engine.core.managers.unions;

public abstract partial class UnionManager
{
    /// <summary>One of the points that a member can give his clan in a day: what it costs him, and what he gets for it.</summary>
    public sealed class UnionPoint
    {
        internal UnionPoint(Json config)
        {
            (goldCost, coinsCost, unionScore) = (config.getInt("gold"), config.getInt("coins"), config.getInt("union_score"));
            rewards = GameContext.gameManager.rewardManager.getDropsBonusesRewards(null, config["object_states"][0]["drop"], ClanRules.POINT_REWARD);
            rewardsData = rewards.ConvertAll(reward => new RewardData(reward.meta, (long)reward.requiredQuantity));
        }

        public int goldCost { get; }

        /// <summary>0 for a point that coins don't buy.</summary>
        public int coinsCost { get; }
        public int unionScore { get; }
        public List<RewardItem> rewards { get; }
        public List<RewardData> rewardsData { get; }

        /// <summary>Pays at once. Each reward flies from the place that was named for it; one without a place comes from the screen's middle.</summary>
        public void giveReward()
        {
            var carrier = GameActions.getAction(Command.UNION_BUFF_INVEST)!;
            foreach (var (i, reward) in rewards.Index())
            {
                var paid = new RewardItem(reward.meta, (int)reward.requiredQuantity, reward.transactionType) { dropParams = manager._rewardDropParams?.ElementAtOrDefault(i) ?? new DropParams() };
                carrier.rewards.Add(paid);
                paid.applyReward(carrier);
            }
            GameContext.gameManager.dropManager?.loadState(carrier);
        }
    }
}
