/*
 * Puts sixty pets and guests on the farm and divides the cost of frames with them by the cost
 * without. The constructor does it all: Come makes each walker, the game steps until all are
 * loaded, then every round measures the crowd, hides it through Show, measures again and brings it
 * back. Ratio is the median of the rounds, so 1 means that the crowd costs nothing.
 */
using engine.core;
using engine.core.gameobject.core;
using engine.core.gameobject.objects;
using engine.core.rules;
using engine.core.utils;
using engine.core.xml;
using larkmoor.businesslogic.ai.charactersai;
using larkmoor.gameobjects.objects;

namespace larkmoor.bench;

/// <summary>What a crowd of pets and people costs who all walk about by themselves, in the middle of the farm.</summary>
public sealed class WalkersMeasure : MeasuredFarm
{
    const int Walkers = 60, Rounds = 3, Frames = 60, FirstId = 5_000_000;

    public WalkersMeasure()
    {
        // The array keeps these sixty; a bare Select would make new ones with the same ids at each
        // later pass.
        var crowd = Enumerable.Range(0, Walkers).Select(Come).ToArray();
        while (!crowd.All(who => who.loaded)) App.Step();
        var camera = GameContext.world.controller.camera;
        camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(32, 0, 25)), 0, helpZoomIndex: 2);
        // They take turns being there and away, so that whatever slows the machine slows both.
        Ratio = Measure.Median(Rounds, () =>
        {
            // Waits until 15 of the 60 move, but 200 steps at most, so a round may begin with
            // fewer.
            for (int i = 0; i < 200 && crowd.Count(who => who.isMoving) < Walkers / 4; i++) App.Step();
            double with = Work(Frames);
            foreach (var who in crowd) Show(who, false);
            for (int i = 0; i < 10; i++) App.Step();
            double without = Work(Frames);
            foreach (var who in crowd) Show(who, true);
            return with / without;
        });
    }

    public double Ratio { get; }

    static CharacterObjectBase Come(int number)
    {
        var kinds = GameContext.dynamicConfig.allItemsById.Values.Where(item => item.superClass is "pet_animal_base" or "story_guest").ToArray();
        var kind = kinds[number % kinds.Length];
        var who = (CharacterObjectBase)ObjectManager.createNewObjectBase(kind.id);
        who.init(FirstId + number);
        var element = new XmlElement(kind.itemName);
        // They stand in rows of eight: number 59 gets x = 32 - 3 = 29 and y = 25 - 7 = 18.
        foreach (var (name, value) in new[] { ("id", FirstId + number), ("x", 32 - number % 8), ("y", 25 - number / 8), ("sex", kind.sex), ("state", PetAnimalBase.STATE_WALKING), ("farm_id", 1), ("life_time_value", int.MaxValue) })
            element.addAttribute(name, value);
        who.loadObjectInfo(element);
        GameContext.world.addObjectViewToField(who);
        who.isInWorld = true;
        if (who is StoryGuest guest) (guest.ai = new GuestAi(guest, Json.array())).run(FriendAi.THINKS_EVERY);
        return who;
    }

    /// <summary>
    /// Thinking and walking stop before the view goes, and the view is back before thinking starts
    /// again.
    /// </summary>
    static void Show(CharacterObjectBase who, bool isThere)
    {
        if (isThere)
        {
            GameContext.world.addObjectViewToField(who);
            who.ai?.run(GuestAi.THINKS_EVERY);
            return;
        }
        who.ai?.reset();
        who.stop();
        who.model?.view.animationPlayer?.stop();
        GameContext.world.removeObjectViewFromField(who, true);
    }
}
