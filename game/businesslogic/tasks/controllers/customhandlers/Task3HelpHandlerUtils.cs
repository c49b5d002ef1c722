namespace larkmoor.businesslogic.tasks.controllers.customhandlers;

/// <summary>What he who gave a quest does when the player has managed it.</summary>
public static class Task3HelpHandlerUtils
{
    private const float BEFORE_WALK = 2;
    private const int AWAY = -1000;

    public static readonly Vec2 END_SUPPLIER_POS = new(18, -10);

    private static QuestGiver? supplier => AvatarManager.instance.taskSupplierAvatar;

    /// <summary>The player looks at another place, where he has no seat.</summary>
    public static void sendAway()
    {
        supplier?.tooltipItemMeta = null;
        supplier?.setPosition(AWAY, AWAY, 0);
    }

    /// <summary>He is glad, and goes to sit down again.</summary>
    public static void returnDidozoToStartPos()
    {
        if (supplier is not { } friend)
            return;
        friend.playLevelUpAnimation();
        TimerHelper.setTimeout(
            () =>
            {
                if (friend.destroyed)
                    return;
                friend.tooltipItemMeta = null;
                friend.objectUI?.hideIconsTooltip();
                if (!friend.moveToPosition((int)END_SUPPLIER_POS.x, (int)END_SUPPLIER_POS.y, (_, _, _) => friend.takeSeat()))
                    friend.takeSeat(); // no way on foot leads to the quay
            },
            BEFORE_WALK, 1);
    }
}
