using engine.core.rules.cycle;

namespace larkmoor.gameobjects.objects;

// What pets do with a wild object, with energy of their own.
public partial class WildObjectBase
{
    private const string ALL_PETS = "all_pet_animals";

    /// <summary>Some pet still feels like it.</summary>
    public bool isEnoughtPetEnergy => world.objects.getObjectsByTaskTag(ALL_PETS).Sum(pet => pet.extraIntData) > 0;

    /// <summary>A pet has come to help.</summary>
    public void petPick(PetAnimalBase? pet)
    {
        if (pet is { petEnergy: > 0 } && !destroyed && !couldRemove)
            executeSmartAction(new ParametersCollection { ["force_all"] = true, [PET] = pet });
    }

    public void processLocalPetPick(GameAction action)
    {
        var pet = world.objects.getById(action.urlVars.getInt(PET)) as PetAnimalBase;
        var outcome = pet == null || destroyed || couldRemove
            ? null
            : WildCycle.petPick(FarmFacts.instance, self, new FarmCommand(action.name, chops: action.urlVars.getInt(CHOPS)), pet.petEnergy);
        if (!growth.apply(action, outcome))
            return;
        pet!.petEnergy -= outcome!.chops;
        action.events.Add(new TaskEvent("do_pet_pick", itemName, 0, outcome.chops));
    }
}
