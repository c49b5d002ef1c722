using engine.core.gameobject.objects.tasks;
using engine.core.tasks;
using larkmoor.businesslogic.tasks.controllers.customhandlers;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>Helps that were written for one goal each, by their names. Each is made once.</summary>
public sealed class LarkmoorTaskHelpCustomHandler : ITaskHelpHandler
{
    public const string BUY_CROPS_SHOP_HANDLER = "BuyCropsShopHandler";

    private readonly Dictionary<string, ITaskHelpHandler> handlers = [];

    public bool handle(TaskGoal goal)
    {
        if (getHandler(goal.customTaskHelpHandlerName ?? "") is { } handler)
            return handler.handle(goal);
        LarkmoorWindowProvider.instance.showDidozoDialogWindow(goal.tip ?? "");
        return true;
    }

    private ITaskHelpHandler? getHandler(string name)
    {
        if (!handlers.TryGetValue(name, out var handler) && createHandlerByName(name) is { } made)
            handlers[name] = handler = made;
        return handler;
    }

    private static ITaskHelpHandler? createHandlerByName(string handlerName) => handlerName switch
    {
        BUY_CROPS_SHOP_HANDLER => new BuyCropsShopHandler(),
        _ => null,
    };
}
