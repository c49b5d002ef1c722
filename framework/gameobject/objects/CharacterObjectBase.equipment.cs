using engine.core.managers.random;

namespace engine.core.gameobject.objects;

/// <summary>What a character holds in its hands, and what is heard of it.</summary>
public partial class CharacterObjectBase
{
    private string? _tool;
    private string[]? _clickSounds, _workSounds, _ambientSounds;

    /// <summary>Hangs in the model, so that what the character holds moves with it.</summary>
    protected IZephObject? _tools { get; }
    public ObjectBaseModel? toolModel { get; private set; }

    /// <summary>The part of the look that lies on the ground.</summary>
    protected ObjectBaseModel? shadow { get; set; }

    public void setShadowActive(bool enabled) => shadow?.active = enabled;

    // ---- in its hands ----

    /// <summary>Takes a tool, none for bare hands. On water nobody lets go of the raft.</summary>
    public virtual void setTool(string? name, string? animation = null, ObjectBase? target = null)
    {
        lookAtTarget(target);
        if (string.IsNullOrEmpty(name))
            name = isWaterPos ? CharacterAnimations.RAFT : null;
        if (name == _tool)
            return;
        _tool = name;
        if (toolModel != null)
        {
            _tools?.removeChild(toolModel.view);
            toolModel.release(true);
            toolModel = null;
        }
        if (name == null)
            return;
        if (!loaded)
        {
            onModelLoaded += whenLoaded;
            return;
        }
        string url = ResourcePaths.getAvatarToolUrl(name) + ".fbx";
        if (GameContext.resourceManager.hasAsset(url))
            take(url);
        else
            LoadAgain.untilThere(failed => GameContext.resourceManager.load3DModel(url, null, (_, _) => take(url), _ => failed()), () => !destroyed && name == _tool);

        void whenLoaded(ObjectBase self)
        {
            onModelLoaded -= whenLoaded;
            if (_tool != name)
                return;
            _tool = null;
            setTool(name, animation, target);
        }

        void take(string url)
        {
            if (destroyed || name != _tool)
                return;
            toolModel = ObjectBaseModel.CreateNewOrGetFromPool(url, this);
            if (toolModel?.view is { } view)
            {
                view.moveToLayer(World3DLayers.AVATAR);
                view.setPosition(0, 0, 0);
                view.setRotation(0, 0, 0);
                toolModel.active = true;
                _tools?.addChild(view);
            }
            if (animation != null)
                animateWithPattern(animation, AnimationPlayer.TAKE_FROM_CONFIG);
        }
    }

    public void checkTool()
    {
        if (!isWaterPos)
            setTool(null);
    }

    // ---- its voice ----

    public override bool hasAmbientSounds => true;
    public override float soundAmbientChance => 0.5f;
    public override SoundEntity? soundClick => anyOf(_clickSounds ??= namesIn(meta.clickSounds));

    /// <summary>What it says or hums to itself now and then.</summary>
    public virtual SoundEntity? soundAmbient => anyOf(_ambientSounds ??= namesIn(meta.ambientSounds));
    public SoundEntity? soundWork => anyOf(_workSounds ??= namesIn(meta.workSounds));

    private static string[] namesIn(string? list) => list?.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? [];

    private static SoundEntity? anyOf(string[] names) =>
        names.Length == 0 ? null : Sounds.getByName(names[RandomManager.instance.getUnsafeRandom(0, names.Length)]);
}
