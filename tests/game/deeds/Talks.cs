/*
 * Orders the start or the completion of one fixed dialog at random, so a completion may well be
 * sent before any start. Describe then records how far the game's dialog manager has come with it.
 */
using engine.core.actionProcessor;

namespace larkmoor.tests.deeds;

/// <summary>What people say in the story.</summary>
public sealed class Talks : TriedFeature
{
    private const string Talk = "dialog_first_morning";

    private static readonly string[] Talking = [Command.START_DIALOG, Command.COMPLETE_DIALOG];

    private static int Id => ObjectManager.getMetaByName(Talk)!.id;

    public override double Share => .5;

    public override IEnumerable<string> News => ["dialogs_data"];

    public override void Act(RandomPlayer player, PlayedFarm farm) =>
        player.Do("talk", () => RandomPlayer.Order(player.Pick(Talking)!, ("itemID", $"{Id}"), ("withSync", "False")));

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        var talks = farm.Game.dialogManager;
        // Started and waiting to start are joined into one flag, so passing from one to the other
        // doesn't show as a change.
        state.Add("talks", (talks.isStarted(Id) || talks.isWaitForStart(Id), talks.isDialogCompleted(Id)));
    }
}
