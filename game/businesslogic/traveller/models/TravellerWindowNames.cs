/*
 * Gives the journey's windows names of their own, as constants taken from LarkmoorWindowProvider.
 * MAP and REWARD_WINDOW lead to TasksListWindow and VisitFriendBonusWindow, whose names don't
 * mention the traveller.
 */
namespace larkmoor.businesslogic.traveller.models;

/// <summary>The windows that belong to a journey.</summary>
public static class TravellerWindowNames
{
    public const string PREPARE_EXPEDITION = LarkmoorWindowProvider.TravellerPrepareWindow;
    public const string MAP = LarkmoorWindowProvider.TasksListWindow;
    public const string START_EXPEDITION = LarkmoorWindowProvider.TravellerStartExpeditionWindow;
    public const string ACTIVE_EXPEDITION = LarkmoorWindowProvider.TravellerExpeditionWindow;
    public const string REWARD_WINDOW = LarkmoorWindowProvider.VisitFriendBonusWindow;
}
