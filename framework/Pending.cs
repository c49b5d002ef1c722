/*
 * Offers vectors, log and frame events and text lookup without touching GameContext or a root; its
 * events are static, so their subscribers are shared by the whole process.
 */
using engine.core.interfaces;
using engine.core.utils.log;

namespace engine.core;

/// <summary>Stands in until the slots of the game's context are here.</summary>
internal static class Pending
{
    public static IVector2 getVector2(float x, float y) => new Vector { x = x, y = y };
    public static IVector3 getVector3(float x, float y, float z) => new Vector { x = x, y = y, z = z };
    public static event Action<float>? onUpdate;
    public static event Action<LogRecord>? onMessage;
    /// <summary>
    /// A record logged while nobody listens is dropped, not kept for later subscribers.
    /// </summary>
    public static void log(LogRecord record) => onMessage?.Invoke(record);
    public static void update(float delta) => onUpdate?.Invoke(delta);
    public static string text(string key) => key;

    /// <summary>
    /// One class serves both interfaces; from getVector2 its z stays 0.
    /// </summary>
    private sealed class Vector : IVector2, IVector3
    {
        public float x { get; set; }
        public float y { get; set; }
        public float z { get; set; }
    }
}
