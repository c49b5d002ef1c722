/*
 * Registers the pet commands and ties each to a method of the pet, house or wild object it
 * concerns. The on helper wraps that method in a type check, and pet is the same helper fixed to
 * PetAnimalBase.
 */
using engine.core.actionProcessor.actions.objects;

namespace larkmoor.businesslogic.pets;

/// <summary>Pets and their houses: fed, called, and some day seen off.</summary>
public sealed class Pets : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.commands(
            pet(LarkmoorCommand.PETS_ANIMAL_FEED, (pet, action) => pet.processLocalOnPetsAnimalFeed(action)),
            pet(LarkmoorCommand.PET_TIME_LIFE_FINISH, (pet, action) => pet.processLocalPetTimeLifeFinish(action)),
            pet(LarkmoorCommand.PET_CHANGE_NAME, (pet, action) => pet.processLocalOnPetChangeName(action)),
            on<PetHouseBase>(LarkmoorCommand.PETS_ADD_FOOD_TO_BOWL, (house, action) => house.processLocalOnAddFoodAction(action)),
            on<WildObjectBase>(LarkmoorCommand.PET_PICK, (wild, action) => wild.processLocalPetPick(action), repeats: true));
    }

    private static CommandRow pet(string name, Action<PetAnimalBase, GameAction> local) => on(name, local);

    /// <summary>
    /// T is inferred from the lambda or written out. When the object is missing or of another type,
    /// the action is skipped and the local method isn't called.
    /// </summary>
    private static CommandRow on<T>(string name, Action<T, GameAction> local, bool repeats = false) where T : ObjectBase => ObjectCommands.onObject(name, (obj, action) =>
    {
        if (obj is T its)
            local(its, action);
        else
            action.skip();
    }, repeats: repeats);
}
