namespace larkmoor.businesslogic.vip.controllers;

/// <summary>Levels that the player rises through by buying.</summary>
public class VipManager
{
    /// <summary>A new level is being shown.</summary>
    public virtual bool isInProcess => false;
}
