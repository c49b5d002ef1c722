namespace engine.core.managers.shop;

/// <summary>Tells the player what is missing, and how to get it.</summary>
public abstract class EnoughResourceInfoHelper
{
    public abstract void showResourceMessage(List<ResourceError> errors, ObjectBase? target = null, string? message = null);

    /// <summary>Offers in a market of their own what would end the shortages.</summary>
    public abstract void showResWindow(List<ResourceError> errors, EnoughResourceInfoHelperType type);

    public abstract void showShopWindow(string? department, string? subDepartment = null, string? itemName = null);

    public ResourceError? extractResourceError(ItemMeta? meta, List<ResourceError> errors) => meta == null ? null : errors.Find(error => error.meta == meta);
    public ResourceError? extractCodeError(int code, List<ResourceError> errors) => errors.Find(error => error.code == code);

    public void showGoldWindow() => showShopWindow(GameShopDepartments.PREMIUM, GameShopSubDepartments.GOLD);
    public void showCoinsWindow() => showShopWindow(GameShopDepartments.PREMIUM, GameShopSubDepartments.COINS);

    public void onAddGoldClick() => showGoldWindow();
    public void onAddCoinsClick() => showCoinsWindow();

    /// <summary>Who only wanted to know what is missing goes on as before.</summary>
    public void onSkipOkClick()
    {
    }
}
