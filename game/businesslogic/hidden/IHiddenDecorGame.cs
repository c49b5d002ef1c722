using engine.core.actionProcessor.actions.bases;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

namespace larkmoor.businesslogic.hidden;

/// <summary>The search for decorations on the farms of neighbours, as far as visits and gifts have to do with it.</summary>
public interface IHiddenDecorGame
{
    /// <summary>The player taps something on a neighbour's farm.</summary>
    void clikOnDecor(ObjectBase obj, string farmID);

    /// <summary>It is one of those that are looked for.</summary>
    bool connectedTaskWithObject(ObjectBase obj);

    /// <summary>How far the search for it is; none when nobody looks for it.</summary>
    ObjectBaseClickTooltipDescriptor? getDecorClickTooltipDescriptor(ObjectBase obj);

    /// <summary>A present stays with a neighbour whose decoration was found: once.</summary>
    void processLocalGiveGiftToUser(GameAction action);
}
