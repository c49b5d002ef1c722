using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using larkmoor.businesslogic.tutor.controllers;
using larkmoor.gameobjects.display;

namespace larkmoor.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

/// <summary>The bubble over an object: what it wants, what it will give, or that something has happened. A tap on it does it.</summary>
public sealed class ObjectBaseIconsTooltip : ObjectBaseTooltip
{
    private const float ICON_WIDTH = 40;
    private const float OVER_SCALE = 1.05f;

    [Element("hud_tooltip_bg")] private readonly IZephObject bubble = null!;
    [Element("hud_tooltip_gold")] private readonly IZephObject rewardBubble = null!;
    [Element("icon_{0}", count: 3)] private readonly IZephObject[] icons = null!;
    [Element("TextMoreItemsCount")] private readonly ITextFieldZephObject textMoreItemsCount = null!;
    [Element("Ask")] private readonly IZephObject askLook = null!;
    [Element("Reward")] private readonly IZephObject rewardLook = null!;
    [Element("Notification")] private readonly ITextFieldZephObject notificationLook = null!;

    private readonly ImageItem?[] _images = new ImageItem?[3];
    private (IZephObject? picture, ITextFieldZephObject? count)[] _places = [];
    private ObjectBaseTooltipIconsDescriptor? _shown;
    private float _oneIconWidth;

    protected override IZephObject parent => UIContext.staticsTooltips;
    public float height => rootView?.height ?? 0;

    /// <summary>What it says, to tell whether another one says the same.</summary>
    public (ObjectBaseIconsTooltipType type, string? picture)? wish { get; private set; }
    public bool isPointedAt => userAction != null;

    /// <summary>Who follows an arrow would tap on this instead of what that points at.</summary>
    public bool isBeforeArrow => tooltipGameObject?.objectUI?.isBeforeArrow(place.x, place.y, height) == true;

    /// <summary>Where it stands on the screen.</summary>
    public (float x, float y) place { get; private set; }

    /// <summary>False while its picture is on its way; an empty bubble says nothing.</summary>
    public bool hasPicture { get; private set; } = true;

    /// <summary>False while a bubble before it says the same.</summary>
    public bool speaks
    {
        get => rootView?.active == true;
        set
        {
            if (speaks == value)
                return;
            rootView?.active = value;
            if (value)
                springOpen();
        }
    }

    protected override void initTooltipResources()
    {
        _oneIconWidth = bubble.width;
        notificationLook.text = "!";
        _places = [.. icons.Select(icon => (icon.findChildByName("anchorImage"), icon.findChildByName("textCount") as ITextFieldZephObject))];
        rootView!.onMouseClick += (_, _, _) => act(0);
        for (int i = 0; i < icons.Length; i++)
        {
            int index = i;
            icons[i].onMouseClick += (_, _, _) => act(index);
            icons[i].onMouseOver += icon => icon.setScale(OVER_SCALE, OVER_SCALE, 1);
            icons[i].onMouseOut += icon => icon.setScale(1, 1, 1);
        }
    }

    protected override bool onRefresh(ObjectBase obj)
    {
        _shown = obj.getTooltipIconsDescriptor(userAction);
        if (_shown == null || !isWanted(obj))
            return false;
        if (!_shown.isFrozen && userAction == null)
        {
            // Nobody points at the object any more, and it has nothing to say by itself.
            obj.objectUI!.hideIconsTooltip();
            return false;
        }
        askLook.active = _shown.type == ObjectBaseIconsTooltipType.Ask;
        // Something is ready: what it is says more than a sign that it is.
        notificationLook.active = _shown.type == ObjectBaseIconsTooltipType.Notification && _shown.items.Count == 0;
        rewardLook.active = !askLook.active && !notificationLook.active;
        string?[] pictures = new string?[Math.Min(_shown.items.Count, icons.Length)];
        for (int i = 0; i < pictures.Length; i++)
            pictures[i] = _shown.items[i].iconBundleUrl();
        showIcons(_shown.items, pictures);
        wish = (_shown.type, pictures.FirstOrDefault());
        return true;
    }

    public override void refreshTooltip()
    {
        var (wasActive, former) = (view.active, wish);
        base.refreshTooltip();
        if (wasActive == view.active && former == wish)
            return;
        if (!wasActive)
            rootView?.active = false;
        if (view.active)
            BubbleCrowd.instance.join(this);
        else
            BubbleCrowd.instance.leave(this);
    }

    private static bool isWanted(ObjectBase obj)
    {
        if (!GameContext.gameManager.tutorManager.isCompletedBaseTutor || obj.isInDrag || obj.stepsBack)
            return false;
        // While the farmer is on his way to an object it needs nothing. Wild things count down his blows.
        if (obj is not WildObjectBase && GameActionProcessor.instance.actionsQueue is AvatarActionsQueue queue && queue.getObjectTotalAvatarCommands(obj) > 0)
            return false;
        return obj.objectUI is LarkmoorGameObjectUI { hasChoice: false };
    }

    private void showIcons(List<TooltipItemInfo> items, string?[] pictures)
    {
        int count = pictures.Length;
        hasPicture = count == 0 || (hasPicture && _images[0]?.url == pictures[0]);
        bubble.width = rewardBubble.width = _oneIconWidth + Math.Max(count - 1, 0) * ICON_WIDTH;
        for (int i = 0; i < icons.Length; i++)
        {
            icons[i].active = i < count;
            if (i >= count)
                continue;
            icons[i].x = (i - (count - 1) * 0.5f) * ICON_WIDTH;
            ImageItem.show(ref _images[i], pictures[i], ICON_WIDTH, ICON_WIDTH, _places[i].picture, _ => showPicture(), _ => showPicture());
            if (_places[i].count is not { } text)
                continue;
            text.active = items[i].text.Length > 0;
            text.text = items[i].text;
        }
        textMoreItemsCount.active = items.Count > icons.Length;
        textMoreItemsCount.text = $"+{items.Count - icons.Length}";
        textMoreItemsCount.x = bubble.width * 0.5f;
    }

    private void showPicture()
    {
        if (hasPicture)
            return;
        hasPicture = true;
        BubbleCrowd.instance.sortNext();
    }

    private void act(int index)
    {
        if (GameContext.gameManager.userManager.sceneOwner?.isPlayer != true || _shown?.items.ElementAtOrDefault(index) is not { } item)
            return;
        if (TutorStage.instance.isSet && !GameContext.world.controller.isAcceptable(tooltipGameObject))
            return; // a lesson keeps the farm closed, and what is done there meanwhile would be lost
        item.relatedObject?.executeTooltipAction(item);
    }

    public override void alignView()
    {
        if (tooltipGameObject?.objectUI?.updateIconsTooltipPosition() != true)
            return;
        place = (view.x, view.y);
        BubbleCrowd.instance.sortSoon();
    }

    public override bool tryHide()
    {
        if (_shown?.isFrozen != true)
            return base.tryHide();
        // It stays, but no longer for a pointer: among others it may fall silent.
        userAction = null;
        BubbleCrowd.instance.sortNext();
        return false;
    }

    protected override void onHide()
    {
        (_shown, wish) = (null, null);
        BubbleCrowd.instance.leave(this);
    }
}
