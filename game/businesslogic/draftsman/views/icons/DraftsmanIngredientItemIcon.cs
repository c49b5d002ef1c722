/*
 * Shows one ingredient of a research card in one of three looks: a product, an object of type
 * "field", or a quest of type "task". Products and objects are drawn by the base class and differ
 * only in their background. A quest is drawn here, with its goals done in place of a quantity and
 * with its own icons.
 */
using larkmoor.businesslogic.building.views.factory.icons;

namespace larkmoor.businesslogic.draftsman.views.icons;

/// <summary>What finding out takes: goods, something that has to stand on the farm, or a quest that has to be done first.</summary>
public sealed class DraftsmanIngredientItemIcon : FactoryIngredientItemIcon
{
    private const float GOAL_SIZE = 40;
    private const float CHARACTER_SIZE = 97;

    [Element] private readonly IZephObject BGProduct = null!;
    [Element] private readonly IZephObject BGProductYellow = null!;
    [Element] private readonly IZephObject Task = null!;
    [Element] private readonly IZephObject CharacterIconAnchor = null!;
    [Element] private readonly IZephObject GoalDoneIcon = null!;
    [Element] private readonly IZephObject GoalIconAnchor = null!;

    private ImageItem? _goal, _character;

    protected override void onHelpHandler()
    {
        // The task helper takes the player on from the item's name and description; without an
        // item nothing happens.
        if (rewardMeta is { } item)
            GameContext.gameManager.taskManager?.taskHelper.handleObject(item.itemName, item.about);
    }

    protected override void draw(ItemMeta item, RewardItem cost)
    {
        // Exactly one of the three backgrounds is on: "task" shows Task, "field" the yellow one,
        // and any other type the plain one.
        bool isTask = item.itemType == "task", isObject = item.itemType == "field";
        (Task.active, BGProductYellow.active, BGProduct.active) = (isTask, isObject, !isTask && !isObject);
        ImageAnchor.active = TextQurrentQuantity.active = TextRequiredQuantity.active = !isTask;
        if (!isTask)
        {
            base.draw(item, cost);
            return;
        }
        // A quest skips base.draw, so these buttons have to be put out here, or they could remain
        // from an ingredient the same icon showed before.
        ButtonHelp.active = ButtonWish.active = ButtonGift.active = ButtonSocial.active = false;
        // If no quest has this id, the counts stay hidden.
        if (LarkmoorTaskManager.instance.getTaskById(item.taskId) is { } quest)
            draw(quest);
    }

    private void draw(TaskBase quest)
    {
        int done = quest.completnessTask, goals = quest.goalsCount;
        // A finished quest shows the done mark instead of numbers. With 2 of 3 goals the fields
        // read "2" and "/3", in the colour for too little, because numbers are seen only while
        // something is missing.
        bool isDone = done == goals;
        GoalDoneIcon.active = isDone;
        TextQurrentQuantity.active = TextRequiredQuantity.active = !isDone;
        TextRequiredQuantity.text = $"/{goals}";
        TextQurrentQuantity.text = $"{done}";
        TextQurrentQuantity.color = NOT_ENOUGH_COLOR;
        ImageItem.show(ref _goal, quest.currentGoalIcon, GOAL_SIZE, GOAL_SIZE, GoalIconAnchor);
        ImageItem.show(ref _character, quest.taskItemIcon, CHARACTER_SIZE, CHARACTER_SIZE, CharacterIconAnchor);
    }
}
