/*
 * Gives the game one deeds manager, reached through GameRoot, whose search depends on the level
 * that hiddenDecorManager asks for.
 */
using engine.core.managers.dailydeeds;

namespace larkmoor.businesslogic.dailydeeds.controllers;

public sealed class LarkmoorDailyDeedsManager : DailyDeedsManager
{
    public LarkmoorDailyDeedsManager() => GameRoot.onlyOne<LarkmoorDailyDeedsManager>();

    public static LarkmoorDailyDeedsManager instance => GameRoot.single<LarkmoorDailyDeedsManager>();

    protected override bool hasSearch => LarkmoorGameManager.instance.hiddenDecorManager.isEnoughLevelToPlay;
}
