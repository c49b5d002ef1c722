/*
 * Lets the player interact with the dog, pay to end his rest, and see how far he is within his
 * level. interactWithDog checks the price and works out the new level, then ToInteractWithDog
 * notes the next tick and queues the command. progressLocalToInteractWithDog later adds costs,
 * rewards and quest events to that action. A next tick of 0 means paying to end a rest, and a
 * level of -1 means that no new level was reached; both sides rely on these two values.
 */
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.businesslogic.firclicker.controllers;

// The dog: what he costs, what he learns, and how long he has had enough of it.
public sealed partial class FirClickerManager
{
    private const string INTERACTION = "interaction";
    private const string NEXT_TICK = "nextTick";
    private const string LEVEL = "level";

    /// <summary>
    /// The size of his present level, and below it the experience gained within that level, not a
    /// lower bound. Both keep their last values until countCurrentAndMaxExpForLevel is called
    /// again.
    /// </summary>
    public long maxDogExpLevel { get; private set; } = 5;
    public long minDogExpLevel { get; private set; }
    public string nextLevelForActivenessReward { get; private set; } = "";

    public List<Json> dogActions => [.. dogInteractions.Select(key => objectInteraction(key)![0])];

    /// <summary>How far he has come within his level, of how much. On the very border he has all of the old one.</summary>
    public void countCurrentAndMaxExpForLevel()
    {
        long rest = dogExp;
        // Without experience the fields stay as they are, at first 0 of 5.
        if (rest < 1)
            return;
        int step = 4;
        // The first level takes 5, each later one 1 more. With 12 points, 5 and 6 are taken off
        // and 1 of 7 remains. With 11, the loop ends at exactly 0 after the second level, so it
        // shows 6 of 6 rather than 0 of 7.
        do
        {
            step++;
            minDogExpLevel = rest;
            rest -= step;
        }
        while (rest > 0);
        maxDogExpLevel = step;
    }

    /// <summary>How much prettier the park gets at his next great level, as a text.</summary>
    public string dogActivenessPointsReward(int level)
    {
        string quantity = "";
        // Takes the first honour above the level, which needs dogHonours in ascending order. With
        // honours at 5, 10 and 20, level 10 gives the one at 20, and so does level 25, as the last
        // one seen stays. The level found is left in nextLevelForActivenessReward, so read that
        // after the call.
        foreach (var honour in dogHonours)
        {
            (nextLevelForActivenessReward, quantity) = ($"{honour.level}", $"{honour.attractiveness}");
            if (honour.level > level)
                break;
        }
        return quantity;
    }

    // ---- asking for it ----

    /// <param name="nextTick">When he wants to do it again; 0 ends his rest for a price.</param>
    public void interactWithDog(string interactionKey, long nextTick)
    {
        var interaction = objectInteraction(interactionKey)![0];
        if (nextTick == 0)
        {
            endRest(interactionKey, interaction);
            return;
        }
        var price = rewards.collectAllRequirements(interaction["reward"], "collect");
        if (price.errors.Count > 0)
        {
            tellMissing(price.errors[0]);
            return;
        }
        // The second entry of the collected list has to be the dog's experience, as it is added to
        // what he has. The level is sent only if this lifts him to another one.
        int level = levelDog(dogExp + (int)price.rewards[1].requiredQuantity);
        ToInteractWithDog(interactionKey, nextTick, level != levelDog(dogExp) ? level : -1);
    }

    /// <summary>A rest that is over by itself costs nothing, also while the question still stands there.</summary>
    private void endRest(string interactionKey, Json interaction)
    {
        if (!isResting(interactionKey))
            return;
        // Costs come as negative quantities, hence the minus sign where the question names the
        // price.
        var price = rewards.collectAllRequirements(interaction["refresh_interaction"], "cost");
        if (price.errors.Count > 0)
        {
            GameContext.enoughResourceInfoHelper?.showResourceMessage(price.errors);
            return;
        }
        var cost = price.rewards[0];
        string question = StringHelper.TryFormat(GameContext.text["msgSpeedForSimpleGeneral"], LanguageHelper.getObjectsPluralFormWithQuantity(cost.meta!, (long)-cost.requiredQuantity));
        MessageBoxUtil.showAsk(question, GameContext.text["btnYes"], () =>
        {
            // Asked again at the click, since the rest may have run out while the question was
            // open, and then nothing is charged.
            if (isResting(interactionKey))
                ToInteractWithDog(interactionKey, 0, -1);
        }, GameContext.text["btnNo"], isStillAsked: () => isResting(interactionKey));
    }

    /// <summary>
    /// Both sides are in milliseconds. A tick equal to the present time is no longer a rest.
    /// </summary>
    private bool isResting(string interactionKey) => dogNextTick(interactionKey) > TimeManager.instance.currentServerTimeInMilliseconds();

    private static void tellMissing(ResourceError missing) => MessageBoxUtil.showAsk(
        StringHelper.TryFormat(GameContext.text["not_enough_resource"], missing.meta?.descriptionAcc5 ?? "", $"{missing.requiredErrorQuantity}"), GameContext.text["btnAdd"],
        () => windows.showWindow(LarkmoorWindowProvider.FirUniversalShopWindow, new ParametersCollection { ["department"] = "snowball" }), GameContext.text["btnOk"]);

    public void ToInteractWithDog(string interactionKey, long nextTick, int level)
    {
        // Noted at once and not when the command is carried out, so isResting already answers by
        // the new tick while the command waits in the queue.
        setDogNextTick(interactionKey, nextTick);
        queue.enqueueAction(LarkmoorCommand.INTERACT_WITH_DOG, new URLVariables(INTERACTION, interactionKey) { [NEXT_TICK] = $"{nextTick}", [LEVEL] = $"{level}" });
    }

    // ---- doing it ----

    public void progressLocalToInteractWithDog(GameAction action)
    {
        if (action.urlVars[INTERACTION] is not { } key || !long.TryParse(action.urlVars[NEXT_TICK], out long nextTick) || objectInteraction(key) is not { } interactions)
        {
            action.skip();
            return;
        }
        // Ending a rest only charges its cost; no level reward and no quest event follows.
        if (nextTick == 0)
        {
            rewards.processActionRewards(null, interactions[0]["refresh_interaction"], "cost", action);
            return;
        }
        int level = action.urlVars.getInt(LEVEL, -1);
        if (level != -1)
        {
            foreach (var (item, quantity) in dogLevelRewards(level))
                action.rewards.Add(new RewardItem(ObjectManager.getMetaById(item), quantity, LarkmoorTransactionManager.FIR_CLICKER_DOG_LEVEL_UP));
        }
        rewards.processActionRewards(null, interactions[0]["reward"], "collect", action);
        if (dogEvent(key) is { } happened)
            action.events.Add(new TaskEvent(happened, ""));
        // Measured against dogExp as it stands now, so it must not yet hold what this action
        // brings. Going from level 3 to 5 reports 2, and a level of -1 reports nothing.
        if (level - levelDog(dogExp) is >= 1 and var gained)
            action.events.Add(new TaskEvent("fir_clicker_dog_level_up", "", 0, gained));
    }
}
