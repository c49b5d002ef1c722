/*
 * Pours a land's water and rolls waves onto it. From the land's children, pour gives the one named
 * "water" a sea filter that mirrors "shore_mirror", and those named "waves" wave filters one layer
 * above the sea's. roll copies the numbers of the given look into such a filter, and keepApart
 * then shifts the heights of water and waves.
 */
using engine.core.managers.location;
using tamvikwrapper.filters;

namespace tamvikwrapper.gameobject;

/// <summary>The water of a land, and the strips of waves that roll onto its shores.</summary>
public static class LandWater
{
    private const float GAP = 0.05f;

    public static void pour(IZephObject land, WaterWaves look)
    {
        // Without a water child that has a renderer nothing happens, and the waves stay as they
        // are too.
        if (land.findChildByName("water") is not TamvikWorldZephObject { renderer: { } surface } water)
            return;
        var sea = ShaderFactory.create<OceanWaterFilter>(surface)!;
        sea.addReflectedObject(land.findChildByName("shore_mirror"));
        water.changeSourceFilter(sea);
        TamvikWorldZephObject[] waves = [.. land.findAllChildsByName("waves").OfType<TamvikWorldZephObject>().Where(wave => wave.renderer != null)];
        foreach (var wave in waves)
            wave.changeSourceFilter(roll(ShaderFactory.create<OceanWaterWavesFilter>(wave.renderer!)!, look, sea.layer + 1));
        keepApart(water, waves);
    }

    private static OceanWaterWavesFilter roll(OceanWaterWavesFilter wave, WaterWaves look, int layer)
    {
        wave.layer = layer;
        wave.speed2 = new(look.speed2.x, look.speed2.y);
        wave.repeat2 = new(look.repeat2.x, look.repeat2.y);
        wave.normalSpeed = look.normalSpeed;
        wave.alphaRepeat = new(look.alphaRepeat.x, look.alphaRepeat.y);
        wave.normalDisplacement1 = look.normalDisplacement1;
        wave.speed1 = new(look.speed1.x, look.speed1.y);
        wave.repeat1 = new(look.repeat1.x, look.repeat1.y);
        wave.alpha = look.alpha;
        wave.speedsFactor = look.speedsFactor;
        wave.normalDisplacement2 = look.normalDisplacement2;
        return wave;
    }

    /// <summary>Two sheets at nearly one height would flicker: the water sinks once, the waves rise.</summary>
    private static void keepApart(IZephObject water, IZephObject[] waves)
    {
        // The water is shared by the waves, so only the first wave that needs room moves it; later
        // ones are measured against the sunken water and rise alone.
        bool hasSunk = false;
        foreach (var wave in waves)
        {
            // With water at 0 and a wave at 0.01, apart is 0.06: the water goes to -0.03 and the
            // wave to 0.04. A wave 0.05 or more below the water is left alone.
            float apart = wave.y - water.y + GAP;
            if (apart <= 0)
                continue;
            if (!hasSunk)
                water.y -= apart * 0.5f;
            hasSunk = true;
            wave.y += apart * 0.5f;
        }
    }
}
