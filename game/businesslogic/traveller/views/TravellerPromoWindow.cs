/*
 * Announces something about the season with texts given by whoever opens the window, next to the
 * traveller's picture and the main reward. initBeforeShow reads the optional parameters, and both
 * buttons do no more than close. The caller's closeHandler runs when the window leaves the scene,
 * so it doesn't depend on which button was used.
 */
using larkmoor.businesslogic.traveller.controllers;
using larkmoor.utils;

namespace larkmoor.businesslogic.traveller.views;

/// <summary>A season begins, or is over. However the window goes, the player has heard of it.</summary>
public sealed class TravellerPromoWindow : FramedWindow
{
    private const float CHARACTER_IMAGE_WIDTH = 350;
    private const float CHARACTER_IMAGE_HEIGHT = 757;

    [Element] private readonly IZephObject TrevellerCharacterAnchor = null!;
    [Element] private readonly PictureSlot MainRewardAnchor = null!;
    [Element] private readonly ITextFieldZephObject MainRewardText = null!;
    [Element] private readonly ITextFieldZephObject DescriptionLabel = null!;
    [Element] private readonly ITextFieldZephObject DescriptionHeaderLabel = null!;
    [Element] private readonly IZephObject PlayButton = null!;
    [Element] private readonly IZephObject CloseButton = null!;

    private ImageItem? _characterImageItem;
    private Action? _closeHandler;

    private static ItemMeta? mainReward => TravellerManager.instance.mainRewardItemMeta;

    protected override void initWindowResources()
    {
        MainRewardText.text = GameContext.text["UIRewardTaskMap"];
        DescriptionHeaderLabel.text = GameContext.text["fest_header_promo"];
        ImageItem.show(
            ref _characterImageItem, GameContext.charactersHelper.getCharacterIconURL(LarkmoorCharactersHelper.TRAVELER_CHARACTER_ID, IconType.Full),
            CHARACTER_IMAGE_WIDTH, CHARACTER_IMAGE_HEIGHT, TrevellerCharacterAnchor);
        ButtonHelper.setupSilentButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(PlayButton, closeWindowHandler, GameContext.text["btnGreat"]);
        frame().pin(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, 12, 12);
    }

    protected override void initBeforeShow()
    {
        // A missing parameter, or one that isn't a string, leaves the description empty instead of
        // failing.
        DescriptionLabel.text = parameters?.GetValueOrDefault("descriptionText") as string ?? "";
        ButtonHelper.setupButtonLabel(PlayButton, parameters?.GetValueOrDefault("buttonLabel") as string ?? "");
        // Assigned even when absent, so a handler from an earlier showing can't run again.
        _closeHandler = parameters?.GetValueOrDefault("closeHandler") as Action;
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Without a main reward the slot and its tooltip are left alone, and the rest of the
        // window still shows.
        if (mainReward is not { } reward)
            return;
        MainRewardAnchor.show(reward);
        setTooltip(MainRewardAnchor.view, reward.about, Align.UpperLeft);
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        // The field is emptied before the call, so the handler runs once. If it opens this window
        // again, the new handler set meanwhile isn't wiped out afterwards.
        var handler = _closeHandler;
        _closeHandler = null;
        handler?.Invoke();
    }
}
