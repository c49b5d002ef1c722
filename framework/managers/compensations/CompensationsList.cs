using engine.core.managers.location;

namespace engine.core.managers.compensations;

/// <summary>All that a player is owed, by its id.</summary>
public sealed class CompensationsList : OrderedDictionary<string, Compensation>
{
    /// <summary>One that names an id twice can't be read.</summary>
    public static CompensationsList loadFromJson(Json array)
    {
        var list = new CompensationsList();
        foreach (var compensation in array.Select(Compensation.loadFromJson))
            list.Add(compensation.compensationId, compensation);
        return list;
    }

    public bool isEmpty => Count == 0;
    public Compensation? compensationById(string? id) => id == null ? null : this.GetValueOrDefault(id);
    public bool hasCompensation(string? id) => id != null && ContainsKey(id);

    /// <summary>Of those that can be had here, the first by the text of its id.</summary>
    public Compensation? firstCompensation(Location? place) => GameContext.gameManager.userManager is { } users && users.sceneOwner == users.player && place != null
        ? Values.Where(compensation => compensation.isAvailable(place)).MinBy(compensation => compensation.compensationId, StringComparer.Ordinal)
        : null;
}
