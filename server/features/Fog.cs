namespace larkmoor.server.features;

/// <summary>Fog clears wherever something that held it back has gone, in the same way as the player sees it.</summary>
public sealed class Fog : Feature
{
    public override void Fill(FeatureBook book) => book.Listeners.Add(static turn => Of(turn));

    /// <summary>The fog over the place where the player is, as far as it has cleared by now. Null where there is none.</summary>
    public static IslandFog? Of(Turn turn)
    {
        var map = turn.Farm.Map;
        if (!map.HasFogChanged) return turn.Farm.Fog;
        map.HasFogChanged = false;
        if ((turn.Farm.Fog = IslandFog.Over(turn)) is not { } fog) return null;
        foreach (var it in map.On(turn.Farm.Location).Where(it => it.Fog == FogState.Hidden && fog.IsOpen(it.X, it.Y)).ToArray())
        {
            map.Uncover(it);
            if (it.FirstStage is > 0 and var time) it.Deadline = turn.Now + time;
        }
        return fog;
    }
}
