/*
 * Draws one way to spend time with the dog and lets the player start it, or cut his rest short.
 * setup stores the FirDogData, and onRefresh asks the park manager when this interaction is next
 * due, then picks the button and runs the countdown. Presses go to interactWithDog with the time
 * of the next turn. When the countdown ends, a short timeout calls for a refresh, so the buttons
 * change without the player doing anything.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A card for each thing that one can do with the dog.</summary>
public sealed class FirDogWindowIcon : GameItemIconBase
{
    [Element] private readonly ITextFieldZephObject uiActionText = null!;
    [Element] private readonly PictureSlot iconAnchor = null!;
    [Element] private readonly ITextFieldZephObject expRewardText = null!;
    [Element] private readonly IZephObject heartIcon = null!;
    [Element] private readonly IZephObject timerContainer = null!;
    [Element("timerContainer/timerText")] private readonly ITextFieldZephObject timerText = null!;
    [Element] private readonly IZephObject freeBtn = null!;
    [Element] private readonly IZephObject speedupButton = null!;
    [Element] private readonly IZephObject startInteractionButton = null!;
    [Element("startInteractionButton/goldCountText")] private readonly ITextFieldZephObject goldCountText = null!;
    [Element] private readonly IZephObject VideoButton = null!;
    [Element] private readonly IZephObject dogActionPlay = null!;
    [Element] private readonly IZephObject dogActionFeed = null!;
    [Element] private readonly IZephObject dogActionBathe = null!;

    private FirDogData _data = null!;

    protected override PictureSlot picture => iconAnchor;

    private static FirClickerManager park => FirClickerManager.instance;
    /// <summary>
    /// Server time in milliseconds, the unit in which the next turn is both compared and sent.
    /// </summary>
    private static long now => TimeManager.instance.currentServerTimeInMilliseconds();

    protected override void initResourcesIcon()
    {
        ButtonHelper.setupButton(freeBtn, onInteractButton, GameContext.text["btnFree"]);
        ButtonHelper.setupButton(startInteractionButton, onInteractButton);
        // A next turn of 0 lies in the past, so it stands for no rest at all, where
        // onInteractButton sends a time to come.
        ButtonHelper.setupButton(speedupButton, () => park.interactWithDog(_data.interactionKey, 0), GameContext.text["btnSpeeding"]);
        setTooltip(iconAnchor.view, () => _data.description, align: Align.LowerLeft);
        setTooltip(heartIcon, static () => ObjectManager.getMetaById(FirClickerManager.DOG_EXP).description ?? "", align: Align.LowerLeft);
    }

    public override void setup(object? data)
    {
        // Data of another type throws here. The other methods read _data without a null check, so
        // setup has to come before any refresh or press.
        _data = (FirDogData)data!;
        base.setup(data);
    }

    public override void onRefresh()
    {
        expRewardText.text = $"+{_data.rewardPoints}";
        uiActionText.text = GameContext.text[_data.interactionKey];
        iconAnchor.show(_data.iconBundleUrl());
        // It is always the same dog. What stands before him tells what he is in for.
        foreach (var thing in new[] { dogActionPlay, dogActionFeed, dogActionBathe })
            thing.active = thing.name == _data.interactionKey;
        // A refresh can come while the last countdown still runs, and a dog who has rested starts
        // no new one that would replace it.
        CountDown.stop(timerText);
        // A span, not a point in time: a next turn 5,000 ms ahead of the server gives 5000, and
        // the countdown adds that to the client's own clock. Zero or less means that he is ready.
        long wait = park.dogNextTick(_data.interactionKey) - now, price = _data.costAction;
        // One of three buttons shows: speed-up while he rests, else the free one at a price of 0,
        // else the one with the price.
        bool isResting = wait > 0;
        (timerContainer.active, speedupButton.active) = (isResting, isResting);
        (startInteractionButton.active, freeBtn.active) = (!isResting && price != 0, !isResting && price == 0);
        VideoButton.active = false;
        // Written at a price of 0 too, but the text lies inside startInteractionButton, which is
        // hidden then.
        goldCountText.text = $"{price}";
        // When he has rested, the button that wakes him for a price has to go with the time.
        if (isResting)
            CountDown.start(timerText, new Moment(GameRoot.current.clock.milliseconds + wait), onEnd: () => TimerHelper.setTimeout(refresh, 1, 1));
        base.onRefresh();
    }

    /// <summary>
    /// The interaction's time is in hours: 2 gives now + 7,200,000 ms.
    /// </summary>
    private void onInteractButton() => park.interactWithDog(_data.interactionKey, now + (_data.time * 3_600_000));
}
