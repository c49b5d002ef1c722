/*
 * Wraps a Picture element of the canvas: its sprite, tint, fill, effects and look are read and
 * written straight on the element. SetTexture goes through SetSprite, which also takes over the
 * sprite's size. Copies keep the texture and its key, while toModel3D builds a separate quad for
 * the world from the sprite shown at that moment.
 */
namespace tamvikwrapper.zephobjects;

/// <summary>A picture on the canvas.</summary>
public sealed class TamvikImageZephObject : TamvikUIZephObject, IImageZephObject
{
    private const float SHADOW_FALL = -4;

    /// <param name="textureHashableKey">Where the picture came from: images with one key share one texture.</param>
    public TamvikImageZephObject(Picture picture, bool useSettingsFromGo = false, bool withTmpRoot = true, string? textureHashableKey = null)
        : base(picture, useSettingsFromGo, withTmpRoot) => this.textureHashableKey = textureHashableKey ?? picture.Name;

    public Picture image => (Picture)element;
    public Texture? texture { get; private set; }
    public string textureHashableKey { get; }

    public bool fittable
    {
        // Fitting stretches the anchors from corner to corner of the parent; otherwise both sit at
        // its centre.
        set => (element.AnchorMin, element.AnchorMax) = value ? (Vector2.Zero, Vector2.One) : (new Vector2(.5f), new Vector2(.5f));
    }

    public bool mask { get => image.Masks; set => image.Masks = value; }

    public float fillAmount
    {
        get => image.Amount;
        // Shares image.Amount with ringAmount, so the one set last decides the kind of fill, and
        // either getter returns the same number.
        set => (image.Fill, image.Amount) = (Fill.Horizontal, value);
    }

    public float ringAmount
    {
        get => image.Amount;
        set => (image.Fill, image.Amount) = (Fill.Radial, value);
    }

    public string color
    {
        get => image.Tint.ToString();
        set
        {
            // Text that can't be parsed leaves the tint as it was.
            if (Color.TryParse(value, out var tint))
                image.Tint = tint;
        }
    }

    /// <summary>Shows the whole texture in its own size.</summary>
    public void SetTexture(Texture? texture)
    {
        if (texture == null)
            return;
        this.texture = texture;
        SetSprite(new Sprite(texture));
    }

    /// <summary>Shows a sprite in its own size.</summary>
    public void SetSprite(Sprite? sprite)
    {
        if (sprite == null)
            return;
        image.Sprite = sprite;
        (width, height) = (sprite.Size.X, sprite.Size.Y);
    }

    public void setTypeTiled() => image.Tiled = true;

    public void addShadow(string color) => image.Shadow = new Effect(color.toColor(), 0, SHADOW_FALL);
    public void resetShadow() => image.Shadow = null;
    public void addOutline(string color, float x, float y) => image.Outline = new Effect(color.toColor(), x, y);
    public void deleteOutline() => image.Outline = null;
    public void applyGreyFilter() => image.Look = Look.Grey;
    public void deleteGreyFilter() => clear(Look.Grey);
    public void applyBlackFilter() => image.Look = Look.Black;
    public void deleteBlackFilter() => clear(Look.Black);

    public IZephObject toModel3D(float size)
    {
        var quad = new Part(name) { Mesh = Primitives.Picture(image.Sprite, size) };
        // The texture key becomes the material's name; without a sprite the material has no
        // picture.
        var material = new Material("Quellmark/Unlit/AlphaShader") { Name = textureHashableKey, Picture = image.Sprite?.Texture };
        material.Set("_MyZTest", 8);
        quad.Materials.Add(material);
        // Starts inactive, so the caller has to switch it on.
        return new Tamvik3DZephObject(quad) { active = false };
    }

    protected override TamvikUIZephObject wrapCopy(Element copied, bool keepsSize) =>
        new TamvikImageZephObject((Picture)copied, keepsSize, withTmpRoot: false, textureHashableKey) { texture = texture };

    private void clear(Look look)
    {
        // Clears only the look being deleted: taking grey off a picture that has since turned
        // black leaves it black.
        if (image.Look == look)
            image.Look = Look.Plain;
    }
}
