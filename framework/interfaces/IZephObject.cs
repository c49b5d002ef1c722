namespace engine.core.interfaces;

/// <summary>
/// What the game sees of anything on screen: objects of the 2D and 3D world, everything on the canvas, particle
/// effects. Angles are degrees, colours 0xRRGGBB, times seconds.
/// </summary>
public interface IZephObject
{
    /// <summary>The local position, one axis at a time.</summary>
    float x { get; set; }
    float y { get; set; }
    float z { get; set; }

    /// <summary>The local rotation about one axis, 0 to 360.</summary>
    float rotationX { get; set; }
    float rotationY { get; set; }
    float rotationZ { get; set; }

    /// <summary>On the canvas the size of the rectangle; in the world the local scale.</summary>
    float width { get; set; }
    float height { get; set; }

    float scaleX { get; set; }
    float scaleY { get; set; }
    float scaleZ { get; set; }

    float alpha { get; set; }

    void lookAt(Vec3 worldPosition);

    /// <summary>Tints a world object and its subtree; a second call while it is tinted changes nothing.</summary>
    void highlight(uint color = 0xA4A4A4C8);

    /// <summary>A gust of wind over the subtree. <paramref name="rootTarget"/> is the view whose height scales it.</summary>
    void shake(float strength, float duration, IZephObject? rootTarget, float outOfSyncTimeshift, bool isKeepAsSource = false);

    /// <summary>One vertical squash and stretch over the subtree.</summary>
    void bounce(float strength, float duration, IZephObject? rootTarget);

    void clearHighlight(uint color = 0xA4A4A4C8);

    /// <summary>The drawing layer of world objects, an offset on their materials' queue.</summary>
    void setLayer(int value);
    int getLayer();

    /// <summary>Onto that very layer, wherever the object was before.</summary>
    void moveToLayer(int layer);

    AnimationPlayer? animationPlayer { get; }

    /// <summary>Whether the object is shown.</summary>
    bool active { get; set; }

    /// <summary>The engine object's own flag, without anything that <see cref="active"/> does beside it.</summary>
    bool activeInHierarchy { get; set; }

    string name { get; set; }

    float pivotX { get; set; }
    float pivotY { get; set; }
    void setPivot(Vec2 pivot);
    void setAnchor(Vec2 anchorMin, Vec2 anchorMax);

    /// <summary>None also while the object is parked, or hidden with the virtual null parent.</summary>
    IZephObject? parent { get; }

    object? rawData { get; }

    /// <summary>When false the object hears nothing of the pointer.</summary>
    bool mouseEnabled { get; set; }

    /// <summary>The object and the pointer's place in its local space.</summary>
    event Action<IZephObject, float, float>? onMouseClick;
    event Action<IZephObject>? onMouseOver;
    event Action<IZephObject>? onMouseOut;
    event Action<IZephObject, float, float>? onMouseDown;
    event Action<IZephObject, float, float>? onMouseUp;
    event Action<float>? onScroll;

    /// <summary>Hides the object where it stands: it stays attached, but reads as having no parent.</summary>
    void hideAndUseVirtualNullParent();
    void showAndRemoveVirtualNullParent();

    /// <summary>Builds the hit shapes of a world object.</summary>
    void initColliders();

    void setRotation(float x, float y, float z);
    void setRotation(Vec3 vector);
    Vec3 getEulerRotation();

    void setPosition(float x, float y, float z);
    void setPosition(Vec3 vector);
    Vec3 getPosition();

    /// <summary>Callers use the returned vector, whether or not it is <paramref name="outParam"/>.</summary>
    Vec3 getWorldPosition(Vec3? outParam = null);
    void setWorldPosition(float x, float y, float z);

    void setEulerWorldRotation(float x, float y, float z);
    void setEulerWorldRotation(Vec3 vector);

    /// <summary>The place on screen in pixels, and in pixels from the screen's centre.</summary>
    Vec3 getScreenCoords();
    Vec3 getUIScreenCoords();

    void setScale(float x, float y, float z);
    void setScale(Vec3 vector);
    Vec3 getScale();

    IZephObject clone();

    bool destroyed { get; }
    void destroy();
    void delayDestroy(float time);

    /// <summary>On the canvas: whether the object takes the pointer's hits.</summary>
    bool enable { get; set; }

    IReadOnlyList<IZephObject> children { get; }

    /// <summary>Attaches a child above its siblings. Both answers tell whether the child is attached.</summary>
    bool addChildAtTop(IZephObject? child);
    bool addChild(IZephObject? child);
    void removeChild(IZephObject? child, bool fromAddChild = false);
    void removeAllChilds();
    bool isContainsChild(IZephObject child);

    /// <summary>The first match, depth first.</summary>
    IZephObject? findChildByName(string name);

    /// <summary>As <see cref="findChildByName"/>; a miss is logged, and thrown for developers.</summary>
    T? getChild<T>(string name) where T : class, IZephObject;
    IZephObject? getChild(string name);
    IEnumerable<IZephObject> findAllChildsByName(string name);

    Vec3 localToGlobal(Vec3 point);
    Vec3 globalToLocal(Vec3 point);

    /// <summary>The box around all hit shapes in world space, as of the last <see cref="recalculateBounds"/>.</summary>
    Vec3 boundsMaxSize { get; set; }
    Vec3 boundsMinSize { get; set; }
    Vec3 boundsCenter { get; set; }
    void recalculateBounds();

    void applyColorFilter(uint color, bool isOutline = false);
    void removeColorFilter();
}
