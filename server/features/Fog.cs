namespace larkmoor.server.features;

/// <summary>Fog clears wherever something that held it back has gone, in the same way as the player sees it.</summary>
public sealed class Fog : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Listeners.Add(static turn => Of(turn));
        book.Cheats["mark_fog"] = (turn, _) =>
        {
            var wild = StartingFarm.objects(turn.Content.Settings["lands"][$"{turn.Farm.Location}"]).Where(start => !start.getBool("open")).Select(start => start.getText("item")).ToHashSet();
            foreach (var it in On(turn).Where(it => wild.Contains(it.Item.itemName))) turn.Farm.Map.Cover(it);
        };
        book.Cheats["unmark_fog"] = (turn, _) =>
        {
            foreach (var it in On(turn))
            {
                if (it.Fog == FogState.Hidden) Uncover(turn, it);
                turn.Farm.Map.Touch(it);
                turn.Farm.Map.LeaveFog(it);
            }
        };
    }

    /// <summary>At home there is no fog.</summary>
    static MapObject[] On(Turn turn) => Of(turn) == null ? [] : [.. turn.Farm.Map.On(turn.Farm.Location)];

    /// <summary>The fog over the place where the player is, as far as it has cleared by now. Null where there is none.</summary>
    public static IslandFog? Of(Turn turn)
    {
        var map = turn.Farm.Map;
        if (!map.HasFogChanged) return turn.Farm.Fog;
        map.HasFogChanged = false;
        if ((turn.Farm.Fog = IslandFog.Over(turn)) is not { } fog) return null;
        foreach (var it in map.On(turn.Farm.Location).Where(it => it.Fog == FogState.Hidden && fog.IsOpen(it.X, it.Y)).ToArray())
            Uncover(turn, it);
        return fog;
    }

    /// <summary>From now on time passes for it.</summary>
    static void Uncover(Turn turn, MapObject it)
    {
        turn.Farm.Map.Uncover(it);
        if (it.FirstStage is > 0 and var time) it.Deadline = turn.Now + time;
    }
}
