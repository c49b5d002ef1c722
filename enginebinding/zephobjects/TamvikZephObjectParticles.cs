/*
 * Wraps a node's particle system so that the game can play, stop, seed and resize it. The
 * constructor finds the system, notes its area and count as defaults for the reset methods, and
 * lifts the renderers into the effects layer. Draw order on top is handled by walking the object's
 * own renderer and those of its 3D descendants.
 */
using engine.core.world;
using tamvikwrapper.filters;

namespace tamvikwrapper.zephobjects;

/// <summary>A particle effect. It is drawn above the map, whatever layer it is put on.</summary>
public sealed class TamvikZephObjectParticles : Tamvik3DZephObject, IZephObjectParticles
{
    private readonly Particles _particleSystem;
    private System.Numerics.Vector3 _defaultArea;
    private int _defaultParticles;

    public TamvikZephObjectParticles(Node gameObject, bool itsParent = true) : base(gameObject, itsParent)
    {
        // The node itself is preferred to what First finds. Throwing here means the other members
        // never meet a missing system.
        _particleSystem = gameObject as Particles ?? gameObject.First<Particles>() ?? throw new ArgumentException($"\"{gameObject.Name}\" holds no particles.");
        (_defaultArea, _defaultParticles) = (_particleSystem.Area, _particleSystem.Count);
        _particleSystem.Ended += () => onAnimationComplete?.Invoke();
        // The object's own renderer keeps its layer as an offset, while direct children get the
        // bare effect layer; deeper ones aren't touched here.
        sourceFilter?.layer = layer + World3DLayers.VISUAL_EFFECT;
        foreach (var child in childs)
            (child as Tamvik3DZephObject)?.sourceFilter?.layer = World3DLayers.VISUAL_EFFECT;
    }

    public event Action? onAnimationComplete;

    /// <summary>Stays as it is while the effect plays.</summary>
    public uint randomSeed
    {
        get => _particleSystem.Seed;
        // A value set during play is dropped silently, so seed before calling play().
        set
        {
            if (!_particleSystem.IsAlive)
                _particleSystem.Seed = value;
        }
    }

    public Vec3 area { get => _particleSystem.Area.toVec3(); set => _particleSystem.Area = value.toTamvikVector3(); }
    public void resetArea() => _particleSystem.Area = _defaultArea;
    public int numParticles { get => _particleSystem.Count; set => _particleSystem.Count = value; }
    public void resetParticles() => _particleSystem.Count = _defaultParticles;

    public bool alwaysOnTop
    {
        // Answers for the first matching shader only, and false where there is none; the setter
        // reaches them all.
        get => shaders().FirstOrDefault()?.alwaysOnTop == true;
        set
        {
            foreach (var shader in shaders())
                shader.alwaysOnTop = value;
        }
    }

    public void play() => _particleSystem.Play();
    public void stop() => _particleSystem.Stop();

    /// <summary>
    /// The constructor would note the copy's present area and count as defaults. The initializer
    /// replaces them with this object's, so a reset on the clone goes back to the same values.
    /// </summary>
    public override IZephObject clone() => new TamvikZephObjectParticles(node.Clone()) { _defaultArea = _defaultArea, _defaultParticles = _defaultParticles };

    /// <summary>The effect's own look and those of its layers.</summary>
    private IEnumerable<PartilesAlphaBlendedShader> shaders() => looksOf(this).OfType<PartilesAlphaBlendedShader>();

    /// <summary>
    /// Depth first, own renderer before the children's. Objects without one yield null, which
    /// OfType drops.
    /// </summary>
    private static IEnumerable<EngineRenderer?> looksOf(Tamvik3DZephObject view) =>
        view.children.OfType<Tamvik3DZephObject>().SelectMany(looksOf).Prepend(view.sourceFilter);
}
