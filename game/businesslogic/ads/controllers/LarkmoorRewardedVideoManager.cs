/*
 * Announces a midroll before asking for it: viewMidrollAd marks it as due, waits for Greetings to
 * call back, shows MidrollWindow, and requests the film from that window's closeCallback.
 */
using engine.core.managers.ads;
using engine.core.ui.managers;

namespace larkmoor.businesslogic.ads.controllers;

/// <summary>Here nobody is surprised by a film: somebody says that one is about to begin.</summary>
public sealed class LarkmoorRewardedVideoManager : RewardedVideoManager
{
    public LarkmoorRewardedVideoManager()
    {
        GameRoot.onlyOne<LarkmoorRewardedVideoManager>();
        initController();
    }

    public static LarkmoorRewardedVideoManager instance => GameRoot.single<LarkmoorRewardedVideoManager>();

    public override void viewMidrollAd()
    {
        if (!isMidrollEnabled)
            return;
        isMidrollDue = true;
        Greetings.whenHandIsFree(() => ifDue(() => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.MidrollWindow, new()
        {
            ["text"] = GameContext.text["advertisingWarningTimeText"],
            ["character"] = GameContext.charactersHelper.taskSupplier,
            ["timeToClose"] = midrollSettings.getText("warning_show_time"),
            ["closeCallback"] = () => ifDue(requestViewMidroll),
        })));

        // Asked twice, before the window is shown and before the film is requested, because time
        // passes before each. If isMidrollDue has been cleared meanwhile, that step is dropped.
        void ifDue(Action goOn)
        {
            if (isMidrollDue)
                goOn();
        }
    }
}
