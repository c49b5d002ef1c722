namespace engine.core.localization.utilities;

/// <summary>A plain label, as far as wrapping and fitting need it. Sizes are those of its rectangle.</summary>
public interface IBasicLabel
{
    string text { get; set; }

    /// <summary>Three rows of left, centre and right, counted from the upper left: 0 to 8.</summary>
    int alignment { get; set; }

    int fontSize { get; set; }
    bool bestFit { get; }
    int bestFitMin { get; }
    int bestFitMax { get; }
    float width { get; }
    float height { get; }

    /// <summary>Its font is there and can measure.</summary>
    bool canMeasure { get; }

    /// <summary>From now on only line breaks begin a new line.</summary>
    void stopWrapping();

    float preferredWidth(string text);
}
