/*
 * Takes a farm through whole chains of building upgrades, using the game's own content and a
 * scripted player. Ruins picks the first building of each chain, and EachStepCanBeBuilt follows
 * produceBuild from one item to the next until an item names no successor. Where a step yields a
 * helper house, Work sends it out to clear wood before the next step replaces it.
 */
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Houses that grow with the farm: each step can be built, and what lives there goes on with its work.</summary>
public sealed class BuildingStepsTests
{
    private const int HIGHEST = 60;

    private static readonly Content _content = Content.Share(TriedContent.Own);

    /// <summary>
    /// The successor must have a successor too, so a ruin with only one step to go is left out.
    /// </summary>
    public static TheoryData<string> Ruins => [.. _content.Items.byId.Values.Where(item => item is { superClass: "building_base", produceBuild.Length: > 0 } && item.availableOnLocationsArray.Contains("0")
        && _content.Items.byName[item.produceBuild].produceBuild is { Length: > 0 }).Select(item => item.itemName)];

    [Theory, MemberData(nameof(Ruins))]
    public void EachStepCanBeBuilt(string ruin)
    {
        using var player = new SensiblePlayer(_content);
        player.Help(turn =>
        {
            // The level and the finished quests are set beforehand, so that neither holds a step
            // back.
            turn.Farm.Part("purse")["level"] = HIGHEST;
            foreach (int quest in turn.Content.Quests.Keys)
                turn.Farm.Part("quests_done")[$"{quest}"] = 1;
        });
        var item = _content.Items.byName[ruin];
        for (; item.produceBuild is { Length: > 0 } next; item = _content.Items.byName[next])
        {
            // The id is looked up anew in each round, by the item that now stands on the map.
            int id = player.look(turn => turn.Farm.Map.All.First(it => it.Item == item).Id);
            Assert.True(player.Build(id), string.Join(", ", player.Diary.Refused.Keys));
            Assert.Contains(player.look(turn => turn.Farm.Map.All.ToList()), it => it.Item.itemName == next);
            if (_content.Items.byName[next].superClass == "factory_helper_base")
                Work(player, next);
        }
    }

    /// <summary>He clears what he is shown, and all of it lies in his barn.</summary>
    private static void Work(SensiblePlayer player, string house)
    {
        var (id, target) = player.look(turn => (turn.Farm.Map.All.First(it => it.Item.itemName == house).Id, turn.Farm.Map.All.First(it => it.Item is { superClass: "wild_object_base", rewardItem: "product_wood" }).Id));
        Assert.True(player.act(4, "start_remove_wild_obj_by_factory", ("factoryID", $"{id}"), ("targetID", $"{target}")), string.Join(", ", player.Diary.Refused.Keys));
        player.pause(24 * 3600);
        // A day after being sent out the house must have something in its barn, which is then
        // emptied.
        Assert.NotEqual(0, player.look(turn => turn.Farm.Map.Find(id)!.More["barn"].count));
        Assert.True(player.act(2, "take_all_from_factory_barn", ("factoryID", $"{id}")));
    }
}
