using engine.core.rules.cycle;
using engine.core.world.display.visualEffects;
using engine.core.xml;
using larkmoor.businesslogic.ai.charactersai;
using larkmoor.gameobjects.abilities;

namespace larkmoor.gameobjects.objects;

/// <summary>
/// A friend for some weeks: hungry until it is fed, then about on the farm, with energy to help at wild trees. What it offers and says
/// stands in the file beside this one.
/// </summary>
public partial class PetAnimalBase : CharacterObjectBase, IGrows
{
    public const int STATE_WAIT = PetCycle.WAIT;
    public const int STATE_WALKING = PetCycle.WALKING;
    public const int STATE_DEAD = PetCycle.DEAD;
    public const int STATE_YET_DEAD = PetCycle.YET_DEAD;

    private const float THINKS_EVERY = 0.2f;
    private const int NEAREST_PLACE = 2;
    private const int FARTHEST_PLACE = 10;
    private const uint GOODBYE = 0x218E3C;

    private bool _isPlaced;

    public PetAnimalBase(int typeId) : base(typeId) => inertia = 0.56f;

    /// <summary>The end of its days. Two of a kind have one each.</summary>
    public EntityTick timeFinish => field ??= new EntityTick(onTimeFinishTick, $"{tickerID}PetTimeFinish{objectDBID}", -1);

    /// <summary>As its owner has called it.</summary>
    public string? petName { get; private set; }
    public bool nameSet { get; private set; }

    /// <summary>The cell where it lives.</summary>
    public Vec2 home { get; private set; } = new(0, 0);

    public Growth growth => field ??= new Growth(this, replaceSelfOrRemove);

    public override FarmObject self => base.self with { isSpent = state == STATE_DEAD };

    public bool isHUNGRY => state == STATE_WAIT && GameContext.gameManager.userManager.player.isSceneOwner;
    public override bool isReady => isHUNGRY;
    public bool isWALKING => state == STATE_WALKING;
    public bool isStateDead => state == STATE_DEAD;
    public bool isDead => timeFinish.evalSecondsToFinish < 1;
    public bool isLevelEnough => GameContext.gameManager.userManager.player.level >= meta.requiredLevel;

    /// <summary>Comes from its food, and goes at wild trees.</summary>
    public int petEnergy { get => extraIntData; set => extraIntData = value; }
    public string tickerID => $"{typeId}";
    public ItemMeta? feedProduct => ObjectManager.getMetaByName(meta.feedProduct);
    public override string model3dPath => string.IsNullOrEmpty(model3dName) ? base.model3dPath : $"{base.model3dPath}pets/{model3dName.Split('_')[0]}/";
    public bool canPlayAnimations => model?.AnimationPlayer != null;
    public override float soundAmbientChance => 0.05f;
    public override int teleportThreshold => 15;

    /// <summary>Something else stands there now.</summary>
    public bool needChangeHome() => !world.map.canPlaceObject(this, (int)home.x, (int)home.y);

    public PetHouseBase? getHouse() =>
        int.TryParse(meta.petHouse, CultureInfo.InvariantCulture, out int type) ? world.objects.getFirstByTypeID(type) as PetHouseBase : null;

    // ---- coming ----

    public override void loadObjectInfo(XmlElement element)
    {
        base.loadObjectInfo(element);
        if (text("extra_string_data") is { } name)
            readName(name);
        if (text("life_time_value") is { } left)
            setTime(NumberHelper.LongParse(left));
        else
            timeFinish.reset();

        string? text(string attribute) => element.attributes.find(attribute)?.value;
    }

    /// <summary>It waits where the farmer begins his day. Later answers leave it where it has gone to.</summary>
    protected override void loadPlace(XmlElement element)
    {
        if (_isPlaced)
            return;
        _isPlaced = true;
        var (x, y, height) = GameContext.gameManager.locationManager.currentLocation.defaultPosition;
        var start = new Point((int)x, (int)y);
        var others = world.objects.getAllByClass(typeof(PetAnimalBase));
        var place = Enumerable.Range(NEAREST_PLACE, FARTHEST_PLACE - NEAREST_PLACE + 1).SelectMany(radius => world.map.getAllTilePositionsInRadius(start.x, start.y, radius))
            .FirstOrDefault(at => world.map.canPlaceObject(this, at.x, at.y) && others.TrueForAll(pet => pet == this || Math.Max(Math.Abs(pet.x - at.x), Math.Abs(pet.y - at.y)) > 1)) ?? start;
        loadPosition(rotation, place.x, place.y, height, scale);
    }

    private void readName(string encoded)
    {
        try
        {
            (petName, nameSet) = (SafeString.Base64Decode(encoded), true);
        }
        catch (FormatException)
        {
            petName = null;
        }
    }

    public override void processCreateSelf(GameAction action, ParametersCollection? parameters = null)
    {
        _isPlaced = true;
        base.processCreateSelf(action, parameters);
        setTime(PetCycle.lifeOf(meta));
    }

    public override void processLocalMove(GameAction action)
    {
        base.processLocalMove(action);
        home = new Vec2(x, y);
    }

    /// <summary>It begins to think when it can move.</summary>
    public override void playCurrentStateAnimation()
    {
        if (!canPlayAnimations)
            return;
        if (!meta.canWalk || isGhost)
        {
            animateStand();
            return;
        }
        if (ai != null)
            return;
        home = new Vec2(x, y);
        ai = new PetAi(this);
        ai.run(THINKS_EVERY);
    }

    // ---- its days ----

    /// <param name="milliseconds">Until they are over.</param>
    public void setTime(long milliseconds)
    {
        if (milliseconds > 0)
        {
            timeFinish.createTickFromNow(milliseconds);
            return;
        }
        setState(STATE_DEAD);
        timeFinish.reset();
    }

    public virtual void onTimeFinishTick()
    {
        updateTick(0); // it won't get hungry any more
        objectUI?.hideClickTooltip(); // drawn anew, it would send the pet off unseen
        setState(STATE_DEAD);
    }

    public void petTimeLifeFinish()
    {
        if (isStateDead)
            enqueue(LarkmoorCommand.PET_TIME_LIFE_FINISH);
    }

    public void processLocalPetTimeLifeFinish(GameAction action)
    {
        var house = getHouse();
        if (isStateDead)
            popup(GameContext.text["petHasLeft"], GOODBYE); // as long as it can be seen
        if (!growth.apply(action, isStateDead ? PetCycle.farewell(self) : null))
            return;
        timeFinish.reset();
        house?.onDependencyRemove(this);
        action.events.Add(new TaskEvent(action.name, itemName, state, 1));
    }

    // ---- hunger ----

    public void onPetsAnimalFeed()
    {
        if (isHUNGRY)
            enqueue(PetCycle.FEED);
    }

    public void processLocalOnPetsAnimalFeed(GameAction action)
    {
        if (!isHUNGRY)
        {
            action.skip();
            return;
        }
        VisualEffectManager.instance.playEffectAtObject(VisualEffects.PET_FEED, this, sticky: true);
        growth.apply(action, PetCycle.feed(self));
    }

    public override bool doTick(GameAction action)
    {
        setNewState(action);
        return true;
    }

    /// <summary>Its time on its feet is over.</summary>
    public void setNewState(GameAction action) => growth.tick(action);

    public override void processLocalSpeedUpByPremium(GameAction action)
    {
        if (growth.speedUpByPremium(action))
            makeDrop(action);
    }

    public override void processLocalSpeedUpBySpeedMixture(GameAction action)
    {
        if (growth.speedUpByItem(action))
            makeDrop(action);
    }

    public override int getSpeedUpPremiumCost() => growth.speedUpCost;

    /// <summary>Names are written, and nobody reads them out yet.</summary>
    public void onPetChangeName(ObjectBase pet)
    {
    }

    public void processLocalOnPetChangeName(GameAction action)
    {
    }

    public override bool objectActionStatus(ActionsQueue queue, string commandName) => queue.getQuantityCmdCountWithObject(this, commandName) == 0;
}
