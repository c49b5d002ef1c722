/*
 * Breaks each command into a fixed set of questions when it is added and keeps a running number
 * for each, so that asking is one lookup and no walk through the commands. The questions are
 * stored beside the command, and removing it takes back just those. A null in a question leaves
 * that field open.
 */
namespace engine.core.actionProcessor;

/// <summary>
/// How many commands are under way, by name, target and parameter. An open shop asks for each of its goods after every
/// command, so the answers stand ready.
/// </summary>
internal sealed class CommandCounts
{
    private readonly record struct Question(string? name, object? target, string? parameter, string? value);

    private readonly Dictionary<Question, int> _counts = new(new ByReference());

    // The parameters as they were when the command was counted: a local step may change them.
    private readonly Dictionary<GameAction, Question[]> _counted = [];

    public void add(GameAction action)
    {
        // A second add of the same command changes nothing, so one remove is enough to take it
        // back.
        if (_counted.ContainsKey(action))
            return;
        var questions = questionsOf(action);
        _counted[action] = questions;
        foreach (var question in questions)
            _counts[question] = _counts.GetValueOrDefault(question) + 1;
    }

    public void remove(GameAction action)
    {
        if (!_counted.Remove(action, out var questions))
            return;
        foreach (var question in questions)
        {
            int left = _counts[question] - 1;
            // Entries at zero go, or the dictionary would hold on to targets of finished commands.
            if (left == 0)
                _counts.Remove(question);
            else
                _counts[question] = left;
        }
    }

    public int count(string? name, object? target, string? parameter, string? value) =>
        _counts.GetValueOrDefault(new Question(name, target, parameter, value));

    /// <summary>
    /// A command with a target and two parameters gives 2 + 2 + 4 = 8 questions. Target and
    /// parameter are never combined, so a count that names both finds 0.
    /// </summary>
    private static Question[] questionsOf(GameAction action)
    {
        var questions = new List<Question>(4 + action.urlVars.Count * 2) { new(null, null, null, null), new(action.name, null, null, null) };
        if (action.target != null)
        {
            questions.Add(new Question(null, action.target, null, null));
            questions.Add(new Question(action.name, action.target, null, null));
        }
        foreach (var (parameter, value) in action.urlVars)
        {
            questions.Add(new Question(null, null, parameter, value));
            questions.Add(new Question(action.name, null, parameter, value));
        }
        return [.. questions];
    }

    /// <summary>
    /// Targets match only as the same object, so a target that changes while its command is counted
    /// is still found.
    /// </summary>
    private sealed class ByReference : IEqualityComparer<Question>
    {
        public bool Equals(Question one, Question other) =>
            ReferenceEquals(one.target, other.target) && one.name == other.name && one.parameter == other.parameter && one.value == other.value;

        public int GetHashCode(Question question) => HashCode.Combine(
            question.name, System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(question.target), question.parameter, question.value);
    }
}
