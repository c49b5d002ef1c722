using engine.core.world.display.visualEffects;
using engine.core.xml;

namespace larkmoor.businesslogic.avatar.controllers;

/// <summary>The figures that walk the farm: the player's own, and in the tutorial the one who hands out tasks.</summary>
public class AvatarManager : IGameUpdatePipeline
{
    public const int DEFAULT_AVATAR_ID = 100000;
    public const int TASK_SUPPLIER_AVATAR_ID = 100001;

    /// <summary>Taken off the map, and back on it when an answer lists them again.</summary>
    private readonly Dictionary<int, GameAvatarBase> _avatarsCache = [];

    public static AvatarManager instance => GameRoot.single<AvatarManager>();

    public Dictionary<int, GameAvatarBase> allAvatars { get; private set; } = [];

    /// <summary>The player's own, from the first answer that lists it.</summary>
    public GameAvatarBase? currentAvatar { get; private set; }
    public QuestGiver? taskSupplierAvatar { get; private set; }
    public bool isAvatarExists => currentAvatar != null;

    public List<GameAvatarBase> getAllAvatars() => [.. allAvatars.Values];

    /// <summary>The avatar has something to go to.</summary>
    public bool hasAvatarActionInQueue() => GameActionProcessor.instance.actionsQueue is AvatarActionsQueue { hasAvatarCommandsQueue: true };

    public void loadState(GameAction action)
    {
        if (action.xml == null || !action.xml.hasElementWithTag("heroes"))
            return;
        foreach (var element in action.xml.getFirstElementWithTagName("heroes").childrens)
        {
            try
            {
                var avatar = createNewAvatar(element);
                if (avatar.typeId == DEFAULT_AVATAR_ID)
                    currentAvatar ??= avatar;
            }
            catch (Exception error)
            {
                Log.e($"The avatar {element.name} cannot be read: {error}", LogTag.WORLD);
            }
        }
    }

    public GameAvatarBase createNewAvatar(XmlElement element)
    {
        int id = int.Parse(element.getAttribute("id").value!, CultureInfo.InvariantCulture);
        var meta = ObjectManager.getMetaById(id) ?? throw new ArgumentException($"There is no avatar {id}.");
        var avatar = createInstAvatar(meta);
        avatar.loadObjectInfo(element);
        return avatar;
    }

    public GameAvatarBase createInstAvatar(ItemMeta meta)
    {
        if (allAvatars.TryGetValue(meta.id, out var avatar))
            return avatar;
        if (_avatarsCache.Remove(meta.id, out avatar))
        {
            allAvatars[meta.id] = avatar;
            avatar.active = true;
            GameContext.world.addObjectViewToField(avatar);
            return avatar;
        }
        avatar = (GameAvatarBase)ObjectManager.createNewObjectBase(meta.id);
        avatar.init(meta.id);
        allAvatars[meta.id] = avatar;
        GameContext.world.addObjectViewToField(avatar);
        GameContext.sound?.registerObject(avatar);
        avatar.isInWorld = true;
        return avatar;
    }

    /// <summary>The map goes. The player and the task supplier stay as they are; the others wait to be listed again.</summary>
    public void removeAllAvatars()
    {
        foreach (var avatar in allAvatars.Values.Where(avatar => avatar != currentAvatar && avatar != taskSupplierAvatar))
            putAway(avatar);
        allAvatars = new GameAvatarBase?[] { currentAvatar, taskSupplierAvatar }.OfType<GameAvatarBase>().ToDictionary(avatar => avatar.typeId);
    }

    /// <summary>One whom the server knows nothing about.</summary>
    public GameAvatarBase createFigure(int id, int sex, int x, int y)
    {
        var element = new XmlElement("figure");
        element.addAttribute("id", id);
        element.addAttribute("avatar_name", "figure");
        element.addAttribute("sex", sex);
        element.addAttribute("farm_id", id);
        element.addAttribute("x", x);
        element.addAttribute("y", y);
        return createNewAvatar(element);
    }

    /// <summary>Takes one off the map. When he is created again he is back.</summary>
    public void dismiss(GameAvatarBase avatar)
    {
        if (allAvatars.Remove(avatar.typeId))
            putAway(avatar);
    }

    private void putAway(GameAvatarBase avatar)
    {
        _avatarsCache[avatar.typeId] = avatar;
        avatar.forceStop();
        VisualEffectManager.instance.removeAllEffectsFromObject(avatar);
        avatar.workInProgress = null;
        avatar.model?.view.animationPlayer?.stop();
        GameContext.world.removeObjectViewFromField(avatar, true);
    }

    public QuestGiver createTaskSupplierAvatar() => taskSupplierAvatar ??= (QuestGiver)createFigure(TASK_SUPPLIER_AVATAR_ID, 2, -100, -100);
}
