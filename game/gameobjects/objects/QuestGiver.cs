/*
 * Seats the quest giver at a fixed spot by placing him, turning him and playing the sitting
 * animation; takeSeat also starts a SeatedAi for him.
 */
using larkmoor.businesslogic.ai.charactersai;
using larkmoor.businesslogic.tasks.controllers.customhandlers;

namespace larkmoor.gameobjects.objects;

/// <summary>Who hands out the first quests. When nobody needs him he sits by the water.</summary>
public class QuestGiver(int typeId) : StoryGuest(typeId)
{
    private const float SEAT_HEIGHT = 0.374f;
    private const int SEAT_ROTATION = 33;

    private static Vec2 seat => Task3HelpHandlerUtils.END_SUPPLIER_POS;

    public override int teleportThreshold => 15;

    /// <summary>
    /// Compares whole tiles, cut to int just as in sitDown; height and animation don't count.
    /// </summary>
    public bool isSeated => x == (int)seat.x && y == (int)seat.y;

    public void takeSeat()
    {
        sitDown();
        (ai = new SeatedAi(this)).run(FriendAi.THINKS_EVERY);
    }

    public void sitDown()
    {
        setPosition((int)seat.x, (int)seat.y, SEAT_HEIGHT);
        setRotation(SEAT_ROTATION);
        playSitAnimation();
    }
}
