namespace engine.core.managers.unions;

/// <summary>A clan's emblem: three numbers, each of a picture in its set.</summary>
public sealed class UnionEmblem(int border, int background, int image)
{
    private int _borderIndex = border;
    private int _backgroundIndex = background;
    private int _imageIndex = image;

    private static Json settings => GameContext.dynamicConfig.UnionsSettings;

    // Whoever sets one of them gets an emblem that there is.
    public int borderIndex { get => _borderIndex; set => clamp(value, _backgroundIndex, _imageIndex); }
    public int backgroundIndex { get => _backgroundIndex; set => clamp(_borderIndex, value, _imageIndex); }
    public int imageIndex { get => _imageIndex; set => clamp(_borderIndex, _backgroundIndex, value); }

    public string borderUrl => $"emblem_border_{_borderIndex}.png";

    /// <summary>What lies within the frame is cut to its shape.</summary>
    public string maskUrl => $"emblem_mask_{_borderIndex}.png";
    public string backgroundUrl => $"emblem_background_{_backgroundIndex}.png";
    public string topImageUrl => $"emblem_image_{_imageIndex}.png";
    public string bottomImageUrl => $"emblem_image_{_imageIndex}_part_2.png";

    private void clamp(int border, int background, int image)
    {
        _borderIndex = within(border, "emblem_border_last_number");
        _backgroundIndex = within(background, "emblem_background_last_number");
        _imageIndex = within(image, "emblem_image_last_number");

        static int within(int index, string last) => Math.Min(Math.Max(index, 0), settings.getInt(last));
    }
}
