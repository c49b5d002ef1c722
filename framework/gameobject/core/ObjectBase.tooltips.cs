using engine.core.managers.inventory;
using engine.core.managers.specialtooltipmanager;
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.buildingclicktooltip;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.buildingleveltooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconswithstatestooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.specialtooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.timerstooltip;
using engine.core.ui.controls.popupnotifications;
using engine.core.ui.controls.popuptext;
using engine.core.world.useractions;

namespace engine.core.gameobject.core;

/// <summary>What the object has to say and to offer. Tooltips ask anew whenever they are drawn, so nothing is kept here.</summary>
public partial class ObjectBase
{
    private const float DROP_RISE = 50;
    private const float DROP_TIME = 0.4f;
    private const uint REFUSED = 0xFF0000;
    private const string SPEED_MIXTURE = "speed_mixture";

    private static readonly string[] MONEY = [ResourceNames.GAME_COINS, ResourceNames.PREMIUM_CURRENCY];

    // ---- what hangs over it ----

    /// <summary>What a tap opens over the object. With none it runs the object's own action.</summary>
    public virtual ObjectBaseTooltipType clickTooltipType => ObjectBaseTooltipType.None;
    public virtual bool needShowHoldTooltip => true;

    public virtual ObjectBasePopupDescriptor getPopupDescriptor() => new(description, descriptionText);
    public virtual ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) => null;
    public virtual ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction) => null;
    public virtual ObjectBaseIconsWithStatesTooltipDescriptor? getIconsWithStatesTooltipDescriptor(UserActionBase? userAction) => null;
    public virtual ObjectBaseTimersTooltipDescriptor? getTimersTooltipDescriptor(UserActionBase? userAction) => null;
    public virtual ObjectBaseBuildingLevelTooltipDescriptor? getBuildingLevelTooltipDescriptor(UserActionBase? userAction) => null;

    /// <summary>What the shop offers over things of this kind.</summary>
    public virtual ObjectBaseSpecialTooltipDescriptor? getSpecialTooltipDescriptor(UserActionBase? userAction) =>
        SpecialTooltipManager.instance.tooltipForObjects.GetValueOrDefault(itemName) is { Count: > 0 } offers ? new(offers, isFrozen: true) : null;

    public virtual List<ObjectBaseBuildingClickTooltipItemInfo>? getBuildingClickTooltipData() => null;

    /// <summary>An icon over the object was tapped.</summary>
    public virtual void executeTooltipAction(TooltipItemInfo item)
    {
    }

    public virtual void executeTooltipAction(ObjectBaseIconsWithStatesTooltipItemInfo item)
    {
    }

    // ---- ending a wait ----

    public int speedUpMixtureCost => 1;

    /// <summary>The bar of a running stage, with the ways to end it at once.</summary>
    /// <param name="timeToComplete">The whole stage in seconds.</param>
    /// <param name="reward">What comes at its end; experience when nothing else does.</param>
    protected ObjectBaseClickTooltipDescriptor getSpeedUpClickTooltipDescriptor(long timeToComplete, ItemMeta? reward = null)
    {
        reward ??= getRewardDefaultMeta();
        return getSpeedUpClickTooltipDescriptor(timeToComplete, reward?.description ?? "", reward?.iconName);
    }

    public virtual ObjectBaseClickTooltipDescriptor getSpeedUpClickTooltipDescriptor(long timeToComplete, string title, string? iconName)
    {
        var items = new List<ObjectBaseClickTooltipItemInfo>();
        if (meta.speedUpByMixtureEnabled)
            items.Add(choice(speedMixtureIcon, obj => obj.speedUpBySpeedMixture()));
        if (isCustomizeEnabled)
            items.Add(choice(meta.customizeCursorTooltip, obj => obj.openCustomizeWindow(), withQuantity: false));
        if (meta.speedUpByGoldEnabled)
            items.Add(choice(ResourceNames.PREMIUM_CURRENCY, obj => obj.speedUpByPremiumCurrency(), getSpeedUpPremiumCost()));
        return new(items, ObjectBaseClickTooltipIndicatorDescriptor.forTimer(
            secondsToFinish, timeToComplete, title, ResourcePaths.getItemBundleSpecificUrl(iconName))) { buysTime = true };
    }

    /// <summary>The object's record says what ends the stage.</summary>
    private string speedMixtureIcon
    {
        get
        {
            var cost = GameContext.gameManager.rewardManager.collectAllRequirements(defaultDropRootByState, Command.SPEED_UP_BY_SPEED_MIXTURE);
            return cost.rewards.FirstOrDefault()?.meta?.itemName ?? SPEED_MIXTURE;
        }
    }

    /// <summary>A button over the object. What is chosen is done to every object that the hand then passes.</summary>
    protected static ObjectBaseClickTooltipItemInfo choice(string? icon, Action<ObjectBase> onOverAction, long quantity = 1, bool withQuantity = true) =>
        new(quantity, withQuantity, icon ?? "", DEFAULT_ACTION_ICON_WIDTH, DEFAULT_ACTION_ICON_HEIGHT, onOverAction, true);

    public static ItemMeta? getRewardDefaultMeta() => ObjectManager.getMetaByName(ResourceNames.EXPERIENCE);
    public static ItemMeta? getSpeedUpPremiumMeta() => ObjectManager.getMetaByName(ResourceNames.PREMIUM_CURRENCY);
    public static ItemMeta? speedUpMixtureMeta => ObjectManager.getMetaByName("product_speed_mixture");

    // ---- skins ----

    public void openCustomizeWindow() => GameContext.windowsManager.windowProvider.showWindow("CustomizeWindow", new ParametersCollection { ["target"] = this });

    public void openCustomizeBuildingWindow(CustomizeIconData skin) =>
        GameContext.windowsManager.windowProvider.showWindow("CustomizeBuildingWindow", new ParametersCollection { ["target"] = this, ["CustomizeIconData"] = skin });

    // ---- words and money that rise from it ----

    /// <summary>Who presses again in vain reads it once.</summary>
    public void popup(string text, uint color)
    {
        if (view?.getUIScreenCoords() is { } at)
            PopupNotifications.CreateAndShowSingle(text, ScreenHelper.toUnits(at.x) - 90, ScreenHelper.toUnits(at.y), UIContext.tooltips, color, 2);
    }

    /// <summary>Says in red why something can't be done with it.</summary>
    public void refuse(string textKey) => popup(GameContext.text[textKey], REFUSED);

    /// <summary>Lets the first money that a command costs or brings rise from the object.</summary>
    public virtual void dropRewardObject(
        List<RewardItem>? rewards, float startOffsetX, float startOffsetY, DropParams.DropIconType iconType, DropParams.DropIconType icon3dType,
        IReadOnlyCollection<string>? resources = null)
    {
        if (view == null || rewards?.Find(reward => (resources ?? MONEY).Contains(reward.meta?.itemName)) is not { } shown)
            return;
        var (x, y, z) = view.getWorldPosition();
        var start = world.controller.camera.worldToScreenPoint(new Vec3(x + startOffsetX, y + startOffsetY, z));
        float rise = DROP_RISE * GameContext.resolutionProvider.scaleFactor;
        shown.dropParams = new DropParams(start, new Vec3(start.x, start.y + rise, start.z), new Vec3(50, 50, 0), new Vec3(50, 50, 0))
        {
            dropDelay = 0,
            iconType = iconType,
            icon3dType = icon3dType,
            needSplitDrop = false,
            screenDrop = true,
            visualizeNegative = true,
            duration = DROP_TIME,
            startCorrectionX = -45,
            startCorrectionY = 5,
        };
    }

    /// <summary>Players of one network are told that they may move things.</summary>
    protected string getCanBeMovedTooltipForJapanese(string text) =>
        canBeMovedByTool && GameContext.apiManager is { platform: not null, isJapanNetwork: true } && GameContext.gameManager.tutorManager.isCompleted("btf")
            ? $"{text}\n\n{GameContext.text["objectCanBeMovedByTool"]}"
            : text;
}
