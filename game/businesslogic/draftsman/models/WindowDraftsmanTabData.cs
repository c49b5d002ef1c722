namespace larkmoor.businesslogic.draftsman.models;

/// <summary>A shelf of things to find out.</summary>
/// <param name="department">What its items name as their tab; empty for all of them.</param>
public sealed class WindowDraftsmanTabData(FactoryDraftsman factory, string department, string text, string icon) : WindowTabData(text, icon, department)
{
    public FactoryDraftsman factory { get; } = factory;
    public string department { get; } = department;
}
