namespace engine.core.utils;

/// <summary>The screen: its size, the part of it that is safe, how much the interface is scaled.</summary>
public abstract class ResolutionProvider
{
    public event Action? onResize;
    public event Action<ScreenOrientation>? onOrientationChanged;

    public abstract int screenWidth { get; }
    public abstract int screenHeight { get; }

    /// <summary>The screen's size in units of the interface.</summary>
    public abstract int screenScaleWidth { get; }
    public abstract int screenScaleHeight { get; }
    public abstract Rectangle safeScreen { get; }
    public abstract float scaleFactor { get; }
    public abstract float screenDpi { get; }
    public abstract bool fullScreen { get; set; }
    public abstract ScreenOrientation orientation { get; }

    protected void dispatchOnResize() => onResize?.Invoke();

    protected void dispatchOnOrientationChanged(ScreenOrientation orientation) => onOrientationChanged?.Invoke(orientation);
}
