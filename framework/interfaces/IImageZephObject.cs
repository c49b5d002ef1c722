namespace engine.core.interfaces;

/// <summary>A picture on the canvas.</summary>
public interface IImageZephObject : IZephObject
{
    /// <summary>True stretches the picture with its parent.</summary>
    bool fittable { set; }
    bool mask { get; set; }

    /// <summary>How much of it is drawn, from the left: 0 to 1.</summary>
    float fillAmount { get; set; }

    /// <summary>The same for a ring, clockwise from the top.</summary>
    float ringAmount { get; set; }

    /// <summary>"#RRGGBBAA"; a text that is no colour changes nothing.</summary>
    string color { get; set; }

    void addShadow(string color);
    void resetShadow();
    void applyGreyFilter();
    void deleteGreyFilter();
    void applyBlackFilter();
    void deleteBlackFilter();
    void addOutline(string color, float x, float y);
    void deleteOutline();

    /// <summary>A flat copy that stands in the world.</summary>
    IZephObject toModel3D(float size);
}
