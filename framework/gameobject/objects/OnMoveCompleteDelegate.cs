namespace engine.core.gameobject.objects;

/// <summary>The end of a walk, with the cell where it ended.</summary>
public delegate void OnMoveCompleteDelegate(bool success, int x, int y);
