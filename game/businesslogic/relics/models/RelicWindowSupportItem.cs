/*
 * Turns one configured set into a main RelicItem and its companions, and those into icon data for
 * the windows. loadData has to run before the lists are asked for. Each call wraps the same
 * RelicItem instances in new icon data.
 */
namespace larkmoor.businesslogic.relics.models;

/// <summary>Relics that belong together: a large one, and those around it.</summary>
public sealed class RelicWindowSupportItem
{
    private string _name = "";
    private string _nameKey = "";

    public RelicItem? mainRelic { get; private set; }
    public List<RelicItem> additionalRelics { get; } = [];

    public static string titleText => GameContext.text["uiRelicsCraftTitle"];

    public void loadData(Json set)
    {
        (_name, _nameKey) = (set.getText("name"), set.getText("name_key"));
        if (set.getTextOrNull("main_relic") is { } main)
            mainRelic = new RelicItem(main, 0);
        if (!set.has("additional_relics"))
            return;
        additionalRelics.Clear();
        additionalRelics.AddRange(set["additional_relics"].Select(name => new RelicItem(name.asText(), 0)));
    }

    public List<RelicWindowIconData> getAdditionalRelicsData() => additionalRelics.ConvertAll(relic => new RelicWindowIconData(relic, this));

    /// <summary>
    /// The main relic comes first: one main and six companions give seven entries. Without a main
    /// relic only the companions are listed.
    /// </summary>
    public List<RelicWindowIconData> getPanelData() => mainRelic is { } main ? [new(main, this), .. getAdditionalRelicsData()] : getAdditionalRelicsData();

    public override string ToString() => $"{_name} ({_nameKey})";
}
