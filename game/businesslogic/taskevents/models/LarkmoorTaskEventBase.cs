namespace larkmoor.businesslogic.taskevents.models;

/// <summary>A campaign of the farm.</summary>
public sealed class LarkmoorTaskEventBase(Json eventInfo) : TaskEventBase(eventInfo)
{
    /// <summary>Begins it anew, if the player can pay for it and nothing stands in the way.</summary>
    public void rovaduEventStart()
    {
        if (canRestart && checkProhibitionTerms())
            enqueue(LarkmoorCommand.ROVADU_CHRONICLES_EVENT_START);
    }

    public void skipTimer() => enqueue(LarkmoorCommand.ROVADU_CHRONICLES_SKIP_TIMER);

    protected override bool tryPassNotOnFieldProhibition(Json term)
    {
        var inTheWay = term["not_on_field"].Select(tag => GameContext.world.objects.getFirstByQuestTag(tag.asText())).FirstOrDefault(found => found != null);
        if (inTheWay != null)
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text[term.getText("on_prohibition_text")], () => TaskHelper.highlightObject(inTheWay));
        return inTheWay == null;
    }
}
