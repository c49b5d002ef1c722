/*
 * Enters the winter park in the book of features: its reader, start step, resources, cheat and
 * commands. fill mostly hands over lambdas, which fetch the park or the player when they are
 * called and not while the book is filled. The park's commands are worked out by
 * FirClickerManager, except GET_REWARD, which goes to the object it is aimed at. Two kinds of
 * experience are counters of the player, and each gain is followed by a check for a new level.
 */
using engine.core.managers.cheats;
using engine.core.rules.park;
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.users.controllers;
using larkmoor.businesslogic.users.models;
using larkmoor.utils;

namespace larkmoor.businesslogic.firclicker;

/// <summary>The winter park: elves, a dog, gift boxes, and buildings that rise by being worked at.</summary>
public sealed class Park : GameFeature
{
    private static FirClickerManager park => FirClickerManager.instance;

    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.firClicker, () => park);
        book.start(static game =>
        {
            LarkmoorMiniGamesHelper.instance.add("fir_clicker", park, static () => LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["firClickerHelp"]));
            // The task manager must exist by the time this step runs. The dog's level is worked
            // out from dogExp at each call, and is null until the park is inited.
            game.taskManager!.levelOfDog = static () => park.isInited ? park.levelDog(park.dogExp) : null;
        });
        // A resource that can't be read gets null for read and not a lambda, so that this can be
        // told without calling it.
        foreach (var resource in ParkResource.all)
        {
            book.resource(new(resource.item)
            {
                read = resource.read is { } read ? () => read(park) : null,
                add = (_, quantity) => resource.add(park, quantity),
            });
        }
        // The counter goes to grow by reference, so firExp has to stay a field; a property
        // couldn't be passed like this.
        book.resource(new(LarkmoorResourceNames.FIR_EXP) { read = () => player.firExp, add = (_, quantity) => grow(ref player.firExp, quantity, park.checkLocationLevelUp) });
        book.resource(new(LarkmoorResourceNames.ATTRACTIVENESS_EXP)
        {
            read = () => player.attractivenessExp, add = (_, quantity) => grow(ref player.attractivenessExp, quantity, park.attractivenessLevelUpCheck),
        });
        book.cheats(new CheatRow("add_park_exp", "quantity") { typed = ["addParkExp"] });
        // ADD_ELF_BONUS is entered without a handler. GET_REWARD does nothing when its target
        // isn't an ObjectBase.
        book.commands(
            new CommandRow(LarkmoorCommand.FIR_CLICKER_LOCATION_LEVEL_UP, action => park.processLocalLocationLevelUp(action)) { waits = true },
            new CommandRow(LarkmoorCommand.ATTRACTIVENESS_LEVEL_UP, action => park.processLocalAttractivenessLevelUp(action)) { waits = true },
            new CommandRow(LarkmoorCommand.OPEN_FIR_GIFT_BOX, action => park.processLocalOpenBox(action)),
            new CommandRow(LarkmoorCommand.IMPROVE_GIFT_BOX, action => park.processLocalImproveGift(action)) { waits = true, queuesUp = true },
            new CommandRow(LarkmoorCommand.ELF_SEARCH, action => park.processLocalElfSearch(action)),
            new CommandRow(LarkmoorCommand.ELF_COMPLETE, action => park.processLocalElfComplete(action)),
            new CommandRow(LarkmoorCommand.ELF_SPEEDING, action => park.processLocalElfSpeedUp(action)),
            new CommandRow(LarkmoorCommand.ELF_TAKE_REWARD, action => park.processLocalElfTakeReward(action)),
            new CommandRow(LarkmoorCommand.ELF_IMPROVE, action => park.processLocalElfImprove(action)),
            new CommandRow(LarkmoorCommand.ADD_ELF_BONUS),
            new CommandRow(LarkmoorCommand.INTERACT_WITH_DOG, action => park.progressLocalToInteractWithDog(action)) { waits = true },
            new CommandRow(LarkmoorCommand.GET_REWARD, static action => (action.target as ObjectBase)?.processLocalGetReward(action)) { onObject = true });
    }

    private static LarkmoorGameUser player => LarkmoorUserManager.instance.specificProjectGameUser;

    /// <summary>Who gains something may have reached something by it.</summary>
    private static void grow(ref long counter, int quantity, Action look)
    {
        // The counter is raised before the look, so that the check can see the new total: with 90
        // and a gain of 20, it finds 110.
        counter += quantity;
        look();
    }
}
