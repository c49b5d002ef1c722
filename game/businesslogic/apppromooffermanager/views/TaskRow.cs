/*
 * Drives one numbered row that shows a done mark or, while the task is open, its button or
 * counter. init, and setupButton where there is a button, prepare the row; after that the two show
 * methods can be called as often as the state changes.
 */
namespace larkmoor.businesslogic.apppromooffermanager.views;

/// <summary>One of the good turns: done, or with a button to do it or a count of how far it is.</summary>
public sealed class TaskRow(IZephObject view) : ElementControl(view)
{
    [Element] private readonly ITextFieldZephObject TaskNum = null!;
    [Element] private readonly ITextFieldZephObject TaskText = null!;
    [Element] private readonly IZephObject DoneIcon = null!;
    /// <summary>
    /// This and the counter elements below may be missing from a row. They are then null, and the
    /// ?. assignments skip them.
    /// </summary>
    [Element] private readonly IZephObject? TaskButton = null;
    [Element] private readonly IZephObject? GoalCounterContainer = null;
    [Element] private readonly ITextFieldZephObject? CurrentCountLabel = null;
    [Element] private readonly ITextFieldZephObject? CountersSeparatorLabel = null;
    [Element] private readonly ITextFieldZephObject? RequiredCountLabel = null;

    public IZephObject textView => TaskText;
    public string text { set => TaskText.text = value; }

    public void init(int number, string text)
    {
        (TaskNum.text, TaskText.text) = ($"{number}", text);
        CountersSeparatorLabel?.text = "/";
    }

    /// <summary>
    /// Only for rows that have a TaskButton, since the ! does not check anything at run time.
    /// </summary>
    public void setupButton(string label, Action act) => ButtonHelper.setupButton(TaskButton!, act, label);

    public void show(bool isDone)
    {
        DoneIcon.active = isDone;
        TaskButton?.active = !isDone;
        GoalCounterContainer?.active = !isDone;
    }

    /// <summary>
    /// The numbers are written even when the task is done. They just stay hidden with their
    /// container.
    /// </summary>
    public void show(bool isDone, long current, long required)
    {
        show(isDone);
        CurrentCountLabel?.text = $"{current}";
        RequiredCountLabel?.text = $"{required}";
    }
}
