/*
 * Chooses, loads and shows an object's model, and plays the effects, sounds, animations and
 * pointer marks that go with it. updateStatus starts the chain: modelUrl gives the address,
 * loadModel fetches it, processLoadedModel builds the model and replaceModel puts it under view.
 * _modelId is the address wanted and model the look shown; they differ while files are on their
 * way, and late results are told by that. init has to make view first, since loadModel does
 * nothing without it. destroy ends it all through cleanUp.
 */
using engine.core.world.display.render;
using engine.core.world.display.visualEffects;

namespace engine.core.gameobject.core;

/// <summary>What is seen and heard of the object. Looks load in the background; the one asked for last is shown.</summary>
public partial class ObjectBase
{
    private const uint HOVERED = 0xA4A4A4C8;
    private const uint QUEUED = 0xBFBFBFCF;
    private const float HOVER_TIME = 0.1f;
    private const float STEPPED_BACK = 0.22f;
    private const string IDLE = "idle", OVER = "over", CLICK = "click", REMOVE = "remove", CANCEL = "cancel", AVATAR_ACTION = "avatarAction";

    /// <summary>
    /// _modelId is set when loading starts, not when it ends, so asking again for the same address
    /// does nothing. _missedModelId keeps a repeated miss of one address from filling the log.
    /// </summary>
    private string? _modelId, _missedModelId;
    /// <summary>
    /// Whether the object was a preview when loading was asked for; it may have become a real one
    /// by the time the files arrive.
    /// </summary>
    private bool _preProcessGost;
    /// <summary>
    /// Set when a highlight is asked for before there is a model to carry it. Only clearHighlight
    /// takes it back, so a model that arrives while the pointer still rests there is lit.
    /// </summary>
    private bool _waitsForHighlight;
    private string? _lastOverAnimationTimeoutId;

    public ObjectBaseModel? model { get; protected set; }

    /// <summary>A look has been shown at least once.</summary>
    public virtual bool loaded { get; protected set; }

    /// <summary>What it takes the place of, for as long as its own look is on its way.</summary>
    public ObjectBase? buildedBy { get; set; }

    protected virtual int layer => World3DLayers.GAME_OBJECT;
    public string modelType => meta.modelType ?? "";
    public virtual bool active { get => view?.active ?? false; set => view?.active = value; }
    /// <summary>
    /// Belongs to the model shown: without one it reads 1, and setting it does nothing.
    /// </summary>
    public virtual float alpha { get => model?.view.alpha ?? 1; set => model?.view.alpha = value; }

    /// <summary>Hardly seen while something else is pointed out. What it has to say waits.</summary>
    public bool stepsBack
    {
        get;
        set
        {
            field = value;
            alpha = value ? STEPPED_BACK : 1;
        }
    }

    // ---- which look ----

    public virtual string model3dName
    {
        get
        {
            // A skin counts only if customizing is enabled and it names a model; otherwise the
            // seasonal name is used. With rotationModels each rotation has a file of its own: name
            // "shed" and rotation 2 give "shedr2", and so "shedr2.fbx".
            string name = isCustomizeEnabled && currentCustomizeSkin is { modelName.Length: > 0 } skin ? skin.modelName : seasonalModelName;
            return meta.rotationModels ? $"{name}r{_rotationNormal}" : name;
        }
    }

    /// <summary>Some things dress for the season.</summary>
    protected virtual string seasonalModelName =>
        (GameContext.gameManager?.seasonsManager is { } seasons ? seasons.giveCorrectModelName(meta) : meta.modelName) ?? "";
    public virtual string model3dPath => "";
    public string model3DFileName => model3dName + ".fbx";

    /// <summary>
    /// Null for a type that is neither 3D nor 2D; loadModel takes null or empty as nothing to load.
    /// </summary>
    public virtual string? modelUrl => modelType switch
    {
        TYPE_3D => ResourcePaths.get3dModelUrl(model3dPath + model3DFileName),
        TYPE_2D => ResourcePaths.get2dModelUrl(model3dPath + model3DFileName),
        _ => null,
    };

    /// <summary>Further files that the look needs.</summary>
    public virtual List<string> dependencies => [];
    public virtual string? bedModelName => null;

    // ---- loading ----

    public virtual void load3dModel() => loadModel(ResourceType.MODEL);
    public virtual void load2dModel() => loadModel(ResourceType.MODEL2D);

    private void updateModel()
    {
        if (modelType == TYPE_3D)
            load3dModel();
        else if (modelType == TYPE_2D)
            load2dModel();
    }

    private void loadModel(ResourceType type)
    {
        if (view == null || modelUrl is not { Length: > 0 } url || _modelId == url)
            return;
        _modelId = url;
        // Until its own files are there, the object borrows the look of what it replaces. This
        // happens only while it has no model at all, and not if both use the same address, as then
        // the real one is what loads.
        if (buildedBy?.model is { } former && model == null && former.id != url)
        {
            if (ObjectBaseModel.CreateNewOrGetFromPool(former.id, this) is { } lookalike)
                replaceModel(lookalike, !isGhost);
        }
        _preProcessGost = isGhost;
        var files = GameContext.resourceManager;
        // A batch that ends without the asset is reported as failed after processLoadedModel has
        // dealt with the miss. Trying goes on only while the object lives and this very request is
        // the current one, which is why the reference is compared and not the text.
        LoadAgain.untilThere(
            failed => files.loadBatch(new ResourceBatch([.. dependencies, url], type), _ =>
            {
                preProcessLoadedModel(url);
                if (!files.hasAsset(url))
                    failed();
            }),
            () => !destroyed && ReferenceEquals(_modelId, url)); // asked for again meanwhile it has an attempt of its own
    }

    private void preProcessLoadedModel(string url)
    {
        if (!destroyed)
            processLoadedModel(_preProcessGost, url);
    }

    public virtual void processLoadedModel(bool ghost, string? url)
    {
        // Drops an answer for an address no longer wanted: if A and then B were asked for, A
        // arriving late changes nothing. A null url means whatever is wanted now. It also stops
        // when that look is shown already, or when nothing was ever asked for and there is no
        // model, as null equals null.
        if ((url != null && url != _modelId) || model?.id == _modelId)
            return;
        if (!GameContext.resourceManager.hasAsset(_modelId!) || ObjectBaseModel.CreateNewOrGetFromPool(_modelId!, this) is not { } newModel)
        {
            // The old look is better than none, and a farm must not fail for want of a file.
            if (_missedModelId != _modelId)
                Log.e($"No model for {itemName}: {_modelId}", LogTag.WORLD);
            _missedModelId = _modelId;
            if (!loaded)
            {
                // Whoever waits for all models goes on without this one.
                loaded = true;
                // Listeners are told on a miss too, but only if no look was ever shown; later
                // misses keep the old look and stay quiet.
                dispatchModelLoaded();
            }
            return;
        }
        replaceModel(newModel, !ghost);
        newModel.processBedModel(bedModelName);
        loaded = true;
        if (_waitsForHighlight)
            newModel.view.highlight(HOVERED);
        // updateStatus may have done these steps while the old look, or none, was there; the new
        // model needs them for itself. Listeners come last and find it complete.
        playCurrentStateAnimation();
        addCurrentStateEffects();
        updateUI();
        dispatchModelLoaded();
    }

    /// <summary>On land that is still to open it pales with all that stands there, unless it is being carried over it.</summary>
    public virtual void showReach()
    {
        if (merge == MergeType.NONE)
            model?.showReach(isOnOpenLand || isGhost || isInDrag);
    }

    protected void dispatchModelLoaded() => onModelLoaded?.Invoke(this);

    public virtual void replaceModel(ObjectBaseModel newModel, bool playRemoveEffects)
    {
        // From here on model is the new one, so whatever concerns the old look has to be read from
        // old.
        if (newModel == model)
            return;
        var old = model;
        model = newModel;
        newModel.view.moveToLayer(layer);
        if (view == null)
            return;
        view.addChild(newModel.view);
        newModel.view.setPosition(meta.liftXFix, meta.liftUpFix, meta.liftYFix);
        newModel.view.setRotation(0, 0, 0);
        newModel.active = true;
        showReach();
        if (old != null)
            leaveBehind(old);
        correct2DPosition();
        // A first look has nothing to see off, so it gets neither the remove nor the init effects,
        // whatever playRemoveEffects says.
        if (old == null)
        {
            playObjectEffect(VisualEffectNames.ALWAYS);
            return;
        }
        if (playRemoveEffects)
        {
            // The description is passed in because playObjectEffect would otherwise read that of
            // the new model.
            playObjectEffect(VisualEffectNames.REMOVE, old.meta);
            playSound(old.meta["sounds"].getTextOrNull(REMOVE));
        }
        playObjectEffect(VisualEffectNames.INIT);
        if (old.destroyed)
            return;
        if (playRemoveEffects && old.AnimationPlayer?.hasAnimation(REMOVE) == true)
        {
            old.clearFilters();
            // The old look is released only when its farewell has played to the end; layers and
            // lasting effects wait for that as well.
            old.AnimationPlayer.play(REMOVE, 1, _ => finish(() => old.release(true)), force: true);
            return;
        }
        // Without a farewell animation the old look passes over into the new one, and finish runs
        // at once. The mark of the pointer has to be set anew, since it lay on the old model.
        old.replaceModelWithTransition(newModel, null);
        finish(null);
        if (world?.controller?.objectUnderCursor == this)
            highlight(HOVERED);

        void finish(Action? release)
        {
            release?.Invoke();
            world?.updateLayers(false, this);
            playObjectEffect(VisualEffectNames.ALWAYS);
        }
    }

    /// <summary>The old look stays where it was while it goes.</summary>
    private void leaveBehind(ObjectBaseModel old)
    {
        // The old look leaves view, which now holds the new one, and takes over its position and
        // rotation so that it doesn't jump. With no parent to hang it on it is released straight
        // away.
        if (view!.parent is not { } field)
        {
            old.release(true);
            return;
        }
        field.addChild(old.view);
        old.view.setPosition(view.getPosition());
        old.view.setRotation(view.getEulerRotation());
    }

    /// <summary>The look, movement and marks for the present state.</summary>
    public virtual void updateStatus()
    {
        updateModel();
        playCurrentStateAnimation();
        addCurrentStateEffects();
        updateUI();
    }

    public virtual void updateUI()
    {
        // Reading objectUI creates the overlay, so it is touched only when there is something to
        // show.
        if (getSpecialTooltipDescriptor(null) != null)
            objectUI?.showSpecialTooltip(null);
    }

    /// <summary>
    /// destroy calls this while view still exists, so effects and model are given back before the
    /// view goes.
    /// </summary>
    public virtual void cleanUp()
    {
        VisualEffectManager.instance.removeAllEffectsFromObject(this);
        model?.AnimationPlayer?.stop();
        model?.release(true);
        model = null;
        buildedBy = null;
    }

    // ---- effects and sounds that the model describes ----

    public void playObjectEffect(string effectName, Json? description = null) =>
        VisualEffectMetaHelper.doActionForEffectsByName(effectName, description ?? model?.meta, playEffect);

    private void playEffect(Json effect)
    {
        // Chance is rolled for each effect by itself, and one that fails is not heard either.
        if (!VisualEffectMetaHelper.isChance(effect))
            return;
        VisualEffectManager.instance.playEffectAtObjectByName(
            VisualEffectMetaHelper.getName(effect), this, VisualEffectMetaHelper.getOffset(effect), effect.getBool("sticky"), VisualEffectMetaHelper.getOffsets(effect));
        playSound(effect.getTextOrNull("sound"));
    }

    public void removeEffect(string effectName)
    {
        // The path comes from the present model's description; without a model or a path nothing
        // is removed.
        if (model?.meta["effects"][effectName].getTextOrNull("path") is { } path)
            VisualEffectManager.instance.removeEffectFromObjectByName(path, this);
    }

    /// <summary>Smoke, sawdust, or whatever else its model has for it.</summary>
    public void showWork(bool isAtWork)
    {
        if (isAtWork)
            playObjectEffect(VisualEffectNames.WORK);
        else
            removeEffect(VisualEffectNames.WORK);
    }

    public virtual void addCurrentStateEffects()
    {
    }

    public virtual IReadOnlyList<VisualEffectBase>? randomEffects => null;
    public SoundEntity? soundPut => soundOf("put", "object_put");
    public virtual SoundEntity? soundClick => soundOf(CLICK, "generic");
    public virtual Json getTooltipAnchor() => model?.meta["tooltipAnchor"] ?? Json.empty;
    public virtual Json getDropAnchor() => model?.meta["dropAnchor"] ?? Json.empty;

    /// <summary>
    /// The usual sound steps in whenever looking up the model's own gives null.
    /// </summary>
    protected SoundEntity? soundOf(string occasion, string usual) => Sounds.getByName(model?.meta["sounds"].getTextOrNull(occasion)) ?? Sounds.getByName(usual);

    protected void playSound(string? name)
    {
        if (Sounds.getByName(name) is { } sound)
            GameContext.sound?.playSoundOnObject(this, sound);
    }

    // ---- movement ----

    public virtual void playCurrentStateAnimation() => model?.AnimationPlayer?.playRandomWithPattern(IDLE, AnimationPlayer.REPEAT_INFINITE);

    protected void onFinishPlayUserActionAnimation(string name) => playCurrentStateAnimation();

    /// <summary>For things that open or empty themselves before the player's eyes when something is taken out; then it goes on.</summary>
    public virtual void playPickAnimation(GameAction action, Action? onComplete)
    {
    }

    /// <summary>A new look stretches into its size from a part of it, and swings a little before it stands.</summary>
    protected void springUp(float from, float seconds)
    {
        if (model is not { view: { } body } springing)
            return;
        // An earlier swing is ended before the first stretch, because its cancel handler sets the
        // size to 1.
        ZephTween.killAllOf(springing);
        stretch(from);
        // A fading cosine around 1. With from = 0.8 the height starts at 0.8, overshoots to about
        // 1.06 at 38 percent and is near 1.003 at the end, where it is set to exactly 1. Width
        // runs the other way: height 0.8 goes with width 1.2.
        ZephTween.to(springing, tween => stretch(1 + (from - 1) * MathF.Exp(-3.2f * tween.percentage) * MathF.Cos(8.2f * tween.percentage)), seconds, () => stretch(1), onCancel: () => stretch(1));

        void stretch(float size) => body.setScale(2 - size, size, 2 - size);
    }

    public void playClickAnimation(bool bounce = true, bool withSound = true, bool reset = false)
    {
        // Comes before the bounce, which playBounce leaves out while any animation runs; a model
        // with a click animation thus doesn't do both.
        playOnce(CLICK, reset);
        if (bounce)
            playBounce();
        playObjectEffect(VisualEffectNames.CLICK);
        if (withSound)
            GameContext.sound?.playSoundOnObject(this, soundClick);
    }

    public void playAvatarAnimation() => playOnce(AVATAR_ACTION, true);
    public void playCancelAnimation() => playOnce(CANCEL, true);

    private bool playOnce(string name, bool reset)
    {
        // False if there is no model, no such animation, or it is running already and reset wasn't
        // asked for. Once played, the animation hands back to that of the current state.
        if (model?.AnimationPlayer is not { } player || !player.hasAnimation(name) || (!reset && player.isPlaying(name)))
            return false;
        player.play(name, AnimationPlayer.TAKE_FROM_CONFIG, onFinishPlayUserActionAnimation);
        return true;
    }

    public void playBounce()
    {
        if (model != null && model.AnimationPlayer?.isPlaying() != true)
            model.bounce(0.93f, 0.3f);
    }

    // ---- under the pointer ----

    /// <summary>Only an object on which the pointer rests moves; sweeping over a field moves nothing.</summary>
    public virtual void onOver() => _lastOverAnimationTimeoutId = TimerHelper.setTimeout(playOverAnimation, HOVER_TIME, 1);

    /// <summary>
    /// Leaving before HOVER_TIME has passed cancels the waiting animation.
    /// </summary>
    public virtual void onOut()
    {
        if (_lastOverAnimationTimeoutId != null)
            TimerHelper.clearTimeout(_lastOverAnimationTimeoutId);
        _lastOverAnimationTimeoutId = null;
    }

    public virtual void playOverAnimation()
    {
        onOut();
        // playOnce returns true only if there is a model, so model can be read here.
        if (playOnce(OVER, false))
            playSound(model!.meta["sounds"].getTextOrNull(OVER));
        playObjectEffect(VisualEffectNames.OVER);
        playBounce();
    }

    public virtual void highlight(uint color)
    {
        if (!needHighlightOnOver)
            return;
        if (model != null)
            model.view.highlight(color);
        else
            _waitsForHighlight = true;
    }

    public virtual void clearHighlight(uint color = HOVERED)
    {
        if (!needHighlightOnOver)
            return;
        model?.view.clearHighlight(color);
        _waitsForHighlight = false;
        // Leaving the object must not lose the mark of a waiting command, so that is worked out
        // again.
        updateQueueFilters();
    }

    public virtual void clearFilters()
    {
        model?.clearFilters();
        updateQueueFilters();
    }

    /// <summary>What a waiting command is for shows it.</summary>
    public virtual void updateQueueFilters()
    {
        if (!needHighlightOnQueue || !loaded || model == null)
            return;
        // Without a queue the count is null, and null > 0 is false, so the mark is cleared.
        if (GameContext.gameManager?.gameActionProcessor?.actionsQueue?.getObjectTotalCommands(this) > 0)
            model.view.highlight(QUEUED);
        else
            model.view.clearHighlight(QUEUED);
    }
}
