/*
 * Sends elves out to search, brings them back and hands over what they found. An elf goes from
 * SEARCH_STATE to REWARD_STATE, by time or for gold, and TakeReward leaves her in WAIT_STATE. The
 * commands about one elf go through Command, which finds her and runs the step inside
 * PlayersPark.Change; the catch-up and the bonus save the park themselves. States and times are
 * kept under serverName, in seconds, while prices, rewards and levels are asked for by name.
 */
using engine.core.rules.park;

namespace larkmoor.server.features;

/// <summary>Elves look for things while the player is away.</summary>
public sealed class ParkElves : Feature
{
    /// <summary>Seconds. The player's clock is his own, and a little early at times.</summary>
    const long Tolerance = 3;

    public override void Fill(FeatureBook book)
    {
        book.CatchUp += turn =>
        {
            var park = new PlayersPark(turn);
            // By our clock alone, without the tolerance, and with no save if nobody is back.
            var back = park.elfs.Keys.Where(elf => IsAway(park, elf) && park.isElfBack(elf, turn.Now / 1000)).ToArray();
            if (back.Length == 0) return;
            foreach (string elf in back) park.setElfDataState(elf, ParkState.REWARD_STATE);
            park.Save();
        };
        book.Command("add_elf_bonus", (turn, _) =>
        {
            // It may come twice, when an answer crossed it.
            var park = new PlayersPark(turn);
            if (park.raiseElfBonus()) park.Save();
        });
        Command(book, "elf_search", (turn, _, park, elf) =>
        {
            if (!park.sendElf(elf.serverName, turn.Now / 1000)) return false;
            turn.Events.Add(("fir_clicker_order_send_elf", "", 0, 1));
            return true;
        });
        Command(book, "elf_complete", (turn, _, park, elf) =>
        {
            // An elf who isn't away passes, for the catch-up may have brought her back already;
            // one who is may be up to 3 seconds early.
            if (IsAway(park, elf.serverName) && !park.isElfBack(elf.serverName, turn.Now / 1000 + Tolerance)) return false;
            if (IsAway(park, elf.serverName)) park.setElfDataState(elf.serverName, ParkState.REWARD_STATE);
            return true;
        });
        Command(book, "elf_speeding", SpeedUp);
        Command(book, "elf_take_reward", TakeReward);
        Command(book, "elf_improve", (_, _, park, elf) => park.raiseElf(elf.name));
    }

    static void Command(FeatureBook book, string name, Func<Turn, Command, PlayersPark, ElfKind, bool> step) => book.Command(name, (turn, command) =>
    {
        var elf = ElfKind.told(command.Text("elfName")) ?? throw new Refused($"{command.Name}: nobody knows that elf.");
        // What she brings lies in the barn of the place. But she may be back when he has gone home.
        PlayersPark.Change(turn, park => (park.IsHere || command.Name == "elf_complete") && step(turn, command, park, elf));
    });

    static bool IsAway(ParkState park, string elf) => park.getElfDataFromServer(elf).getInt(ParkState.INFO_STATE) == ParkState.SEARCH_STATE;

    static bool SpeedUp(Turn turn, Command command, PlayersPark park, ElfKind elf)
    {
        if (!IsAway(park, elf.serverName)) return false;
        long left = park.getElfDataFromServer(elf.serverName).getLong(ParkState.INFO_TIME) - turn.Now / 1000;
        // The time left is in seconds and the shift in milliseconds, hence the division. With 2
        // left and a shift of -5000 the price is asked for 0 seconds, not for -3.
        int price = Turn.AsShown(shift => park.elfSpeedUpPrice(elf.name, Math.Max(left + shift / 1000, 0)), price => price == command.Int("elfSpeedUpCost"));
        if (price < 1 || turn.Farm.Amount("gold") < price) return false;
        turn.Rewards.Add(new Reward(turn.Item("gold")) { requiredQuantity = -price, transactionType = 430 });
        park.setElfDataState(elf.serverName, ParkState.REWARD_STATE);
        // With the time set to now nothing is left of the search.
        park.setElfDataTime(elf.serverName, turn.Now / 1000);
        return true;
    }

    static bool TakeReward(Turn turn, Command command, PlayersPark park, ElfKind elf)
    {
        // The state set at the end shuts this door: whoever asks a second time finds WAIT_STATE
        // and gets nothing.
        if (park.getElfDataFromServer(elf.serverName).getInt(ParkState.INFO_STATE) != ParkState.REWARD_STATE) return false;
        foreach (var (item, quantity) in park.elfRewards(elf.name))
        {
            turn.Rewards.Add(new Reward(turn.Item(item)) { requiredQuantity = quantity, transactionType = 390 });
            if (item == "santa_staff") turn.Events.Add(("fir_clicker_order_find_santa_staff", "", 0, quantity));
        }
        park.setElfDataState(elf.serverName, ParkState.WAIT_STATE);
        return true;
    }
}
