using engine.core.gameobject.core;
using engine.core.rewardmanager;

namespace engine.core.managers.shop;

/// <summary>Tells the player what is missing, and how to get it.</summary>
public abstract class EnoughResourceInfoHelper
{
    public virtual void showResourceMessage(List<ResourceError> errors, ObjectBase? target = null, string? message = null)
    {
    }

    public virtual void showShopWindow(string? department, string? subDepartment = null, string? itemName = null)
    {
    }
}
