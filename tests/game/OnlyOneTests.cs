/*
 * Checks that making a second manager of a kind throws and leaves the first one in place, and that
 * SpecialTooltipManager has an instance in a new GameRoot, too.
 */
using engine.core.managers.specialtooltipmanager;
using engine.core.ui.managers;
using larkmoor.businesslogic.achievements.controllers;
using larkmoor.businesslogic.taskevents.controller;
using larkmoor.businesslogic.unions.controllers;

namespace larkmoor.tests;

/// <summary>A game has one of each manager: a second one would hear everything, too.</summary>
public sealed class OnlyOneTests
{
    [Fact]
    public void ASecondManagerIsAMistakeAndANewGameHasItsOwn()
    {
        using var game = new FarmGame();
        refusesSecond(static () => new WindowsManager());
        refusesSecond(static () => new SpecialTooltipManager());
        refusesSecond(static () => new LarkmoorTaskEventManager());
        refusesSecond(static () => new LarkmoorUnionManager());
        refusesSecond(static () => new LarkmoorAchievementManager());
        using (new GameRoot().enter())
            Assert.NotNull(SpecialTooltipManager.instance);
    }

    private static void refusesSecond<T>(Func<T> make) where T : class
    {
        // GameRoot.single makes sure that there is one before make is called directly, which must
        // then throw. The last call shows that the failed attempt hasn't replaced it.
        var present = GameRoot.single(make);
        Assert.Contains($"'{typeof(T).Name}'. Use static field 'instance'", Assert.Throws<SingletonReinitialiseException>(make).Message);
        Assert.Same(present, GameRoot.single(make));
    }
}
