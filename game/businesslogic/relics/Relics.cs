using larkmoor.businesslogic.relics.controllers;
using larkmoor.configs;

namespace larkmoor.businesslogic.relics;

/// <summary>Old things that lie about in pieces. Whoever puts one together keeps it, and gets what comes with it.</summary>
public sealed class Relics : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.relic, static () => RelicManager.instance);
        book.commands([new CommandRow(LarkmoorCommand.RELIC_TAKE_INSTANT_REWARD, static action => RelicManager.instance.processLocalTakeReward(action))]);
        book.button(new HudButton("dp_fp_relic_icon", static () => LarkmoorWindowProvider.instance.showWindow(
            LarkmoorWindowProvider.RelicsCommonWindow, new() { ["relicData"] = LarkmoorDynamicConfig.instance.RelicsSetsOptions[0] }))
        {
            icon = "icon_relics", place = 5, label = "hudRelics", hint = "relicHudButtonTooltip", isUseful = static () => RelicManager.instance.isOpen,
        });
    }
}
