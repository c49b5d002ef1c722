using engine.core.managers.taskmanager.entities;

namespace larkmoor.businesslogic.tasks.models;

/// <summary>A reward on a campaign's map. Whoever taps it taps the step that it lies on.</summary>
public sealed record TaskEventMapRewardData(TaskEventRewardInfo rewardInfo, Action onClickCallback);
