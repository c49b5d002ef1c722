/*
 * Reuses the building window's layout to show one look, with its materials and rewards, and to buy
 * it. The look comes in through the window parameters before showing; the complete button then
 * buys it if it is ready, and closes the window.
 */
using larkmoor.businesslogic.building.views;

namespace larkmoor.businesslogic.customize.views;

/// <summary>What a new look takes. It is the player's own from then on.</summary>
public sealed class CustomizeBuildingWindow : BuildingWindow
{
    private CustomizeIconData? _customizeIconData;

    public override string resourcePath => "windows/BuildingWindow.json";
    public override bool needCloseWindowOnShadowClick => true;

    protected override void setupBeforeShow()
    {
        _customizeIconData = parameters?.GetValueOrDefault("CustomizeIconData") as CustomizeIconData;
        if (_customizeIconData is not { customizeMeta: var skin } data)
            return;
        // The key holds the Cyrillic letter U+0421 where a Latin C seems to stand. Typing it anew
        // with a Latin C makes a different key.
        TextItemTitle.text = GameContext.text["UI\u0421ustomizeMaterialRequied"];
        TextTitle.text = skin.description;
        ObjectTextTitle.text = "";
        TextMessage.setWrapAndFitText(skin.descriptionText);
        BuildingImageAnchor.show(ResourcePaths.getItemBundleSpecificUrl(skin.iconName));
        showLists(data.rewardsData ?? [], data.materialsData ?? []);
    }

    protected override void refreshWindow()
    {
        refreshLists();
        // Readiness is read at each refresh, so the label turns from btnGood to btnActivate once
        // it is reached.
        bool isReady = _customizeIconData?.isReadyToActivateCustomize == true;
        ButtonHelper.setupButtonLabel(ButtonComplete, GameContext.text[isReady ? "btnActivate" : "btnGood"]);
    }

    protected override void onCompleteHandler()
    {
        // A look that is not ready is not bought, and the button only closes the window.
        if (_customizeIconData is { isReadyToActivateCustomize: true } skin)
            target?.buyCustomizeSkin(skin);
        closeWindow();
    }
}
