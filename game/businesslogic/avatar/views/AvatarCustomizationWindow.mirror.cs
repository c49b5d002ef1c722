namespace larkmoor.businesslogic.avatar.views;

// The farmer turns before the mirror, changes who he is, and is led to what he asked for.
public sealed partial class AvatarCustomizationWindow
{
    /// <summary>Room for the shadow around a painted shape.</summary>
    private const float PICTURE_AIR = 8;
    private const float TURN_TIME = 16;
    private const int WHOLE_TURN = 360;
    private const float ARROW_TIME = 1.7f;

    /// <summary>Its tip reaches into the card, or it would seem to mean the one before.</summary>
    private const float ARROW_SHIFT = -40;

    private ItemMeta? _itemToAccent;
    private bool _isAvatarAnimated;

    // ---- turning ----

    private void startSpin()
    {
        if (_isAvatarAnimated || AvatarManager.instance.currentAvatar is not { } avatar)
            return;
        _isAvatarAnimated = true;
        ZephTween.to(avatar, tween => avatar.setRotation((int)tween.getTweenValue(0, WHOLE_TURN, ZephTween.EaseType.linear)), TURN_TIME, () =>
        {
            stopSpin();
            FrameSheduler.instance.executeAfterFrames(spinOn, 1);
        });
    }

    private void spinOn()
    {
        if (isOpened)
            startSpin();
    }

    /// <summary>He goes on looking where he looks.</summary>
    private void stopSpin()
    {
        _isAvatarAnimated = false;
        ZephTween.killAllOf(AvatarManager.instance.currentAvatar);
    }

    /// <summary>They stay close to him, and would stand between him and the mirror.</summary>
    private static void showPets(bool shown)
    {
        foreach (var pet in GameContext.world.objects.getAllByClass(typeof(PetAnimalBase)))
            pet.active = shown;
    }

    /// <summary>Whatever he still has to do, he stays until the player has seen him.</summary>
    private static void letRest(bool isResting) => (GameActionProcessor.instance.actionsQueue as AvatarActionsQueue)?.isResting = isResting;

    // ---- what somebody asked for ----

    private void accent(ItemMeta item)
    {
        if (item.sex != (int)wardrobe.avatarGender)
            wardrobe.setAvatarGender(wardrobe.avatarIsMale ? AvatarCustomizationManager.AvatarGenderType.FEMALE : AvatarCustomizationManager.AvatarGenderType.MALE);
        changeTabs(item.shopDepartment ?? "");
        if (item.shopSubDepartment is { } rarity && filter.ContainsKey(rarity))
        {
            filter[rarity] = _buttonsOutlineCollection[rarity].active = true;
            refreshItems();
        }
        GameContext.framesListener.onUpdate -= pointWhenThere;
        GameContext.framesListener.onUpdate += pointWhenThere;
    }

    /// <summary>Its card may have to come into view first.</summary>
    private void pointWhenThere(float seconds)
    {
        if (_itemToAccent is not { } item || !isOpened)
        {
            GameContext.framesListener.onUpdate -= pointWhenThere;
            return;
        }
        int place = _itemsPanel.itemsData.ToList().IndexOf(item.id);
        if (place < 0)
            return;
        _itemsPanel.scrollAtDataIndex(place);
        _itemsPanel.refreshPageContent();
        if (_itemsPanel.findIconWithData(item.id) is not { initialized: true, visible: true } icon)
            return;
        GameContext.framesListener.onUpdate -= pointWhenThere;
        _itemToAccent = null;
        new PointArrow().showOnToDisplayElement(icon.imageHolder, AlignPointArrow.Left, ARROW_SHIFT, 0, ARROW_TIME, loadedView);
    }
}
