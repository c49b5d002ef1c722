/*
 * Builds a farmer from several model files and follows the look that the server tells.
 * loadObjectInfo reads owner, name and skin; loadModel then fetches the files of the look, and
 * putTogether hangs them under one empty model, swaps it in and tells the listeners. loadModel
 * does nothing while skin is null, so the info has to come first. _bodyPartUrls stands for the
 * look asked for last, and answers for an earlier one are dropped by it.
 */
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.ui.managers;
using engine.core.xml;
using larkmoor.businesslogic.avatar.models;

namespace larkmoor.gameobjects.objects;

/// <summary>A farmer, put together from a head, hair, clothes and whatever else his look names.</summary>
public class GameAvatarBase(int typeId) : CharacterObjectBase(typeId)
{
    private const string MALE_URL = "avatar/male/{0}.fbx";
    private const string FEMALE_URL = "avatar/female/{0}.fbx";
    private const string SHADOW_URL = "avatar/avatar_sh.fbx";

    /// <summary>Towards the player.</summary>
    private const int FIRST_ROTATION = 45;

    /// <summary>
    /// The parts of the figure now shown, kept so that they can be released when the next one is
    /// built.
    /// </summary>
    private readonly List<ObjectBaseModel> _modelParts = [];
    /// <summary>
    /// Compared by content to see whether the look has changed, and by reference to see whether an
    /// answer still belongs to it. Put a new list here; don't alter this one.
    /// </summary>
    private List<string> _bodyPartUrls = [];
    private string? _avatarOwnerId;
    /// <summary>
    /// Holds the encoded form: the setter of avatarName encodes, and its getter returns what is
    /// stored without decoding.
    /// </summary>
    private string _avatarName = "";

    /// <summary>A look is complete.</summary>
    public event Action<GameAvatarBase>? onAvatarLoaded;

    public AvatarSkin? skin { get; private set; }
    public virtual bool isMale => skin?.isMale == true;

    /// <summary>The server names this one as the player's present figure.</summary>
    public bool selected { get; private set; }

    /// <summary>An item that quests let the farmer show over his head.</summary>
    public ItemMeta? tooltipItemMeta { get; set; }

    public string? ownerUserID => _avatarOwnerId;
    /// <summary>
    /// Ask only when an owner id is known; ownerUserID may be null, and isPlayerAvatar is false
    /// then.
    /// </summary>
    public GameUser ownerUser => GameUser.getOrFail(_avatarOwnerId!);
    public bool isPlayerAvatar => _avatarOwnerId != null && _avatarOwnerId == GameContext.gameManager.userManager.player.farmID;

    /// <summary>Kept as it travels, encoded.</summary>
    public string avatarName { get => _avatarName; set => _avatarName = SafeString.Base64Encode(value); }

    public override int teleportThreshold => 15;
    public override string descriptionText =>
        StringHelper.TryFormat(GameContext.text["uiGameAvatarVipTitle"], LarkmoorGameManager.instance.vipManager.currentLevelEntity?.titleText ?? "");
    public override float soundAmbientChance => isMale ? 0.45f : 0.85f;

    /// <summary>What somebody wears who has no wardrobe, as a list of its pieces.</summary>
    protected virtual string? clothes => meta.skin;

    /// <summary>The player looks out for him.</summary>
    protected virtual bool isAwaited => true;

    // ---- coming and going ----

    public override void init(int objectId)
    {
        // Only an animated farmer without a view subscribes, so a later init with the view in
        // place doesn't add the handler again.
        if (view == null && animated)
            GameContext.framesListener.onUpdate += checkBugWithAnimationStand;
        base.init(objectId);
    }

    public override void loadObjectInfo(XmlElement element)
    {
        // An attribute that is absent leaves the earlier value standing, here and for the owner
        // below.
        if (text("current_hero") is { } current)
            selected = current == "true";
        _avatarOwnerId = text("farm_id") ?? _avatarOwnerId;
        // Without a name the owner's profile supplies it, or it is empty. A name that fails isSafe
        // is passed over, and the previous one stays.
        if (text("avatar_name") is not { } name)
            avatarName = GameUser.getByFarmIdOrReturnNull(_avatarOwnerId)?.profile.getFullAvatarName ?? "";
        else if (SafeString.isSafe(name))
            avatarName = name;
        var newSkin = new AvatarSkin();
        newSkin.load(element, meta);
        // Must come before skin is set: loadPlace reads the position only while skin is null, and
        // would otherwise ignore even the first one.
        loadPlace(element);
        skin = newSkin;
        base.loadObjectInfo(element);

        string? text(string attribute) => element.attributes.find(attribute)?.value;
    }

    /// <summary>The server doesn't follow the farmer's steps: it places him once.</summary>
    protected override void loadPlace(XmlElement element)
    {
        if (skin == null)
            base.loadPlace(element);
    }

    public override void onRemove()
    {
        // The listener would otherwise keep hold of a removed farmer and go on calling him. Taking
        // off a handler that was never added does no harm.
        GameContext.framesListener.onUpdate -= checkBugWithAnimationStand;
        base.onRemove();
    }

    /// <summary>A clip that was ended from outside leaves nobody frozen.</summary>
    private void checkBugWithAnimationStand(float seconds)
    {
        if (loaded && active)
            playCurrentStateAnimation();
    }

    // ---- the look ----

    public override void load3dModel() => loadModel(false);
    public void loadFake3dModel() => loadModel(true);

    private List<string> getCurrentBodyPartUrl(bool fake)
    {
        // The default avatar is dressed by the customization manager, others by their
        // comma-separated clothes: "head, hat" on a man gives avatar/male/head.fbx and
        // avatar/male/hat.fbx.
        List<string> parts = typeId == AvatarManager.DEFAULT_AVATAR_ID
            ? AvatarCustomizationManager.instance.getCurrentBodyPartUrl(meta, fake, isMale)
            : [.. (clothes ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries)];
        // The shadow goes last, and putTogether finds it by that place.
        return [.. parts.Select(part => string.Format(isMale ? MALE_URL : FEMALE_URL, part.Trim())).Append(SHADOW_URL).Select(ResourcePaths.get3dModelUrl)];
    }

    private void loadModel(bool fake)
    {
        var urls = getCurrentBodyPartUrl(fake);
        // The same files in the same order are not loaded twice, so repeated calls cost little.
        if (skin == null || urls.SequenceEqual(_bodyPartUrls))
            return;
        _bodyPartUrls = urls;
        if (isAwaited)
            SceneGameProgressManager.instance.showProgress(this);
        var files = GameContext.resourceManager;
        // Starts below zero so that the first answer always tries to build. With 3 of 5 files
        // there, the farmer is built from 3 and the load is tried again; another answer with 3
        // changes nothing, and one with 5 builds him anew.
        int had = -1;
        LoadAgain.untilThere(failed => files.loadBatch(new ResourceBatch(urls, ResourceType.MODEL) { priority = isAwaited ? LoadPriority.HIGH : LoadPriority.NONE }, _ =>
        {
            if (!isWanted())
                return;
            int has = urls.Count(files.hasAsset);
            if (has > had)
                CallbackGuard.call(putTogether);
            had = has;
            SceneGameProgressManager.instance.hideProgress(this);
            if (has < urls.Count)
                failed();
        }), isWanted);

        // Another look may have been asked for since.
        bool isWanted() => !destroyed && urls == _bodyPartUrls;
    }

    // A part whose file is missing is left out: a farmer without a hat is still a farmer.
    private void putTogether()
    {
        var there = _bodyPartUrls.FindAll(GameContext.resourceManager.hasAsset);
        // With no file at all, the present figure stays and no listener is called.
        if (there.Count == 0)
            return;
        foreach (var part in _modelParts)
            part.release(true);
        _modelParts.Clear();
        var whole = GameContext.gameObjectProvider.create3DEmptyModel("GameAvatarBase_" + meta.itemName, skin!.meta);
        foreach (string url in there)
        {
            if (ObjectBaseModel.CreateNewOrGetFromPool(url, this) is not { } part)
                continue;
            _modelParts.Add(part);
            // A part may come from the pool with the place and turn of its last use, so both are
            // set back.
            part.active = true;
            part.view.setPosition(0, 0, 0);
            part.view.setRotation(0, 0, 0);
            whole.view.addChild(part.view);
            if (url == _bodyPartUrls[^1])
                shadow = part;
        }
        // The tools move to the new figure before the former view is destroyed below, so they
        // don't go with it.
        whole.view.addChild(_tools);
        whole.processModelOnce();
        loaded = true;
        whole.init(this);
        // Taken before replaceModel, after which model is already the new one. The old view is
        // destroyed only when its successor is in place.
        var former = model?.view;
        replaceModel(whole, true);
        former?.destroy();
        // A rebuilt figure faces the player again, whichever way he was turned before.
        setRotation(FIRST_ROTATION);
        playCurrentStateAnimation();
        dispatchModelLoaded();
        // Raised after every build, so a look whose files arrive in two rounds calls the listeners
        // twice.
        onAvatarLoaded?.Invoke(this);
    }

    // ---- what it does ----

    /// <summary>He works, or is on his way, and the next bush is asked for.</summary>
    public override bool isInTheWay => this == AvatarManager.instance.currentAvatar && (isMoving || GameActionProcessor.instance.actionsQueue is AvatarActionsQueue { isAtWork: true });

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        // Until the basic tutorial is done, a tap on the farmer counts as a tap on the empty
        // field.
        if (GameContext.gameManager.tutorManager.isCompletedBaseTutor)
            AvatarCustomizationManager.instance.startCustomization();
        else
            GameContext.gameManager.cheatManager.onFieldMisclickHandler();
    }

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) => tooltipItemMeta == null
        ? base.getTooltipIconsDescriptor(userAction)
        : new([new(tooltipItemMeta, relatedObject: this)], true, ObjectBaseIconsTooltipType.Reward);

    public void playLevelUpAnimation() => playWhenLoaded(AnimationNames.LIKE);
    public void playLevelUpCompleteAnimation() => playWhenLoaded(AnimationNames.JUMP);
    public void playSitAnimation() => playWhenLoaded(AnimationNames.SIT_WORK1);

    private void playWhenLoaded(string clip)
    {
        // A clip asked for before the figure is there is dropped, not played later.
        if (loaded)
            model?.AnimationPlayer?.play(clip);
    }
}
