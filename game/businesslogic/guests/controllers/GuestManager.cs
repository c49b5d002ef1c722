/*
 * Brings story characters to the player's farm and sends them off again. start sets up a repeated
 * look, which drops visits that have ended, says goodbye to guests whose time is over, and invites
 * new ones up to the number in the settings. The first look at home fills the free places at once;
 * later guests come one by one from the gate, after a pause. Leaving home forgets all visits, so
 * the next return begins afresh.
 */
using larkmoor.businesslogic.ai.charactersai;
using larkmoor.businesslogic.tasks.controllers.customhandlers;

namespace larkmoor.businesslogic.guests.controllers;

/// <summary>Keeps some company on the player's farm: who has become a friend comes by, stays for some minutes, and makes room for the next.</summary>
public sealed class GuestManager
{
    private const float LOOKS_EVERY = 2;
    private const string TRAVELLER = "guest_marisol";

    private sealed record Visit(string name, StoryGuest guest, long until);

    private readonly List<Visit> _visits = [];

    /// <summary>Who was here last comes last.</summary>
    private readonly List<string> _lastSeen = [];
    /// <summary>
    /// In clock milliseconds; set again at each arrival and each departure, so the pause counts
    /// from whichever came last.
    /// </summary>
    private long _nextComes;
    private bool _isWatching;

    public static GuestManager instance => GameRoot.single<GuestManager>();

    public IEnumerable<StoryGuest> guests => _visits.Select(visit => visit.guest);

    private static Json settings => GameContext.dynamicConfig.gameSettings["guests_settings"];
    private static long now => GameRoot.current.clock.milliseconds;

    private static bool isAtHome => GameContext.gameManager is { locationManager.isAtHome: true, tutorManager.isCompletedBaseTutor: true }
        && AvatarManager.instance.currentAvatar is { loaded: true };

    /// <summary>She can't be here while she is on a journey.</summary>
    private static bool isAway(string name) => name == TRAVELLER && LarkmoorGameManager.instance.travellerManager is { isExpeditionActive: true };

    public void start() => TimerHelper.setTimeout(look, LOOKS_EVERY, 0);

    private void look()
    {
        if (!isAtHome)
        {
            _visits.Clear(); // they went with the map
            if (_isWatching && AvatarManager.instance.taskSupplierAvatar is { isSeated: true })
                Task3HelpHandlerUtils.sendAway(); // the quay is only here
            _isWatching = false;
            return;
        }
        _visits.RemoveAll(visit => !AvatarManager.instance.allAvatars.ContainsKey(visit.guest.typeId));
        // FindAll makes a list of its own, because a goodbye may remove its visit from _visits
        // while this loop runs.
        foreach (var visit in _visits.FindAll(visit => now > visit.until || isAway(visit.name)))
            sayGoodbye(visit);
        if (!_isWatching)
        {
            _isWatching = true;
            if (AvatarManager.instance.createTaskSupplierAvatar() is { isMoving: false } questGiver)
                questGiver.takeSeat();
            // It ends when the places are full or when invite finds nobody, so too few friends
            // can't make it run for ever.
            while (_visits.Count < settings.getInt("at_once") && invite(isHereAlready: true))
            {
            }
        }
        else if (_visits.Count < settings.getInt("at_once") && now > _nextComes)
            invite(isHereAlready: false);
    }

    private bool invite(bool isHereAlready)
    {
        // A friend qualifies if he is not away, not here already, and the task named under "after"
        // is completed. A missing task counts as not completed.
        var friends = settings["friends"].members.Where(friend => !isAway(friend.Key) && _visits.TrueForAll(visit => visit.name != friend.Key)
            && GameContext.gameManager.taskManager?.getTaskByName(friend.Value.getText("after"))?.isTaskCompleted == true).Select(friend => friend.Key).ToList();
        if (friends.Count == 0)
            return false;
        // Whoever was never here has index -1 and comes first, and chance decides between equals.
        // With a and b in _lastSeen and c and d new, c or d is drawn; once all have been here, the
        // one longest unseen is next.
        string name = friends.OrderBy(_lastSeen.IndexOf).ThenBy(_ => GameRoot.current.random.Next()).First();
        if (ObjectManager.getMetaByName(name) is not { } meta)
            return false;
        _lastSeen.Remove(name);
        _lastSeen.Add(name);
        var farmer = AvatarManager.instance.currentAvatar!;
        var near = GameContext.world.map.findContinuousPassableCellsInARadius(farmer, settings.getInt("near"));
        // Who is here already stands on a random cell near the farmer; who arrives, or finds no
        // free cell there, starts at the gate.
        var (x, y, _) = isHereAlready && near.Count > 0 ? near[GameRoot.current.random.Next(near.Count)] : (gate.x, gate.y, 0);
        var guest = (StoryGuest)AvatarManager.instance.createFigure(meta.id, meta.sex, x, y);
        guest.setPosition(x, y, 0, force: true); // he may have stood elsewhere the last time
        guest.ai = new GuestAi(guest, settings["friends"][name]["likes"]);
        guest.ai.run(FriendAi.THINKS_EVERY);
        _visits.Add(new(name, guest, now + minutes("stays")));
        comeLater();
        return true;
    }

    private void sayGoodbye(Visit visit)
    {
        if (visit.guest.ai is not GuestAi ai)
            return;
        // The visit ends only in the callback, so the guest holds his place until he has left and
        // nobody takes it early.
        ai.leave(gate, () =>
        {
            _visits.Remove(visit);
            AvatarManager.instance.dismiss(visit.guest);
            comeLater();
        });
    }

    /// <summary>
    /// The pause is drawn anew each time. For settings of 2 and 5 and a random 0.5 it is 2 + 0.5 *
    /// 3 = 3.5 minutes, or 210000 milliseconds.
    /// </summary>
    private void comeLater() => _nextComes = now + minutes("comes_after");

    private static Point gate => new(settings["gate"][0].asInt(), settings["gate"][1].asInt());

    /// <summary>Between the two that the settings name.</summary>
    private static long minutes(string name) =>
        (long)((settings[name][0].asDouble() + GameRoot.current.random.NextDouble() * (settings[name][1].asDouble() - settings[name][0].asDouble())) * 60_000);
}
