using larkmoor.businesslogic.minigames.controllers;

namespace larkmoor.businesslogic.doubles.controllers.actions;

/// <summary>Two tiles that go together.</summary>
public sealed class DoublesDeleteCells() : PuzzleMove(
    LarkmoorCommand.DOUBLES_DELETE_CELLS, static () => DoublesGameManager.instance.spriteFieldManager, static action => DoublesGameManager.instance.processLocalDeleteCells(action));
