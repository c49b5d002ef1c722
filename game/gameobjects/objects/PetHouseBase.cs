/*
 * Keeps two counts for a pet house, the pets living in it and the bowls that hold food, and offers
 * the shop, food and whistle choices of its click tooltip. Filling a bowl takes two steps:
 * onAddFoodAction checks and queues the command, then processLocalOnAddFoodAction pays for it and
 * raises the count. A pet that eats lowers the count through removeFoodFromBowl. The model only
 * mirrors the count, so each change to it is followed by showFood.
 */
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.xml;

namespace larkmoor.gameobjects.objects;

/// <summary>Where pets belong: it has a shop of them, bowls for their food, and a whistle.</summary>
public class PetHouseBase(int typeId) : ObjectBase(typeId), IDependecyObject
{
    public const string ACTION_ADD_FOOD = "add_food";
    public const string ACTION_CALL_PETS = "call";

    /// <summary>
    /// The number of the bowl, counted from 1, completes the name: bowl 2 is looked up as
    /// "dog_house_original_food2".
    /// </summary>
    private const string BOWL = "dog_house_original_food{0}";
    private const string FOOD = "product_pet_food";

    /// <summary>
    /// Kept between 0 and maxBowls by the methods that change it; the value from loadObjectInfo is
    /// taken as it comes.
    /// </summary>
    private int _bowlsWithFood;
    private int _petsInHome;

    /// <summary>
    /// Limits the pets as well as the bowls: getStatus compares _petsInHome with it, so changing it
    /// in the record changes both.
    /// </summary>
    public int maxBowls => meta.maxBowls;
    /// <summary>
    /// Uses &gt;= so that a loaded count above maxBowls also refuses more food.
    /// </summary>
    public bool foolFood => _bowlsWithFood >= maxBowls;
    public override bool isReady => true; // its bowls can always be filled
    public bool hasFood => _bowlsWithFood > 0;
    public override string? actionCursor => meta.pickCursor;
    public string? foodCursor => meta.foodCursor;
    public string? whistleCursor => meta.whistleCursor;
    /// <summary>
    /// The folder is the part of the model name before the first underscore: "dog_house" leads to
    /// "pets/dog/". A name without an underscore is used whole.
    /// </summary>
    public override string model3dPath => $"{base.model3dPath}pets/{model3dName.Split('_')[0]}/";

    public override void loadObjectInfo(XmlElement element)
    {
        // Both counts are set before the base class loads, so whatever it calls already sees them.
        _petsInHome = number("pets_in_home");
        _bowlsWithFood = number("bowls_with_food");
        base.loadObjectInfo(element);
        // Has no effect while there is no view; processLoadedModel repeats it once the model has
        // come, so either order ends with the right bowls.
        showFood();

        // A missing or unreadable attribute counts as 0 instead of failing the load.
        int number(string attribute) => int.TryParse(element.attributes.find(attribute)?.value, CultureInfo.InvariantCulture, out int value) ? value : 0;
    }

    public override void processLoadedModel(bool ghost, string? url)
    {
        base.processLoadedModel(ghost, url);
        showFood();
    }

    // ---- who lives here ----

    public bool getStatus(ItemMeta meta) => _petsInHome < maxBowls;

    /// <summary>
    /// Only the number is kept, not the pet itself, so each creation must be matched by one
    /// onDependencyRemove or places stay taken.
    /// </summary>
    public void onDependencyCreate(ObjectBase dependent) => _petsInHome++;

    /// <summary>There is room for another one.</summary>
    public void onDependencyRemove(ObjectBase dependent) => _petsInHome = Math.Max(_petsInHome - 1, 0);

    /// <summary>When there is a bed for another one, once all are taken.</summary>
    public string fullText
    {
        get
        {
            // The pet that finishes first frees the first place, so the smallest time counts: with
            // 500, 120 and 900 seconds left, next is 120. No pets at all give 0, and so the text
            // for goodbye.
            long next = world.objects.getAllByClass(typeof(PetAnimalBase)).OfType<PetAnimalBase>().Where(pet => pet.getHouse() == this)
                .Select(pet => pet.timeFinish.evalSecondsToFinish).DefaultIfEmpty(0).Min();
            return next < 1 ? GameContext.text["petHouseWaitsForGoodbye"]
                : StringHelper.TryFormat(GameContext.text["petHouseIsFull"], Date.getFormattedTimeTickString(next, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY).TrimEnd());
        }
    }

    /// <summary>
    /// The clicked object isn't needed, but the parameter lets the method be handed to choice as a
    /// callback.
    /// </summary>
    public void openPetsShop(ObjectBase? clicked = null) =>
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.PetsShopWindow, new ParametersCollection { ["target"] = this });

    public void callPets(ObjectBase? clicked = null)
    {
        GameContext.sound?.playSoundOnObject(this, Sounds.whistle);
        // The house moves no pet itself; the event tells its listeners which house whistled.
        GameEventManager.instance.dispatchOnCallPets(this);
    }

    public override ObjectBasePopupDescriptor getPopupDescriptor() => new(description, StringHelper.TryFormat(GameContext.text["petHouseHint"], $"{_bowlsWithFood}", $"{maxBowls}"));

    // ---- the bowls ----

    /// <summary>The food in a bowl, as far as the model has it.</summary>
    public IZephObject? getBowlViewByNumber(int bowlNumber) =>
        view?.findChildByName(string.Format(CultureInfo.InvariantCulture, BOWL, bowlNumber < 0 || bowlNumber > maxBowls ? 1 : bowlNumber));

    public void findPetFood(ObjectBase? clicked = null) => LarkmoorWindowProvider.instance.showWindow(
        LarkmoorWindowProvider.GameShopWnd, new ParametersCollection { ["department"] = "farm", ["sub_department"] = GameShopSubDepartments.HOME_PETS });

    /// <summary>Who takes the house in hand fills its bowls.</summary>
    public override void executeSmartAction(ParametersCollection? parameters = null) => onAddFoodAction();

    public void onAddFoodAction(ObjectBase? clicked = null)
    {
        // Full bowls are checked before the price, so a full house neither asks for resources nor
        // queues a command.
        if (foolFood)
            refuse("all_bowls_are_full");
        else if (GameContext.gameShopUtils.isEnoughToBuy(meta, LarkmoorCommand.PETS_ADD_FOOD_TO_BOWL, true))
            enqueue(LarkmoorCommand.PETS_ADD_FOOD_TO_BOWL);
    }

    public void processLocalOnAddFoodAction(GameAction action)
    {
        // Checked again because the bowls may have filled since the command was queued. Skipping
        // comes before any payment, so nothing is spent.
        if (foolFood)
        {
            refuse("all_bowls_are_full");
            action.skip();
            return;
        }
        // Works out the rewards first, since the drop on the next line reads action.rewards.
        GameContext.gameManager.rewardManager.processActionRewards(meta, meta.dropRoot(), action.name, action);
        dropRewardObject(action.rewards, 0, 0, DropParams.DropIconType.icon2dType4, DropParams.DropIconType.icon3dTypeUndefined, [FOOD]);
        _bowlsWithFood++;
        showFood();
        GameContext.sound?.playSoundOnObject(this, Sounds.getByName("harvest")!);
        GameEventManager.instance.dispatchOnAddedFoodToBowl(this);
    }

    /// <summary>A pet has eaten.</summary>
    public void removeFoodFromBowl(PetAnimalBase pet, float delay)
    {
        // A pet may finish eating after its house has gone; then there is no bowl left to update.
        if (destroyed)
            return;
        _bowlsWithFood = Math.Max(_bowlsWithFood - 1, 0);
        showFood();
    }

    public void updateDisplay()
    {
    }

    private void showFood()
    {
        // Fills from the first bowl up: with 2 of 3 filled, bowls 1 and 2 are shown and 3 is
        // hidden. A bowl the model lacks is passed over.
        for (int bowl = 1; bowl <= maxBowls; bowl++)
            getBowlViewByNumber(bowl)?.active = bowl <= _bowlsWithFood;
    }

    // ---- what it offers ----

    public override ObjectBaseTooltipType clickTooltipType => isOwnFarm ? ObjectBaseTooltipType.ClickTooltip : ObjectBaseTooltipType.None;

    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction) => new(
    [
        choice(actionCursor, openPetsShop, withQuantity: false),
        choice(foodCursor, findPetFood, withQuantity: false),
        choice(whistleCursor, callPets, withQuantity: false),
    ]);

    /// <summary>
    /// Allows a command only while the queue holds none of the same name for this house, so
    /// fillings go one at a time.
    /// </summary>
    public override bool objectActionStatus(ActionsQueue queue, string commandName) => queue.getQuantityCmdCountWithObject(this, commandName) == 0;
}
