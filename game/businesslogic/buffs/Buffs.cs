/*
 * Connects the buffs with the rest of the game: it puts the manager into its slot, adds the buff
 * rules to the farm's figures, and registers the answer reader, the commands and the HUD button.
 * Completed orders and tasks are passed on to the manager, which may then bring an offer.
 */
using engine.core.managers.buffs;
using larkmoor.businesslogic.buffs.controllers;
using larkmoor.businesslogic.orders.controllers;

namespace larkmoor.businesslogic.buffs;

/// <summary>What works for a while: better paid orders, faster ovens, more breath.</summary>
public sealed class Buffs : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(static game => game.buffManager = LarkmoorBuffManager.instance);
        book.start(static _ => BuffRules.fill(FarmFacts.instance.figures, static (_, kind, otherwise) => LarkmoorBuffManager.instance.buffEffect(kind, otherwise)));
        book.start(static game =>
        {
            // This assignment replaces any handler set before, while the task event below gets one
            // more listener.
            OrderManager.instance.orderCompleteTrigger = static board => LarkmoorBuffManager.instance.tryOrderCompleteTrigger(board.objectDBID);
            game.taskManager!.completed += static (_, _) => LarkmoorBuffManager.instance.tryTaskCompleteTrigger();
        });
        book.reader(AnswerOrder.buff, static () => LarkmoorBuffManager.instance);
        book.commands(BuffManager.commands);
        book.button(new HudButton("hud_buff_button", static () => LarkmoorBuffManager.instance.openBuffListWindow())
        {
            label = "hudBuffs", hint = "buffs", deeds = ["activate_buff"], isUseful = static () => LarkmoorBuffManager.instance.isEnoughLevel,
        });
    }
}
