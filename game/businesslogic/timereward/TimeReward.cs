/*
 * Enters the chests' manager in the game's book as a slot, a reader of answers and a source of
 * commands; the lambdas fetch the instance when called.
 */
using engine.core.managers.timerewardmanager;
using larkmoor.businesslogic.timereward.controllers;

namespace larkmoor.businesslogic.timereward;

/// <summary>Chests that open while one plays.</summary>
public sealed class TimeReward : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(static game => game.timeRewardManager = LarkmoorTimeRewardManager.instance);
        book.reader(AnswerOrder.timeReward, static () => LarkmoorTimeRewardManager.instance);
        book.commands(TimeRewardManager.commands);
    }
}
