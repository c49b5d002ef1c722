using larkmoor.businesslogic.minigames.controllers;

namespace larkmoor.businesslogic.bubbles.controllers.actions;

/// <summary>A ball, and all that go with it.</summary>
public sealed class BubblesDeleteCells() : PuzzleMove(
    LarkmoorCommand.BUBBLES_DELETE_CELLS, static () => BubblesGameManager.instance.spriteFieldManager, static action => BubblesGameManager.instance.processLocalDeleteCells(action));
