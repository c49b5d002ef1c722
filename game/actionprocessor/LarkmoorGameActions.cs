/*
 * Registers the commands that are listed centrally and not brought by a feature. AvatarMove and
 * LarkmoorGetUserData are classes of their own; the others come as rows from the code they belong
 * to. They go into the same GameActions.instance that GameFeatures.registerCommands fills.
 */
using larkmoor.businesslogic.avatar.controllers.actions;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.levelup.controllers;
using larkmoor.businesslogic.objects;
using larkmoor.managers.location.actions;

namespace larkmoor.actionprocessor;

/// <summary>The game's commands, a line for each feature that has some.</summary>
public static class LarkmoorGameActions
{
    public static void init()
    {
        var actions = GameActions.instance;
        actions.registerAction<AvatarMove>();
        actions.registerAction<LarkmoorGetUserData>();
        actions.register(FarmCommands.rows);
        actions.register(LarkmoorLevelUpManager.levelUpCommand);
        actions.register(LarkmoorGiftManager.firGiftCommand);
    }
}
