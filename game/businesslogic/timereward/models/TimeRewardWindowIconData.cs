namespace larkmoor.businesslogic.timereward.models;

/// <summary>One chest of the row.</summary>
/// <param name="_state">Whether it is taken.</param>
/// <param name="mouseOverHandler">Shows what is in it, over the view that it gets.</param>
public sealed record TimeRewardWindowIconData(string _name, int _state, Action<ResourceRequirements, IZephObject> mouseOverHandler, Action mouseOutHandler);
