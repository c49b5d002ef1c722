namespace tamvikwrapper.filters;

/// <summary>
/// One look of one part: materials of its own and the values written into them. A part may have several looks side by
/// side; it shows the one activated last.
/// </summary>
public abstract class EngineRenderer
{
    private List<Material> _usedMaterials;
    private uint _color;

    protected EngineRenderer(Part renderer, string shaderName, bool needCopyMaterials)
    {
        this.renderer = renderer;
        if (renderer.Materials.Count == 0)
            renderer.Materials = [new Material(shaderName)];
        sourceMaterials = renderer.Materials;
        _usedMaterials = needCopyMaterials ? [.. sourceMaterials.Select(material => material.Clone())] : sourceMaterials;
        renderer.Materials = _usedMaterials;
        foreach (var material in _usedMaterials)
        {
            material.Shader = shaderName;
            material.Queue = defaultRenderer;
        }
    }

    public Part? renderer { get; private set; }
    public List<Material> sourceMaterials { get; }
    public IReadOnlyList<Material> usedMaterials => _usedMaterials;

    /// <summary>Animated looks move it by its height.</summary>
    public IZephObject? target
    {
        get;
        set
        {
            field = value;
            if (value != null)
                objectHeight = value.boundsMaxSize.y - value.boundsMinSize.y;
        }
    }

    public float objectHeight { get => number("_ObjectHeight"); set => write("_ObjectHeight", value); }

    /// <summary>Where materials of this kind stand in the order of drawing.</summary>
    public virtual int defaultRenderer => ShaderKind.Transparent;

    /// <summary>0xRRGGBB. Setting it also switches the tint on.</summary>
    public virtual uint color
    {
        get => _color;
        set
        {
            _color = value;
            var tint = Extensions.fromUINT(value);
            write("_TintColor", new Vector4(tint.R / 255f, tint.G / 255f, tint.B / 255f, 1));
            colorActive = true;
        }
    }

    public virtual bool colorActive { get => number("_Active") == 1; set => write("_Active", value ? 1 : 0); }

    public virtual Texture? mainTexture { get => picture("_MainTex"); set => write("_MainTex", value); }

    /// <summary>An offset on the default place in the order of drawing.</summary>
    public int layer
    {
        get => _usedMaterials.Count == 0 ? 0 : _usedMaterials[0].Queue - defaultRenderer;
        set
        {
            foreach (var material in _usedMaterials)
                material.Queue = defaultRenderer + value;
        }
    }

    public int srcMode { get => (int)number("_MySrcMode"); set => write("_MySrcMode", value); }
    public int dstMode { get => (int)number("_MyDstMode"); set => write("_MyDstMode", value); }
    public int zTest { get => (int)number("_MyZTest"); set => write("_MyZTest", value); }
    public bool zWrite { get => number("_MyZWrite") != 0; set => write("_MyZWrite", value ? 1 : 0); }

    public Vec2 baseMatTiling
    {
        get => (_usedMaterials.Count == 0 ? default : _usedMaterials[0].Tiling).toVec2();
        set
        {
            foreach (var material in _usedMaterials)
                material.Tiling = value.toTamvikVector2();
        }
    }

    /// <summary>Makes this the look that is shown, in the haze of the one before.</summary>
    public void activate()
    {
        foreach (var (before, now) in (renderer?.Materials ?? []).Zip(_usedMaterials))
        {
            if (now.Get("_Haze") != before.Get("_Haze"))
                now.Set("_Haze", before.Get("_Haze"));
        }
        renderer?.Materials = _usedMaterials;
    }

    /// <summary>A picture for the look, by its name. Nothing is told when it can't be had.</summary>
    public void loadTexture(string textureName, Action<Texture?> onSuccess) =>
        GameContext.resourceManager.loadImage(textureName, null, (_, image) => onSuccess((image as TamvikImageZephObject)?.texture));

    /// <summary>Ends the look's use; the part keeps showing what it shows.</summary>
    public virtual void destroy()
    {
        renderer = null;
        _usedMaterials = [];
    }

    /// <summary>Plays the look's animation, if it has one.</summary>
    public virtual void startAnimation(float strength, float duration, Action? onComplete)
    {
    }

    /// <summary>Takes over what a model's description says of the look.</summary>
    public virtual void readMeta(Json meta) => read(meta, "baseMatTiling", node => baseMatTiling = vector(node));

    public virtual void setDefaultParameters()
    {
    }

    protected static void read(Json meta, string key, Action<Json> take)
    {
        if (meta.has(key))
            take(meta[key]);
    }

    protected static Vec2 vector(Json node) => ArrayHelper.vec2FromString(node.asText(), ",");

    protected float number(string property) => _usedMaterials.Count == 0 ? 0 : _usedMaterials[0].GetNumber(property);

    protected Vec2 pair(string property)
    {
        var value = _usedMaterials.Count == 0 ? default : _usedMaterials[0].Get(property);
        return new(value.X, value.Y);
    }

    protected Texture? picture(string property) => _usedMaterials.Count == 0 ? null : _usedMaterials[0].GetPicture(property);

    protected void write(string property, float value)
    {
        foreach (var material in _usedMaterials)
            material.Set(property, value);
    }

    protected void write(string property, Vec2 value) => write(property, new Vector4(value.x, value.y, 0, 0));

    protected void write(string property, Vector4 value)
    {
        foreach (var material in _usedMaterials)
            material.Set(property, value);
    }

    protected void write(string property, Texture? value)
    {
        foreach (var material in _usedMaterials)
            material.Set(property, value);
    }
}
