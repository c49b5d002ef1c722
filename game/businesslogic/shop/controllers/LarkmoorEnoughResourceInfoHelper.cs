using engine.core;
using engine.core.gameobject.core;
using engine.core.managers.inventory;
using engine.core.managers.shop;
using engine.core.rewardmanager;
using engine.core.ui.utils;
using engine.core.utils;
using larkmoor.ui.windows;

namespace larkmoor.businesslogic.shop.controllers;

/// <summary>Whatever the player lacks, he hears here what it is, and is led to where he gets it.</summary>
public sealed class LarkmoorEnoughResourceInfoHelper : EnoughResourceInfoHelper
{
    public static LarkmoorEnoughResourceInfoHelper instance => GameRoot.single<LarkmoorEnoughResourceInfoHelper>();

    /// <summary>Being short of money goes first: who has none can't buy the rest either.</summary>
    public override void showResourceMessage(List<ResourceError> errors, ObjectBase? target = null, string? message = null)
    {
        var text = GameContext.text;
        if (find(errors, ResourceNames.PREMIUM_CURRENCY) is { } gold)
            MessageBoxUtil.showMessage(StringHelper.TryFormat(text["not_enough_gold"], $"{gold.requiredErrorQuantity}"), text["btnOk"]);
        else if (find(errors, ResourceNames.GAME_COINS) is { } coins)
            MessageBoxUtil.showMessage(StringHelper.TryFormat(text["not_enough_coins"], $"{coins.requiredErrorQuantity}"), text["btnOk"]);
        else if (errors.Find(error => error.code == ResourceError.INSUFFICIENT_RESOURCE && error.meta != null) is { } missing)
            show(target, StringHelper.TryFormat(text["not_enough_resource"], missing.meta!.description ?? "", $"{missing.requiredErrorQuantity - missing.currentErrorQuantity}"));
        else
            show(target, text["no_resources"]);
    }

    private static ResourceError? find(List<ResourceError> errors, string itemName) => errors.Find(error => error.meta?.itemName == itemName);

    /// <summary>Over the object where one sees it, or in a message box.</summary>
    private static void show(ObjectBase? target, string text)
    {
        if (target?.view is { parent: not null } view && GameContext.windowsManager.openedWindows.Count == 0)
            GameContext.uiContext.popup(view, text);
        else
            MessageBoxUtil.showMessage(text, GameContext.text["btnOk"]);
    }

    public override void showShopWindow(string? department, string? subDepartment = null, string? itemName = null)
    {
        var parameters = new ParametersCollection();
        if (itemName != null)
            parameters["itemName"] = itemName;
        if (department != null)
            (parameters["department"], parameters["sub_department"]) = (department, subDepartment);
        GameContext.windowsManager.windowProvider.showWindow(LarkmoorWindowProvider.GameShopWnd, parameters);
    }
}
