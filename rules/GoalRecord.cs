using System.Globalization;

namespace engine.core.rules;

/// <summary>One goal of a quest, or one thing that must be before its start. Client and server count by it.</summary>
public class GoalRecord
{
    public const int ANY_LOCATION_ALLOWED = -1;
    public const int NO_INITIAL_COUNTER = 0;
    public const int UNLOCK_COST_NOT_SPECIFIED = -1;

    private const string ORDER_COMPLETE = "order_complete";

    /// <summary>A class name that stands for any object.</summary>
    private const string ANY_OBJECT = "event";

    private string[]? _actions;

    protected GoalRecord()
    {
    }

    /// <param name="parentTaskId">The quest.</param>
    /// <param name="index">The goal's place in its list, and that of its counter.</param>
    /// <param name="source">The goal's document.</param>
    /// <exception cref="FormatException">A number that is written as text isn't one.</exception>
    public GoalRecord(int parentTaskId, int index, Json source)
    {
        this.parentTaskId = parentTaskId;
        this.index = index;
        RecordReader.read(this, source);
        hasStartCount = source.has("start_count");
        if (hasStartCount)
            startCount = wholeNumber(source.getText("start_count"));
        if (source["order"] is { isNull: false } order)
            orderItems = order.asText().Split(',').Select(part => part.Split(':')).ToDictionary(pair => pair[0].Trim(), pair => wholeNumber(pair.ElementAtOrDefault(1)));
        hasCustomTaskHelpHandler = source.has("task_helper_handler");
    }

    public int parentTaskId { get; }
    public int index { get; }

    // ---- what is to be done ----

    [Key("type")] public string? type { get; protected init; }

    /// <summary>For "event", the names of what counts, with commas between them.</summary>
    [Key("action")] public string? action { get; protected init; }

    /// <summary>How many; for "task" and "location", which one.</summary>
    [Key("count")] public int count { get; protected init; }

    /// <summary>An item, a class of items, a tag or a kind of link.</summary>
    [Key("className")] public string? className { get; protected init; }

    /// <summary>For "mechanic_level", small games of which the one that opens first counts.</summary>
    [Key("classNames")] public List<string>? classNames { get; protected init; }

    /// <summary>Only what lies at this place counts, for "barn".</summary>
    [Key("location")] public int requiredLocationId { get; protected init; } = ANY_LOCATION_ALLOWED;
    [Key("initial")] public int initial { get; protected init; } = NO_INITIAL_COUNTER;

    /// <summary>States of the object that an event has to be about.</summary>
    [Key("min_state")] public int? minState { get; protected init; }
    [Key("max_state")] public int? maxState { get; protected init; }

    /// <summary>What an order must hold to count.</summary>
    public IReadOnlyDictionary<string, int> orderItems { get; } = new Dictionary<string, int>();

    /// <summary>A "field" goal counts what is still being made, too.</summary>
    [Key("countProduces")] public bool needCountProduce { get; set; } = true;

    /// <summary>What was cleared at the quest's place before it began counts as well: nothing grows again there, or little.</summary>
    [Key("count_cleared")] public bool countsCleared { get; protected init; }

    // ---- when it need not be done ----

    /// <summary>The levels from which to which the goal isn't skipped.</summary>
    [Key("left_required")] public int? minRequired { get; protected init; }
    [Key("right_required")] public int? maxRequired { get; protected init; }

    /// <summary>The place of a goal which, when ready, makes this one needless. Only from 1 on.</summary>
    [Key("skip_if_goal_ready")] public int skipIfReady { get; set; } = -1;

    /// <summary>An item. Whoever has it by now is past this goal, which counts as reached.</summary>
    [Key("needless_with")] public string? needlessWith { get; protected init; }

    [Key("unlock_cost")] public int unlockCost { get; protected init; } = UNLOCK_COST_NOT_SPECIFIED;
    [Key("unlock_cost_muliplier")] public float unlockCostMultiplier { get; protected init; } = 1;
    [Key("unlock_is_blocked")] public bool unlockIsBlocked { get; protected init; }

    // ---- how it is shown and helped with ----

    /// <summary>The family of texts that describe the goal by themselves.</summary>
    [Key("universal_type")] public string? universalType { get; protected init; }
    [Key("text_help")] public string? helpText { get; protected init; }
    [Key("tip")] public string? tip { get; protected init; }
    [Key("desc")] public string? desc { get; protected init; }
    [Key("only_text_help")] public bool onlyTextHelp { get; protected init; }
    [Key("text_help_blocked")] public bool textHelpBlocked { get; protected init; }
    [Key("help_blocked")] public bool helpBlocked { get; set; }
    [Key("hidden")] public bool hidden { get; protected init; }
    [Key("handle_task_as_field")] public bool handleTaskAsField { get; protected init; }
    [Key("target_object")] public string? targetObject { get; protected init; }
    [Key("target_building")] public string? targetBuilding { get; protected init; }

    /// <summary>The help that was written for this goal alone.</summary>
    [Key("task_helper_handler")] public string? customTaskHelpHandlerName { get; set; }
    public bool hasCustomTaskHelpHandler { get; set; }

    /// <summary>Progress is shown from here on.</summary>
    public int startCount { get; }
    public bool hasStartCount { get; }

    // ---- questions ----

    public bool hasType => type is not null;
    public bool hasAction => action is not null;
    public bool hasClassName => className is not null;
    public bool hasHelpText => helpText is not null;
    public bool hasTip => tip is not null;
    public bool hasUniversalType => universalType is not null;
    public bool hasMinRequired => minRequired.HasValue;
    public bool hasMaxRequired => maxRequired.HasValue;
    public bool hasMinState => minState.HasValue;
    public bool hasMaxState => maxState.HasValue;
    public bool hasLocationRestriction => requiredLocationId != ANY_LOCATION_ALLOWED;
    public bool hasUnlockCost => unlockCost != UNLOCK_COST_NOT_SPECIFIED;

    public bool hasTaskType => type == "task";
    public bool hasLocationType => type == "location";
    public bool hasEventType => type == "event";
    public bool hasBarnType => type == "barn";
    public bool hasUserType => type == "user";
    public bool hasFieldType => type == "field";
    public bool hasUnlockType => type == "unlock";
    public bool hasMechanicLevelType => type == "mechanic_level";

    /// <summary>Once reached it stays so, whatever becomes of what it was about.</summary>
    public bool isReachedForGood => hasLocationType || hasTaskType || needlessWith is not null;

    public bool isClickOnLinkType => action == "click_on_link";

    /// <summary>It asks for an order with just these goods, which somebody has to write first.</summary>
    public bool hasOrder => hasEventType && orderItems.Count > 0 && actions.Contains(ORDER_COMPLETE);

    /// <summary>Kinds of happenings to which nothing leads.</summary>
    public static readonly string[] HELPLESS_ACTIONS = ["accept_request", "move_to_slot", "catch_buttefly"];

    /// <summary>It is of a kind for which there is help.</summary>
    public bool hasHelp => type switch
    {
        "location" or "unlock" or "barn" or "field" or "task" => true,
        "user" => className is "invitees" or "neighbors" || hasCustomTaskHelpHandler,
        "event" => !HELPLESS_ACTIONS.Contains(action),
        _ => false,
    };

    public bool isAllowedState(int state) => !(state < minState) && !(state > maxState);

    /// <summary>The names of what counts, one by one.</summary>
    public string[] actions => _actions ??= (action ?? "").Split(',');

    /// <summary>Whether something that happened counts for the goal.</summary>
    /// <param name="item">The record of what it happened to, where there is one.</param>
    /// <param name="order">What was delivered, when it was an order. Each part of it has to be asked for.</param>
    public bool isMetBy(string eventName, string? itemName, ItemRecord? item, int state, IReadOnlyCollection<KeyValuePair<string, int>>? order)
    {
        if (!actions.Contains(eventName) || !isAbout(itemName, item) || !isAllowedState(state))
            return false;
        return eventName != ORDER_COMPLETE || orderItems.Count == 0 || order == null
            || order.All(entry => orderItems.TryGetValue(entry.Key, out int wanted) && wanted == entry.Value);
    }

    public bool isAbout(string? itemName, ItemRecord? item) =>
        string.IsNullOrEmpty(className) || className is ANY_OBJECT || className == itemName
        || (item != null && (className == item.superClass || item.taskTagsAsHash.Contains(className)));

    private static int wholeNumber(string? text) => int.Parse((text ?? "").Trim(), CultureInfo.InvariantCulture);
}
