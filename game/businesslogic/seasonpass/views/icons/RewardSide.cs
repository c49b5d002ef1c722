/*
 * Draws one reward and tells its details while the mouse is over the card. show stores the reward
 * and hear's handlers read it later, so hear is needed once, while show may run for each new step.
 */
namespace larkmoor.businesslogic.seasonpass.views.icons;

/// <summary>One side of a step of the ladder: what it brings, and whether that can be taken.</summary>
internal sealed class RewardSide(IZephObject card, IZephObject anchor, ITextFieldZephObject quantity, ITextFieldZephObject name, IZephObject lockIcon, IZephObject taken, IZephObject take)
{
    public const float REWARD_IMAGE_SIZE = 85;

    private ImageItem? _picture;
    private RewardItem? _reward;

    public IZephObject anchor { get; } = anchor;
    public ITextFieldZephObject name { get; } = name;
    public IZephObject lockIcon { get; } = lockIcon;
    public IZephObject taken { get; } = taken;
    public IZephObject take { get; } = take;

    public void hear(Action<string, string, IZephObject> onOver, Action onOut)
    {
        // Looks at _reward at the moment of the hover, so it tells of the latest one shown, and
        // stays silent without a reward or its meta.
        card.onMouseOver += _ =>
        {
            if (_reward?.meta is { } item)
                onOver($"{item.description}\n{item.descriptionText}", "x" + countOf(_reward), card);
        };
        card.onMouseOut += _ => onOut();
    }

    public void show(RewardItem? reward)
    {
        _reward = reward;
        // All marks start hidden, even the name; the owner turns on those that fit through the
        // properties above.
        name.active = lockIcon.active = taken.active = take.active = false;
        quantity.text = reward is null ? "" : "x" + countOf(reward);
        name.setWrapAndFitText(reward?.meta?.description ?? "");
        ImageItem.show(ref _picture, GameItemIconBaseDataEntity.pictureOf(reward?.meta), REWARD_IMAGE_SIZE, REWARD_IMAGE_SIZE, anchor);
        ButtonHelper.setupButtonLabel(take, GameContext.text[reward?.meta?.dynamicBuff == true ? "btnActivate" : "btnTake"]);
    }

    private static string countOf(RewardItem reward) => reward.requiredQuantity.ToString(CultureInfo.InvariantCulture);
}
