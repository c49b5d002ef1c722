/*
 * Carries the elves through their round: sent off from WAIT_STATE, back with something in
 * REWARD_STATE, and waiting again once it is taken. Each step has an asking method that checks the
 * state and queues a command, and a processLocal method that checks once more when the command's
 * turn comes, and skips it if it no longer fits. The elf's name travels in urlVars under ELF, as
 * the server name except for an improvement, which is translated only after it has been done.
 */
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.businesslogic.firclicker.controllers;

// Elves: sent off, brought back, thanked, and raised.
public sealed partial class FirClickerManager
{
    private const string ELF = "elfName";
    private const string COST = "elfSpeedUpCost";
    private const string REWARDS = "rewards";

    /// <summary>
    /// In seconds, unlike the dog's ticks, which are in milliseconds.
    /// </summary>
    private static long now => TimeManager.instance.currentServerTimeInSeconds();

    /// <summary>Also one who is due, and whom nobody has asked in yet.</summary>
    public bool isAnyElfBack => haveElfsRewardState || elfs.Keys.Any(elf => elfState(elf) == SEARCH_STATE && isElfBack(elf, now));

    /// <summary>Whoever asks is told the latest, and when that is more than before, the server hears of it, too.</summary>
    public override int getElfBonus()
    {
        // Before the park's state has been read nothing is raised and no command goes out.
        // Afterwards a call to this getter can change elfBonus and fill the queue.
        if (isInited && raiseElfBonus())
            queue.enqueueAction(LarkmoorCommand.ADD_ELF_BONUS);
        return elfBonus;
    }

    // ---- asking for it ----

    public void elfSearch(string elfName)
    {
        string elf = getElfServerNameString(elfName);
        if (elfState(elf) == WAIT_STATE)
            enqueue(LarkmoorCommand.ELF_SEARCH, elf);
    }

    /// <summary>
    /// Expects the server name already, where elfSearch and elfTakeReward translate it themselves.
    /// </summary>
    public void elfComplete(string serverName)
    {
        if (isElfBack(serverName, now))
            enqueue(LarkmoorCommand.ELF_COMPLETE, serverName);
    }

    /// <returns>Whether he is on his way home. Otherwise the player has heard what is missing.</returns>
    public bool elfSpeedUp(string elfName, int cost) =>
        GameContext.gameShopUtils.isEnoughPremiumCurrency(cost, true)
        && queue.enqueueAction(LarkmoorCommand.ELF_SPEEDING, new URLVariables(ELF, getElfServerNameString(elfName)) { [COST] = $"{cost}" });

    public void elfTakeReward(string elfName, List<RewardItem> rewards)
    {
        string elf = getElfServerNameString(elfName);
        // The rewards go along in clientParams as objects, and processLocalElfTakeReward hands out
        // that same list.
        if (elfState(elf) == REWARD_STATE)
            queue.enqueueAction(LarkmoorCommand.ELF_TAKE_REWARD, new URLVariables(ELF, elf), clientParams: new() { [REWARDS] = rewards });
    }

    public void improveElf(string elfName)
    {
        if (needImproveElf(elfName))
            enqueue(LarkmoorCommand.ELF_IMPROVE, elfName);
    }

    private static void enqueue(string command, string elf) => queue.enqueueAction(command, new URLVariables(ELF, elf));

    // ---- doing it ----

    public void processLocalElfSearch(GameAction action)
    {
        if (!sendElf(elfOf(action), now))
            action.skip();
        else
            action.events.Add(new TaskEvent("fir_clicker_order_send_elf", ""));
    }

    public void processLocalElfComplete(GameAction action)
    {
        if (!isElfBack(elfOf(action), now))
            action.skip();
        else
            setElfDataState(elfOf(action), REWARD_STATE);
    }

    public void processLocalElfSpeedUp(GameAction action)
    {
        int cost = action.urlVars.getInt(COST);
        // The premium currency may have been spent since the command was queued, so it is checked
        // again. A cost of 0 or less is skipped, too.
        if (cost <= 0 || !GameContext.gameShopUtils.isEnoughPremiumCurrency(cost, true))
        {
            action.skip();
            return;
        }
        action.urlVars["quantity"] = $"{cost}";
        setElfDataState(elfOf(action), REWARD_STATE);
        // The end of his search is moved to the present, in step with the state set just before.
        setElfDataTime(elfOf(action), now);
        action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(LarkmoorResourceNames.PREMIUM_CURRENCY), -cost, LarkmoorTransactionManager.ELF_SPEED_UP));
    }

    public void processLocalElfTakeReward(GameAction action)
    {
        if (elfState(elfOf(action)) != REWARD_STATE)
        {
            action.skip();
            return;
        }
        // If no list came along, the elf still goes back to waiting, and the action gains no
        // rewards from here.
        if (action.clientParams.GetValueOrDefault(REWARDS) is List<RewardItem> found)
            action.rewards.AddRange(found);
        setElfDataState(elfOf(action), WAIT_STATE);
        // The quest advances by the quantity, so an entry of 3 staffs counts as 3.
        if (action.rewards.Find(reward => reward.meta?.itemName == "santa_staff") is { } staff)
            action.events.Add(new TaskEvent("fir_clicker_order_find_santa_staff", "", 0, (int)staff.requiredQuantity));
    }

    public void processLocalElfImprove(GameAction action)
    {
        // Raising goes by the name as it was queued, so it has to come before the name in urlVars
        // is replaced.
        if (!raiseElf(elfOf(action)))
            action.skip();
        else
            action.urlVars[ELF] = getElfServerNameString(elfOf(action)); // the server has a shorter name for him
    }

    private static string elfOf(GameAction action) => action.urlVars[ELF] ?? "";
}
