/*
 * Runs developer commands in a client whose farm the server knows as a developer's, and checks
 * that both sides agree on the result. Each test gives its commands and then calls startAgain,
 * which replaces the client and compares the farm before and after. What only the client believed
 * would be lost by that, and what the server refused shows up among its complaints. Checks after
 * startAgain therefore read what was really kept.
 */
using larkmoor.businesslogic.cheats.controllers;

namespace larkmoor.tests;

/// <summary>What developers have, with the real server at the other end.</summary>
public sealed class CheatTests : IDisposable
{
    private readonly PlayedServer _server = new() { Sells = true };
    private PlayedFarm _farm;

    public CheatTests()
    {
        // The farm is named as the developer's before the first client starts.
        _server.Features.DeveloperHere = _server.Farm;
        _farm = begin();
    }

    /// <summary>
    /// Asked for on each use, since startAgain puts another client in the place of the one before.
    /// </summary>
    private static LarkmoorCheatManager cheats => LarkmoorCheatManager.instance;

    public void Dispose()
    {
        _farm.Dispose();
        _server.Dispose();
    }

    private PlayedFarm begin() => new(_server);

    /// <summary>The farm is the same after the next start.</summary>
    private void startAgain()
    {
        _farm.Settle();
        Assert.True(_server.Complaints.Count == 0, string.Join('\n', _server.Complaints));
        var left = _farm.State();
        // Marks the last message heard before the restart, so that the absence below covers this
        // one and everything the new client sends while it starts.
        int heard = _server.Heard.Count - 1;
        _farm.Dispose();
        _farm = begin();
        var absence = new Absence(_server, false, [.. _server.Heard.Skip(heard)]);
        // Some things change rightly between two sessions. A difference counts only if no feature
        // excuses it for this absence.
        Assert.Equal([], _farm.Compare(left, 3000).Where(change => !TriedFeature.All.Any(feature => feature.Excuses(change, absence))).Select(change => $"{change}"));
    }

    /// <summary>
    /// Rows that expect level 8 are commands that must do nothing: a name in the wrong case, a
    /// level that is no number, an unknown item. Items go to the barn or the shed depending on what
    /// they are.
    /// </summary>
    [Theory]
    [InlineData("setUserLevel 18", "player", "level 18")]
    [InlineData("setuserlevel 18", "player", "level 8")]
    [InlineData("setUserLevel high", "player", "level 8")]
    [InlineData("addItem product_truffle_pasta 10", "barn product_truffle_pasta", "10")]
    [InlineData("addItemsToStorage product_truffle_pasta 10", "barn product_truffle_pasta", "10")]
    [InlineData("addItem flower_pot_1 3", "shed flower_pot_1", "3")]
    [InlineData("addItem nonsense 10", "player", "level 8")]
    public void WhatIsTypedHappensOnBothSides(string typed, string where, string what)
    {
        // Four empty words are added so that a short command has all its parameters. "setUserLevel
        // 18" makes six entries, of which the first five are used.
        string[] words = [.. typed.Split(' '), "", "", "", ""];
        cheats.performCustomCommand(words[0], words[1], words[2], words[3], words[4]);
        startAgain();
        Assert.EndsWith(what, _farm.State()[where].what);
    }

    [Fact]
    public void RanksAndOffersComeAtOnce()
    {
        cheats.setVipLevel("2");
        cheats.addVipPoints("50");
        cheats.startOffer("pack_long_winter"); // from level 15 on, once in four weeks
        cheats.onAddAllItemsToStorage();
        startAgain();
        Assert.Equal(2, _server.Look(turn => turn.Farm.Amount("vip_level")));
        Assert.Contains("pack_long_winter", _farm.Game.paymentsSetManager!.paymentSetItems.Keys);
        Assert.Equal(100, _farm.Game.storageManager.getItemQuantity(ObjectManager.getMetaByName("product_sail")!.id));
    }

    [Fact]
    public void AQuestIsDoneAndTheNextOneBegins()
    {
        // Only a running quest that has a reward will do, and First fails the test at once if the
        // farm has none.
        var quest = _farm.Game.taskManager!.allTasks.Values.First(task => task is { isActiveTask: true, taskData.reward.exists: true } && task.taskId < 1000);
        cheats.completeTask($"{quest.taskId}");
        startAgain();
        Assert.True(_farm.Game.taskManager!.isTaskCompleted(quest.taskId));
    }

    [Fact]
    public void ModesStayOnUntilTheyAreSwitchedOff()
    {
        cheats.activateMapGenerationMode();
        cheats.activateHideOfferMode();
        startAgain();
        Assert.Equal((true, true, false), (cheats.mapGenerationMode, cheats.hideOfferMode, cheats.disabledDialogsMode));
        // The same command switches a mode off again. Both states have to outlast a restart, and
        // the other mode must stay as it was.
        cheats.activateMapGenerationMode();
        startAgain();
        Assert.Equal((false, true), (cheats.mapGenerationMode, cheats.hideOfferMode));
    }

    /// <summary>Everything is moved, sold, stored and bought, and the server takes all of it.</summary>
    [Fact]
    public void WhoMakesAMapKnowsNoLimits()
    {
        cheats.activateMapGenerationMode();
        cheats.addCoins(1_000_000);
        cheats.addGold(1_000_000);
        _farm.Settle();
        var player = new RandomPlayer(1);
        var hands = new deeds.Belongings();
        for (int i = 0; i < 300; i++)
        {
            hands.Act(player, _farm);
            // In every tenth of the 300 rounds, 30 times in all, something from the shop is placed
            // as well, so that new things keep coming.
            if (i % 10 == 0) player.Place(_farm, player.Pick(GameContext.dynamicConfig.allItemsByName.Values.Where(item => item is { shoppable: true, pseudoItem: false, paymentItem: false }))!.itemName);
            _farm.Run(2);
        }
        // This is the whole check: the server may not have complained about anything, and the farm
        // must be the same after a restart.
        startAgain();
    }
}
