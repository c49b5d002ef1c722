/*
 * Shows one HiddenDecorTask as a card with picture, rewards, progress and text. setup keeps the
 * task, and onRefresh draws it from its current state, so setup has to come first. A tap on the
 * reward goes through take to HiddenDecorGameManager, which queues the command; the card itself
 * changes nothing in the task.
 */
using engine.core.managers.dailydeeds;
using larkmoor.businesslogic.dailydeeds.views.icons;
using larkmoor.businesslogic.hidden.controllers;
using larkmoor.businesslogic.hidden.models;

namespace larkmoor.businesslogic.hidden.views.icons;

/// <summary>A decoration to be found. Until it is, there is only its shadow.</summary>
public sealed class HiddenItemIcon : DeedCardIcon
{
    public const float ITEM_ICON_WIDTH = 130;
    public const float ITEM_ICON_HEIGHT = 130;

    private HiddenDecorTask? _hiddenDecorTask;

    public override void setup(object? data)
    {
        if (data is not HiddenDecorTask task)
        {
            Log.w("Invalid format data passed to HiddenItemIcon.", LogTag.UI);
            return;
        }
        // Kept before the base class is set up, so that a refresh started there would already find
        // the task.
        _hiddenDecorTask = task;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_hiddenDecorTask is not { } task)
        {
            Log.w("No data passed to HiddenItemIcon.", LogTag.UI);
            return;
        }
        showPicture(task);
        showRewards(
            task, task.taskReward.Select(gain => new DailyDeedRewardData(gain.meta, (long)gain.requiredQuantity, false, _ => take())), task.isActive, task.canComplete, task.isCompleted, take);
        showProgress(task.currentCountProgress, task.maxCountProgress, task.canComplete, task.isCompleted);
        _descriptionLabel.text = task.canComplete || task.isCompleted ? task.finishText : task.description;
        base.onRefresh();
    }

    private void showPicture(HiddenDecorTask task)
    {
        loadImage(ResourcePaths.getItemBundleSpecificUrl(task.decor?.iconName), ITEM_ICON_WIDTH, ITEM_ICON_HEIGHT);
        // The button to search goes away once everything is found, but the shadow stays until the
        // reward has been taken.
        _findButton.active = !task.canComplete && !task.isCompleted;
        if (task.isCompleted)
            imageItem?.deleteBlackFilter();
        else
            imageItem?.applyBlackFilter();
    }

    /// <summary>
    /// Given to showRewards for each single reward and for the card as a whole. A task that isn't
    /// waiting is ignored.
    /// </summary>
    private void take()
    {
        if (_hiddenDecorTask is { canComplete: true } task)
            HiddenDecorGameManager.instance.completeHiddenTask(task);
    }

    protected override void find()
    {
        if (GameContext.dynamicConfig.helpOptionInTaskEnabled)
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["hiddenTaskHelp"]);
    }
}
