/*
 * Keeps the worn pieces of both genders and turns them into the list of models from which the
 * figure is built. The server's answer fills the sets; later changes go out as queued commands,
 * and the set, the portrait and the model change only when such a command is processed. Trying on
 * needs no command: it fills a separate overlay that covers the worn set when the models are
 * listed with it. To open the wardrobe, the zooms are set, the camera flies to the figure, and the
 * window is shown on arrival.
 */
using engine.core.managers.unlockManager;
using engine.core.world.camera3d;
using larkmoor.businesslogic.avatar.views;

namespace larkmoor.businesslogic.avatar.controllers;

/// <summary>
/// What the player's figure wears: for each gender one piece on each part of the body. The pieces of a look are models of their own, which
/// the figure puts together. What hangs in the wardrobe stands in the file beside this one.
/// </summary>
public partial class AvatarCustomizationManager : IGameUpdatePipeline
{
    public const string INFO_AVATAR_MODEL_PARTS = "amp";
    public const string INFO_AVATAR_GENDER = "ag";
    public const string AVATAR_CUSTOMIZATION_WINDOW_NAME = "AvatarCustomizationWindow";

    private const string STATE = "avatar_customization_data";
    private const string ITEM_ID = "itemID";
    private const string GENDER = "gender";
    /// <summary>
    /// Stands for a part with no chosen piece, which then shows the default one. Ids are tested
    /// with &gt;= 0, so it has to stay negative.
    /// </summary>
    private const int NOTHING = -1;
    /// <summary>
    /// Share of the usual camera time that the flight to the figure takes.
    /// </summary>
    private const float FLIGHT = 0.5f;

    /// <summary>Beside the figure, so that the wardrobe has room next to it; less far on a screen that is narrower than the usual one.</summary>
    private static readonly Vec3 ASIDE = new(-1.45f, 0, -0.84f);
    private const float USUAL_SHAPE = 16f / 9;

    /// <summary>
    /// The numbers are more than labels: the state and the gender command carry them, and they are
    /// compared with the sex in a piece's record.
    /// </summary>
    public enum AvatarGenderType
    {
        FEMALE = 1,
        MALE = 2,
    }

    // In the order in which the parts were first named: so the models are put together.
    private readonly OrderedDictionary<AvatarGenderType, OrderedDictionary<string, int>> _avatarParts = [];

    /// <summary>What is being tried on: one piece at most.</summary>
    private readonly Dictionary<string, int> _avatarPartsFake = [];
    private ZoomInfo[]? _cameraZooms;

    public static AvatarCustomizationManager instance => GameRoot.single<AvatarCustomizationManager>();

    /// <summary>
    /// Ties each command name to the method that carries it out here; the methods that ask for a
    /// change only put these commands into the queue.
    /// </summary>
    public static readonly CommandRow[] commands =
    [
        new(LarkmoorCommand.SET_CURRENT_AVATAR_ITEM, action => instance.processLocalSetCurrentAvatarItem(action)),
        new(LarkmoorCommand.SET_CURRENT_AVATAR_GENDER, action => instance.processLocalSetCurrentAvatarGender(action)),
    ];

    public AvatarGenderType avatarGender { get; private set; } = AvatarGenderType.FEMALE;
    public bool avatarIsMale => avatarGender == AvatarGenderType.MALE;

    private static GameAvatarBase? avatar => AvatarManager.instance.currentAvatar;
    private static ICameraManager camera => GameContext.world.controller.camera;

    // ---- whether there is a wardrobe ----

    private static Json config => ((configs.LarkmoorDynamicConfig)GameContext.dynamicConfig).avatarCustomizationSettings;
    public Json tabsConfig => config["tabs"];
    public Json skinColorsConfig => config["skin_colors"];
    public Json defaultItemsConfig => config["default_items"];
    public List<string> cameraZoomsConfig => [.. config["camera_zooms"].Select(zoom => zoom.asText())];
    public Json sortOrderConfig => config["sort_order"];

    public bool isEnabled => config.exists && config.getBool("enabled") && !isDisabledOnNetwork;
    public bool isDisabledOnNetwork => !config.exists || SocialNetworksHelper.isDisabledOnNetworks(config.getText("disabled_on_networks"));
    public int requiredLevelToPlay => config.getInt("required_level");
    /// <summary>
    /// Without a config the level counts as enough; isOpen is still false then, because isEnabled
    /// asks for the config itself.
    /// </summary>
    public bool isEnoughLevel => !config.exists || GameContext.gameManager.userManager.player.level >= requiredLevelToPlay;
    public bool isOpen => isEnabled && isEnoughLevel;

    // ---- what the server knows ----

    public void loadState(GameAction action)
    {
        // Both sets are created even when the wardrobe is disabled or the answer has no state,
        // since wornNow otherwise hands out a fresh dictionary and whatever is written to it is
        // lost.
        if (_avatarParts.Count == 0)
            (_avatarParts[AvatarGenderType.MALE], _avatarParts[AvatarGenderType.FEMALE]) = ([], []);
        if (!isEnabled || StateManager.findValue(action, STATE) is not { } state)
            return;
        // Taken before anything is read, as the sets are changed in place and the end of the
        // method compares against this.
        int[] former = [(int)avatarGender, .. wornNow.Values];
        // An unknown gender code leaves the present gender as it is.
        if (state.has(INFO_AVATAR_GENDER) && genderOf(state.getInt(INFO_AVATAR_GENDER)) is { } gender)
            avatarGender = gender;
        // Only an empty set gets its parts here, in the order of the tabs, and that order later
        // becomes the order of the models. On a later load the parts keep their places, and what
        // the answer doesn't mention keeps its piece.
        foreach (var worn in _avatarParts.Values.Where(worn => worn.Count == 0))
        {
            foreach (var tab in tabsConfig.Where(isBodyPart))
                worn.TryAdd(tab.getText("name"), NOTHING);
        }
        foreach (var (name, parts) in state[INFO_AVATAR_MODEL_PARTS].members)
        {
            // The key may be a name such as "MALE" or a number such as "2". A number outside the
            // enum also parses, and is turned away by the lookup that follows.
            if (!Enum.TryParse(name, out AvatarGenderType whose) || !_avatarParts.TryGetValue(whose, out var worn))
                continue;
            foreach (var (part, item) in parts.members)
            {
                // A null item leaves the part unchanged. A part without a tab is added at the end
                // of the set.
                if (part != "" && !item.isNull)
                    worn[part] = item.asInt();
            }
        }
        showFace();
        // Gender and pieces are compared in order. With two parts, the first load goes from [1] to
        // at least [1, -1, -1], so it counts as a change as well.
        if (!former.SequenceEqual([(int)avatarGender, .. wornNow.Values]))
            GameContext.gameManager.whenAllHaveRead(() => reloadAvatar(false)); // he has changed on another device
    }

    /// <summary>In lists, too, he looks as he does on the farm, unless a network knows him.</summary>
    private void showFace()
    {
        var profile = GameContext.gameManager.userManager.player.profile;
        // A photo of the player's own is left alone: only the default picture or an earlier face
        // is replaced. The scheme is levelled first, so that a face fetched over https is
        // recognised too.
        if (profile.photoUrl.Contains(SocialProfile.DEFAULT_AVATAR_PHOTO_NAME) || profile.photoUrl.Replace("https:", "http:").Contains(FarmerFace.FOLDER))
            profile.photoUrl = FarmerFace.addressOf(nameOf("hats"), nameOf("hair"));

        // Names the worn piece, or the default one of the present gender when nothing is worn or
        // the id has no record.
        string nameOf(string part) => wornNow.GetValueOrDefault(part, NOTHING) is >= 0 and var id && ObjectManager.hasItemMeta(id)
            ? ObjectManager.getMetaById(id).itemName
            : defaultItemsConfig[avatarIsMale ? "male" : "female"].getText(part);
    }

    /// <summary>
    /// A tab that doesn't say counts as a body part; only an explicit false, or a missing name,
    /// keeps it out of the sets.
    /// </summary>
    private static bool isBodyPart(Json tab) => tab.getText("name") != "" && (!tab.has("is_body_part") || tab.getBool("is_body_part"));

    private static AvatarGenderType? genderOf(int code) => Enum.IsDefined((AvatarGenderType)code) ? (AvatarGenderType)code : null;

    /// <summary>
    /// Returns the stored set, not a copy, so writing to it changes what is worn.
    /// </summary>
    private OrderedDictionary<string, int> wornNow => _avatarParts.GetValueOrDefault(avatarGender) ?? [];

    // ---- having and wearing ----

    public bool hasAvatarItem(ItemMeta? item) => item != null && isEnabled && UnlockManager.instance.hasUnlock(item.id);

    /// <summary>Each gender has a wardrobe of its own, and the server looks at the label.</summary>
    private bool isForMe(ItemMeta item) => item.sex == (int)avatarGender;

    public bool isCurrentAvatarItem(ItemMeta? item) => hasAvatarItem(item) && wornNow.Values.Contains(item!.id);

    public bool buyAvatarCustomizationItem(ItemMeta? item)
    {
        if (item == null || !isOpen || !GameContext.gameShopUtils.isEnoughToBuy(item, Command.CREATE, true))
            return false;
        GameContext.gameShopUtils.buyPseudoItem(item, 1);
        playAnimationBuyItem();
        return true;
    }

    /// <summary>
    /// True means that the command is queued; the piece is put on when the command is processed.
    /// </summary>
    public bool setCurrentAvatarItem(ItemMeta? item)
    {
        if (!hasAvatarItem(item) || !isEnoughLevel || !isForMe(item!))
            return false;
        enqueue(LarkmoorCommand.SET_CURRENT_AVATAR_ITEM, ITEM_ID, item!.id);
        return true;
    }

    /// <summary>Who is that already keeps on what he is trying on.</summary>
    public void setAvatarGender(AvatarGenderType gender)
    {
        if (gender != avatarGender)
            enqueue(LarkmoorCommand.SET_CURRENT_AVATAR_GENDER, GENDER, (int)gender);
    }

    /// <summary>
    /// With null for the object there is nothing to walk to, so the change doesn't wait for the
    /// avatar's work.
    /// </summary>
    private static void enqueue(string command, string field, int value) =>
        GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, new URLVariables(field, value.ToString(CultureInfo.InvariantCulture)), null);

    public void processLocalSetCurrentAvatarItem(GameAction action)
    {
        // Checked again, because the gender may have changed while the command waited. The last
        // condition also sets item, which the lines below the block use.
        if (!isOpen || avatar == null || !int.TryParse(action.urlVars[ITEM_ID], CultureInfo.InvariantCulture, out int id) || id < 0 || !ObjectManager.hasItemMeta(id)
            || ObjectManager.getMetaById(id) is var item && !isForMe(item))
        {
            action.skip();
            return;
        }
        wornNow[item.shopDepartment ?? ""] = id;
        action.events.Add(new TaskEvent(action.name, item.itemName, 0, 1));
        showFace();
        reloadAvatar(false);
    }

    public void processLocalSetCurrentAvatarGender(GameAction action)
    {
        // Unlike a piece, the gender asks only for an enabled wardrobe, not for the required
        // level.
        if (!isEnabled || avatar == null || !int.TryParse(action.urlVars[GENDER], CultureInfo.InvariantCulture, out int code) || genderOf(code) is not { } gender)
        {
            action.skip();
            return;
        }
        avatarGender = gender;
        avatar.skin?.setSex(code); // or the pieces would be looked for in the other wardrobe
        // The overlay is kept by part and not by gender, so a piece tried on before would
        // otherwise show up in the other gender's look.
        _avatarPartsFake.Clear();
        showFace();
        reloadAvatar(false);
        reloadAvatar(true);
        refreshCustomizeWindow();
    }

    // ---- trying on ----

    public void setFakeAvatarItem(ItemMeta? item, bool reload)
    {
        if (item != null)
            setFakeAvatarItem(item.shopDepartment ?? "", item.id, reload);
    }

    public void setFakeAvatarItem(string part, int itemId, bool reload)
    {
        if (itemId < 0 || part == "" || !isOpen)
            return;
        // Emptied first: whoever tries a hat and then hair sees the new hair with the hat he
        // really wears.
        _avatarPartsFake.Clear();
        _avatarPartsFake[part] = itemId;
        if (reload)
            reloadAvatar(true);
    }

    public void reloadAvatar(bool fake)
    {
        if (fake)
            avatar?.loadFake3dModel();
        else
            avatar?.load3dModel();
    }

    // ---- the models of a look ----

    /// <param name="record">The figure's.</param>
    /// <param name="fake">With what is being tried on.</param>
    /// <param name="isMale">Whose set; by default that of the player's figure.</param>
    public List<string> getCurrentBodyPartUrl(ItemMeta record, bool fake, bool? isMale = null)
    {
        if (!isEnabled)
            return getDefaultBodyPartUrl(record, isMale);
        var defaults = defaultItemsConfig[avatarIsMale ? "male" : "female"];
        var models = new List<string>();
        // With hats at -1, hair at 40 and hat 52 being tried on, the fake look lists the models of
        // 52 and 40, while the real one lists the default hat and 40. An id without a record also
        // falls back to the default.
        foreach (var (part, worn) in wornNow)
        {
            int id = fake && _avatarPartsFake.TryGetValue(part, out int tried) ? tried : worn;
            if (id >= 0 && ObjectManager.hasItemMeta(id))
                models.Add(ObjectManager.getMetaById(id).modelName ?? "");
            else
                models.AddRange(namesIn(defaults.getText(part)));
        }
        // The "always" models are added only to a look that has at least one model; an empty one
        // is replaced by the skin in the figure's record.
        return models.Count == 0 ? getDefaultBodyPartUrl(record, isMale) : [.. models, .. namesIn(defaults.getText("always"))];
    }

    public List<string> getDefaultBodyPartUrl(ItemMeta record, bool? isMale = null)
    {
        // The argument decides first, then the figure on the farm, and the wardrobe's gender only
        // when there is no figure.
        if (isMale ?? avatar?.isMale ?? avatarIsMale)
            return namesIn(record.skinM);
        var seasonal = GameContext.gameManager.seasonsManager?.giveCorrectCharactersSkin(record);
        // A seasonal list that is missing or holds nothing but empty names gives way to the
        // record's own skin.
        return seasonal?.Exists(name => name != "") == true ? seasonal : namesIn(record.skinF);
    }

    /// <summary>
    /// Empty entries are dropped: "a,,b" gives a and b, and null gives an empty list.
    /// </summary>
    private static List<string> namesIn(string? list) => [.. (list ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries)];

    // ---- in front of the mirror ----

    public void startCustomization(ParametersCollection? parameters = null)
    {
        if (!isOpen || avatar == null)
            return;
        camera.stopZooming(); // a camera on its way would hear of no other one
        setCustomizeCameraZooms();
        // On arrival, open() looks for windows that are not among these names; if there is one,
        // the wardrobe stays closed and the zooms are put back.
        var former = GameContext.windowsManager.openedOrOpeningWindowNames;
        // A cancelled flight also puts the zooms back, since they were changed before it began.
        showCurrentAvatar(open, GameContext.gameManager.locationManager.resetCameraZooms);

        void open()
        {
            if (!GameContext.windowsManager.openedOrOpeningWindowNames.Except(former).Any())
            {
                showCustomizationWindow(parameters);
                return;
            }
            avatar?.objectUI?.endShowingThrough(); // he has asked for something else on the way
            GameContext.gameManager.locationManager.resetCameraZooms();
        }
    }

    /// <summary>
    /// Each config entry needs two numbers with a comma between them, and its position becomes the
    /// step; an entry without a comma throws.
    /// </summary>
    public ZoomInfo[] cameraZooms => _cameraZooms is { Length: > 0 } known ? known : _cameraZooms = [.. cameraZoomsConfig.Select((zoom, step) =>
    {
        string[] numbers = zoom.Split(',');
        return new ZoomInfo(step, NumberHelper.FloatParse(numbers[0]), NumberHelper.FloatParse(numbers[1]));
    })];

    /// <summary>The window may also come back by itself, while the player sees all of his farm.</summary>
    public void comeNear()
    {
        if (cameraZooms.Contains(camera.curCameraInfo.currentZoomInfo))
            return;
        camera.stopZooming();
        setCustomizeCameraZooms();
    }

    public void setCustomizeCameraZooms() => camera.updateCameraZooms(cameraZooms, 1, avatar?.getPosition());

    /// <summary>
    /// Without a figure neither callback is called.
    /// </summary>
    public void showCurrentAvatar(Action? onComplete = null, Action? onCancel = null)
    {
        if (avatar is not { } figure)
            return;
        var screen = GameContext.resolutionProvider;
        // The cast keeps the division from dropping the fraction. A 1024 by 768 screen gives 1.333
        // / 1.778 = 0.75, so the figure is moved aside by three quarters of ASIDE; a wider screen
        // than usual stays at 1.
        float narrow = Math.Min((float)screen.screenWidth / screen.screenHeight / USUAL_SHAPE, 1);
        var place = camera.worldToScreenPoint(figure.center3d + ASIDE * narrow);
        camera.centerCameraOnPos(place, TaskHelper.getCameraMoveTime(figure) * FLIGHT, show, onCancel, CameraDragStrategy.IgnoreDrag, 0);

        // The figure is made visible before onComplete runs, so that the callback can take that
        // back when no window is to open.
        void show()
        {
            figure.objectUI?.showThrough(); // he may stand behind a tree
            onComplete?.Invoke();
        }
    }

    public void showCustomizationWindow(ParametersCollection? parameters = null) =>
        GameContext.windowsManager.windowProvider.showWindow(AVATAR_CUSTOMIZATION_WINDOW_NAME, parameters);

    /// <summary>
    /// Does nothing while the window is closed, so a gender change may call it at any time.
    /// </summary>
    public void refreshCustomizeWindow()
    {
        if (GameContext.windowsManager.getOpenedWindowInstance(AVATAR_CUSTOMIZATION_WINDOW_NAME) is not AvatarCustomizationWindow window)
            return;
        window.refreshWindow();
        window.refreshItems();
    }

    public void playAnimationBuyItem() => avatar?.playLevelUpCompleteAnimation();
    public void playAnimationSelectedItem() => avatar?.playLevelUpAnimation();
}
