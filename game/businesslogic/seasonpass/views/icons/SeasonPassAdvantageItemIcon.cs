using engine.core.managers.seasonpass;

namespace larkmoor.businesslogic.seasonpass.views.icons;

/// <summary>One reason for the golden pass.</summary>
public sealed class SeasonPassAdvantageItemIcon : GameItemIconBase
{
    private const float REWARD_IMAGE_SIZE = 125;

    [Element] private readonly IZephObject AdvantageItemImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject AdvantageItemNameText = null!;
    [Element] private readonly ITextFieldZephObject AdvantageItemDescriptionText = null!;
    [Element] private readonly IZephObject AdvantageItemBackgroundEffect = null!;

    private SeasonPassAdvantageItemData? _advantage;

    public override IZephObject imageHolder => AdvantageItemImageAnchor;

    public override void setup(object? data)
    {
        _advantage = data as SeasonPassAdvantageItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_advantage is not { } advantage)
            return;
        AdvantageItemNameText.text = advantage.description;
        string text = advantage.itemMeta?.isSkinUnlock == true ? $"{advantage.descriptionText}\n{GameContext.text["add_forever"]}" : advantage.descriptionText;
        AdvantageItemDescriptionText.setPreferredFontSize(text);
        AdvantageItemDescriptionText.setWrapAndFitText(text);
        loadImage(advantage.iconBundleUrl(), REWARD_IMAGE_SIZE, REWARD_IMAGE_SIZE);
        TurningLight.set(AdvantageItemBackgroundEffect, true);
        base.onRefresh();
    }

    public override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        TurningLight.set(AdvantageItemBackgroundEffect, false);
    }
}
