/*
 * Names the shared PuzzleStatus values for this game; the numbers are equal, so either enum casts
 * to the other.
 */
using larkmoor.businesslogic.minigames.models;

namespace larkmoor.businesslogic.bubbles.models.enums;

public enum BubblesGameStatus
{
    StartGame = PuzzleStatus.Menu,
    Playing = PuzzleStatus.Playing,
    TakeReward = PuzzleStatus.Complete,
    WaitForFieldLoad = PuzzleStatus.WaitForField,
    DailyUpdate = PuzzleStatus.DailyUpdate,
}
