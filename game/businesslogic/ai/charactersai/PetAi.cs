/*
 * Decides what a pet does from its own state and from events around it. The event handlers set
 * flags, gatherConditions turns these into conditions that can interrupt the running schedule, and
 * selectNewSchedule reads the flags again in order of priority: away from a dragged thing, home,
 * off to clear something, making room, roaming, and last resting or being carried. Some flags fall
 * when a schedule is chosen, others in the schedule builders or through timers, so a new flag
 * needs a place where it is cleared.
 */
using engine.core.ai;

namespace larkmoor.businesslogic.ai.charactersai;

/// <summary>
/// What a pet does with its day. A whistle calls it home and the player to a tree; fed it roams, hungry it lies down, and when something
/// is put where it stands, it makes room. What it does when is below; what there is to do stands in the file beside this one.
/// </summary>
public sealed partial class PetAi : CharacterAi
{
    public const string CONDITION_PET_HOUSE_PRESENT = "petHousePresent";
    public const string CONDITION_GO_HOME = "goHome";
    public const string CONDITION_FOOD_IN_BOWL_JUST_ADDED = "foodAdded";
    public const string CONDITION_IN_DRAG = "inDrag";
    public const string CONDITION_STATE_CHANGED = "stateChanged";
    public const string ON_DRAG_COLLIDE = "onDragCollide";
    public const string SOME_THING_DRAGGED = "someThingDragged";
    public const string CONDITION_GO_TO_PICK = "gotoPick";

    private const float FIRST_THOUGHT = 1.8f;

    /// <summary>Seconds that a call is remembered.</summary>
    private const float OBEDIENCE = 15;

    private bool _callPets;
    private bool _callPetsGoToPick;
    private bool _foodInBowlJustAdded;
    /// <summary>
    /// Looked up in gatherConditions and then kept. The handlers compare the house of an event with
    /// it, so until it is found a whistle or food for a house goes unheard.
    /// </summary>
    private PetHouseBase? _petHouse;
    /// <summary>
    /// Null when the character is no PetAnimalBase. Then no condition is raised and no schedule is
    /// chosen.
    /// </summary>
    private readonly PetAnimalBase? _pet;
    private WildObjectBase? _petPickObject;

    public PetAi(CharacterObjectBase character) : base(character)
    {
        _pet = character as PetAnimalBase;
        _startDelay = FIRST_THOUGHT;
        character.onStateChanged += onStateChangedHandler;
        character.onDragCollide += onDragCollideHandler;
        var events = GameEventManager.instance;
        events.onSomeThingDragged += onSomeThingDraggedHandler;
        events.onAddedFoodToBowl += onAddedFoodToBowlHandler;
        events.onCallPets += onCallPetsHandler;
        events.onCallPetsPick += onCallPetsPickHandler;
    }

    /// <summary>It was carried, and shakes itself before anything else.</summary>
    public bool isCompletedAnimDragStart { get; private set; }
    public bool isStateChanged { get; private set; }

    /// <summary>It was hungry until now.</summary>
    public bool prevStateWait { get; private set; }
    public bool someThingDragged { get; private set; }
    public bool onDragCollide { get; private set; }

    /// <summary>
    /// Undoes each subscription of the constructor. GameEventManager would otherwise go on holding
    /// this object through its delegates and calling it after the pet is gone.
    /// </summary>
    public override void cleanUp()
    {
        base.cleanUp();
        (_petHouse, _petPickObject) = (null, null);
        _character.onStateChanged -= onStateChangedHandler;
        _character.onDragCollide -= onDragCollideHandler;
        var events = GameEventManager.instance;
        events.onSomeThingDragged -= onSomeThingDraggedHandler;
        events.onAddedFoodToBowl -= onAddedFoodToBowlHandler;
        events.onCallPets -= onCallPetsHandler;
        events.onCallPetsPick -= onCallPetsPickHandler;
    }

    // ---- what happens around it ----

    private void onStateChangedHandler(ObjectBase pet)
    {
        isStateChanged = true;
        // Overwritten by each state change, so it tells of the latest one: true after wait to
        // walking, false again if another change follows.
        prevStateWait = pet.previousState == PetAnimalBase.STATE_WAIT;
    }

    private void onDragCollideHandler(ObjectBase pet) => onDragCollide = true;

    private void onSomeThingDraggedHandler() => someThingDragged = true;

    private void onAddedFoodToBowlHandler(ObjectBase house)
    {
        // Food for its own house replaces a pending whistle. Food for another house changes
        // nothing.
        if (house == _petHouse)
            (_callPets, _foodInBowlJustAdded) = (false, true);
    }

    private void onCallPetsHandler(ObjectBase house)
    {
        if (house != _petHouse)
            return;
        _callPets = true;
        TimerHelper.setTimeout(() => _callPets = false, OBEDIENCE, 1);
    }

    private void onCallPetsPickHandler(ObjectBase toClear)
    {
        // Energy is checked here, again when the condition is raised and once more when the
        // schedule is chosen, because it may be used up while the call is still remembered.
        if (toClear is not WildObjectBase wild || _pet is not { petEnergy: > 0 })
            return;
        (_callPetsGoToPick, _petPickObject) = (true, wild);
        TimerHelper.setTimeout(() => _callPetsGoToPick = false, OBEDIENCE, 1);
    }

    // ---- what it makes of it ----

    protected override void gatherConditions(AiContext context)
    {
        if (_pet is not { } pet)
            return;
        // The house is asked for on each pass until there is one, so the condition is raised just
        // on the pass that finds it.
        if (_petHouse == null && (_petHouse = pet.getHouse()) != null)
            context.conditions.Add(CONDITION_PET_HOUSE_PRESENT);
        if (pet.isInDrag)
            context.conditions.Add(CONDITION_IN_DRAG);
        if (isStateChanged)
            context.conditions.Add(CONDITION_STATE_CHANGED);
        // Something pushed against a pet that isn't walking raises no condition. The flag waits
        // for the next choice of a schedule, which drops it.
        if (onDragCollide && pet.isWALKING)
            context.conditions.Add(ON_DRAG_COLLIDE);
        if (someThingDragged)
            context.conditions.Add(SOME_THING_DRAGGED);
        if (_petHouse is { isInDrag: false } && (_callPets || (pet.isHUNGRY && _foodInBowlJustAdded)))
        {
            // Used up on the pass that raises the condition, so food interrupts once, whereas a
            // whistle raises it on each pass for as long as _callPets holds.
            _foodInBowlJustAdded = false;
            context.conditions.Add(CONDITION_GO_HOME);
        }
        if (_callPetsGoToPick && pet.petEnergy > 0)
            context.conditions.Add(CONDITION_GO_TO_PICK);
    }

    protected override AiSchedule? selectNewSchedule(AiContext context)
    {
        if (_pet is not { model: not null } pet)
            return null;
        if (isStateChanged)
        {
            // The condition is raised for as long as this flag is up. Left standing, it would
            // interrupt the new schedule as well.
            isStateChanged = false;
            if (pet.isMoving)
                pet.stop();
        }
        if (onDragCollide)
        {
            onDragCollide = false;
            if (pet.isMoving)
                pet.stopMove();
            if (pet.isWALKING)
                return createAwaySchedule(context, pet);
        }
        if (!pet.isInDrag)
        {
            // The whistle comes before the call to clear something, so with both pending the pet
            // goes home first.
            if (_callPets && _petHouse != null)
                return createGoToPetHouseSchedule(context, pet, _petHouse);
            if (_callPetsGoToPick && pet.petEnergy > 0)
                return createGoToPickSchedule(context, pet);
            // No thing is given, so a free cell anywhere in reach will do. The result is null when
            // no other pet claims its resting place.
            if (roomBeside(null, pet) is { } room)
                return createMoveUpSchedule(context, pet, room);
            // needChangeHome is asked only after something was dragged, as && stops at the first
            // false.
            bool lostItsHome = someThingDragged && pet.needChangeHome();
            if (lostItsHome)
                Log.i($"Current Home settings: {pet.home} {lostItsHome}", LogTag._);
            // A hungry pet normally stays down. It gets up to wander just when it has to look for
            // a new home, and that is also the case in which the walk is saved.
            if (pet.isWALKING || (pet.isHUNGRY && lostItsHome))
                return createWanderSchedule(context, pet, lostItsHome);
        }
        // Resting has taken note of the dragged thing too. Otherwise the interrupt that a lying
        // pet listens for would fire again at once.
        someThingDragged = false;
        return createIdleSchedule(context, pet);
    }
}
