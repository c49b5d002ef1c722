namespace larkmoor.businesslogic.objects;

/// <summary>What stands on the map, and what can be done to it.</summary>
public sealed class MapObjects : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.world, () => GameContext.world);
        book.reader(AnswerOrder.worldObjectsIds, () => WorldObjectsManager.instance);
        book.commands(FarmCommands.rows);
    }
}
