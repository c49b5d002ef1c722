namespace engine.core.tasks;

/// <summary>Shows the player how to reach what a quest or he himself asks for.</summary>
public class TaskHelper
{
    /// <summary>Leads to an item: to the barn, the shop, or where it is made.</summary>
    /// <param name="className">The item's name.</param>
    /// <param name="tip">What is said of it when it can't be led to.</param>
    public virtual void handleObject(string className, string tip, string? skipTip = null)
    {
    }
}
