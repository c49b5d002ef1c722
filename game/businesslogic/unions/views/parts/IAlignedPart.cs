namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>A tab with something along the edges of the screen.</summary>
public interface IAlignedPart
{
    void alignPosition();
}
