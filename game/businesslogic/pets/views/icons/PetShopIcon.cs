/*
 * Adds to the shop icon the time left for a pet that stands in the world. setup finds the pet,
 * onRefresh shows its time and subscribes to the shared countdown, and the subscription is dropped
 * at the next setup or on leaving the scene.
 */
using larkmoor.businesslogic.shop.views;

namespace larkmoor.businesslogic.pets.views.icons;

/// <summary>A pet that can be had, or how long the player's own will stay.</summary>
public sealed class PetShopIcon : GameShopIcon
{
    private PetAnimalBase? _petAnimal;

    public override void setup(object? data)
    {
        // Has to come before _petAnimal changes, because the subscription is keyed by the old pet
        // and could not be removed through the new one.
        forget();
        _petAnimal = data is IShopItem offer ? GameContext.world.objects.getFirstByItemName(offer.meta.itemName) as PetAnimalBase : null;
        base.setup(data);
    }

    public override void onRefresh()
    {
        base.onRefresh();
        if (_petAnimal == null)
            return;
        TextItemCount.active = TextItemCountLimited.active = false;
        showTimeLeft();
        GlobalCountDownTimer.instance.addMeOnTick(_petAnimal, onTickHandler);
    }

    private void onTickHandler(GameFrameTimer timer) => showTimeLeft();

    private void showTimeLeft()
    {
        TextFieldTime.active = false;
        // With no pet, or with 0 or fewer seconds left, the field stays hidden.
        if (_petAnimal is not { } pet || pet.timeFinish.evalSecondsToFinish is not (> 0 and var left))
            return;
        TextFieldTime.active = true;
        TextFieldTime.text = string.IsNullOrEmpty(pet.meta.customTimeField)
            ? Date.getFormattedTimeTickString(left, DateFormattedTimeType.DEFAULT)
            : $"{GameContext.text[pet.meta.customTimeField]} {Date.getFormattedTimeTickString(left, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY)}";
    }

    public override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        forget();
    }

    private void forget() => GlobalCountDownTimer.instance.removeMeFromTick(_petAnimal, onTickHandler);
}
