/*
 * Loads the land of a location, puts its view into the world and takes it out again, together with
 * its pointer planes and effects. loadLocationModels is the way in: it attaches a land already
 * held, or asks the subclass's loadWorldBackModel for one, whose outcome comes back through
 * processLoadedModel or onBackModelFailed. destroy is the way out and keeps the model, so a later
 * visit only has to attach it. The loading flags and the list of planes outlive a visit and keep
 * the work from being done twice.
 */
using engine.core.world.display.visualEffects;

namespace engine.core.managers.location;

/// <summary>The land of a location comes onto the screen and leaves it. It is loaded once and then only attached again.</summary>
public abstract partial class Location
{
    private const float RETRY_DELAY = 5;

    /// <summary>
    /// Null until the first load builds it; once set, even to an empty list, it isn't built again.
    /// </summary>
    protected List<IZephObject>? _mouseTrackingPlanes;
    private bool _mouseTrackingPlanesEnabled;
    private string? _retry;

    protected bool _backgroundLoaded;
    protected bool _backgroundLoading;
    protected bool _shadersLoadedForLocations;

    public ObjectBaseModel? backgroundModel { get; protected set; }

    /// <summary>Until then everything that stands here hangs in the air.</summary>
    public bool isLandAwaited => _backgroundLoading;

    public virtual string locationModel => ResourcePaths.get2dModelUrl($"world/{name}_location.fbx");

    public bool animated => locationConfig.getBool("animated");

    protected bool isCurrent => GameContext.gameManager.locationManager.currentLocation == this;

    protected abstract void loadWorldBackModel();

    protected abstract void loadWorldShaders();

    public virtual void loadLocationModels()
    {
        // A model whose view has no parent, as destroy leaves it, is attached again without a new
        // load.
        if (backgroundModel is { view.parent: null })
            showBackModel();
        if (_backgroundLoading)
            return;
        if (!_backgroundLoaded && worldSizeX > 0)
        {
            // Raised before the request, so that a failure reported at once can still lower it.
            _backgroundLoading = true;
            loadWorldBackModel();
            addAdditionalMouseTracks();
        }
        enableAdditionalMouseTracks();
    }

    /// <summary>Takes the views out of the world. The land stays loaded for the next visit.</summary>
    public virtual void destroy()
    {
        // Otherwise a retry still waiting would call loadLocationModels after the player has left.
        TimerHelper.clearTimeout(_retry);
        disableMouseTracks(_mouseTrackingPlanes);
        // Lowered so that the next visit switches the same planes on again.
        _mouseTrackingPlanesEnabled = false;
        removeAllLocationEffects();
        if (backgroundModel?.view is not { } view)
            return;
        view.active = false;
        view.parent?.removeChild(view);
    }

    protected void showBackModel()
    {
        var view = backgroundModel!.view;
        view.setPosition(backModelShift);
        view.active = true;
        GameContext.world.addViewToField(view);
        backgroundModel.showReach(false); // all that can be taken is put there by the server
        showGround();
    }

    /// <summary>
    /// All is also true of an empty sequence, so a location without dynamic regions passes true.
    /// </summary>
    private void showGround() => backgroundModel?.showGround(regions.OfType<WorldDynamicMapRegion>().All(region => region.passable));

    /// <summary>
    /// Effects and idle animation both come from backgroundModel, so it has to be assigned before
    /// this runs; while it is null no animation plays.
    /// </summary>
    protected virtual void processLoadedModel(string modelUrl, object? data)
    {
        playLocationEffects(VisualEffectNames.ALWAYS, backgroundModel?.meta);
        if (animated)
            playCurrentStateAnimation();
    }

    /// <summary>The player sees the farm without its land rather than a loading screen for ever, and the land is asked for again.</summary>
    protected void onBackModelFailed()
    {
        Log.e($"The land of {name} cannot be loaded", LogTag.WORLD);
        // With the flag still up, loadLocationModels would return before asking again. A location
        // that isn't current gets no timer; its next visit asks.
        _backgroundLoading = false;
        if (!isCurrent)
            return;
        GameContext.scene.hideSplash();
        _retry = TimerHelper.setTimeout(loadLocationModels, RETRY_DELAY, 1);
    }

    public virtual void playCurrentStateAnimation() => backgroundModel?.AnimationPlayer?.playRandomWithPattern("idle", -1);

    // ---- planes that catch the pointer over raised ground ----

    protected virtual void addAdditionalMouseTracks()
    {
        if (_mouseTrackingPlanes != null || !locationConfig.has("mouse_tracking_planes"))
            return;
        _mouseTrackingPlanes = [];
        foreach (var text in locationConfig["mouse_tracking_planes"])
        {
            // Each text needs at least five numbers, x1,y1,x2,y2,height; with fewer the indexing
            // below throws.
            float[] corners = [.. text.asText().Split(',').Select(NumberHelper.FloatParse)];
            _mouseTrackingPlanes.Add(makeMouseTrack(corners[0], corners[1], corners[2], corners[3], corners[4]));
        }
    }

    protected virtual void enableAdditionalMouseTracks()
    {
        if (_mouseTrackingPlanes == null || _mouseTrackingPlanesEnabled)
            return;
        enableMouseTracks(_mouseTrackingPlanes);
        _mouseTrackingPlanesEnabled = true;
    }

    /// <summary>
    /// The plane is centred between the corners, and y goes to the third coordinate: 10,20,30,60,5
    /// gives a size of 20 by 40 at (20, 5, 40).
    /// </summary>
    protected static IZephObject makeMouseTrack(float x1, float y1, float x2, float y2, float height)
    {
        var plane = GameContext.world.controller.createMouseTrackingPlane(world.WorldController.MOUSE_TRACKING_PLANE_NAME, x2 - x1, y2 - y1);
        plane.setPosition((x1 + x2) * 0.5f, height, (y1 + y2) * 0.5f);
        return plane;
    }

    private static void enableMouseTracks(List<IZephObject> planes)
    {
        foreach (var plane in planes)
        {
            plane.active = true;
            GameContext.world.controller.enableMouseTrackingPlane(plane);
        }
    }

    private static void disableMouseTracks(List<IZephObject>? planes)
    {
        foreach (var plane in planes ?? [])
        {
            plane.active = false;
            GameContext.world.controller.removeMouseTrackingPlane(plane);
        }
    }

    // ---- effects ----

    public void playLocationEffects(string name, Json? modelMeta = null) =>
        VisualEffectMetaHelper.doActionForEffectsByName(name, modelMeta ?? backgroundModel?.meta, effect =>
        {
            // The chance is asked separately for each effect, so one call may play some and leave
            // out others.
            if (VisualEffectMetaHelper.isChance(effect))
            {
                VisualEffectManager.instance.playEffectAtLocationByName(
                    VisualEffectMetaHelper.getName(effect), this, VisualEffectMetaHelper.getOffset(effect), VisualEffectMetaHelper.isSticky(effect));
            }
        });

    public void removeAllLocationEffects() => VisualEffectManager.instance.removeAllEffectsFromLocation(this);
}
